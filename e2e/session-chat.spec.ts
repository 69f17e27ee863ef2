/*
 * Plays the chat of a session, and once that of a poster, against the local platform. Before each
 * test the session is calmed and Bob signs in; most tests then join the room, which waits until
 * history and channel are both in place. From there messages come from two sides: typed into the
 * box, or put into the platform's data and, if wanted, announced on the channel. What the page
 * shows is compared with that data, with the log of requests and with the open channels.
 */
import type { Page, WebSocketRoute } from '@playwright/test';
import type { LocalPlatform } from '../local-platform/index.ts';
import { expect, test } from './fixtures.ts';
import { calmSession, openPanel, PICTURE, sent } from './session-panels.ts';

const ROOM = 'demo:chat:session:2';
const box = (page: Page) => page.getByRole('textbox', { name: 'Say something...' });
const rows = (page: Page) => page.locator('ov-chat-panel-list-item');
const scroller = (page: Page) => page.locator('ov-chat-panel-list .block');

async function joinRoom(page: Page, platform: LocalPlatform) {
  // Counts the reads of the whole platform, not of one page. When the moderator has joined first,
  // with two reads, the next page starts at 2 and waits for 4. Joins therefore have to run one
  // after the other.
  const reads = () => sent(platform, 'GET', /chat-messages\/cursor/).length;
  const before = reads();
  await openPanel(page, 'Chat');
  // The second read is the one after the channel was attached.
  await expect.poll(reads).toBeGreaterThanOrEqual(before + 2);
}

/**
 * With announce off, the message lands in the data and no event tells of it, so a page sees it
 * only by reading again. The author is looked up by place, person 20 at index 19, so the people
 * have to be listed by id from 1.
 */
function write(platform: LocalPlatform, message: string, author = 20, announce = true) {
  const record = { uuid: crypto.randomUUID(), time: new Date().toISOString(), message };
  platform.data.roomMessages.push({ ...record, room: 'session:2', author });
  if (announce) platform.publish(ROOM, 'NewMessage', { ...record, author: platform.data.people[author - 1] });
}

test.beforeEach(async ({ platform, signIn }) => {
  calmSession(platform);
  await signIn('bob@example.org', 'demo');
});

test('a mention reaches everybody once, until a moderator deletes the message', async ({
  page,
  platform,
  browser,
}) => {
  // A context of its own has its own localStorage, so staff can be logged in beside Bob. It gets
  // none of the fixtures' settings, which is why the base address is repeated here.
  const other = await browser.newContext({ baseURL: platform.url, reducedMotion: 'reduce' });
  // Runs before the page's own scripts, so the app finds the login and the dismissed notices at
  // its first start.
  await other.addInitScript(
    (login) => {
      localStorage.setItem('demo-auth-info', login);
      localStorage.setItem('demo-mfa-dismissed', '{"$$_":true}');
      localStorage.setItem('demo-cookie-preferences', '{"cookies_dismissed":true}');
    },
    JSON.stringify(platform.logIn('staff@example.org', 'demo')),
  );
  const moderator = await other.newPage();
  await joinRoom(moderator, platform);
  await joinRoom(page, platform);

  // Typed key by key, as the search has to open in the midst of writing. The @ in me@home comes
  // first and must not open it, or the rest of the text would end up in the search field.
  await box(page).pressSequentially('me@home x<y Hi @Ann');
  const search = page.getByRole('searchbox', { name: 'Search for users' });
  await expect(search).toBeFocused();
  // Goes to whatever has the focus, so the name continues in the search field, which took over
  // Ann.
  await page.keyboard.type(' Archer');
  await expect(search).toHaveValue('Ann Archer');
  await expect(page.getByText('1 results found')).toBeVisible();
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await expect(box(page)).toHaveValue('me@home x<y Hi @Ann Archer');
  // The Enter before this one chose the person and left the text in the box; this one sends it.
  await page.keyboard.press('Enter');

  const row = (of: Page) => rows(of).filter({ hasText: 'x<y Hi @Ann Archer' });
  // Fails too if Bob sees his own message twice, once from sending and once from the channel.
  await expect(row(page)).toHaveCount(1);
  await expect(row(moderator)).toHaveCount(1);
  await expect(box(page)).toHaveValue('');
  // The typed < is stored escaped, while the mention is stored as an element with the person's id.
  expect(platform.data.roomMessages.at(-1)?.message).toBe(
    'me@home x&lt;y Hi <ov-tag data-tagged-ct="people" data-tagged-id="1">@Ann Archer</ov-tag>',
  );
  await row(page).getByRole('button', { name: '@Ann Archer' }).click();
  await expect(page.locator('ov-person-popover')).toContainText('Archer');
  await expect(rows(page).filter({ hasText: 'under the keel' }).getByLabel('Delete message')).toHaveCount(0);

  // Compared again after the deletion: Bob's row has to vanish by what the channel says, without
  // another read of the messages.
  const reads = sent(platform, 'GET', /chat-messages/).length;
  await row(moderator).hover();
  await row(moderator).getByLabel('Delete message').click();
  await expect(moderator.getByText('Are you sure?')).toBeVisible();
  await moderator.getByRole('button', { name: 'Confirm' }).click();
  await expect(row(moderator)).toHaveCount(0);
  await expect(row(page)).toHaveCount(0, { timeout: 1000 });
  expect(sent(platform, 'GET', /chat-messages/)).toHaveLength(reads);
  await other.close();
});

