/*
 * Checks in a browser how video calls ring, are answered, declined and blocked, against a platform
 * that runs locally. Before each test Ann signs in and her page subscribes to her private channel,
 * so a call posted in another person's name reaches it by realtime. The tests then press buttons
 * on her page, and compare what it shows with what the platform has recorded. Sound is observed
 * through a set that a script puts on `window` before the app starts.
 */
import type { Page } from '@playwright/test';
import { privateChannel } from '../local-platform/index.ts';
import type { LocalPlatform } from '../local-platform/index.ts';
import { expect, test } from './fixtures.ts';
import { pause } from './pause.ts';

const [ANN, BOB] = [1, 2];

/**
 * The name matches as a substring: "Bob" finds "Bob Castillo", and an empty name finds a call from
 * anybody. Hidden dialogs count too, so a call that is covered by another one is still found.
 */
const ringing = (page: Page, name: string) =>
  page.getByRole('dialog', { name: `Incoming video call from ${name}`, includeHidden: true });

/** How many sounds are playing in a loop. */
const loops = (page: Page) => expect.poll(() => page.evaluate('window.loops.size'));

/** Somebody at another device does something. */
async function post(platform: LocalPlatform, name: string, path: string) {
  // The token comes straight from the platform, so no second browser has to log in.
  const { token } = platform.logIn(`${name}@example.org`, 'demo').auth;
  const answer = await fetch(`${platform.url}/api/apps/demo${path}`, {
    method: 'POST',
    headers: { Authorization: `Token ${token}` },
  });
  // A refused request fails here, not later as a timeout on something that never appeared.
  expect(answer.ok).toBe(true);
}

const callAnn = (platform: LocalPlatform, name: string) =>
  post(platform, name, `/peoples/${ANN}/invite-to-call/`);

/**
 * The first 26 characters are `/api/apps/demo/video-calls`, so
 * `/api/apps/demo/video-calls/2/decline/` becomes `/2/decline/`.
 */
const answers = ({ requests }: LocalPlatform) =>
  requests
    .filter(({ path }) => path.includes('/video-calls/'))
    .map(({ path, body }) => [path.slice(26), body]);

test.beforeEach(async ({ page, platform, signIn }) => {
  await signIn('ann@example.org', 'demo');
  // Has to be added before `goto`, because init scripts only run in documents that load
  // afterwards. Sources without `loop` are not counted, and a source leaves the set only through
  // `stop`.
  await page.addInitScript(`
    window.loops = new Set();
    const { prototype } = AudioBufferSourceNode;
    const { start, stop } = prototype;
    prototype.start = function (...given) { if (this.loop) loops.add(this); start.apply(this, given); };
    prototype.stop = function (...given) { loops.delete(this); stop.apply(this, given); };
  `);
  await page.goto('/demo/chat/1');
  // Browsers make no sound before the first press.
  await page.getByRole('textbox', { name: 'Message' }).click();
  // A call that is published before the page has subscribed would not reach it.
  await expect.poll(() => platform.channels()).toContain(privateChannel('demo', ANN));
});

test('a call rings, and opens in the window of the press', async ({ page, platform }) => {
  await callAnn(platform, 'bob');
  await expect(ringing(page, 'Bob Castillo')).toBeVisible();
  await loops(page).toBe(1);

  // Holds the request back until `answer()`, so that the window can be examined while it is still
  // blank.
  const { promise: mayAnswer, resolve: answer } = Promise.withResolvers<void>();
  await page.route('**/accept/', (route) => mayAnswer.then(() => route.continue()));
  // The wait starts before the press, otherwise the popup could open unnoticed. The other tests
  // keep this order too.
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Accept' }).click();
  const call = await opened;
  // The window has to open during the press itself, since browsers tend to block popups that come
  // only after an answer.
  expect(call.url()).toBe('about:blank');

  answer();
  await expect(call.getByText('Bob and Ann')).toBeVisible();
  // Without an opener, the page of the call cannot reach back into the app's window.
  expect(await call.evaluate('window.opener')).toBeNull();
  await loops(page).toBe(0);
});

test('a call that fails, or leads to no web page, leaves no blank window', async ({ page, platform }) => {
  const accept = async () => {
    const opened = page.waitForEvent('popup');
    await page.getByRole('button', { name: 'Accept' }).click();
    const call = await opened;
    await expect.poll(() => call.isClosed()).toBe(true);
    await expect(ringing(page, '')).toHaveCount(0);
  };
  // The delay keeps the blank window open for a moment, before the failure has to close it.
  platform.fail('POST', /accept/, 400, { delay: 300, body: { detail: 'Bob has hung up.' } });
  await callAnn(platform, 'bob');
  await accept();
  await expect(page.getByText('Bob has hung up.')).toBeVisible();

  platform.fail('POST', /accept/, 200, { delay: 300 });
  // Here the request to accept succeeds, so only the link can be the reason to refuse. A
  // `javascript:` address would run as script instead of opening a web page.
  platform.publish(privateChannel('demo', ANN), 'invite_to_video_call', {
    first_name: 'Mal',
    last_name: 'Ory',
    accept_call_endpoint: `${platform.url}/api/apps/demo/video-calls/1/accept/`,
    video_call_link: 'javascript:alert(localStorage.length)',
  });
  await accept();
  await expect(page.getByText('The call could not be connected.')).toBeVisible();
});

