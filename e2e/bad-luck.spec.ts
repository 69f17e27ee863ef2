/*
 * Takes away files, answers, the connection or the browser's storage, and checks that the client
 * keeps what is on screen, says what is wrong where that helps, and recovers. Single answers are
 * spoiled with platform.fail or a route on the page, the whole connection with context.setOffline.
 * The order matters in these tests: a fault has to be in place before the request it should hit,
 * and what the page needs offline has to be loaded before the line is cut. Errors that a test
 * provokes in the browser are announced through allowErrors.
 */
import type { Page, Route } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';
import { pause, settle } from './pause.ts';

const AGENDA = '/demo/modules/1/agenda';
const VENUE = '/demo/modules/18/html';
/**
 * What the browser reports when a piece of code can't be loaded: the failed import and the file
 * itself.
 */
const IMPORT_FAILURE = [/dynamically imported module/, /chunk-.*\.js/];

const menuEntry = (page: Page, name: string) =>
  page.getByRole('navigation', { name: 'Main Navigation' }).getByText(name, { exact: true });

/** Takes away the file that holds a piece of code. Gives the way to bring it back. */
async function loseFile(
  page: Page,
  code: string,
  answer: Parameters<Route['fulfill']>[0] = { status: 404 },
): Promise<() => Promise<void>> {
  // Chunks are recognised by their content, so each one is fetched and searched for the text.
  // Every file that contains it gets the bad answer, so the text has to be one that occurs just
  // where the loss is wanted. The others pass unchanged.
  await page.route('**/chunk-*.js', async (route) => {
    const response = await route.fetch();
    const isLost = (await response.text()).includes(code);
    await (isLost ? route.fulfill(answer) : route.fulfill({ response }));
  });
  // Removes all routes of the page, including those of earlier calls. Handlers that are still
  // running may fail without failing the test.
  return () => page.unrouteAll({ behavior: 'ignoreErrors' });
}

test('a page, panel or dialog whose file is missing leaves the open page, and offers to reload', async ({
  page,
  allowErrors,
}) => {
  allowErrors(/JavaScript MIME type/, ...IMPORT_FAILURE);
  await page.goto('/demo/modules/3/people');
  await expect(page.locator('ov-people-card').first()).toBeVisible();
  const notice = page.locator('ov-notification').filter({ hasText: 'could not be loaded' });
  // The way back isn't kept, because the restore further down clears this route as well.
  await loseFile(page, 'ov-tag-filter-dialog');
  await page.getByRole('button', { name: /filter/i }).click();
  await notice.getByRole('button', { name: 'Dismiss' }).click();
  await expect(notice).toHaveCount(0);

  // As Safari says it when the server sends a page in the place of the file. Every browser has words of its own.
  const failure = `throw new TypeError("'text/html' is not a valid JavaScript MIME type.")`;
  // The newest route is asked first and answers every chunk, so the one for the dialog no longer
  // takes part. This time the file arrives but throws while it runs, instead of being absent.
  const restore = await loseFile(page, 'getHtmlModule(', { contentType: 'text/javascript', body: failure });
  await menuEntry(page, 'About the venue').click();
  await expect(notice).toBeVisible();
  await expect(page).toHaveURL(/people/);
  await expect(page.locator('ov-people-card').first()).toBeVisible();

  await restore();
  const reload = page.getByRole('button', { name: 'Reload', exact: true }).first();
  // The wait for the load event starts together with the click, or a quick reload could be over
  // before anyone waits for it.
  await Promise.all([page.waitForEvent('load'), reload.click()]);
  await menuEntry(page, 'About the venue').click();
  await expect(page.locator('ov-html .ov-rich-html')).not.toBeEmpty();

  await page.goto('/demo/modules/1/agenda/session/2');
  const restorePanel = await loseFile(page, 'ov-qanda-panel');
  await page.getByRole('tab', { name: 'Q&A' }).click();
  await expect(notice).toBeVisible();
  await restorePanel();
});

test('a first page whose file is missing says so, and can be tried again', async ({ page, allowErrors }) => {
  allowErrors(...IMPORT_FAILURE);
  // Has to come before the navigation: here there is no open page to fall back on, so a full error
  // page takes the place of the notice.
  const restore = await loseFile(page, 'getHtmlModule(');
  await page.goto(VENUE);
  await expect(page.getByRole('heading', { name: 'Unfortunately, the app failed to load' })).toBeVisible();

  await restore();
  await page.getByRole('button', { name: 'RETRY' }).click();
  await expect(page).toHaveURL(VENUE);
  await expect(page.locator('ov-html .ov-rich-html')).not.toBeEmpty();
});