test('text and picture stay until the server has them', async ({ page, platform }) => {
  await joinRoom(page, platform);
  // One character beyond the limit of 500.
  await box(page).fill('x'.repeat(501));
  await expect(page.getByText("You've reached the limit of 500 characters")).toBeVisible();
  await expect(page.getByRole('button', { name: 'Send' })).toBeDisabled();

  await box(page).fill('Look');
  await page.locator('ov-chat-panel input[type=file]').setInputFiles(PICTURE);
  const attached = page.locator('ov-chat-panel-footer img');
  await expect(attached).toBeVisible();
  platform.fail('POST', /chat-messages/, 500, { body: { detail: 'The room is full.' } });
  await box(page).press('Enter');
  await expect(page.getByText('The room is full.')).toBeVisible();
  await expect(box(page)).toHaveValue('Look');

  // Holds the answer back for 700 ms. The second Enter and the word Next fall into that time: the
  // one must not send again, the other must not be wiped when the first message is through.
  platform.fail('POST', /chat-messages/, 200, { delay: 700 });
  await box(page).press('Enter');
  await box(page).press('Enter');
  await box(page).pressSequentially('Next');
  await expect(rows(page).last().getByRole('img', { name: 'Picture' })).toBeVisible();
  await expect(box(page)).toHaveValue('Next');
  await expect(attached).toHaveCount(0);

  const send = page.getByRole('button', { name: 'Send' });
  await send.click();
  // Forced, because Playwright would otherwise wait for a button that can't be pressed during
  // sending.
  await send.click({ force: true });
  await page.keyboard.type('Last');
  await expect(box(page)).toHaveValue('Last');
  // The failed attempt, Look and Next make three. Neither the doubled Enter nor the doubled click
  // has added one, and Last is still unsent.
  expect(sent(platform, 'POST', /chat-messages/)).toHaveLength(3);

  await page.getByRole('button', { name: 'Emoji Picker' }).click();
  await page.locator('.emoji-picker-popover').getByText('😀').first().click();
  await expect(box(page)).toBeFocused();
  // The space before the emoji was not typed; choosing the emoji adds it.
  await expect(box(page)).toHaveValue('Last 😀');
});

test('a picture that is pasted or dropped goes with the message', async ({ page, platform }) => {
  await joinRoom(page, platform);
  const attached = page.locator('ov-chat-panel-footer img');
  // The event is built inside the page, because a DataTransfer can't be handed over from here. The
  // picture travels as a plain list of numbers for the same reason and becomes two files there.
  const give = (kind: 'paste' | 'drop', html = '') =>
    box(page).evaluate(
      (field, { kind, html, bytes }) => {
        const data = new DataTransfer();
        data.setData('text/html', html);
        for (const name of ['quay.png', 'pier.png']) {
          data.items.add(new File([new Uint8Array(bytes)], name, { type: 'image/png' }));
        }
        const event = { bubbles: true, cancelable: true };
        field.dispatchEvent(
          kind === 'paste'
            ? new ClipboardEvent(kind, { ...event, clipboardData: data })
            : new DragEvent(kind, { ...event, dataTransfer: data }),
        );
      },
      { kind, html, bytes: [...PICTURE.buffer] },
    );

  // From a spreadsheet, which adds a picture of its cells.
  await give('paste', '<table><tr><td>Monday</td><td>10:00</td></tr></table>');
  await give('paste', '<img src="https://example.org/quay.png">');
  // One picture for both pastes together: the table brings none, and the other paste brings one
  // although its event holds two files.
  await expect(attached).toHaveCount(1);
  await give('drop');
  await expect(attached).toHaveCount(2);
  await box(page).press('Enter');
  await expect(rows(page).last().getByRole('img', { name: 'Picture' })).toHaveCount(2);
});