test('a logout closes the window that still waits for its call', async ({ page, platform }) => {
  // A handler that neither continues nor fulfils the route leaves the request pending, so the
  // window goes on waiting.
  await page.route('**/accept/', () => undefined);
  await callAnn(platform, 'bob');
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Accept' }).click();
  const call = await opened;

  await page.getByRole('button', { name: 'Profile', exact: true }).click();
  await page.getByText('Logout').click();

  await expect.poll(() => call.isClosed()).toBe(true);
});

test('a caller is blocked only after "Yes"', async ({ page, platform }) => {
  for (const choice of ['No', 'Yes']) {
    await callAnn(platform, 'bob');
    await page.getByRole('button', { name: 'Block from calling again' }).click();
    await expect(page.getByText('Prevent all future calls from Bob Castillo')).toBeVisible();
    await page.getByRole('button', { name: choice, exact: true }).click();
    await expect(page.getByText('Block Caller?')).toBeHidden();
  }

  await expect(page.getByText('Bob has been blocked from calling you')).toBeVisible();
  // The round with "No" is call 1, the one with "Yes" is call 2. A single entry, for call 2, shows
  // that "No" has sent nothing.
  expect(answers(platform)).toEqual([['/2/decline/', { block_user: true }]]);
});

test('a call that is answered in one tab rings on in no other, but another call does', async ({
  context,
  page,
  platform,
}) => {
  const other = await context.newPage();
  // `platform.channels()` can't help here, as the first tab has put the same channel there
  // already. A frame that names the channel on the second tab's own socket can.
  const listening = other
    .waitForEvent('websocket')
    .then((socket) =>
      socket.waitForEvent('framereceived', ({ payload }) => payload.includes(privateChannel('demo', ANN))),
    );
  await other.goto('/demo/chat/1');
  await listening;
  await callAnn(platform, 'bob');
  for (const tab of [page, other]) await expect(ringing(tab, 'Bob')).toHaveCount(1);
  await callAnn(platform, 'carla');
  for (const tab of [page, other]) await expect(ringing(tab, 'Carla')).toHaveCount(1);

  // Both calls are still ringing and each has its own "Accept", so the button is looked up within
  // Carla's modal.
  const call = page.locator('ion-modal').filter({ hasText: 'Carla' });
  await call.getByRole('button', { name: 'Accept' }).click();
  for (const tab of [page, other]) {
    await expect(ringing(tab, 'Carla')).toHaveCount(0);
    await expect(ringing(tab, 'Bob')).toHaveCount(1);
  }
});

test('a call rings until the caller hangs up, or it is declined', async ({ page, platform }) => {
  await callAnn(platform, 'bob');
  await loops(page).toBe(1);
  // The caller hangs up through the same endpoint by which the other side declines.
  await post(platform, 'bob', '/video-calls/1/decline/');
  await expect(page.getByText('Bob is unavailable to take the call')).toBeVisible();
  await expect(ringing(page, 'Bob')).toHaveCount(0);
  await loops(page).toBe(0);
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();

  await callAnn(platform, 'carla');
  await loops(page).toBe(1);
  await page.getByRole('button', { name: 'Decline' }).click();
  await loops(page).toBe(0);
  // A plain decline has an empty body, without `block_user`. Only the last entry is compared, as
  // Bob's request for call 1 went to the same endpoint.
  await expect.poll(() => answers(platform).at(-1)).toEqual(['/2/decline/', {}]);
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('calling somebody opens the call, and tells when they decline', async ({ page, platform }) => {
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Video Call' }).dblclick();
  const call = await opened;
  await expect(call.getByText('Ann and Bob')).toBeVisible();
  // Two quick presses make one call, not two.
  expect(platform.data.videoCalls).toEqual([{ id: 1, caller: ANN, callee: BOB }]);

  // Sooner it would count as the second press of a double click.
  await pause(page, 500);
  platform.fail('POST', /invite-to-call/, 400, { body: { detail: 'One call at a time.' } });
  await page.getByRole('button', { name: 'Video Call' }).click();
  await expect(page.getByText('One call at a time.')).toBeVisible();
  // A second call that is refused must not take the window of the running one with it.
  await expect(call.getByText('Ann and Bob')).toBeVisible();

  await post(platform, 'bob', '/video-calls/1/decline/');
  await expect(page.getByText('Bob is unavailable to take the call')).toBeVisible();
});
