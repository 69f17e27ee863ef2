/*
 * Exercises the session page around its content: booking, embedded and external calls, attendees,
 * and the prompt for what comes next. Tests push sessions of their own into the local platform's
 * data, open them, and check the page as well as the requests the platform has recorded. Sessions
 * must be in the data before the page asks for them, and events are published only once the page
 * listens on its channel. Tests that move time install the clock before the first page load and
 * reckon starts and ends from the current time, with which the page's clock begins.
 */
import type { Page } from '@playwright/test';
import type { LocalPlatform } from '../local-platform/index.ts';
import { newSession } from '../local-platform/seed/agenda.ts';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';

type Session = LocalPlatform['data']['sessions'][number];

const OTHER_PAGE = '/demo/modules/18/html';
/**
 * Module 1 is fixed here and has to match the agenda that addSession gives its sessions.
 */
const pageOf = (id: number) => `/demo/modules/1/agenda/session/${id}`;
const heading = (page: Page, name: string) => page.getByRole('heading', { level: 1, name });

/** The realtime client takes jumps of the clock for a lost connection, and asks whether there is any. */
const LOST_CONNECTION = /ERR_NAME_NOT_RESOLVED/;

/** A session that is on now. */
function addSession(platform: LocalPlatform, id: number, more: Partial<Session> = {}): Session {
  // Offsets count from now: -30 and 90 make a session of two hours that began half an hour ago.
  // What a caller passes is spread last and so replaces these defaults.
  const minutes = (offset: number) => new Date(Date.now() + offset * 60_000).toISOString();
  const session = newSession({
    id,
    agenda: 1,
    title: `Session ${id}`,
    start: minutes(-30),
    end: minutes(90),
    ...more,
  });
  platform.data.sessions.push(session);
  return session;
}

test.beforeEach(({ platform }) => {
  // Their toasts would lie over the page.
  platform.data.alerts = [];
  platform.data.notifications = [];
});

