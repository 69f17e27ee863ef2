/*
 * Follows in a real browser which channels the app holds at the local platform, and how often a
 * device reports itself there. The tests prepare settings and socket routes before the first page
 * opens, because a route covers just the sockets opened after it. They then open, leave, cut off
 * or log out, and poll the platform until its channel list or presence times match. The network
 * helper closes sockets from outside, so coming back is left to the app's own retries.
 */
import type { Page, WebSocketRoute } from '@playwright/test';
import { privateChannel } from '../local-platform/index.ts';
import type { LocalPlatform } from '../local-platform/index.ts';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';

const ANN = 1;
const CHANNEL = privateChannel('closed', ANN);

async function logIn(page: Page): Promise<void> {
  await page.getByLabel('Email Address').fill('ann@example.org');
  await page.keyboard.press('Enter');
  await page.getByRole('textbox', { name: 'Password' }).fill('Passw0rd!');
  await page.keyboard.press('Enter');
}

/** Changes some of the settings that the local platform gives to an app. */
async function configure(
  page: Page,
  platform: LocalPlatform,
  appName: string,
  changes: Record<string, object>,
): Promise<void> {
  // The merge goes one level deep. With { realtime: { disconnectedRetryTimeout: 500 } } the other
  // realtime settings stay as served, while an object nested inside a change replaces the served
  // one whole. What was stored for this app before is overwritten.
  const settings = await (await page.request.get('/assets/data/appConfig.json')).json();
  platform.data.appConfigs[appName] = Object.fromEntries(
    Object.entries(changes).map(([key, change]) => [key, { ...settings[key], ...change }]),
  );
}

/** The way to the messaging service, which can be cut for a while. */
async function followNetwork(page: Page) {
  const open = new Set<WebSocketRoute>();
  let isCut = false;
  await page.routeWebSocket(/access_token=/, (client) => {
    // While the line is cut, a retry gets a socket that closes at once, so the app can't slip back
    // in before mend().
    if (isCut) return void client.close();
    // Both ends are kept, since close() on a route shuts just the side it is called on. Without
    // the server's end, the platform could go on counting the channels as held.
    open.add(client).add(client.connectToServer());
  });
  return {
    cut: () => {
      isCut = true;
      for (const end of open) void end.close();
      open.clear();
    },
    // Reopens nothing by itself; it merely lets the next attempt through.
    mend: () => (isCut = false),
  };
}

test('listens to the app, its user and the module on screen', async ({ page, platform }) => {
  await configure(page, platform, 'closed', { realtime: { disconnectedRetryTimeout: 500 } });
  platform.data.acceptedTerms.push({ app: 'closed', person: ANN });
  const network = await followNetwork(page);
  // Each matcher called on this polls anew, so one constant serves the whole test. toEqual
  // compares the order of the names too.
  const channels = expect.poll(() => platform.channels());
  platform.fail('GET', '/apps/closed/get-ably-token/', 500);
  await page.goto('/closed/modules/201/agenda');
  await channels.toEqual(['closed']);

  await logIn(page);
  await channels.toEqual(['closed', 'closed:module:201', CHANNEL]);

  // The page hears that it is being left, and stays.
  const file = { body: 'Hello', headers: { 'Content-Disposition': 'attachment' } };
  await page.route('/a-file', (route) => route.fulfill(file));
  await Promise.all([page.waitForEvent('download'), page.evaluate(() => location.assign('/a-file'))]);

  await followLink(page, '/closed/modules/202');
  await channels.toEqual(['closed', 'closed:module:202', CHANNEL]);

  network.cut();
  await channels.toEqual([]);
  // Twice the retry time of 500 ms set above, so that attempts run into the cut before the line is
  // mended.
  await page.waitForTimeout(1000);
  network.mend();
  await channels.toEqual(['closed', 'closed:module:202', CHANNEL]);

  await page.getByRole('button', { name: 'Profile' }).click();
  await page.getByText('Logout').click();
  await channels.toEqual(['closed']);
});

test('what a tab has slept through shows soon after, also when its login has run out', async ({
  page,
  platform,
  signIn,
  allowErrors,
}) => {
  allowErrors(/401/, /No permission for channel/);
  await configure(page, platform, 'demo', { realtime: { disconnectedRetryTimeout: 500 } });
  const network = await followNetwork(page);
  const channels = expect.poll(() => platform.channels());
  const readings = () => platform.requests.filter(({ path }) => path.endsWith('/live-streams/')).length;
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo/modules/11/live-stream');
  await channels.toContain(privateChannel('demo', ANN));
  // What has changed between the first reading and the connection.
  await expect.poll(readings).toBe(2);

  // Both readings are in by now, so neither of them can account for the changed stream expected
  // below.
  network.cut();
  await channels.toEqual([]);
  // Login and realtime tokens go together, so the tab can't come back with what it held before the
  // cut.
  for (const login of platform.data.logins) login.expires = 0;
  platform.data.realtimeTokens = [];
  // Changed straight in the data, without a message. The page can learn of it only by reading
  // again.
  platform.data.liveStreams.find(({ id }) => id === 2)!.status = 'active';
  network.mend();
  await expect(page.getByRole('heading', { name: 'Active (3)' })).toBeVisible();
  await channels.toContain(privateChannel('demo', ANN));
});

test('nothing is heard of an app that was left, also when the next one can’t be opened', async ({
  page,
  platform,
  allowErrors,
}) => {
  allowErrors(/500.*\/apps\/broken\//);
  await page.goto('/demo/modules/18/html');
  const channels = expect.poll(() => platform.channels());
  await channels.toEqual(['demo', 'demo:module:18']);

  await followLink(page, '/broken');
  await expect(page).toHaveURL(/failed-to-load/);
  await channels.toEqual([]);
});

test('a device gives signs of life, also after a lost line, until its user wants to appear offline', async ({
  page,
  platform,
  signIn,
}) => {
  await configure(page, platform, 'demo', { firebase: { refreshInterval: 200 } });
  let isLineLost = true;
  await page.routeWebSocket(/\/\.ws\?/, (client) => {
    if (isLineLost) void client.close();
    else client.connectToServer();
    isLineLost = false;
  });
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo/user/profile');
  const ann = platform.data.people.find(({ id }) => id === ANN)!;
  // The latest sign among Ann's devices. A device without one counts as 0, and with no devices
  // Math.max gives -Infinity, so the poll for more than 0 goes on waiting in both cases.
  const lastSign = () => Math.max(...ann.device_ids.map((id) => Number(platform.presence.get(id) ?? 0)));
  // The database is only opened when the page stands and the browser has time.
  await expect.poll(lastSign, { timeout: 25_000 }).toBeGreaterThan(0);
  const first = lastSign();
  // One sign could come from opening the connection; a later one shows that they repeat.
  await expect.poll(lastSign).toBeGreaterThan(first);

  await page.getByRole('checkbox', { name: 'Appear offline to others' }).click();
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await expect(page.getByText('Profile updated!')).toBeVisible();
  // One may still be on its way.
  await page.waitForTimeout(500);
  const last = lastSign();
  // Spans five refresh intervals of 200 ms, so a device that still reported would have moved the
  // time.
  await page.waitForTimeout(1000);
  expect(lastSign()).toBe(last);
});
