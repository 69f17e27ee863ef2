/*
 * Drives the video player on the session page in a real browser, against a local platform whose
 * data the tests edit directly. A session is found by the id of its recording or live stream,
 * turned into an address and opened, and playback counts as proven when a later position exceeds
 * an earlier one. Changes to a session or person go into the data before the page that shows them
 * is opened. Changes to a running stream are written to the data first and then published as an
 * event, once the page listens on the channel.
 */
import { devices } from '@playwright/test';
import { readLiveStream } from '../local-platform/areas/video.ts';
import type { LocalPlatform } from '../local-platform/index.ts';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';
import { settle } from './pause.ts';
import { expectToPlay, position } from './playing.ts';

type Session = LocalPlatform['data']['sessions'][number];

/**
 * The id has to be in the seeded data: without a match this returns undefined, and addressOf fails
 * when it takes it apart.
 */
const sessionWith = ({ data }: LocalPlatform, key: 'video' | 'livestream', id: number): Session =>
  data.sessions.find((session) => session[key] === id)!;

const addressOf = ({ agenda, id }: Session) => `/demo/modules/${agenda}/agenda/session/${id}`;

test('a recording plays for people who are signed in, and stays hidden when they want it to', async ({
  page,
  platform,
  signIn,
}) => {
  const address = addressOf(sessionWith(platform, 'video', 1));
  await page.goto(address);
  await expect(page.getByText('You must be logged in to view this content.')).toBeVisible();
  // Counting elements is stricter than checking visibility: for somebody signed out there is no
  // video in the page at all.
  await expect(page.locator('video')).toHaveCount(0);

  await signIn('ann@example.org', 'demo');
  await page.goto(address);
  await expectToPlay(page);
  await page.locator('mux-player').hover();
  await expect(page.getByRole('slider', { name: 'seek' })).toBeVisible();

  await page.getByRole('button', { name: 'Hide Player' }).click();
  await expect(page.locator('video')).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Popout Player' })).toBeDisabled();

  // "Show Player" can only be pressed if the choice to hide outlived the reload.
  await page.reload();
  await page.getByRole('button', { name: 'Show Player' }).click();
  await expectToPlay(page);
});

test('the player’s controls speak the reader’s language', async ({ page, platform, signIn }) => {
  await signIn('ann@example.org', 'demo');
  // An init script runs before the page's own scripts, so the language is stored when the app
  // starts. It has to be registered before the page is opened.
  await page.addInitScript(() => localStorage.setItem('language-demo', '{"$$_":"de"}'));
  await page.goto(addressOf(sessionWith(platform, 'video', 1)));
  await expectToPlay(page);
  await page.locator('mux-player').hover();

  await expect(page.getByRole('slider', { name: 'Position im Video' })).toBeVisible();
});

test('a popped out video plays on while people look around, and leads them back', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('ann@example.org', 'demo');
  const address = addressOf(sessionWith(platform, 'video', 1));
  await page.goto(address);
  await expectToPlay(page);
  await page.getByRole('button', { name: 'Popout Player' }).click();
  // The double negation turns the element into a boolean, which can be passed back from the
  // browser.
  await expect.poll(() => page.evaluate(() => !!document.pictureInPictureElement)).toBe(true);

  await page.getByText('Workshops').click();
  await page.waitForURL('**/modules/2/agenda/list**');
  // A handle stays with this very element, while a locator would look again. At the end, the old
  // player is asked about its state although the page may hold another one by then.
  const left = await page.locator('mux-player').evaluateHandle((player: HTMLVideoElement) => player);
  const before = await left.evaluate((player) => player.currentTime);
  await expect.poll(() => left.evaluate((player) => player.currentTime)).toBeGreaterThan(before + 1);

  await page.evaluate(() => document.exitPictureInPicture());
  await page.waitForURL(`**${address}`);
  await expect.poll(() => position(page)).toBeGreaterThan(before + 1);
  // False needs both halves to be false: the old element is out of the document and it is paused.
  // A detached player that still ran would give true, and be heard beside the new one.
  expect(await left.evaluate((player) => player.isConnected || !player.paused)).toBe(false);
});

