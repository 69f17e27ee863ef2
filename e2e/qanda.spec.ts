/*
 * Tests questions, votes and answers on a board, with several people writing at once. Changes by
 * others are played by editing the platform's data and then publishing a message; the page is
 * expected to fetch the list anew, without losing focus or a half-written answer. The helpers find
 * a question by a part of its text, so they keep working when the order changes.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';
import { calmSession, openPanel, sent } from './session-panels.ts';

const box = (page: Page) => page.getByRole('textbox', { name: 'Write a question...' });
const questions = (page: Page) => page.locator('ov-qanda-panel-list-item');
const question = (page: Page, hasText: string) => questions(page).filter({ hasText });
const vote = (page: Page, text: string) => question(page, text).getByRole('button', { name: 'Upvotes' });

test.beforeEach(({ platform }) => calmSession(platform));

test('a visitor asks, and another one sees it at once and votes', async ({ page, platform, browser }) => {
  // A context of its own has separate storage, which makes this a second visitor and not a second
  // tab of the first.
  const context = await browser.newContext({ baseURL: platform.url });
  await context.addInitScript(() =>
    localStorage.setItem('demo-cookie-preferences', '{"cookies_dismissed":true}'),
  );
  const other = await context.newPage();
  await openPanel(other, 'Q&A');
  // Checked before the first page opens its panel, so the subscription found is that of the other
  // visitor. Without it the message about the new question could be missed.
  await expect.poll(() => platform.channels()).toContain('demo');
  await openPanel(page, 'Q&A');

  // The first attempt fails and the text stays in the box, so the button sends it again without
  // retyping.
  platform.fail('POST', /questions\/$/, 500, { body: { detail: 'Not now.' } });
  await box(page).fill('Is <b>fog</b> a problem?');
  await box(page).press('Enter');
  await expect(page.getByText('Not now.')).toBeVisible();
  await page.getByRole('button', { name: 'Submit question' }).click();
  await expect(page.getByText('Your question has been submitted')).toBeVisible();
  await expect(box(page)).toHaveValue('');
  // The asker cannot vote for the own question. Finding it by its literal tags also shows that
  // they are displayed as text and not turned into bold type.
  await expect(vote(page, '<b>fog</b>')).toBeDisabled();
  await expect(page.getByRole('button', { name: 'Reply' })).toHaveCount(0);

  await vote(other, 'fog').click();
  await expect(vote(other, 'fog')).toHaveAttribute('aria-pressed', 'true');
  await expect(question(other, 'fog')).toContainText('1 vote');
  await context.close();
});

test('a vote from before signing in is withdrawn by the device that cast it', async ({
  page,
  platform,
  signIn,
}) => {
  await page.goto('/demo/qanda/3');
  await vote(page, 'suitcase').click();
  await expect(vote(page, 'suitcase')).toHaveAttribute('aria-pressed', 'true');
  await signIn('bob@example.org', 'demo');
  await page.goto('/demo/qanda/3');
  // Reply is not offered to visitors, so its appearance tells that the page now knows who is
  // signed in.
  await expect(page.getByRole('button', { name: 'Reply' }).first()).toBeVisible();

  // The first click takes back the vote cast before signing in, the second casts one as a person.
  // If the first were not withdrawn on the platform, two votes would remain below.
  await vote(page, 'suitcase').click();
  await expect(vote(page, 'suitcase')).toHaveAttribute('aria-pressed', 'false');
  await vote(page, 'suitcase').click();
  await expect.poll(() => platform.data.qandaVotes).toEqual([{ question: 6, person: 2, anonymous_id: null }]);
});

test('an answer shows once, as text with links', async ({ page, signIn }) => {
  await signIn('bob@example.org', 'demo');
  await page.goto('/demo/qanda/2');
  const asked = question(page, 'in a storm');
  const answers = asked.locator('ov-qanda-panel-answer-item');
  // Three answers show at first, four once Reply has opened the rest, and five after sending. A
  // sixth would mean that the sent answer shows twice, from the form and from the platform.
  await expect(answers).toHaveCount(3);

  await asked.getByRole('button', { name: 'Reply' }).click();
  await expect(answers).toHaveCount(4);
  await page.keyboard.type('x<y, see https://example.org/a');
  await page.keyboard.press('Enter');
  await expect(asked.getByRole('textbox')).toBeHidden();
  await expect(answers).toHaveCount(5);
  await expect(answers.last()).toContainText('x<y, see');
  await expect(answers.last().getByRole('link')).toHaveAttribute('href', 'https://example.org/a');

  await asked.getByRole('button', { name: 'See less' }).click();
  await expect(answers).toHaveCount(3);
});

test('the Tab key takes the questions as one stop, and the arrows go through them while others write', async ({
  page,
  platform,
  signIn,
}) => {
  // The array is new but its elements are the platform's own objects, so changing one below
  // changes the board.
  const asked = platform.data.qandaQuestions.filter(({ qanda }) => qanda === 2);
  const reply = (text: string) => question(page, text).getByRole('button', { name: 'Reply' });
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
  };
  await signIn('ann@example.org', 'demo');
  await openPanel(page, 'Q&A');
  await expect(questions(page)).toHaveCount(asked.length);

  await press('Tab');
  await expect(reply('in a storm')).toBeFocused();
  // The arrows stop at the buttons inside the questions, here at a vote, whereas Tab came in on a
  // Reply.
  await press('End', 'ArrowUp', 'ArrowUp');
  await expect(vote(page, 'own way into port')).toBeFocused();
  await press('Space');
  await expect(vote(page, 'own way into port')).toHaveAttribute('aria-pressed', 'true');
  // With 99 votes the new question goes to the top and pushes the focused one down. The message
  // names another question, so the page must reload the list to find this one.
  platform.data.qandaQuestions.push({ ...asked[0], id: 100, text: 'Any news?', num_votes: 99, answers: [] });
  platform.publish('demo', 'qandaquestion.update', asked[0]);
  await expect(questions(page).first()).toContainText('Any news?');
  await expect(vote(page, 'own way into port')).toBeFocused();
  // Moves the focused question to another board. Its button disappears, and focus must pass to a
  // neighbour instead of being lost.
  asked[2].qanda = 1;
  platform.publish('demo', 'qandaquestion.update', asked[0]);
  await expect(reply('Which of our instruments')).toBeFocused();

  await press('Enter');
  const field = page.getByRole('textbox', { name: 'Reply' });
  await expect(field).toBeFocused();
  // Inside the text field ArrowUp and Home belong to the text and must not move focus through the
  // list; Tab then leaves for the question box.
  await press('ArrowUp', 'Home', 'Tab');
  await expect(box(page)).toBeFocused();
  await press('Shift+Tab');
  await expect(field).toBeFocused();
  // Two steps back reach the tab, however many questions lie between.
  await press('Shift+Tab', 'Shift+Tab');
  await expect(page.getByRole('tab', { name: 'Q&A' })).toBeFocused();
});

test('in a busy room all pages are brought up to date under an open answer', async ({
  page,
  platform,
  signIn,
}) => {
  const [model] = platform.data.qandaQuestions;
  // Votes fall from 60 for Q0 to 31 for Q29, all different, so the order of the list is fixed.
  const many = Array.from({ length: 30 }, (_, i) => ({
    ...model,
    id: 100 + i,
    qanda: 4,
    text: `Q${i}?`,
    num_votes: 60 - i,
    answers: [],
  }));
  platform.data.qandaQuestions.push(...many);
  await signIn('bob@example.org', 'demo');
  await page.goto('/demo/qanda/4');
  // Scrolling this far brings on the later questions, so that Q28 can be answered.
  await question(page, 'Q19?').scrollIntoViewIfNeeded();
  await question(page, 'Q28?').getByRole('button', { name: 'Reply' }).click();
  const reply = page.getByRole('textbox', { name: 'Reply' });
  await expect(reply).toBeFocused();
  await page.keyboard.type('Half an ans');

  // The messages come faster than the answers.
  platform.fail('GET', /questions\/cursor/, 200, { delay: 600, times: 100 });
  many[29].num_votes = 7;
  // A message goes out about every 100 ms while an answer takes 600 ms. A page that dropped its
  // running request at each message would never show the 7 votes.
  await expect(async () => {
    platform.publish('demo', 'qandaquestion.update', many[29]);
    await expect(question(page, 'Q29?')).toContainText('7 votes', { timeout: 100 });
  }).toPass({ intervals: [0], timeout: 15_000 });
  await expect(questions(page)).toHaveCount(30);
  await expect(reply).toHaveValue('Half an ans');

  // The question rises, is gone for a while, and comes back.
  const asked = many[28];
  // 100 votes beat the 60 of Q0, so the question with the open answer moves from near the end to
  // the top.
  asked.num_votes = 100;
  platform.publish('demo', 'qandaquestion.update', asked);
  await expect(questions(page).first()).toContainText('Q28?');
  await expect(reply).toBeFocused();
  // The message is about Q0, so the page finds out only from the new list that this question has
  // gone. Its draft has to outlast the absence.
  asked.qanda = 1;
  platform.publish('demo', 'qandaquestion.update', many[0]);
  await expect(questions(page)).toHaveCount(29);
  asked.qanda = 4;
  platform.publish('demo', 'qandaquestion.update', many[0]);
  await expect(reply).toHaveValue('Half an ans');
});

test('the module lists its boards in its order, and each has a page of its own', async ({
  page,
  platform,
}) => {
  platform.fail('GET', '/apps/demo/qanda/', 500);
  await page.goto('/demo/modules/10/qanda');
  await page.getByRole('button', { name: 'Try again' }).click();
  const boards = page.locator('ov-qanda-list').getByRole('button');
  await expect(boards).toHaveText([/Questions for the organisers/, /Who pays for the new grid/]);
  await page.getByRole('searchbox').fill('pilots');
  await expect(page.getByText('No Results')).toBeVisible();
  await page.getByRole('searchbox').fill('ORGAN');
  // Also a condition for the click below, which needs exactly one match.
  await expect(boards).toHaveCount(1);

  // The questions themselves load, but without the votes the panel still has to offer another try.
  platform.fail('GET', '/apps/demo/qanda-votes/', 500);
  await boards.click();
  await expect(page).toHaveURL('/demo/qanda/3');
  await page.locator('ov-qanda-panel').getByRole('button', { name: 'Try again' }).click();
  await expect(page).toHaveTitle('Questions for the organisers | Harbour Summit');

  await followLink(page, '/demo/qanda/1');
  await expect(page.getByText('Be the first to submit a question')).toBeVisible();
  await box(page).fill('Who, then?');
  await box(page).press('Enter');
  await expect(questions(page)).toHaveText([/Who, then/]);
  // Exactly one question was sent, and it went to the board in the address, not to the one visited
  // before.
  expect(sent(platform, 'POST', /questions/)).toMatchObject([{ body: { qanda: 1 } }]);
});
