/*
 * Walks from the portal list of one event into other events and checks who is let in, with which
 * login, and what remains after leaving. Each step is compared on three sides: what the page
 * shows, what local storage holds under keys that begin with the name of the app, and what the
 * platform has recorded as logins and requests. The tests steer the platform by changing its data
 * in place or by making a request fail, and do so before the click that depends on it.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';

const PORTAL = '/demo/modules/16/portal/list';
const events = (page: Page) => page.locator('ov-portal-list-page ion-card').getByRole('heading');
const choose = (page: Page, name: string) => page.getByRole('button', { name }).click();
/**
 * A key that is absent gives null, which is how the tests below tell that nothing was stored. The
 * key is handed over as an argument because the callback runs in the browser and cannot see
 * variables of the test.
 */
const stored = (page: Page, key: string) =>
  page.evaluate((key) => JSON.parse(localStorage.getItem(key) ?? 'null'), key);

test('a portal leads into another event with a login for it, and back', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('ann@example.org', 'demo');
  await page.goto(PORTAL);
  // Taken before entering, so that the comparison below shows that the login of the portal was not
  // touched.
  const ownLogin = await stored(page, 'demo-auth-info');
  await choose(page, 'Harbour Workshops');

  await expect(page).toHaveURL(/\/other\/modules\/701\/agenda/);
  const { token } = platform.data.logins.find(({ app }) => app === 'other')!;
  expect((await stored(page, 'other-auth-info')).auth.token).toBe(token);
  expect(await stored(page, 'demo-auth-info')).toEqual(ownLogin);
  expect(await stored(page, 'demo-otp-signature')).not.toBeNull();
  // The newest request counts. It carries the token of the entered event, yet names the portal as
  // the entry point.
  expect(
    platform.requests.findLast(({ path }) => path === '/api/apps/other/modules/')?.headers,
  ).toMatchObject({
    authorization: `Token ${token}`,
    'x-ov-app-entry-point': 'demo',
  });

  await page.getByText('Back to Harbour Summit').click();
  await expect(page).toHaveURL(/\/demo\/modules\/1\/agenda/);
  expect(await stored(page, 'other-portal-config')).toBeNull();
});

test.describe('one login in the portal and in the entered event', () => {
  let portal: Page;
  let entered: Page;
  // A function, because both pages are assigned in beforeEach; a plain array built here would hold
  // undefined twice.
  const profiles = () =>
    [
      [portal, 'demo'],
      [entered, 'other'],
    ] as const;

  test.beforeEach(async ({ context, signIn, allowErrors }) => {
    allowErrors(/401/);
    await signIn('ann@example.org', 'demo');
    // Two pages of one context share local storage, so one sign-in serves both. The second page
    // then goes through the portal to get its login for the other event.
    [portal, entered] = [await context.newPage(), await context.newPage()];
    await entered.goto(PORTAL);
    await choose(entered, 'Harbour Workshops');
    await expect(entered).toHaveURL(/\/other\/modules/);
    for (const [tab, app] of profiles()) {
      await tab.goto(`/${app}/user/profile`);
      await expect(tab.getByRole('textbox', { name: 'First Name' })).toHaveValue('Ann');
    }
  });

  test('is renewed by both, even at the same moment', async ({ platform, context }) => {
    // The answer is still on its way when the other tab is refused.
    const refusals = profiles().map(([tab]) => tab.waitForResponse((answer) => answer.status() === 401));
    // The platform renews at once, but its answer is held back until both tabs have met a 401.
    // Without the wait the first tab could store new tokens before the second is refused, and the
    // two renewals would not overlap.
    await context.route('**/refresh-token/', async (route) => {
      const response = await route.fetch();
      await Promise.all(refusals);
      await route.fulfill({ response });
    });
    // With zero as expiry the platform refuses the next request of either tab, which starts the
    // renewal.
    for (const login of platform.data.logins) login.expires = 0;

    for (const [tab] of profiles()) await tab.getByRole('button', { name: 'Save', exact: true }).click();

    for (const [tab] of profiles()) await expect(tab.getByText('Profile updated!')).toBeVisible();
    const refreshToken = async (app: string) =>
      (await stored(entered, `${app}-auth-info`)).auth.refresh_token;
    // Both apps must end on one refresh token, that of the last login in the list. Either tab can
    // read both keys, since they share storage.
    const newest = platform.data.logins.at(-1)!.refresh_token;
    await expect.poll(() => Promise.all(['demo', 'other'].map(refreshToken))).toEqual([newest, newest]);
  });

  test('is ended in both by a logout', async ({ platform }) => {
    await entered.getByRole('button', { name: 'Profile', exact: true }).click();
    await entered.getByText('Logout').click();

    // The portal tab is not touched here; it has to reach its login page because of what happened
    // in the other tab.
    for (const [tab, app] of profiles()) await expect(tab).toHaveURL(`/${app}/login`);
    expect(platform.data.logins.filter(({ expires }) => expires > 0)).toEqual([]);
  });
});

