/*
 * Checks chats in a browser, from the list and its unread badge to the conversation itself, and
 * with `USE_V2_CHAT` also in a popup. Ann is signed in before each test. Messages are either typed
 * into a page or put into the platform's data by `store`, which is silent until `tell` publishes
 * an event for Ann. Keeping these two apart lets a test create a message that realtime has missed.
 * Where a test publishes events, it first waits with `listens` until the page has subscribed.
 */
import type { Page, Route, WebSocketRoute } from '@playwright/test';
import { privateChannel } from '../local-platform/index.ts';
import type { LocalPlatform } from '../local-platform/index.ts';
import type { ChatMessage } from '../local-platform/seed/chats.ts';
import { expect, test } from './fixtures.ts';

const [ANN, BOB, EVE] = [1, 2, 5];
const [WITH_BOB, WITH_STELLA, WITH_DELETED] = [1, 3, 5];
const CHATS = '/api/apps/demo/chats/';

const field = (page: Page) => page.getByRole('textbox', { name: 'Message' });
/**
 * Covers the page and the popup together, so a message that is shown in both counts twice.
 */
const bubbles = (page: Page) => page.getByRole('log').getByRole('article').locator('p');
const badge = (page: Page) => page.getByRole('status', { name: 'New Chats' });
const popup = (page: Page) => page.getByRole('dialog');
const chatButton = (page: Page) => page.locator('.ov-navbar-chat');
const chatWith = (page: Page, name: string) => page.getByRole('listitem').getByRole('button', { name });

/**
 * Reads the texts again until they match. Only the last `count` are compared, so messages from the
 * seed don't matter.
 */
const lastBubbles = (page: Page, count: number) =>
  expect.poll(async () => (await bubbles(page).allTextContents()).slice(-count));

async function write(page: Page, text: string) {
  await field(page).fill(text);
  await field(page).press('Enter');
}

/**
 * Events that are published before the subscription would be lost, and the test would wait in
 * vain.
 */
const listens = (platform: LocalPlatform, person = ANN) =>
  expect.poll(() => platform.channels()).toContain(privateChannel('demo', person));

/** Puts a message on the platform without telling anybody. */
function store(platform: LocalPlatform, chat: number, text: string, sender = BOB): ChatMessage {
  const { chatMessages } = platform.data;
  // Ids continue from the last message, so the list must not be empty and has to end with the
  // highest id.
  const id = chatMessages.at(-1)!.id + 1;
  const created = new Date().toISOString();
  // Only the sender has read it, which makes it unread for Ann.
  chatMessages.push({ id, chat, sender, text, created, read_by: [sender], inline_chat: false });
  // Hands back the entry in the platform's data, so a test can change it later or watch its
  // `read_by`.
  return chatMessages.at(-1)!;
}

/**
 * Publishes only. The data stays as it is, so whoever calls this has to change it to match.
 */
const tell = (platform: LocalPlatform, message: object, change = 'create') =>
  platform.publish(privateChannel('demo', ANN), `chatmessage.${change}`, message);

test.beforeEach(({ signIn }) => signIn('ann@example.org', 'demo'));

