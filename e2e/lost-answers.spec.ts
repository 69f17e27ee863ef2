/*
 * Plays through writes whose answer is lost or fails, and checks that nothing is made twice or
 * wrongly counted as sent. A table of places drives one test each: load the page, open the field
 * where needed, arm the failure, send, then look at the row, the draft, the error text and the
 * number of POSTs. Separate tests follow for a repeated message, a note and a deletion. A failure
 * armed with done stands for a write that was carried out although its answer says otherwise.
 * Arming has to come before the action that it is to hit.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { calmSession, openPanel, sent } from './session-panels.ts';

const SESSION = '/demo/modules/1/agenda/session/2';
const FEED_POST = '/demo/modules/5/feed/40';

interface Place {
  name: string;
  path: string;
  /**
   * Used twice: to pick the request that fails and to count what was sent. The closing $ matters,
   * as it keeps the pattern for comments from matching the longer path of a reply.
   */
  posts: RegExp;
  /** Leads to the field. */
  open?: (page: Page) => Promise<void>;
  field: (page: Page) => Locator;
  rows: (page: Page) => Locator;
}

const PLACES: Place[] = [
  {
    name: 'a private message',
    path: '/demo/chat/1',
    posts: /\/chats\/1\/messages\/$/,
    field: (page) => page.getByRole('textbox', { name: 'Message' }),
    rows: (page) => page.getByRole('log').getByRole('article'),
  },
  {
    name: 'a message to a room',
    path: SESSION,
    posts: /\/chat-messages\/$/,
    open: (page) => page.getByRole('tab', { name: 'Chat' }).click(),
    field: (page) => page.getByRole('textbox', { name: 'Say something...' }),
    rows: (page) => page.locator('ov-chat-panel-list-item'),
  },
  {
    name: 'a question',
    path: '/demo/qanda/3',
    posts: /\/questions\/$/,
    field: (page) => page.getByRole('textbox', { name: 'Write a question...' }),
    rows: (page) => page.locator('ov-qanda-panel-list-item'),
  },
  {
    name: 'an answer',
    path: '/demo/qanda/2',
    posts: /\/answers\/$/,
    // The new one shows where the others were folded, too.
    open: async (page) => {
      await page.getByRole('button', { name: 'Reply' }).first().click();
      await page.getByRole('button', { name: 'See less' }).click();
    },
    field: (page) => page.getByRole('textbox', { name: 'Reply' }),
    rows: (page) => page.locator('ov-qanda-panel-answer-item'),
  },
  {
    name: 'a comment',
    path: FEED_POST,
    posts: /\/feedpostcomments\/$/,
    field: (page) => page.getByPlaceholder('Write a comment...'),
    rows: (page) => page.locator('ov-activity-feed-comment'),
  },
  {
    name: 'a reply',
    path: FEED_POST,
    posts: /\/feedpostcomments\/\d+\/reply\/$/,
    open: (page) =>
      page
        .getByRole('button', { name: /^Replied by/ })
        .first()
        .click(),
    field: (page) => page.getByPlaceholder('Write a reply...'),
    rows: (page) => page.locator('ov-activity-feed-comment .reply'),
  },
];

test.beforeEach(async ({ platform, signIn }) => {
  calmSession(platform);
  await signIn('ann@example.org', 'demo');
});

for (const { name, path, posts, open, field, rows } of PLACES) {
  test(`${name} whose answer is lost counts as sent`, async ({ page, platform }) => {
    await page.goto(path);
    await open?.(page);
    // Status 0 with done means that the platform carries out the POST but the page gets no answer.
    // It is armed after the page has loaded and its field is open.
    platform.fail('POST', posts, 0, { done: true });
    // The trailing space makes the typed text differ from a trimmed copy of it, so recognising the
    // sent text must not depend on that space.
    await field(page).fill('Heard once ');
    if (path === FEED_POST) await page.getByRole('button', { name: 'Post', exact: true }).click();
    else await field(page).press('Enter');

    await expect(rows(page).filter({ hasText: 'Heard once' })).toHaveCount(1);
    // The field of an answer goes with it.
    const getDraft = () =>
      field(page).evaluateAll((fields) => fields.map((each) => (each as HTMLTextAreaElement).value).join(''));
    // Joining the values of all matching fields gives an empty string for an emptied field and
    // also for no field at all, so the check holds where the field has gone.
    await expect.poll(getDraft).toBe('');
    await expect(page.getByText(/could not be sent|went wrong/)).toHaveCount(0);
    expect(sent(platform, 'POST', posts)).toHaveLength(1);
  });
}

test('an old message is not taken for a new one that says the same and has failed', async ({
  page,
  platform,
}) => {
  platform.data.appConfigs['demo'] = { USE_V2_CHAT: true };
  // Takes the newest seeded message that person 1 wrote in chat 1, so the text sent below already
  // stands in the conversation under the same sender.
  const { text } = platform.data.chatMessages.findLast(({ chat, sender }) => chat === 1 && sender === 1)!;
  platform.fail('GET', /\/chats\/(1\/)?$/, 200, { delay: 5000, times: 2 });
  // Without done nothing is stored, so the one message with this text is the old one. Matching by
  // text alone would wrongly report success and empty the field.
  platform.fail('POST', /\/chats\/1\/messages\/$/, 500, { body: { detail: 'Not now.' } });
  await page.goto('/demo/chat/1');
  const field = page.getByRole('textbox', { name: 'Message' });
  await field.fill(text);
  await field.press('Enter');

  await expect(page.getByText('Not now.')).toBeVisible();
  await expect(field).toHaveValue(text);
});

test('what a slow server finishes after it was given up is not made again', async ({ page, platform }) => {
  const cards = page.locator('ov-note-card');
  const save = page.getByRole('button', { name: 'Save', exact: true });
  await openPanel(page, 'Notes');
  await expect(cards).toHaveCount(2);
  await page.getByRole('button', { name: 'New', exact: true }).click();
  await page.getByLabel('Note title').fill('Tides');
  platform.fail('POST', /\/notes\/$/, 504);
  await save.click();
  await expect(page.getByText('This answer was asked to fail.')).toBeVisible();
  const [{ body: note }] = sent(platform, 'POST', /\/notes\/$/);
  // Plays the server that finishes late. The seeded note supplies the fields that the request
  // lacks, the sent body overrides them, and the id comes last so that it stays unique.
  platform.data.notes.push({ ...platform.data.notes[0], ...(note as object), id: 900 });
  await save.click();

  await expect(cards).toHaveCount(3);
  // Two seeded cards and the late one make three. The second press of Save must find that note,
  // since another POST would raise this count to two.
  expect(sent(platform, 'POST', /\/notes\/$/)).toHaveLength(1);
});

test('what was deleted though the answer was lost goes at the next attempt', async ({ page, platform }) => {
  const card = page.locator('ov-note-card').first();
  const remove = async () => {
    await card.getByRole('button', { name: 'Delete' }).click();
    await page.getByRole('button', { name: 'Confirm' }).click();
  };
  await openPanel(page, 'Notes');
  await expect(page.locator('ov-note-card')).toHaveCount(2);
  platform.fail('DELETE', /\/notes\//, 504, { done: true });
  await remove();
  await expect(page.getByText('This answer was asked to fail.')).toBeVisible();
  // The card is looked up afresh, and the note still stands first because its deletion seemed to
  // fail. Had the card vanished, this would delete the second note and leave none.
  await remove();

  await expect(page.locator('ov-note-card')).toHaveCount(1);
});