test('a link that names only a session leads to its page', async ({ page, platform, allowErrors }) => {
  allowErrors(/404 .*\/sessions\/999\//);
  addSession(platform, 901);

  await page.goto('/demo/session/901');
  await expect(page).toHaveURL(pageOf(901));
  await expect(page).toHaveTitle('Session 901 | Harbour Summit');

  await page.goto('/demo/session/999');
  await expect(page).toHaveURL('/demo/404');
});

test('a session is booked once somebody has said yes', async ({
  page,
  context,
  platform,
  signIn,
  allowErrors,
}) => {
  allowErrors(/ERR_INTERNET_DISCONNECTED/);
  // With one place, a single booking fills the session, which the second half of the test relies
  // on.
  addSession(platform, 901, { capacity: 1 });
  const bookings = () => platform.requests.filter(({ path }) => path.endsWith('/sessions/901/subscribe/'));
  const question = page.getByText('Would you like to add this session to your event schedule?');
  await signIn('bob@example.org', 'demo');
  await page.goto(pageOf(901));
  const add = page.getByRole('button', { name: 'Add to your schedule' });
  await expect(add).toBeVisible();
  // Requests still under way would fail once the connection is cut below.
  await page.waitForLoadState('networkidle');

  // The question has to come up without a connection, so nothing may need to be loaded after the
  // press.
  await context.setOffline(true);
  await add.click();
  await expect(question).toBeVisible();
  await page.getByRole('button', { name: 'No', exact: true }).click();
  await expect(question).toBeHidden();
  await context.setOffline(false);
  await add.click();
  // Neither the declined question nor the one now open has sent a booking; only the yes below may.
  expect(bookings()).toHaveLength(0);
  await page.getByRole('button', { name: 'Yes' }).click();

  const remove = page.getByRole('button', { name: 'Remove from your schedule' });
  await expect(remove).toBeVisible();
  expect(bookings()).toHaveLength(1);

  // It is full now, but for the place that one gives up.
  await page.reload();
  // Giving up the booking frees the only place, so adding the session has to work again without
  // another reload.
  await remove.click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await add.click();
  await expect(question).toBeVisible();
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(page.getByText('Session added to your event schedule')).toBeVisible();
});

test('a Zoom meeting is told what to join, and is not left by mistake', async ({
  page,
  platform,
  signIn,
}) => {
  // Both are set on purpose: the message to the frame is expected to carry 82, so the webinar goes
  // before the meeting.
  addSession(platform, 901, { zoom_meeting: 81, zoom_webinar: 82 });
  addSession(platform, 902);
  // Answers with a small page that collects what it is sent and reports action 1 after the second
  // message. The app keeps the frame hidden until that report, which is why the test first sees it
  // hidden and then visible.
  await page.route('**/pages/zoom/', (route) =>
    route.fulfill({
      contentType: 'text/html',
      body: `<script>
        const received = [];
        addEventListener('message', ({ data }) => {
          received.push(data);
          if (received.length === 2) parent.postMessage({ zoomResponseAction: 1 }, '*');
        });
      </script>`,
    }),
  );
  const frame = page.locator('ov-session-zoom iframe');
  // A top-level const is no property of the window, so it is read by evaluating its name as an
  // expression. Without the frame the result is undefined.
  const received = () => page.frame({ url: /pages\/zoom/ })?.evaluate<Record<string, unknown>[]>('received');
  await signIn('bob@example.org', 'demo');
  await page.goto(pageOf(901));

  await expect(frame).toBeHidden();
  await expect(frame).toBeVisible();
  const { first_name, last_name } = platform.data.people[1];
  expect(await received()).toHaveLength(2);
  expect((await received())?.[0]).toMatchObject({
    meetingNumber: 82,
    userName: `${first_name} ${last_name}`,
    userEmail: 'bob@example.org',
    appName: 'demo',
  });

  // Sent from inside the frame, as the meeting's own page would do. Action 0 makes the app send a
  // third message, with a new signature and a new token.
  await page.frame({ url: /pages\/zoom/ })!.evaluate(() => {
    parent.postMessage({ zoomResponseAction: 0 }, '*');
  });
  await expect.poll(received).toHaveLength(3);
  // Skips the first message and compares the second with the third.
  const [, old, renewed] = (await received())!;
  expect(renewed['signature']).not.toBe(old['signature']);
  expect(renewed['ov_token']).not.toBe(old['ov_token']);

  // Other layouts keep the meeting: a page that had loaded again would have forgotten what it received.
  await page.setViewportSize({ width: 390, height: 844 });
  await expect(page.getByText('Add to your schedule')).toBeVisible();
  expect(await received()).toHaveLength(3);

  await followLink(page, pageOf(902));
  await expect(page.getByText('Click confirm to leave your current Zoom session')).toBeVisible();
  // Cancelling must keep both the address and the running meeting; the count of 3 shows that the
  // frame has not loaded again.
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.getByText('Leave Zoom Session')).toBeHidden();
  await expect(page).toHaveURL(pageOf(901));
  expect(await received()).toHaveLength(3);

  await followLink(page, pageOf(902));
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(heading(page, 'Session 902')).toBeVisible();
  await expect(frame).toHaveCount(0);
  // Session 902 has no meeting, so leaving it must succeed without a question.
  await followLink(page, OTHER_PAGE);
  await expect(page).toHaveURL(OTHER_PAGE);
});

for (const { kind, session, address } of [
  {
    kind: 'video call',
    session: { video_call: 5, video_call_display: 'embedded' as const },
    address: /\/pages\/call\/5\?token=[^&]+&embedded=true$/,
  },
  {
    kind: 'breakout room',
    session: { breakout_room: 6 },
    address: /\/pages\/breakouts\/[^/]+\/setup\/authenticate$/,
  },
]) {
  test(`a ${kind} opens when its session begins`, async ({ page, platform, signIn, allowErrors }) => {
    allowErrors(LOST_CONNECTION);
    await page.clock.install();
    await signIn('bob@example.org', 'demo');
    await page.goto(OTHER_PAGE);
    await expect(heading(page, 'The venue')).toBeVisible();
    // Reckoned only after the first page has loaded, so that its loading takes nothing from the 30
    // seconds in which the session must still be seen waiting.
    addSession(platform, 901, { ...session, start: new Date(Date.now() + 30_000).toISOString() });
    await followLink(page, pageOf(901));
    await expect(page.getByText('This session has not started yet.')).toBeVisible();

    // Fires the timers that fall due on the way, and ends at the start of the session.
    await page.clock.runFor(30_000);

    await expect(page.locator('ov-agenda-session-embedded-video-call iframe')).toHaveAttribute(
      'src',
      address,
    );
    await followLink(page, OTHER_PAGE);
    await expect(page.getByText('Leave Video Call')).toBeVisible();
  });
}