test('the box grows with its text, and the Enter that chooses a word sends nothing', async ({
  page,
  platform,
}) => {
  await joinRoom(page, platform);
  const getHeight = async () => (await box(page).boundingBox())!.height;
  // Measured while the box is empty, as the height it has to return to after sending.
  const lineHeight = await getHeight();
  await box(page).fill('One\nTwo\nThree');
  await expect.poll(getHeight).toBeGreaterThan(lineHeight * 2);
  // Safari tells a word in the making by nothing but this key code.
  await box(page).dispatchEvent('keydown', { key: 'Enter', keyCode: 229 });
  // Sending would have emptied the box, so the unchanged text shows that this Enter was left
  // alone.
  await expect(box(page)).toHaveValue('One\nTwo\nThree');

  await box(page).press('Enter');
  await expect(rows(page).last()).toContainText('Three');
  await expect.poll(getHeight).toBe(lineHeight);
});

test('a refused login can be tried again, and nothing written or deleted meanwhile is missed', async ({
  page,
  platform,
}) => {
  platform.fail('POST', /chat-login/, 403);
  await openPanel(page, 'Chat');
  await expect(page.getByText('Failed to connect to chat room.')).toBeVisible();
  // The messages are read although the login was refused. Waiting for that read makes sure that
  // the changes below come after it.
  await expect.poll(() => sent(platform, 'GET', /chat-messages/)).toHaveLength(1);
  write(platform, 'Said in the meantime', 20, false);
  const { roomMessages } = platform.data;
  // Removes the message from the platform's own list without an event, so the page can't hear of
  // it. The text has to be in the data: for a missing one findIndex gives -1, and splice would
  // take the last message.
  roomMessages.splice(
    roomMessages.findIndex(({ message }) => message.includes('under the keel')),
    1,
  );

  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(rows(page).last()).toContainText('Said in the meantime');
  await expect(page.getByText('under the keel')).toHaveCount(0);
  await expect(page.getByText('You do not have access')).toHaveCount(0);
});

test('quick changes of tab leave no connection open', async ({ page, platform }) => {
  let [opened, closed] = [0, 0];
  await joinRoom(page, platform);
  // Attached after joining, so the connection already open counts neither as opened nor as closed.
  // The first change to Notes ends it, and from then on the difference is the number of chat
  // connections still open.
  page.on('websocket', (socket) => {
    // The app's own connections name their device or their database.
    if (/clientId|\.ws/.test(socket.url())) return;
    opened++;
    socket.on('close', () => closed++);
  });
  for (let i = 0; i < 5; i++) {
    await page.getByRole('tab', { name: 'Notes' }).click();
    await page.getByRole('tab', { name: 'Chat' }).click();
  }
  await expect.poll(() => opened - closed).toBe(1);
  await expect.poll(() => platform.channels()).toContain(ROOM);

  await page.getByRole('tab', { name: 'Notes' }).click();
  await expect.poll(() => opened - closed).toBe(0);
  // Not polled: once the socket is closed, the channel must be gone as well.
  expect(platform.channels()).not.toContain(ROOM);
});