test.describe('first generation', () => {
  test('two people write to each other, and what is unread is counted', async ({
    page,
    browser,
    platform,
  }) => {
    // A context of its own has separate storage, so Bob's login doesn't replace Ann's.
    const bob = await (await browser.newContext()).newPage();
    // Puts the login into storage before the app's own scripts run, so Bob starts logged in
    // without using the form.
    await bob.addInitScript(
      (login) => {
        localStorage.setItem('demo-auth-info', login);
        localStorage.setItem('demo-mfa-dismissed', '{"$$_":true}');
      },
      JSON.stringify(platform.logIn('bob@example.org', 'demo')),
    );
    platform.data.alerts.length = 0;
    platform.data.notifications.length = 0;
    // One after the other: two clients that start at once hold each other up.
    await bob.goto(`${platform.url}/demo/chat/${WITH_BOB}`);
    await listens(platform, BOB);
    await page.goto('/demo/user/chat');
    await expect(chatWith(page, 'Bob Castillo')).toContainText('You: Yes!');
    await listens(platform);

    await write(bob, 'Are you there?');
    // The markup has to appear as plain text, while the address becomes a link even without a
    // scheme.
    await write(bob, '<b>Look</b> at example.org/a');
    await expect(chatWith(page, 'Bob Castillo')).toContainText('<b>Look</b>');
    // The badge counts chats, not messages: Bob has written twice, and it says 1.
    await expect(badge(page)).toHaveText('1');
    await expect(page).toHaveTitle(/^\(1\) Chats/);

    // Finds the entry by its unread mark this time, not by the name of the person.
    await chatWith(page, 'New message').click();
    await expect(page).toHaveURL(`/demo/chat/${WITH_BOB}`);
    await expect(page.getByRole('link', { name: 'example.org/a' })).toBeVisible();
    await expect(field(page)).toBeFocused();
    await expect(badge(page)).toBeHidden();
    await expect(page).toHaveTitle(/^Chat /);
    // Only what is new is read out, with who has written it.
    const log = page.getByRole('log');
    await expect(log).toHaveAttribute('aria-live', 'off');
    await write(bob, 'Over here');
    await expect(log.getByRole('article').last()).toHaveText('Bob Castillo said Over here');
    await expect(log).toHaveAttribute('aria-live', 'polite');

    await field(page).fill('Here');
    await page.getByRole('button', { name: 'Send' }).click();
    for (const reader of [page, bob]) {
      await lastBubbles(reader, 3).toEqual(['<b>Look</b> at example.org/a', 'Over here', 'Here']);
    }
    // One's own comes twice, as the answer and by realtime.
    await expect(log).toHaveAttribute('aria-live', 'polite');
    await expect(badge(bob)).toBeHidden();
    await bob.context().close();
  });

  test('the list searches, and follows new, changed and deleted messages', async ({ page, platform }) => {
    await page.goto('/demo/user/chat');
    await expect(page.getByRole('main').getByRole('listitem')).toHaveCount(5);
    await listens(platform);

    // The list was loaded before chat 50 existed, so the first event belongs to a chat that the
    // page doesn't know yet.
    platform.data.chats.push({ id: 50, app: 'demo', peers: [ANN, EVE] });
    tell(platform, store(platform, 50, 'Hello', EVE));
    const second = store(platform, 50, 'It is Eve', EVE);
    tell(platform, second);
    // A message with `inline_chat` must change nothing here. If it counted, Bob's chat would be
    // unread as well and the badge would say 2.
    tell(platform, { ...second, id: 999, chat: WITH_BOB, text: 'In a session', inline_chat: true });
    await expect(page.getByRole('main').getByRole('listitem').first()).toContainText('It is Eve');
    await expect(badge(page)).toHaveText('1');

    // Changes the stored message along with the event, so the page gets the same text should it
    // load the list again.
    tell(platform, Object.assign(second, { text: 'Eve here' }), 'update');
    await expect(chatWith(page, 'Eve Fontaine')).toContainText('Eve here');
    // With the newest message gone, the preview has to fall back to the one before it.
    tell(platform, platform.data.chatMessages.pop()!, 'delete');
    await expect(chatWith(page, 'Eve Fontaine')).toContainText('Hello');

    // Spaces at the ends and upper case are ignored, and part of a name is enough.
    await page.getByRole('searchbox').fill(' CASTI ');
    await expect(page.getByRole('main').getByRole('listitem')).toHaveText([/Bob Castillo/]);
    // First and last name together find nothing, although each belongs to Bob.
    await page.getByRole('searchbox').fill('bob castillo');
    await expect(page.getByText('No chat has been found')).toBeVisible();
  });

  test('what could not be loaded says so, and holds nothing else up', async ({ page, platform }) => {
    // Without realtime, whose connection would ask again by itself.
    await page.route('**/get-ably-token/', () => undefined);
    // List and conversation fail independently, and each has its own "Try again" that gets through
    // afterwards.
    platform.fail('GET', CHATS, 500);
    platform.fail('GET', `${CHATS}${WITH_BOB}/messages/`, 500);
    await page.goto('/demo/user/chat');
    await expect(page.getByText('Your chats could not be loaded.')).toBeVisible();
    await page.getByRole('button', { name: 'Try again' }).click();

    await chatWith(page, 'Bob Castillo').click();
    await expect(page.getByText('The chat could not be opened.')).toBeVisible();
    await page.getByRole('button', { name: 'Try again' }).click();
    await expect(bubbles(page)).toHaveCount(8);
  });

  test('a chat that is not there opens "404", unless one has moved on', async ({ page, platform }) => {
    await page.goto('/demo/user/chat');
    // The delay leaves time to go back before the 404 arrives, and `times` makes the second visit
    // fail as well.
    platform.fail('GET', `${CHATS}${WITH_STELLA}/`, 404, { delay: 500, times: 9 });
    const asked = page.waitForRequest(`**/chats/${WITH_STELLA}/?*`);
    await chatWith(page, 'Stella').click();
    const request = await asked;
    await page.goBack();
    // Without waiting for the late answer, the next check would pass before the answer could do
    // any harm.
    await request.response();
    await expect(chatWith(page, 'Stella')).toBeVisible();

    await chatWith(page, 'Stella').click();
    await expect(page).toHaveURL('/demo/404');
  });

  test('a new chat that is made late fetches nobody back from another page', async ({ page }) => {
    await page.goto(`/demo/people/${EVE}`);
    // Resolves with the held POST that creates the chat, while other requests to the same address
    // pass. The test decides when the creation goes on.
    const asked = new Promise<Route>((hold) => {
      void page.route(/\/chats\/\?/, (route) =>
        route.request().method() === 'POST' ? hold(route) : route.continue(),
      );
    });
    await page.getByRole('main').getByRole('button', { name: 'Chat' }).click();
    const creation = await asked;
    await page.locator('ov-sidebar-left-list').getByText('Exhibitors').click();
    await expect(page).toHaveURL(/companies/);

    await creation.continue();
    // Working with the new page gives the late answer time to take effect before the address is
    // checked again.
    await page.getByRole('searchbox').fill('Dunes');
    await expect(page.locator('ov-company-card')).toHaveCount(1);
    await expect(page).toHaveURL(/companies/);
  });

  test('a chat with a deleted person opens, and counts as read then', async ({ page, platform }) => {
    // Makes the chat unread, so that there is a count for opening it to clear.
    store(platform, WITH_DELETED, 'Goodbye', 9000);
    await page.goto('/demo/user/chat');
    await expect(badge(page)).toHaveText('1');

    await chatWith(page, 'Deleted User').click();
    await expect(page.getByRole('heading', { name: 'Deleted User' })).toBeVisible();
    await expect(badge(page)).toBeHidden();
  });

  test('a message that failed is back, also for who has moved on', async ({ page, platform }) => {
    await page.goto('/demo/user/chat');
    await chatWith(page, 'Bob Castillo').click();
    // The failure arrives after 500 ms, when "Two" is already typed and the conversation has been
    // left.
    platform.fail('POST', /messages/, 400, { delay: 500, body: { detail: 'Not so fast.' } });
    await write(page, 'One');
    await field(page).fill('Two');
    await page.goBack();
    await expect(page.getByText('Not so fast.')).toBeVisible();

    await chatWith(page, 'Stella').click();
    // What comes back belongs to its own conversation and must not turn up in Stella's.
    await expect(field(page)).toHaveValue('');
    await page.goBack();
    await chatWith(page, 'Bob Castillo').click();
    // "One" failed and "Two" was never sent. Either order will do, as long as neither is lost.
    await expect(field(page)).toHaveValue(/^(One\nTwo|Two\nOne)$/);

    // Both messages fail this time, and they have to come back in the order in which they were
    // written.
    platform.fail('POST', /messages/, 400, { delay: 500, times: 2 });
    await write(page, 'Three');
    await write(page, 'Four');
    await expect(field(page)).toHaveValue('Three\nFour');
  });

  test('after an outage nothing is missing or doubled', async ({ page, context, platform, allowErrors }) => {
    allowErrors(/ERR_INTERNET_DISCONNECTED/, /WebSocket is already in CLOSING/);
    let isOffline = false;
    const sockets: WebSocketRoute[] = [];
    // Has to be set up before `goto`, as only sockets that are opened later are routed. Both ends
    // of each connection are kept so that the test can cut them, and new ones are closed at once
    // while `isOffline` is set.
    await page.routeWebSocket(/access_token/, (socket) => {
      if (isOffline) return socket.close();
      sockets.push(socket, socket.connectToServer());
      return undefined;
    });
    await page.goto(`/demo/chat/${WITH_BOB}`);
    await listens(platform);
    await write(page, 'Before');
    await lastBubbles(page, 1).toEqual(['Before']);

    // Set before the sockets are closed, so that an immediate attempt to reconnect is turned away
    // too.
    isOffline = true;
    await context.setOffline(true);
    await Promise.all(sockets.map((socket) => socket.close()));
    await write(page, 'Mine');
    await expect(page.getByText('Your message could not be sent.')).toBeVisible();
    // Stored without `tell`: no event announces these two, so the page has to ask for them once it
    // is back.
    store(platform, WITH_BOB, 'Meanwhile');
    store(platform, WITH_STELLA, 'Elsewhere', 6);

    // The first requests after the outage fail as well, so a single attempt to catch up isn't
    // enough.
    platform.fail('GET', CHATS, 500);
    platform.fail('GET', /messages/, 500);
    isOffline = false;
    await context.setOffline(false);
    // The unsent "Mine" is back in the field, and Enter sends it again.
    await field(page).press('Enter');
    await lastBubbles(page, 3).toEqual(['Before', 'Meanwhile', 'Mine']);
    // The 1 is Stella's chat. Bob's is open, so "Meanwhile" doesn't count.
    await expect(badge(page)).toHaveText('1');
  });
});