for (const { kind, session, request } of [
  {
    kind: 'an embedded call',
    session: { video_call: 5, video_call_display: 'embedded' as const },
    request: /\/video-calls\/5\/join\//,
  },
  { kind: 'a Zoom meeting', session: { zoom_meeting: 81 }, request: /\/zoom\/signature\// },
]) {
  test(`${kind} that can't be joined says so, and can be left`, async ({ page, platform, signIn }) => {
    addSession(platform, 901, session);
    // Two failures cover opening the page and coming back to it. The third request, after "Try
    // again", gets through.
    platform.fail('POST', request, 500, { times: 2 });
    await signIn('bob@example.org', 'demo');
    await page.goto(pageOf(901));
    await expect(page.getByText('The call could not be connected.')).toBeVisible();
    // Nothing was joined, so leaving raises no question, unlike with a running call.
    await followLink(page, OTHER_PAGE);
    await expect(page).toHaveURL(OTHER_PAGE);

    await page.goBack();
    await page.getByRole('button', { name: 'Try again' }).click();
    // Attached is enough here: a Zoom frame stays hidden until its page reports back.
    await expect(page.locator('.media iframe')).toBeAttached();
  });
}

test('where calls have no address, somebody hears that theirs can not be opened', async ({
  page,
  platform,
  signIn,
}) => {
  addSession(platform, 901, { breakout_room: 6 });
  addSession(platform, 902, { zoom_meeting: 81 });
  // Takes the real configuration and replaces only the two addresses, so the rest of the app
  // starts as usual.
  await page.route(`${platform.url}/assets/data/appConfig.json*`, async (route) => {
    const response = await route.fetch();
    const config = (await response.json()) as object;
    await route.fulfill({ response, json: { ...config, BREAKOUTS_URL: '', ZOOM_EMBED_URL: '' } });
  });
  await signIn('bob@example.org', 'demo');
  for (const id of [901, 902]) {
    await page.goto(pageOf(id));
    await expect(page.getByText('The call could not be connected.')).toBeVisible();
  }
});

test('a meeting and a networking room open in the window of the press, and once for two presses', async ({
  context,
  page,
  platform,
  signIn,
}) => {
  // So that the second press comes at once, however slow the machine is.
  await page.clock.setFixedTime(Date.now());
  // One session carries both a call and a networking room, so that both buttons are on the same
  // page.
  addSession(platform, 901, { video_call: 5, video_call_display: 'new_tab', mingla_room: 1 });
  await signIn('bob@example.org', 'demo');
  await page.goto(pageOf(901));
  for (const { button, request, address } of [
    { button: 'Join Meeting', request: '**/video-calls/5/join/', address: /\/pages\/call\/5/ },
    { button: 'Join the networking room', request: '**/get-invite-token/', address: /\/redeem\// },
  ]) {
    // Holds the request back until the test lets it go. The window must therefore open at the
    // press itself, before its address is known.
    const { promise: mayAnswer, resolve: answer } = Promise.withResolvers<void>();
    await page.route(request, (route) => mayAnswer.then(() => route.continue()));
    // Listening starts before the click, or the new window could be missed.
    const opened = page.waitForEvent('popup');
    await page.getByRole('button', { name: button }).click();
    const call = await opened;
    expect(call.url()).toBe('about:blank');
    answer();
    await expect(call).toHaveURL(address);
    // A second press right after the first must open nothing; the count of windows at the end of
    // the test proves it.
    await page.getByRole('button', { name: button }).click();
  }

  platform.fail('POST', /video-calls.5.join/, 400, { body: { detail: 'The meeting is full.' } });
  await page.getByRole('button', { name: 'Join Meeting' }).click();
  await expect(page.getByText('The meeting is full.')).toBeVisible();
  // The page itself, the meeting and the networking room. Neither the second presses nor the
  // refused join has left a window behind.
  expect(context.pages()).toHaveLength(3);
});

test('a live stream that is taken off its session goes at once', async ({ page, platform, signIn }) => {
  addSession(platform, 901, { livestream: 1 });
  await signIn('bob@example.org', 'demo');
  await page.goto(pageOf(901));
  await expect(page.locator('ov-agenda-session-video')).toBeVisible();
  await expect.poll(() => platform.channels()).toContain('demo');

  // The platform's data still links the stream to the session, so the player can only go because
  // of this event.
  platform.publish('demo', 'livestream.delete', { id: 1, agenda_session: { id: 901 } });

  await expect(page.locator('ov-agenda-session-video')).toHaveCount(0);
});

test('attendees come page by page, and go at once', async ({ page, platform }) => {
  addSession(platform, 901);
  // Forty people make pages of 16, 16 and 8. After the third page all are shown and the button
  // disappears, which gives the offsets 0, 16 and 32.
  const attendees = platform.data.people.slice(20, 60);
  for (const person of attendees) person.personal_agenda = [901];
  const offsets = () =>
    platform.requests
      .filter(({ path }) => path.endsWith('/sessions/901/attendees/table/'))
      .map(({ query }) => Number(query['offset']));
  const list = page.locator('ov-session-attendees').getByRole('listitem');
  const more = page.getByRole('button', { name: 'Load More' });
  await page.goto(pageOf(901));

  await expect(list).toHaveCount(16);
  await more.click();
  await expect(list).toHaveCount(32);
  await more.click();
  await expect(list).toHaveCount(40);
  await expect(more).toHaveCount(0);
  expect(offsets()).toEqual([0, 16, 32]);

  await expect.poll(() => platform.channels()).toContain('demo');
  // The data stays as it is, so the entry has to be removed by the person's id in the event: 40
  // become 39.
  platform.publish('demo', 'scheduled-item.delete', { session_id: 901, person: { id: attendees[3].id } });
  await expect(list).toHaveCount(39);
});

test('what comes next opens by itself, unless somebody says otherwise', async ({
  page,
  platform,
  allowErrors,
}) => {
  allowErrors(LOST_CONNECTION);
  platform.data.agendaSettings[0].show_whats_next_prompt = true;
  const prompt = page.locator('ov-now-next-dialog');
  await page.clock.install();
  await page.goto(OTHER_PAGE);
  await expect(heading(page, 'The venue')).toBeVisible();
  const seconds = (offset: number) => new Date(Date.now() + offset * 1000).toISOString();
  // Without the seeded sessions, only those added below can come next.
  platform.data.sessions = [];
  addSession(platform, 901, { end: seconds(40) });
  addSession(platform, 902, { start: seconds(100), end: seconds(140) });
  addSession(platform, 903, { start: seconds(400), end: seconds(900) });
  await followLink(page, pageOf(901));
  await expect(heading(page, 'Session 901')).toBeVisible();
  await expect(prompt).toHaveCount(0);

  // At 10 seconds, session 901 has 30 left, and the prompt appears. Session 902 starts at 100,
  // about 90 seconds later, which reads as 01:30 or slightly less.
  await page.clock.runFor(10_000);
  await expect(prompt).toContainText('Up next...');
  await expect(prompt).toContainText(/Session 902\s*schedule\s*Starts in 01:\d\d/);
  // Reaches second 40, the end of session 901, where the next page opens without a press.
  await page.clock.runFor(30_000);
  await expect(page).toHaveURL(pageOf(902));
  await expect(heading(page, 'Session 902')).toBeVisible();
  await expect(prompt).toHaveCount(0);

  // Now at second 110, again 30 before an end, as session 902 lasts until 140.
  await page.clock.runFor(70_000);
  await expect(prompt).toContainText('Session 903');
  await prompt.getByRole('button', { name: 'Cancel' }).click();
  await expect(prompt).toHaveCount(0);
  // Passes that end at second 150. As the prompt was cancelled, the page stays.
  await page.clock.runFor(40_000);
  await expect(page).toHaveURL(pageOf(902));
});

test('of several sessions that come next, somebody chooses', async ({ page, platform }) => {
  const minutes = (offset: number) => new Date(Date.now() + offset * 60_000).toISOString();
  platform.data.agendaSettings[0].show_whats_next_prompt = true;
  platform.data.sessions = [];
  // 0.4 minutes are 24 seconds, less than the 30 at which the prompt came in the test above, so it
  // shows without moving the clock.
  addSession(platform, 901, { end: minutes(0.4) });
  addSession(platform, 902, { start: minutes(10) });
  addSession(platform, 903, { start: minutes(20) });
  await page.goto(pageOf(901));

  const prompt = page.locator('ov-now-next-dialog');
  await expect(prompt.getByRole('button', { name: /Session 902/ })).toBeVisible();
  // The later of the two is chosen, so that simply opening the earliest would not pass.
  await prompt.getByRole('button', { name: /Session 903/ }).click();
  await expect(page).toHaveURL(pageOf(903));
  await expect(prompt).toHaveCount(0);
});
