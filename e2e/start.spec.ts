/*
 * Checks how the app starts: which page an address ends on, what happens when the configuration,
 * the language or the app's data fail to arrive, and how early the first requests leave.
 * `platform` answers from its `data`, records what it was asked in `requests`, and gives planted
 * failures through `fail`, while `page.route` holds or replaces files on their way to the browser.
 * Such handlers and init scripts must be in place before the navigation they are meant to affect.
 * Tests of the early requests are skipped where the served page does not contain `earlyAnswers`.
 */
import type { Page } from '@playwright/test';
import { startLocalPlatform } from '../local-platform/index.ts';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';

const DEMO_HOME = /\/demo\/modules\/1\/agenda/;
const VENUE = '/demo/modules/18/html';
const FAILED_PAGE = 'Unfortunately, the app failed to load';

/**
 * Reads the served HTML by a plain request, not from the running page, so a test can decide
 * whether to skip before it navigates.
 */
const hasHeadStart = async (page: Page) =>
  (await (await page.request.get('/')).text()).includes('earlyAnswers');

test('the bare address of an app opens its home module', async ({ page, platform }) => {
  await page.goto('/demo?utm_source=mail');

  await expect(page).toHaveURL(DEMO_HOME);
  await expect(page.getByRole('navigation').getByRole('link', { name: 'Agenda' })).toBeVisible();
  // `find` gives the earliest matching request. A visitor without a login sends the entry point,
  // but no authorization header at all.
  const { headers } = platform.requests.find(({ path }) => path === '/api/apps/demo/')!;
  expect(headers['x-ov-app-entry-point']).toBe('demo');
  expect(headers.authorization).toBeUndefined();

  // Neither the bare address nor that of the bare module stays in the browser's history.
  await page.goto('/preset24');
  await expect(page).toHaveURL(/\/preset24\/modules\/\d+\/\w+/);
  await page.goBack();
  await expect(page).toHaveURL(DEMO_HOME);
});

test('addresses without a page of their own lead to one', async ({ page, allowErrors }) => {
  allowErrors(/modules\/999/, /\/\/assets\/data/);
  const addresses = {
    '/': '/container',
    '/demo/modules/3': '/demo/modules/3/people',
    '/demo/modules/3/infobooth': '/demo/modules/3/info-page',
    '/demo/modules/999': '/demo/404',
    '/demo/user/business-cards': '/demo/login',
    '/closed': '/closed/login',
    '/closed/modules/2/agenda?day=1': '/closed/login',
    // The direct link's message opens over the home page.
    '/demo/modules/9': DEMO_HOME,
  };
  // `Object.entries` keeps the order in which these keys were written, so `/demo/modules/9` is
  // opened last and its dialog is the one checked after the loop. A new address belongs above it.
  // The second argument of `expect` names the address when a check fails.
  for (const [address, target] of Object.entries(addresses)) {
    await page.goto(address);
    await expect(page, address).toHaveURL(target);
  }
  await expect(page.getByRole('dialog')).toContainText('Welcome');

  await page.goto('/demo/modules/1/agenda/session/2');
  await expect(page.getByRole('tab').first()).toBeVisible();
  // The bare module address is followed here from a session of that same module, and still has to
  // lead to the module's list.
  await followLink(page, '/demo/modules/1');
  await expect(page).toHaveURL(/modules\/1\/agenda\/list/);

  for (const incomplete of ['people', 'user', 'verify']) {
    await page.goto(`/demo/${incomplete}`);
    await expect(page.getByRole('button', { name: 'Take me home' }), incomplete).toBeVisible();
  }
});

test('a page that the organiser has not opened to somebody says so', async ({ page, signIn }) => {
  // Being signed in matters: without a login, `/demo/user/business-cards` leads to the login page
  // and not to this message.
  await signIn('carla@example.org', 'demo');
  for (const feature of ['business-cards', 'meetings']) {
    await page.goto(`/demo/user/${feature}`);
    await expect(page).toHaveURL(DEMO_HOME);
    await expect(page.getByText('You are not permitted to access this page')).toBeVisible();
  }
});

