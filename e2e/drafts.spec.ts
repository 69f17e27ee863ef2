/*
 * Checks that unsent text in a session's panels is kept for its writer. The first test moves
 * between panels, screen shapes and logins. The second holds back a message on its way, lets
 * others queue behind it and then makes it fail. Both start signed in, on a session prepared by
 * calmSession.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';
import { logIn } from './log-in.ts';
import { calmSession, openPanel, sent } from './session-panels.ts';

const UPRIGHT = { width: 820, height: 1180 };
const SIDEWAYS = { width: 1180, height: 820 };

const tab = (page: Page, name: string) => page.getByRole('tab', { name });
const chat = (page: Page) => page.getByRole('textbox', { name: 'Say something...' });
const ask = (page: Page) => page.getByRole('textbox', { name: 'Write a question...' });

test.beforeEach(async ({ platform, signIn }) => {
  calmSession(platform);
  await signIn('ann@example.org', 'demo');
});

test('what is typed outlasts a turn, another tab and another login, and reaches nobody else', async ({
  page,
  allowErrors,
}) => {
  allowErrors(/401/);
  await page.setViewportSize(SIDEWAYS);
  await openPanel(page, 'Q&A');
  await ask(page).fill('Who steers?');
  await tab(page, 'Chat').click();
  await chat(page).fill('Good morn');
  // Turning the screen changes the layout, so the tab is chosen again before the text is looked
  // for.
  await page.setViewportSize(UPRIGHT);
  await tab(page, 'Chat').click();
  await expect(chat(page)).toHaveValue('Good morn');

  // Logs out and back in on the same session. The address carries a redirect, so the login leads
  // straight to the panels whose drafts are compared. It ends on the chat tab, which is why the
  // question tab has to be opened separately.
  const changeTo = async (email: string) => {
    await page.getByRole('button', { name: 'Profile', exact: true }).click();
    await page.getByRole('button', { name: /Log ?out/i }).click();
    await expect(page).toHaveURL('/demo/login');
    await followLink(page, '/demo/login?redirect=/demo/modules/1/agenda/session/2');
    await page.getByLabel('Email Address').clear();
    await logIn(page, email);
    await tab(page, 'Chat').click();
  };
  await changeTo('bob@example.org');
  // Drafts belong to a login: Bob must see empty fields, while Ann's text has to survive his
  // visit.
  await expect(chat(page)).toHaveValue('');
  await tab(page, 'Q&A').click();
  await expect(ask(page)).toHaveValue('');

  await changeTo('ann@example.org');
  await expect(chat(page)).toHaveValue('Good morn');
  await tab(page, 'Q&A').click();
  await expect(ask(page)).toHaveValue('Who steers?');
});

test('messages that wait for one without an answer are asked about, and come back with it in order', async ({
  page,
  platform,
}) => {
  await openPanel(page, 'Chat');
  const release = Promise.withResolvers<void>();
  // Holds back each message until release is resolved, so the first stays without an answer and
  // the later ones have to wait.
  await page.route('**/chat-messages/', async (route) => {
    await release.promise;
    await route.continue();
  });
  platform.fail('POST', /chat-messages/, 500);
  for (const text of ['yes', 'agreed', 'nice :)']) {
    // Typed key by key, as on a keyboard, which gives the field the chance to turn the smiley into
    // a picture.
    await chat(page).pressSequentially(text);
    await chat(page).press('Enter');
    await expect(chat(page)).toHaveValue('');
  }
  await tab(page, 'Notes').click();
  const question = page.waitForEvent('dialog');
  // The timer lets evaluate return before the reload begins. Otherwise the call could hang on the
  // question about leaving.
  await page.evaluate(() => void setTimeout(() => location.reload()));
  // Dismissing it keeps the page, and with it the messages that wait.
  await (await question).dismiss();
  release.resolve();

  await tab(page, 'Chat').click();
  await expect(chat(page)).toHaveValue(/^yes\nagreed\nnice (:\)|🙂|😊)$/);
  // Only the first message went out. The two behind it came back to the box unsent, in their
  // order.
  expect(sent(platform, 'POST', /chat-messages/)).toHaveLength(1);
  await chat(page).press('Enter');
  await expect(page.locator('ov-chat-panel-list-item').last()).toContainText('agreed');
  await page.reload();
  await expect(tab(page, 'Chat')).toBeVisible();
});
