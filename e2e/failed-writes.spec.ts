/*
 * Sends a text from each place where people write to each other while the platform gives no
 * answer, and expects a notice and the text still in its box. A table describes the places, and
 * one loop turns each row into a test that goes to the page, opens the field if needed, makes the
 * writes fail and sends.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { calmSession } from './session-panels.ts';

const SESSION = '/demo/modules/1/agenda/session/2';
const FEED_POST = '/demo/modules/5/feed/40';

/**
 * To cover another place, add a row with its address, the path its text is posted to and the way
 * to its field.
 */
interface Place {
  name: string;
  path: string;
  /**
   * Has to match only the write under test. The patterns end in $, so a comment's path does not
   * also catch the one for replies.
   */
  posts: RegExp;
  /** Leads to the field. */
  open?: (page: Page) => Promise<void>;
  /**
   * A function, because the locator can be built only once a test has its page.
   */
  field: (page: Page) => Locator;
}

const PLACES: Place[] = [
  {
    name: 'a private message',
    path: '/demo/chat/1',
    posts: /\/chats\/1\/messages\/$/,
    field: (page) => page.getByRole('textbox', { name: 'Message' }),
  },
  {
    name: 'a message to a room',
    path: SESSION,
    posts: /\/chat-messages\/$/,
    open: (page) => page.getByRole('tab', { name: 'Chat' }).click(),
    field: (page) => page.getByRole('textbox', { name: 'Say something...' }),
  },
  {
    name: 'a question',
    path: '/demo/qanda/3',
    posts: /\/questions\/$/,
    field: (page) => page.getByRole('textbox', { name: 'Write a question...' }),
  },
  {
    name: 'an answer',
    path: '/demo/qanda/2',
    posts: /\/answers\/$/,
    open: (page) => page.getByRole('button', { name: 'Reply' }).first().click(),
    field: (page) => page.getByRole('textbox', { name: 'Reply' }),
  },
  {
    name: 'a comment',
    path: FEED_POST,
    posts: /\/feedpostcomments\/$/,
    field: (page) => page.getByPlaceholder('Write a comment...'),
  },
  {
    name: 'a reply',
    path: FEED_POST,
    posts: /\/feedpostcomments\/\d+\/reply\/$/,
    open: (page) => page.getByRole('button', { name: 'Reply' }).first().click(),
    field: (page) => page.getByPlaceholder('Write a reply...'),
  },
];

test.beforeEach(async ({ platform, signIn }) => {
  calmSession(platform);
  await signIn('ann@example.org', 'demo');
});

for (const { name, path, posts, open, field } of PLACES) {
  test(`${name} without an answer is told within seconds, and stays in its box`, async ({
    page,
    platform,
  }) => {
    await page.goto(path);
    await open?.(page);
    // Status 0 means no answer at all. It is repeated 99 times so that a further attempt by the
    // client fails as well.
    platform.fail('POST', posts, 0, { times: 99 });
    await field(page).fill('Heard once');
    // Comments and replies on a feed post are sent with the button, all other places with Enter.
    if (path === FEED_POST) await page.getByRole('button', { name: 'Post', exact: true }).click();
    else await field(page).press('Enter');

    await expect(page.locator('ov-notification').first()).toContainText(/could not be sent|went wrong/);
    // The text has to be there after the notice, so that nobody needs to type it again.
    await expect(field(page)).toHaveValue('Heard once');
  });
}