test('a path of the site can have an API of its own: the start waits until its configuration is there', async ({
  page,
  platform,
  signIn,
  allowErrors,
}) => {
  allowErrors(/502|ERR_FAILED/);
  // The second platform serves as the API alone, while the configuration naming it comes from the
  // first. Its separate `requests` then prove where the reads went.
  const other = await startLocalPlatform();
  platform.data.appConfigs['demo'] = { API_URL: `${other.url}/api/` };
  await signIn('ann@example.org', 'demo');
  // Copied after `signIn`, so that the second platform also knows the login whose token the app
  // will send.
  other.data.logins.push(...platform.data.logins);
  await page.addInitScript(() => localStorage.setItem('language-demo', '{"$$_":"de"}'));
  // The configuration and the language file each fail twice, one with an error status, the other
  // without any answer. `times` then retires both handlers, so the German label can appear only if
  // the app has asked again.
  await page.route('**/demo/assets/data/appConfig.json*', (route) => route.fulfill({ status: 502 }), {
    times: 2,
  });
  await page.route('**/i18n/de.json*', (route) => route.abort(), { times: 2 });

  await page.goto(VENUE);
  await expect(page.getByRole('button', { name: 'Menü einklappen' })).toBeVisible();
  const read = other.requests.find(({ path }) => path === '/api/apps/demo/modules/');
  expect(read?.headers.authorization).toMatch(/^Token /);

  // Only the other one has it.
  platform.data.brokenApps = ['demo'];
  // The first platform now refuses the app, so leaving the failed page succeeds only if the
  // configured API is asked.
  await page.goto('/failed-to-load/demo');
  await expect(page).toHaveURL(DEMO_HOME);
  // The page goes first, so that it makes no more requests to the second platform while that one
  // stops.
  await page.close();
  await other.stop();
});

test('an app that failed to load opens once the server answers again', async ({
  page,
  platform,
  allowErrors,
}) => {
  allowErrors(/500.*apps\/broken/);
  await page.goto('/demo/modules/1/agenda');
  await page.goto('/broken/modules/1/agenda');
  await expect(page.getByRole('heading', { name: FAILED_PAGE })).toBeVisible();
  await expect(page).toHaveURL('/failed-to-load/broken');

  // Still broken: the button comes back after a moment.
  const retry = page.getByRole('button', { name: 'RETRY' });
  await retry.click();
  // The button is enabled before the click as well, so only the disabled state in between shows
  // that an attempt was made.
  await expect(retry).toBeDisabled();
  await expect(retry).toBeEnabled();

  platform.data.brokenApps = [];
  await retry.click();
  await expect(page).toHaveURL(/\/broken\/modules\/\d+\/\w+/);
  await expect(page.getByRole('button', { name: 'Navigation Home' })).toBeVisible();
  // `count()` looks once and does not wait. A retrying check would also pass if the message were
  // there and then faded.
  expect(await page.getByText('App failed to load').count()).toBe(0);
});

test('a failed app can be opened again by its address', async ({ page, platform, allowErrors }) => {
  allowErrors(/500.*apps\/broken/);
  await page.goto('/demo');
  await expect(page).toHaveURL(DEMO_HOME);
  await followLink(page, '/broken');
  await expect(page.getByRole('heading', { name: FAILED_PAGE })).toBeVisible();

  await page.goBack();
  await expect(page).toHaveURL(DEMO_HOME);
  await expect(page.getByRole('navigation').getByRole('link', { name: 'Agenda' })).toBeVisible();

  platform.data.brokenApps = [];
  // The same address as before has to start a new attempt; the earlier failure must not be
  // remembered as the answer.
  await followLink(page, '/broken');
  await expect(page).toHaveURL(/\/broken\/modules\/\d+\/\w+/);
});

test('after the end of a login Back shows no private page', async ({
  page,
  platform,
  signIn,
  allowErrors,
}) => {
  allowErrors(/401/);
  await signIn('ann@example.org', 'closed');
  await page.goto('/closed');
  await expect(page).toHaveURL(/\/closed\/modules\/\d+\/\w+/);

  // Both requests have to fail, since a working refresh could renew the token and keep the login
  // alive. They are planted only after the first page has opened, so that this page is in the
  // history for Back to reach.
  platform.fail('GET', /\/modules\/\d+\/$/, 401);
  platform.fail('POST', /\/refresh-token\/$/, 401);
  await followLink(page, '/closed/modules/2');
  await expect(page).toHaveURL('/closed/login');

  await page.goBack();
  await expect(page).toHaveURL('/closed/login');
  await expect(page.getByRole('navigation')).toBeHidden();
});