test('another video takes the window over without leading back to the first one, until a logout closes it', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('ann@example.org', 'demo');
  // Uses links instead of page loads, because a new document would take the popped out player down
  // with it. Only the start page is opened with goto.
  const popOut = async (video: number) => {
    const address = addressOf(sessionWith(platform, 'video', video));
    await followLink(page, address);
    await expectToPlay(page);
    await page.getByRole('button', { name: 'Popout Player' }).click();
    return address;
  };
  await page.goto('/demo');
  await popOut(1);
  const second = await popOut(2);

  // Matches a player directly below the body, where it is kept once its session page has been
  // left. On the second session's own page there is none, so a count of 0 also shows that the
  // first is gone.
  const left = page.locator('body > mux-player');
  await expect(left).toHaveCount(0);
  await expect(page).toHaveURL(second);
  await followLink(page, '/demo/modules/2/agenda/list');
  await expect(left).toHaveCount(1);

  await page.getByRole('button', { name: 'Profile', exact: true }).click();
  await page.getByText('Logout').click();
  await expect(left).toHaveCount(0);
  expect(await page.evaluate(() => !!document.pictureInPictureElement)).toBe(false);
});

test('what plays as if it were live is joined where it stands, and nobody can wind it', async ({
  page,
  platform,
  signIn,
}) => {
  const session = sessionWith(platform, 'video', 1);
  const start = Date.now() - 5 * 60_000;
  // The session is the platform's own object, so this changes what the page will be served.
  Object.assign(session, { simulive_enabled: true, start: new Date(start).toISOString() });
  await signIn('ann@example.org', 'demo');
  await page.goto(addressOf(session));
  await expectToPlay(page);
  // The start lies 5 * 60,000 ms back, so whoever joins in place stands at 300 seconds or more. A
  // player that began at 0 would need almost five minutes to pass 299.
  await expect.poll(() => position(page)).toBeGreaterThan(299);

  await page.locator('mux-player').hover();
  await expect(page.getByRole('slider', { name: 'seek' })).toBeHidden();
  await page.getByRole('button', { name: 'pause' }).last().click();
  await expect.poll(() => position(page)).toBeNaN();
  const paused = Date.now();
  // The break is longer than the 3 seconds of lag allowed below. Resuming at the paused place
  // would leave the player more than 4 seconds behind, and fail.
  await expect.poll(() => Date.now() - paused).toBeGreaterThan(4000);
  await page.getByRole('button', { name: 'Play', exact: true }).last().click();
  // Seconds since the start minus the position: 310 seconds after the start, a position of 308.5
  // gives a lag of 1.5. The two checks below bound it on both sides, since a negative lag means
  // running ahead.
  const lag = async () => (Date.now() - start) / 1000 - (await position(page));
  await expect.poll(lag).toBeLessThan(3);
  expect(await lag()).toBeGreaterThan(-3);
});

test('a recording that is to play as if it were live begins at its time', async ({
  page,
  platform,
  signIn,
}) => {
  const session = sessionWith(platform, 'video', 1);
  const start = new Date(Date.now() + 5 * 60_000).toISOString();
  Object.assign(session, { simulive_enabled: true, start });
  await signIn('ann@example.org', 'demo');
  // Has to come before the page is opened, so that its timers run on the installed clock.
  await page.clock.install();
  await page.goto(addressOf(session));
  await expect(page.getByText('This stream is not live at the moment')).toBeVisible();

  // The five minutes equal the offset of the start, and the clock has run on since then, so this
  // lands at or just after the beginning.
  await page.clock.fastForward('05:00');
  await expectToPlay(page);
});

