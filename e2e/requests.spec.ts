/*
 * Checks what becomes of a login and of the app's start when requests are refused, fail or bring
 * nonsense. The tests provoke this at the local platform or by a route in the browser, before the
 * page is opened. They then compare three things: what the page shows, the platform's log of
 * requests and the login kept in localStorage.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';

const REFRESH = '/api/apps/closed/refresh-token/';

function storedLogin(page: Page, appName: string): Promise<string | null> {
  // The function runs in the browser and can't see the variables here, so the key is handed over
  // as an argument. A missing entry gives null, which the tests take as a login that has ended.
  return page.evaluate((key) => localStorage.getItem(key), `${appName}-auth-info`);
}

test('renews an expired login once for all requests that need it', async ({
  page,
  platform,
  signIn,
  allowErrors,
}) => {
  allowErrors(/401|global-banner/);
  await signIn('ann@example.org', 'closed');
  // It expires right after the person was read, before everything else is asked for at once.
  await page.route('**/apps/closed/edit-profile/', async (route) => {
    // The real answer is fetched first, while the login is still good, and reaches the page after
    // the expiry. Expiring earlier would have the profile itself refused.
    const response = await route.fetch();
    for (const login of platform.data.logins) login.expires = 0;
    await route.fulfill({ response });
  });
  const refused: string[] = [];
  page.on('response', (response) => {
    if (response.status() === 401) refused.push(new URL(response.url()).pathname);
  });

  await page.goto('/closed');
  await expect(page).toHaveURL(/\/closed\/modules\//);
  await page.waitForLoadState('networkidle');

  // With fewer refusals, a single renewal would say little about requests that share it.
  expect(refused.length).toBeGreaterThanOrEqual(3);
  const [refresh, ...more] = platform.requests.filter(({ path }) => path === REFRESH);
  expect(more).toEqual([]);
  // Takes the requests from the renewal on whose Authorization differs from the one it was sent
  // with, so those made with the new login. Each refused path has to be among them; further paths
  // do no harm, and a path refused twice needs to appear just once.
  const repeated = platform.requests
    .slice(platform.requests.indexOf(refresh))
    .filter(({ headers }) => headers.authorization !== refresh.headers.authorization)
    .map(({ path }) => path);
  expect(repeated).toEqual(expect.arrayContaining(refused));
});

test('ends a login whose renewal the server forbids, without asking again', async ({
  page,
  platform,
  signIn,
  allowErrors,
}) => {
  allowErrors(/40[13]/);
  await signIn('ann@example.org', 'closed');
  for (const login of platform.data.logins) login.expires = 0;
  // Refuses up to 100 times, so that a repeated attempt would be refused as well and show up in
  // the log, instead of succeeding.
  platform.fail('POST', REFRESH, 403, { times: 100 });

  await page.goto('/closed');

  await expect(page.getByText('Your session is no longer valid, please log in again.')).toBeVisible();
  await expect(page).toHaveURL('/closed/login');
  await page.waitForLoadState('networkidle');
  expect(platform.requests.filter(({ path }) => path === REFRESH)).toHaveLength(1);
  expect(await storedLogin(page, 'closed')).toBeNull();
});

test('keeps the login when the server fails at the start', async ({
  page,
  platform,
  signIn,
  allowErrors,
}) => {
  allowErrors(/global-banner/);
  await signIn('ann@example.org', 'closed');
  platform.fail('GET', '/apps/closed/edit-profile/', 500);

  await page.goto('/closed');
  await expect(page).toHaveURL('/failed-to-load/closed');
  // Gets into the app without a new login, which shows that the failure left the stored one
  // usable.
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page).toHaveURL(/\/closed\/modules\//);

  platform.fail('GET', '/apps/closed/edit-profile/', 500);
  await page.reload();
  await page.getByRole('button', { name: 'Logout' }).click();
  await expect(page).toHaveURL('/closed/login');
  await expect(page.getByLabel('Email Address')).toBeEditable();
  expect(await storedLogin(page, 'closed')).toBeNull();
});

test('a profile that can not be read shuts nobody out of a public event, nor ends their login', async ({
  page,
  signIn,
  allowErrors,
}) => {
  allowErrors(/edit-profile/);
  await signIn('ann@example.org', 'demo');
  const wifi = { contentType: 'text/html', body: '<h1>Welcome to our Wi-Fi</h1>' };
  // A status of 200 with a body that isn't JSON, for the first read alone. The reload below gets
  // the real profile and finds the login still there.
  await page.route('**/edit-profile/', (route) => route.fulfill(wifi), { times: 1 });

  await page.goto('/demo/people/2');
  await expect(page.getByText('you are here as a guest')).toBeVisible();
  await expect(page.getByRole('heading', { name: /Bob/ })).toBeVisible();
  await page.reload();

  await expect(page.getByRole('button', { name: 'Profile', exact: true })).toBeVisible();
});

test('the menu gets its entries although they could not be read at first', async ({ page, platform }) => {
  platform.fail('GET', '/api/apps/demo/modules/', 500);

  await page.goto('/demo');

  const menu = page.getByRole('navigation', { name: 'Main Navigation' });
  // Nothing is reloaded or clicked here, so the entries have to come from a later read by the app
  // itself.
  await expect(menu.getByText('People').first()).toBeVisible();
});

test('signs somebody in whom an identity provider sent back', async ({ page, platform, allowErrors }) => {
  allowErrors(/global-banner/);
  platform.data.linkTokens.push({ token: 'one-time', person: 1, purpose: 'sso', app: 'closed' });

  await page.goto('/closed?sso_token=one-time&from=mail');

  await expect(page).toHaveURL(/\/closed\/modules\//);
  expect(await storedLogin(page, 'closed')).toContain('ann@example.org');
  // Going back lands on the blank start page, so the address with the token was replaced in the
  // history. Had it stayed there, going back would offer the used token again.
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
  expect(platform.requests.filter(({ path }) => path === '/api/auth/exchange-token/')).toHaveLength(1);
});