test('who breaks off at the second factor of the entered event keeps the login of the portal', async ({
  page,
  platform,
  signIn,
  allowErrors,
}) => {
  allowErrors(/403/);
  await signIn('ann@example.org', 'demo');
  const [login] = platform.data.logins;
  // This is the platform's own record, not a copy: from here on the login counts as one without a
  // second factor, and the next line makes the other event ask for one.
  login.second_factor = false;
  platform.data.apps.find(({ url_name }) => url_name === 'other')!.mfa_security = 'email';
  await page.goto(PORTAL);
  await choose(page, 'Harbour Workshops');
  await choose(page, 'Cancel');

  // Index 1 is the login made on entering; breaking off has to end that one and leave the first
  // alone.
  await expect.poll(() => platform.data.logins[1].expires).toBe(0);
  // Without this check the next comparison would also pass if both tokens were missing.
  expect(login.refresh_token).toBeTruthy();
  expect((await stored(page, 'demo-auth-info')).auth.refresh_token).toBe(login.refresh_token);
});

test('whoever is refused is told so and stays', async ({ page, platform, signIn, allowErrors }) => {
  allowErrors(/403.*authorize/);
  await signIn('ann@example.org', 'demo');
  await page.goto(PORTAL);
  await choose(page, 'Board Meeting');
  await expect(page.getByText('You do not have access to this application.')).toBeVisible();
  expect(await stored(page, 'secure-portal-config')).toMatchObject({ portal: 'demo' });

  platform.fail('POST', /authorize/, 500, { body: { detail: 'The gate is stuck.' } });
  await choose(page, 'Harbour Workshops');
  await expect(page.getByText('The gate is stuck.')).toBeVisible();
  await expect(page.locator('ion-progress-bar')).toBeHidden();
  await expect(page).toHaveURL(PORTAL);
});

test('a visitor reads about an event first, and is led to its login', async ({ page, allowErrors }) => {
  allowErrors(/401.*authorize/);
  await page.goto(PORTAL);
  await choose(page, 'Partner Day');
  await expect(page).toHaveTitle(/Partner Day \| Harbour Summit/);
  await expect(page.getByText('Old Customs House')).toBeVisible();
  expect(await stored(page, 'closed-portal-config')).toBeNull();

  // The wait starts before the click, or the new tab could open before anyone listens for it.
  const registration = page.context().waitForEvent('page');
  await choose(page, 'Register');
  await expect(await registration).toHaveURL('/pages/registration');

  await choose(page, 'Enter App');
  await expect(page).toHaveURL(/\/closed\/login/);
});

test('events are searched and filtered, and another portal shows none of them', async ({
  page,
  platform,
}) => {
  const { modules } = platform.data;
  // A second portal, copied from module 16 under its own id. No events belong to it, so its list
  // must come out empty at the end.
  modules.push({ ...modules.find(({ id }) => id === 16)!, id: 90, name: 'Archive' });
  await page.goto(PORTAL);
  // Capitals and outer spaces must not matter, and the word is not part of the heading that is
  // found.
  await page.getByRole('searchbox').fill(' SECURE ');
  await expect(events(page)).toHaveText(['Board Meeting']);
  await page.getByRole('searchbox').clear();

  await page.getByRole('button', { name: 'Filter events, All Events' }).press('Enter');
  await page.getByRole('radio', { name: 'Live Events' }).click();
  await expect(events(page)).toHaveText(['Harbour Workshops']);

  // On a narrow screen the filters move from the radio buttons into an action sheet, opened from
  // the footer.
  await page.setViewportSize({ width: 390, height: 800 });
  for (const [filter, names] of Object.entries({
    'Upcoming Events': ['Partner Day', 'Board Meeting'],
    'Past Events': ['Preset 24'],
    'Feature Events': ['Partner Day'],
  })) {
    await page.locator('ov-page footer').getByRole('button').click();
    await page.locator('ion-action-sheet').getByRole('button', { name: filter }).click();
    await expect(events(page)).toHaveText(names);
    // The sheet must be gone before the next round, which would otherwise find the old one still
    // closing.
    await expect(page.locator('ion-action-sheet')).toHaveCount(0);
  }

  platform.fail('GET', '/apps/demo/modules/90/portal/apps/', 500);
  await followLink(page, '/demo/modules/90/portal/list');
  await choose(page, 'Try again');
  await expect(page.getByText('No Portal Apps Found')).toBeVisible();
});

test('an event is opened by its code', async ({ page, platform, allowErrors }) => {
  allowErrors(/404.*apps\/nope/);
  platform.fail('GET', '/apps/closed/', 403);
  await page.goto('/container');
  const code = page.getByRole('textbox', { name: 'Enter Event Code' });
  // As long as the valid code 'demo', so it is not the length that keeps the button disabled.
  await code.fill('2day');
  await expect(page.getByRole('button', { name: 'Enter' })).toBeDisabled();

  // One code is unknown (404) and one is forbidden (403), yet both give the same message, with no
  // hint that the second event exists.
  for (const unavailable of ['nope', 'closed']) {
    await code.fill(unavailable);
    await code.press('Enter');
    await expect(page.getByText('Event not found. Check your shortcode and try again.')).toBeVisible();
    await expect(page.getByText('You do not have access')).toBeHidden();
    await page.getByRole('dialog').getByRole('button').click();
    await expect(code).toBeFocused();
  }

  platform.fail('GET', '/apps/demo/', 500);
  await code.fill('DEMO');
  await expect(code).toHaveValue('demo');
  await code.press('Enter');
  await expect(page.getByText('This answer was asked to fail.')).toBeVisible();
  await page.getByRole('dialog').getByRole('button').click();
  // The failure was used up by the first attempt, so the same code now gets through without being
  // typed again.
  await code.press('Enter');
  await expect(page).toHaveURL(/\/demo\/modules\/1\/agenda/);
  expect(await stored(page, 'ov-container-new')).toEqual({ $$_: 'demo' });
});