test('a live stream that begins takes the place of its poster', async ({ page, platform, signIn }) => {
  const stream = platform.data.liveStreams[0];
  await signIn('ann@example.org', 'demo');
  await page.goto(addressOf(sessionWith(platform, 'livestream', stream.id)));
  await expect(page.getByText('This stream is not live at the moment')).toBeVisible();

  // Who has waited for long holds tokens that are no longer valid.
  await expect.poll(() => platform.data.playbackTokens.length).toBe(1);
  // Cleared only after the page's first token has been counted. Cleared sooner, that token would
  // be added afterwards and still be valid.
  platform.data.playbackTokens = [];
  // An event that is published before the page listens would reach nobody.
  await expect.poll(() => platform.channels()).toContain('demo');
  // Set before the news is built, so that the event and later requests tell the same state.
  stream.status = 'active';
  platform.publish('demo', 'livestream.update', readLiveStream(platform.data, stream));
  await expect(page.getByText('The live stream is about to start...')).toBeVisible();
  await expectToPlay(page);
  await expect(page.getByText('This stream is not live at the moment')).toBeHidden();

  // Later news bring new tokens, with which the player would begin again.
  const source = () => page.locator('mux-player').getAttribute('src');
  const playing = await source();
  // The wait starts before the event is published, or the response might pass unnoticed.
  const news = page.waitForResponse('**/get-playback-tokens/');
  platform.publish('demo', 'livestream.update', readLiveStream(platform.data, stream));
  await news;
  const before = await position(page);
  await expect.poll(() => position(page)).toBeGreaterThan(before + 1);
  expect(await source()).toBe(playing);
});

test('people in the room see a stream only afterwards, and leave its page for where they were', async ({
  page,
  platform,
  signIn,
}) => {
  const stream = platform.data.liveStreams[0];
  platform.data.people[0].attending_in_person = true;
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo/modules/18/html');
  await expect(page.getByRole('heading', { name: 'The venue' })).toBeVisible();
  await settle(page);
  const session = sessionWith(platform, 'livestream', stream.id);
  await followLink(page, addressOf(session));
  await expect(page.getByRole('heading', { level: 1, name: session.title })).toBeVisible();
  const leave = page.getByRole('button', { name: 'Leave Session' });
  await expect(leave).toHaveCount(0);
  await settle(page);

  await expect.poll(() => platform.channels()).toContain('demo');
  stream.complete = true;
  platform.publish('demo', 'livestream.update', readLiveStream(platform.data, stream));
  // The click waits for the button, which was absent until the stream was complete.
  await leave.click();
  await expect(page).toHaveURL('/demo/modules/18/html');

  // Who has followed a link from elsewhere was nowhere before.
  await page.goto(addressOf(session));
  await leave.click();
  // With no earlier page to return to, the agenda's list is the way out.
  await expect(page).toHaveURL(/agenda\/list/);
});

test('says so when a video can not be opened', async ({ page, platform, signIn }) => {
  platform.fail('GET', '/apps/demo/videos/1/playback-ids/', 500, {
    body: { detail: 'Maintenance until noon' },
  });
  await signIn('ann@example.org', 'demo');
  await page.goto(addressOf(sessionWith(platform, 'video', 1)));
  await expect(page.locator('ov-agenda-session-video').getByRole('alert')).toContainText('Maintenance');
});

test.describe('on a phone', () => {
  // Only these four are taken from the device. Its default browser type can't be set inside a
  // describe block, as that would need another worker.
  const { userAgent, viewport, isMobile, hasTouch } = devices['Pixel 7'];
  test.use({ userAgent, viewport, isMobile, hasTouch });

  test('a video plays on when the phone is turned', async ({ page, platform, signIn }) => {
    await signIn('ann@example.org', 'demo');
    await page.goto(addressOf(sessionWith(platform, 'video', 1)));
    await expectToPlay(page);
    // Sound is switched on so that there is a state to lose: the last line checks that no layout
    // change has muted the player again.
    await page.locator('ov-mux-player > ion-button', { hasText: 'Unmute' }).click();
    const player = await page.locator('mux-player').elementHandle();

    // Turned on its side, then a large window, then upright again; each time playback must advance
    // by half a second.
    for (const { width, height } of [
      { width: viewport.height, height: viewport.width },
      { width: 1200, height: 900 },
      viewport,
    ]) {
      const before = await position(page);
      await page.setViewportSize({ width, height });
      await expect.poll(() => position(page)).toBeGreaterThan(before + 0.5);
    }
    // Compares nodes inside the browser. A layout that had built the player anew would give a
    // different element here, even if it played on.
    expect(await page.locator('mux-player').evaluate((now, then) => now === then, player)).toBe(true);
    expect(await player!.evaluate((element) => (element as HTMLVideoElement).muted)).toBe(false);
  });
});
