import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';

const PORTAL = '/demo/modules/16/portal/list';
const events = (page: Page) => page.locator('ov-portal-list-page ion-card').getByRole('heading');
const choose = (page: Page, name: string) => page.getByRole('button', { name }).click();
const stored = (page: Page, key: string) =>
  page.evaluate((key) => JSON.parse(localStorage.getItem(key) ?? 'null'), key);

test('a portal leads into another event with a login for it, and back', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('ann@example.org', 'demo');
  await page.goto(PORTAL);
  const ownLogin = await stored(page, 'demo-auth-info');
  await choose(page, 'Harbour Workshops');

  await expect(page).toHaveURL(/\/other\/modules\/701\/agenda/);
  const { token } = platform.data.logins.find(({ app }) => app === 'other')!;
  expect((await stored(page, 'other-auth-info')).auth.token).toBe(token);
  expect(await stored(page, 'demo-auth-info')).toEqual(ownLogin);
  expect(await stored(page, 'demo-otp-signature')).not.toBeNull();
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
  modules.push({ ...modules.find(({ id }) => id === 16)!, id: 90, name: 'Archive' });
  await page.goto(PORTAL);
  await page.getByRole('searchbox').fill(' SECURE ');
  await expect(events(page)).toHaveText(['Board Meeting']);
  await page.getByRole('searchbox').clear();

  await page.getByRole('button', { name: 'Filter events, All Events' }).press('Enter');
  await page.getByRole('radio', { name: 'Live Events' }).click();
  await expect(events(page)).toHaveText(['Harbour Workshops']);

  await page.setViewportSize({ width: 390, height: 800 });
  for (const [filter, names] of Object.entries({
    'Upcoming Events': ['Partner Day', 'Board Meeting'],
    'Past Events': ['Preset 24'],
    'Feature Events': ['Partner Day'],
  })) {
    await page.locator('ov-page footer').getByRole('button').click();
    await page.locator('ion-action-sheet').getByRole('button', { name: filter }).click();
    await expect(events(page)).toHaveText(names);
    await expect(page.locator('ion-action-sheet')).toHaveCount(0);
  }

  platform.fail('GET', '/apps/demo/modules/90/portal/apps/', 500);
  await followLink(page, '/demo/modules/90/portal/list');
  await choose(page, 'Try again');
  await expect(page.getByText('No Portal Apps Found')).toBeVisible();
});

test('an event is opened by its code', async ({ page, allowErrors }) => {
  allowErrors(/404.*apps\/nope/);
  await page.goto('/container');
  const code = page.getByRole('textbox', { name: 'Enter Event Code' });
  await code.fill('2day');
  await expect(page.getByRole('button', { name: 'Enter' })).toBeDisabled();

  await code.fill('nope');
  await code.press('Enter');
  await expect(page.getByText('Event not found. Check your shortcode and try again.')).toBeVisible();
  await page.getByRole('alertdialog').getByRole('button').click();
  await expect(code).toBeFocused();

  await code.fill('DEMO');
  await expect(code).toHaveValue('demo');
  await code.press('Enter');
  await expect(page).toHaveURL(/\/demo\/modules\/1\/agenda/);
  expect(await stored(page, 'ov-container-new')).toEqual({ $$_: 'demo' });
});