test('the language comes back after the failed page', async ({ page, allowErrors }) => {
  allowErrors(/500.*apps\/broken/);
  await page.addInitScript(() => localStorage.setItem('language-demo', '{"$$_":"de"}'));
  await page.goto(VENUE);
  // Found by its attribute and not by its name, because the name is what changes with the
  // language.
  const collapse = page.getByRole('navigation').locator('button[aria-expanded]');
  await expect(collapse).toContainText('Menü');

  // The first link reaches the failed page through a real failure, the second names that page
  // outright. German has to return after both.
  for (const link of ['/broken', '/failed-to-load/demo']) {
    await followLink(page, link);
    await expect(page.getByRole('heading', { name: FAILED_PAGE })).toBeVisible();
    await page.goBack();
    await expect(collapse).toContainText('Menü');
  }
});

test('experimental features are offered only where the settings say so', async ({ page }) => {
  await page.goto('/demo');
  await expect(page.getByRole('button', { name: /experimental/ })).toBeVisible();

  // The port stands directly before `/assets`, so this matches the site's own configuration and
  // not one below an app's path, such as `/demo/assets/data/`.
  await page.route(/:\d+\/assets\/data\/appConfig/, async (route) => {
    // Takes out `PRODUCTION` and passes on the rest as it came, so that this key alone makes the
    // difference between the two loads.
    const { PRODUCTION: _, ...json } = await (await route.fetch()).json();
    await route.fulfill({ json });
  });
  await page.reload();
  // Waiting for the menu comes first: a count of zero would also hold on a page that has not drawn
  // anything yet.
  await expect(page.getByRole('button', { name: 'Collapse Menu' })).toBeVisible();
  await expect(page.getByRole('button', { name: /experimental/ })).toHaveCount(0);
});

test('the first requests leave before the bundle, and none is made twice', async ({
  page,
  platform,
  signIn,
}) => {
  test.skip(!(await hasHeadStart(page)), 'A development build.');
  // Compared as whole paths, so a longer one such as `/modules/1/agenda/sessions/` is not counted
  // among these five.
  const reads = ['/', '/edit-profile/', '/modules/', '/modules/1/', '/modules/1/agenda/'];
  const getReads = () =>
    platform.requests.filter(({ path }) => reads.some((read) => path === `/api/apps/demo${read}`));
  const files: string[] = [];
  // Only the path is kept, so a query after `appConfig.json` cannot hide the file from `endsWith`
  // below.
  page.on('request', (request) => files.push(new URL(request.url()).pathname));
  await signIn('ann@example.org', 'demo');
  await page.addInitScript(() => localStorage.setItem('language-demo', '{"$$_":"de"}'));
  // Holds the main bundle back until `resolve` is called, so whatever is requested in the meantime
  // cannot come from it.
  const bundle = Promise.withResolvers<void>();
  await page.route('**/main-*.js', (route) => bundle.promise.then(() => route.continue()));

  // `commit` returns once the response begins to arrive. Waiting for the load event would block
  // the test, because the bundle is released only after the poll below.
  await page.goto('/demo', { waitUntil: 'commit' });
  await expect.poll(getReads).toHaveLength(reads.length);
  bundle.resolve();

  await expect(page.locator('ov-agenda-card').first()).toBeVisible();
  // Counted again once the agenda is drawn: a request repeated by the bundle would raise the
  // number above five.
  expect(getReads()).toHaveLength(reads.length);
  expect(getReads().at(-1)?.headers).toMatchObject({
    'accept-language': 'de',
    authorization: expect.stringMatching(/^Token /),
  });
  expect(files.filter((path) => path.startsWith('/assets/i18n/'))).toHaveLength(2);
  expect(files.filter((path) => path.endsWith('/appConfig.json'))).toHaveLength(2);
});