test('names come after their settings have failed', async ({ page, platform, signIn }) => {
  // The person's name must not depend on the answer about visibility, and has to appear although
  // that request failed.
  platform.fail('GET', /peoplevisibility/, 500);
  await signIn('bob@example.org', 'demo');
  await page.goto('/demo/people/1');

  await expect(page.locator('ov-person-header')).toContainText('Ann Archer');
});

test('a picture that could not be had comes when the line is back', async ({ page, signIn, allowErrors }) => {
  allowErrors(/ERR_FAILED/);
  await signIn('ann@example.org', 'demo');
  // While the picture can't be had, the initials take its place.
  await page.route('**/media/**', (route) => route.abort());
  await page.goto(VENUE);
  const profile = page.getByRole('button', { name: 'Profile', exact: true });
  await expect(profile.locator('[data-initials=AA]')).toBeVisible();

  await page.unroute('**/media/**');
  // The browser was never really offline here, so it wouldn't fire this event by itself.
  await page.evaluate(() => dispatchEvent(new Event('online')));
  await expect(profile.locator('img')).toHaveJSProperty('complete', true);
});

test('offline, a page that was never loaded says so, and the open one stays', async ({
  page,
  context,
  allowErrors,
}) => {
  allowErrors(...IMPORT_FAILURE, /ERR_INTERNET_DISCONNECTED/);
  await page.goto(AGENDA);
  await expect(page.locator('ov-agenda-card').first()).toBeVisible();
  // Whatever the page still loads has to arrive before the connection goes, or the test would also
  // meet failures it isn't about.
  await page.waitForLoadState('networkidle');
  // The warning's icon, which can't be had any more when it is needed.
  await expect
    .poll(() => page.evaluate(() => document.fonts.check('1em "Packed Icons Outlined"')))
    .toBe(true);
  await context.setOffline(true);

  const notice = page.getByText('You are currently offline');
  // Going offline already shows the notice. It is dismissed first, so that its return can be put
  // down to the press on the menu.
  await page.getByRole('button', { name: 'Dismiss notification' }).click();
  await expect(notice).toBeHidden();
  await menuEntry(page, 'About the venue').click();
  await expect(notice).toBeVisible();
  await expect(page.locator('ov-agenda-card').first()).toBeVisible();

  await context.setOffline(false);
  await menuEntry(page, 'About the venue').click();
  await expect(page.locator('ov-html .ov-rich-html')).not.toBeEmpty();
});

test('who logs out of a private event offline gets the login with the connection', async ({
  page,
  context,
  platform,
  signIn,
  allowErrors,
}) => {
  // What the agenda still asks for is refused.
  allowErrors(...IMPORT_FAILURE, /ERR_INTERNET_DISCONNECTED/, /401.*attendees/);
  platform.data.apps.find(({ url_name }) => url_name === 'demo')!.privacy = 'private';
  await signIn('ann@example.org', 'demo');
  await page.goto(AGENDA);
  await expect(page.locator('ov-agenda-card').first()).toBeVisible();
  await page.waitForLoadState('networkidle');
  // The menu is opened while there is a connection, and the logout is pressed without one.
  await page.getByRole('button', { name: 'Profile', exact: true }).click();
  const logout = page.getByRole('button', { name: 'Logout' });
  await expect(logout).toBeVisible();
  await context.setOffline(true);
  await logout.click();
  await expect(page.getByText('You are currently offline. Some areas').first()).toBeVisible();
  // What is on screen can still be looked at.
  await page
    .getByRole('button', { name: /\d+ [A-Z][a-z]{2}$/ })
    .first()
    .click();
  await expect(page).toHaveURL(/activeDate/);

  // Nothing is pressed after this. The login has to come by itself when the connection returns.
  await context.setOffline(false);
  await expect(page.getByLabel('Email Address')).toBeVisible();
  await expect(page).toHaveURL('/demo/login');

  // Who has gone on from there isn't fetched back.
  await followLink(page, '/container');
  await expect(page).toHaveURL('/container');
  // A second return of the connection must not lead to the login again. The pause gives a late
  // redirect time to show itself.
  await page.evaluate(() => dispatchEvent(new Event('online')));
  await pause(page, 500);
  await expect(page).toHaveURL('/container');
});