test.describe('second generation', () => {
  // Runs after the sign-in above and before the test's own `goto`, so the pages that a test opens
  // find the setting in place.
  test.beforeEach(({ platform }) => {
    platform.data.appConfigs['demo'] = { USE_V2_CHAT: true };
  });

  test('a new chat opens in the popup on a wide screen, and as a page at 768 px', async ({
    page,
    platform,
  }) => {
    await page.setViewportSize({ width: 1200, height: 800 });
    await page.goto(`/demo/people/${EVE}`);
    const chat = page.getByRole('main').getByRole('button', { name: 'Chat' }).first();
    // A double click must not create two chats. The count of requests at the end of the test
    // depends on it.
    await chat.dblclick();

    await expect(popup(page).getByRole('link', { name: 'Eve Fontaine' })).toBeVisible();
    await expect(field(page)).toBeFocused();
    // `press` moves the focus to the button first, so the popup has to take it back into the
    // field.
    await chat.press('Enter');
    await expect(field(page)).toBeFocused();
    await expect(page).toHaveURL(`/demo/people/${EVE}`);
    await popup(page).getByRole('button', { name: 'Back to all chats' }).click();
    await expect(chatWith(page, 'Bob Castillo')).toBeVisible();
    // Nobody has written in the new chat yet, so the list leaves it out.
    await expect(chatWith(page, 'Eve Fontaine')).toBeHidden();
    await popup(page).getByRole('button', { name: 'Close' }).click();
    // Closing returns the focus to the button that opened the popup, for people who use the
    // keyboard.
    await expect(chat).toBeFocused();

    await page.setViewportSize({ width: 768, height: 800 });
    await chat.click();
    await expect(page).toHaveURL(`/demo/chat/${platform.data.chats.at(-1)!.id}`);
    // "Chat" was pressed four times in all, by double click, Enter and click, but just one request
    // has created a chat.
    expect(platform.requests.filter(({ method, path }) => method === 'POST' && path === CHATS)).toMatchObject(
      [{ query: { expand: 'peers' }, body: { app: 'demo', peers: [EVE, ANN] } }],
    );
  });

  test('page and popup show a conversation each, or the same one', async ({ page, platform }) => {
    await page.goto(`/demo/chat/${WITH_BOB}`);
    await listens(platform);
    const onPage = page.getByRole('main');
    await chatButton(page).click();
    await chatWith(page, 'Stella').click();
    await expect(popup(page).getByRole('heading', { name: 'Stella Novak' })).toBeVisible();
    await expect(onPage.getByRole('heading', { name: 'Bob Castillo' })).toBeVisible();

    // A draft has to survive hiding and showing the popup.
    await popup(page).getByRole('textbox').fill('Not yet sent');
    await chatButton(page).click();
    await expect(popup(page)).toBeHidden();
    await chatButton(page).click();
    await expect(popup(page).getByRole('textbox')).toHaveValue('Not yet sent');

    await popup(page).getByRole('button', { name: 'Back to all chats' }).click();
    await chatWith(page, 'Bob Castillo').click();
    await expect(popup(page).getByRole('textbox')).toBeFocused();
    // Typed through the keyboard and not into a locator, so the text only arrives if the popup's
    // field really has the focus.
    await page.keyboard.type('In both');
    await page.keyboard.press('Enter');
    // One bubble is on the page and one in the popup, both showing the same conversation.
    await expect(bubbles(page).getByText('In both')).toHaveCount(2);

    await page.keyboard.press('Escape');
    await expect(popup(page)).toBeHidden();
    const message = store(platform, WITH_BOB, 'Still open');
    tell(platform, message);
    await lastBubbles(page, 2).toEqual(['In both', 'Still open']);
    // `message` is the platform's own entry, so Ann appears in it once the page has reported the
    // message as read. Closing the popup must not stop the page from doing so.
    await expect.poll(() => message.read_by).toContain(ANN);
  });

  test('the popup goes with the login', async ({ page }) => {
    await page.goto('/demo');
    await chatButton(page).click();
    await expect(chatWith(page, 'Bob Castillo')).toBeVisible();

    await page.getByRole('button', { name: 'Profile', exact: true }).click();
    await page.getByRole('button', { name: /Log ?out/i }).click();
    await expect(page.locator('ov-chat-popup')).toBeHidden();
  });

  test('an emoji by itself is sent at once, and 501 characters never', async ({ page }) => {
    const pickEmoji = async () => {
      await page.getByRole('button', { name: 'Emoji Picker' }).click();
      // While the picker is still opening.
      await page.locator('.emoji-picker-popover').getByText('😀').first().dispatchEvent('click');
      await expect(field(page)).toBeFocused();
    };
    await page.goto(`/demo/chat/${WITH_BOB}`);
    await pickEmoji();
    // The field was empty, so the emoji goes out as a message of its own. With "Nice" in the field
    // it is only added, after a space.
    await lastBubbles(page, 1).toEqual(['😀']);

    await field(page).fill('Nice');
    await pickEmoji();
    await expect(field(page)).toHaveValue('Nice 😀');

    // Enter must not send the 501 characters. The next `fill` replaces them, and the last two
    // bubbles show that nothing was sent in between.
    await write(page, 'a'.repeat(501));
    await expect(page.getByRole('button', { name: 'Send' })).toBeDisabled();
    await write(page, 'b'.repeat(500));
    await lastBubbles(page, 2).toEqual(['😀', 'b'.repeat(500)]);
  });

  test('a long conversation opens at its end, and holds still while somebody reads further up', async ({
    page,
    platform,
  }) => {
    // Far more lines than fit on the screen, stored before the page opens.
    for (let number = 1; number <= 300; number++) store(platform, WITH_BOB, `Line ${number}`);
    await page.goto(`/demo/chat/${WITH_BOB}`);
    await expect(page.getByText('Line 300')).toBeInViewport();
    await listens(platform);

    await page.getByText('Line 150').scrollIntoViewIfNeeded();
    await expect(page.getByRole('button', { name: 'Scroll to the newest' })).toBeVisible();
    tell(platform, store(platform, WITH_BOB, 'Line 301'));
    // Waits until the line is in the document, even out of sight. Otherwise the next check could
    // pass before the message has arrived.
    await expect(page.getByText('Line 301')).toBeAttached();
    await expect(page.getByText('Line 150')).toBeInViewport();

    // One's own message does scroll to the end, unlike somebody else's.
    await write(page, 'Line 302');
    await expect(page.getByRole('log').getByText('Line 302')).toBeInViewport();
  });
});