test('the sessions of the first day are asked for once, while the bundle starts', async ({
  page,
  platform,
  signIn,
}) => {
  test.skip(!(await hasHeadStart(page)), 'A development build.');
  const getReads = () => platform.requests.filter(({ path }) => path.endsWith('/modules/1/agenda/sessions/'));
  await signIn('ann@example.org', 'demo');
  // With the chunks held, the request for the sessions has to leave without the code inside them.
  // Once they are released, that code must use the answer under way and not ask a second time.
  const pageFiles = Promise.withResolvers<void>();
  await page.route('**/chunk-*.js', (route) => pageFiles.promise.then(() => route.continue()));
  // Or it would be quicker than the first requests, and make them itself.
  await page.route('**/main-*.js', async (route) => {
    await expect.poll(() => platform.requests.some(({ path }) => path.endsWith('/1/agenda/'))).toBe(true);
    await route.continue();
  });

  await page.goto('/demo', { waitUntil: 'commit' });
  await expect.poll(getReads).toHaveLength(1);
  pageFiles.resolve();

  await expect(page.locator('ov-agenda-card').first()).toBeVisible();
  expect(getReads()).toHaveLength(1);
});

test('a first request that has failed is made again', async ({ page, platform }) => {
  test.skip(!(await hasHeadStart(page)), 'A development build.');
  // The agenda needs both the app and its home module, so its cards appear only once each of the
  // two has been asked for again.
  platform.fail('GET', '/apps/demo/', 503);
  platform.fail('GET', '/apps/demo/modules/1/', 0);
  await page.goto('/demo');
  await expect(page.locator('ov-agenda-card').first()).toBeVisible();
});

test.describe('before the code of the menus has come', () => {
  // Opens the demo app with the menu code held back, and returns the function that lets it
  // through. Every chunk is fetched and searched for `menu-swipe`; those without it pass at once.
  // The check of `customElements` guards the tests themselves: had `ion-menu` been defined
  // already, they would prove nothing. The page loads in here, so a test that needs another
  // viewport has to set it before the call.
  async function holdMenus(page: Page): Promise<() => void> {
    const { promise, resolve } = Promise.withResolvers<void>();
    await page.route('**/chunk-*.js', async (route) => {
      const response = await route.fetch();
      if ((await response.text()).includes('menu-swipe')) await promise;
      await route.fulfill({ response });
    });
    await page.goto('/demo');
    await expect(page.locator('ov-agenda-card').first()).toBeVisible();
    expect(await page.evaluate(() => !!customElements.get('ion-menu'))).toBe(false);
    return resolve;
  }

  // A handler may still be at work when a test ends, and its error on a closing page must not
  // count as a failure.
  test.afterEach(({ page }) => page.unrouteAll({ behavior: 'ignoreErrors' }));

  test('a press on the menu button is not lost', async ({ page }) => {
    await page.setViewportSize({ width: 390, height: 844 });
    const letMenusCome = await holdMenus(page);

    await page.getByRole('button', { name: 'Navigation Menu' }).click();
    // Nothing could open at the moment of the press, so the press has to be kept and carried out
    // after this release.
    letMenusCome();

    await expect(page.getByRole('navigation').getByRole('link', { name: 'Agenda' })).toBeInViewport();
  });

  test('the menu stays shut for somebody who has gone on', async ({ page }) => {
    await page.setViewportSize({ width: 390, height: 844 });
    const letMenusCome = await holdMenus(page);
    await page.getByRole('button', { name: 'Navigation Menu' }).click();
    // Using something else on the page means that the waiting press has to be dropped.
    await page.getByRole('search').getByRole('textbox').click();

    letMenusCome();

    // A hidden menu proves nothing while its code is missing, so these two checks wait until the
    // menu is set up. Opening the filter then gives a press that was wrongly kept time to show
    // itself.
    await expect(page.locator('ov-sidebar-left-container')).toBeAttached();
    await expect(page.locator('#left-menu')).toHaveClass(/menu-type-overlay/);
    await page.getByRole('button', { name: 'Filter' }).click();
    await expect(page.getByRole('dialog')).toBeVisible();
    await expect(page.getByRole('navigation')).toBeHidden();
  });

  test('a wide page stands where it will stay', async ({ page }) => {
    const letMenusCome = await holdMenus(page);
    // Measured while the menu is missing and compared once it is there. Both values count from the
    // edge of the viewport, so any difference is a jump of the content.
    const place = await page.getByRole('main').evaluate((main) => main.getBoundingClientRect().x);

    letMenusCome();

    await expect(page.getByRole('navigation').getByRole('link', { name: 'Agenda' })).toBeInViewport();
    expect((await page.getByRole('main').boundingBox())?.x).toBe(place);
  });
});