test('the reader keeps their place while older pages and a flood of messages come, and hears only new ones', async ({
  page,
  platform,
}) => {
  await joinRoom(page, platform);
  const log = page.getByRole('log', { name: 'Chat' });
  await expect(rows(page)).toHaveCount(20);
  await expect(rows(page).last()).toBeInViewport();

  const tab = page.getByRole('tab', { name: 'Chat' });
  await tab.focus();
  // The list is a single stop for Tab, at its newest message. The arrows move within it, and
  // Shift+Tab leaves it from whichever message has the focus.
  await page.keyboard.press('Tab');
  await expect(log.getByRole('button').last()).toBeFocused();
  await page.keyboard.press('ArrowUp');
  await expect(log.getByRole('button').nth(-2)).toBeFocused();
  await page.keyboard.press('Shift+Tab');
  await expect(tab).toBeFocused();
  // Holds on to this very element. A locator would find another first row as soon as older ones
  // are put before it.
  const first = await rows(page).first().elementHandle();

  await scroller(page).evaluate((list) => (list.scrollTop = 0));
  // The first 20 rows and 11 older ones, which reaching the top has fetched.
  await expect(rows(page)).toHaveCount(31);
  await expect(log).toHaveAttribute('aria-live', 'off');
  // How far the remembered row lies below the upper edge of the list; near 0 means that the
  // reader's place was kept.
  const top = async () => (await first!.boundingBox())!.y - (await scroller(page).boundingBox())!.y;
  await expect.poll(async () => Math.abs(await top())).toBeLessThan(60);

  // The authors run through the people 1 to 50: message 49 is by person 50, message 50 by person
  // 1.
  for (let i = 1; i <= 300; i++) write(platform, `Flood ${i}.`, (i % 50) + 1);
  // The list stops at 60 rows, however many messages have come in.
  await expect(rows(page)).toHaveCount(60);
  expect(Math.abs(await top())).toBeLessThan(60);

  await page.getByRole('button', { name: 'Scroll to the newest' }).click();
  await expect(page.getByText('Flood 300.')).toBeInViewport();
  write(platform, 'Calm again');
  // At the end of the list a new message is followed into view, whereas the flood left the reader
  // where they were.
  await expect(page.getByText('Calm again')).toBeInViewport();
  await expect(log).toHaveAttribute('aria-live', 'polite');
  await expect(log.getByRole('paragraph').last()).toHaveText('Tara Blanc: Calm again');
  await expect(rows(page)).toHaveCount(60);

  await scroller(page).evaluate((list) => (list.scrollTop = 0));
  // The 60 rows are Calm again and the floods 300 down to 242. Reaching the top fetches 20 more,
  // 241 down to 222, and 242, the first row until then, has to stay in view.
  await expect(page.getByText('Flood 222.')).toBeAttached();
  await expect(page.getByText('Flood 242.')).toBeInViewport();

  await box(page).fill('Where was I?');
  await box(page).press('Enter');
  await expect(rows(page).last()).toContainText('Where was I?');
  // Sending from far up in the history brings the writer down to their own message.
  await expect(rows(page).last()).toBeInViewport();
});

test('what was written and deleted during an outage shows afterwards', async ({ page, platform }) => {
  const sockets: WebSocketRoute[] = [];
  await page.routeWebSocket(/access_token/, (socket) => {
    // Both ends are collected, so that the outage can be made by closing them. Later sockets pass
    // through as well, which lets the app connect again on its own.
    sockets.push(socket, socket.connectToServer());
  });
  await joinRoom(page, platform);
  // A connection that closes while it is being opened leaves an error in the console.
  await expect.poll(() => platform.channels()).toContain('demo:module:1');
  const { roomMessages } = platform.data;
  roomMessages.splice(
    roomMessages.findIndex(({ message }) => message.includes('under the keel')),
    1,
  );
  // Neither this message nor the deletion is announced, so both show only if the app reads again
  // after the outage.
  write(platform, 'Missed', 20, false);
  await Promise.all(sockets.map((socket) => socket.close()));

  await expect(page.getByText('Missed')).toBeInViewport();
  await expect(page.getByText('under the keel')).toHaveCount(0);
});

// Makes one test for each pair, with the owner in its title.
for (const [owner, path] of [
  ['session', '/demo/modules/1/agenda/session/2'],
  ['poster', '/demo/modules/14/abstracts/1'],
]) {
  test(`the chat of a ${owner} comes into view on a small phone`, async ({ page }) => {
    await page.setViewportSize({ width: 360, height: 560 });
    await page.goto(path);
    await page.getByRole('tab', { name: 'Chat' }).click();
    // The tab isn't pressed again after this, so the chat has to be back in view by itself.
    await page.reload();
    // The organiser's banner comes last, and takes some of the room.
    await expect(page.getByRole('button', { name: 'Dismiss' })).toBeVisible();
    // A ratio of 1 asks for the whole box, not just an edge of it.
    await expect(box(page)).toBeInViewport({ ratio: 1 });
    await box(page).fill('Well done');
    await box(page).press('Enter');
    await expect(rows(page).last()).toContainText('Well done');
    await expect(rows(page).last()).toBeInViewport();
  });
}