test('a page that could not be had for the moment can be tried again', async ({ page, platform }) => {
  const retry = page.getByRole('button', { name: 'Try again' });
  const person = page.getByRole('heading', { name: platform.data.people[1].last_name }).first();
  // Without a number of times, the failure is used up by the first request, and the reload gets
  // the person.
  platform.fail('GET', '/apps/demo/peoples/2/', 500);
  await page.goto('/demo/people/2');
  await expect(retry).toBeVisible();
  await page.reload();
  await expect(person).toBeVisible();
  await settle(page);

  // Each has its own address, also when it fails again.
  platform.fail('GET', /\/sessions\/[12]\/$/, 500, { times: 3 });
  for (const address of ['/demo/session/2', '/demo/session/1', '/demo/session/1']) {
    // The wait is set up before the link is followed. The address is checked after the failed
    // answer has been handled, since that is when the client could leave it.
    const answer = page.waitForResponse(/\/sessions\/\d\/$/);
    await followLink(page, address);
    await (await answer).finished();
    await settle(page);
    await expect(page).toHaveURL(address);
  }
  // The failures are used up, so this request succeeds and the short address turns into the one
  // inside the agenda.
  await retry.click();
  await expect(page).toHaveURL('/demo/modules/1/agenda/session/1');
  await settle(page);
  await page.getByRole('button', { name: 'Navigation Back' }).click();
  // The two failed visits to session 1 count as one step. If each had left its own entry, going
  // back would lead to session 1 again.
  await expect(page).toHaveURL('/demo/modules/1/agenda/session/2');
});

test('the calendar that was asked for offline comes with the connection', async ({
  page,
  context,
  platform,
  allowErrors,
}) => {
  allowErrors(/ERR_INTERNET_DISCONNECTED/);
  platform.data.agendaSettings.find(({ module }) => module === 1)!.calendar_view_enabled = true;
  await page.goto(AGENDA);
  await expect(page.locator('ov-agenda-card').first()).toBeVisible();
  await page.waitForLoadState('networkidle');
  await context.setOffline(true);

  // The list goes at once, but the calendar can't be had yet. It has to follow when the connection
  // returns, without a second press.
  await page.getByRole('button', { name: 'Calendar' }).click();
  await expect(page.locator('ov-agenda-card')).toHaveCount(0);
  await context.setOffline(false);
  await expect(page.locator('ov-agenda-calendar')).toBeVisible();
});

test('the client starts without the browser’s storage', async ({ page }) => {
  // Runs before the scripts of the page. Changing the prototype affects localStorage and
  // sessionStorage alike: both exist, but each of these calls throws.
  await page.addInitScript(() => {
    for (const method of ['getItem', 'setItem', 'removeItem'] as const) {
      Storage.prototype[method] = () => {
        throw new DOMException('Access is denied', 'SecurityError');
      };
    }
  });
  await page.goto(AGENDA);

  await expect(page.locator('ov-agenda-card').first()).toBeVisible();
});

test('a failed refresh of the settings leaves everybody where they are', async ({ page, platform }) => {
  await page.goto(VENUE);
  // The update is sent on the channel of the event, so the page has to be listening there first.
  await expect.poll(() => platform.channels()).toContain('demo');
  // The pattern ends right after the name, so requests for parts of the event aren't hit. One
  // failure spoils the first refresh; the new title can come from a later read.
  platform.fail('GET', /\/apps\/demo\/$/, 500, { times: 1 });
  platform.data.apps.find(({ url_name }) => url_name === 'demo')!.name = 'Renamed Summit';
  platform.publish('demo', 'app.update', {});

  await expect(page).toHaveTitle(/Renamed Summit/);
  await expect(page).toHaveURL(VENUE);
});

test('what the client reads by itself may be refused without a word', async ({
  page,
  platform,
  signIn,
  allowErrors,
}) => {
  allowErrors(/403/);
  platform.data.appConfigs['demo'] = { PWA_ENABLED: true };
  const refused = ['/manifest.json', '/modules/', '/terms/has-accepted/', '/business-cards/settings/'];
  // Refused more than once, so that a repeated request doesn't succeed and hide the case.
  for (const path of refused) platform.fail('GET', `/apps/demo${path}`, 403, { times: 9 });
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo/user/business-cards');
  const getPaths = () => platform.requests.map(({ path }) => path);
  // Waits until each of the four has been asked for. Before that, the missing message would prove
  // nothing. The recorded paths carry the /api prefix, which platform.fail does without.
  await expect.poll(getPaths).toEqual(expect.arrayContaining(refused.map((path) => `/api/apps/demo${path}`)));
  await page.waitForLoadState('networkidle');

  await expect(page).toHaveURL('/demo/user/business-cards');
  await expect(page.getByText('You do not have access')).toBeHidden();
});

test('a refused realtime token is not told, and not asked for again', async ({ page, platform }) => {
  await page.clock.install();
  // Several refusals are ready, so a second attempt would be refused too and show up in the count
  // at the end.
  platform.fail('GET', /get-ably-token/, 403, { times: 9 });
  const refused = page.waitForResponse(/get-ably-token/);
  await page.goto(VENUE);
  await (await refused).finished();
  // Lets two minutes pass on the replaced clock, in which a planned retry would run.
  await page.clock.runFor('02:00');

  await expect(page).toHaveURL(VENUE);
  expect(platform.requests.filter(({ path }) => path.includes('get-ably-token'))).toHaveLength(1);
});
