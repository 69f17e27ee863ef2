/*
 * Answers surveys the way people meet them: from the list, by address, beside a session, in the
 * inbox and in a popup. Input goes through the page, and `submissions` reads back what reached the
 * platform, so a test can compare what is shown with what was sent. Failures and delays planted
 * with `platform.fail` have to be in place before the press they are to hit. The counters in the
 * list, such as `0/2`, are part of a button's name and serve as the check that answers were
 * counted.
 */
import type { Page } from '@playwright/test';
import type { LocalPlatform } from '../local-platform/index.ts';
import { expect, test } from './fixtures.ts';

const LIST = '/demo/modules/8/survey';
const SUBMIT = '/apps/demo/pollresponses/submit/';

/**
 * `exact` compares the whole name, including its case. It has no effect on a regular expression,
 * which is how a name with a changing counter is found.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const progress = (page: Page) => page.locator('ov-survey-header');
/**
 * Bodies in the order of `requests`. An answer that was planted to fail is in here too, so a retry
 * shows up as a second entry.
 */
const submissions = ({ requests }: LocalPlatform) =>
  requests.filter(({ path }) => path.endsWith(SUBMIT)).map(({ body }) => body);

/**
 * Returns after the press on Submit, without waiting for the answer to be stored. The caller has
 * to check what follows.
 */
async function answer(page: Page, choice: string): Promise<void> {
  await button(page, choice).click();
  await button(page, 'Submit').click();
}

test('a survey is answered forwards and back, and ends where it was opened', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('ann@example.org', 'demo');
  await page.goto(LIST);
  await button(page, 'Your first day 0/2').click();

  await expect(progress(page)).toHaveText('1 of 3');
  await expect(page).toHaveTitle(/Your first day/);
  await expect(button(page, 'Go to next question')).toBeHidden();
  await answer(page, 'By ferry');
  // The intermission has the id of the first question.
  await expect(progress(page)).toHaveText('2 of 3');
  await expect(button(page, 'Continue')).toBeFocused();
  // The key reaches the button only because the focus has moved there, which the line above makes
  // sure of.
  await page.keyboard.press('Enter');

  await expect(progress(page)).toHaveText('3 of 3');
  await expect(page.getByRole('group', { name: 'What should we do better tomorrow?' })).toBeFocused();
  // One character more than the 280 allowed, so Submit locks. `More shade` has ten, hence `10 /
  // 280`.
  await page.getByRole('textbox').fill('x'.repeat(281));
  await expect(button(page, 'Submit')).toBeDisabled();
  await page.getByRole('textbox').fill('More shade');
  await expect(page.getByText('10 / 280')).toBeVisible();
  // Only what is empty is skipped.
  await button(page, 'Go to next question').click();

  await expect(page).toHaveURL('/demo/poll/1/complete');
  await expect(page.getByText('Thank you for completing the survey')).toBeVisible();
  // Three steps, but two entries: the intermission sends nothing, and the text was sent by the
  // button to the next question, without a press on Submit.
  expect(submissions(platform)).toEqual([
    { poll: 11, response: [112] },
    { poll: 13, response: 'More shade' },
  ]);
  await button(page, 'Continue').click();
  await expect(page).toHaveURL(LIST);

  await button(page, 'Your first day 2/2').click();
  await expect(button(page, 'By ferry')).toHaveAttribute('aria-pressed', 'true');
  await expect(button(page, 'Go to next question')).toBeVisible();
  await button(page, 'Go to previous question').click();
  await expect(page).toHaveURL(LIST);
});

test('answers are kept on the way back, and lock only once they are stored', async ({
  page,
  platform,
  signIn,
  allowErrors,
}) => {
  allowErrors(/400.*submit/);
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo/poll/2?sessionId=12&contentType=session');

  // No page lies before this one.
  await button(page, 'Go to previous question').click();
  await expect(button(page, 'Submit')).toBeDisabled();
  // Submit stays locked until the slider is touched. The key leads to 0, which is a full answer
  // and must not be taken for an empty one: it is sent as `response: 0`.
  await page.getByRole('slider').press('ArrowLeft');
  // Hits the first press only, which leaves the question in place. The double click then sends the
  // same answer again, and its first half is the one that leads on.
  platform.fail('POST', SUBMIT, 500, { body: {} });
  await button(page, 'Submit').click();
  // The buttons of the next question stand where those of this one stood: a second press chooses nothing.
  await button(page, 'Submit').dblclick({ delay: 150 });
  await expect(progress(page)).toHaveText('2 of 4');
  expect(submissions(platform).at(-1)).toEqual({
    poll: 21,
    response: 0,
    object_id: 12,
    content_type: 'session',
  });
  await button(page, 'Go to previous question').click();
  await expect(progress(page)).toHaveText('1 of 4');
  await button(page, 'Go to next question').click();

  // Three choices are the most this question takes, so the next one locks. They are sent together,
  // as the list `[222, 223, 225]`.
  for (const name of ['Funding', 'Robotics', 'Open data']) await button(page, name).click();
  await expect(button(page, 'Ocean health')).toBeDisabled();
  // A success that takes a second, which leaves time to see the buttons while the answer is on its
  // way.
  platform.fail('POST', SUBMIT, 200, { delay: 1000 });
  await button(page, 'Submit').click();
  await expect(button(page, 'Sending')).toBeDisabled();
  // It may still fail.
  await expect(button(page, 'Go to next question')).toBeDisabled();
  await expect(progress(page)).toHaveText('3 of 4');
  // The first answer has failed once, and wasn't sent again on the way back.
  expect(submissions(platform)).toMatchObject([{ poll: 21 }, { poll: 21 }, { response: [222, 223, 225] }]);

  platform.fail('POST', SUBMIT, 500);
  await answer(page, '4 Stars');
  await expect(page.getByText('This answer was asked to fail.')).toBeVisible();
  await expect(progress(page)).toHaveText('3 of 4');
  // Puts an answer of 5 straight into the data, as if given elsewhere, while this page still has 4
  // chosen. The next Submit is refused, and the page has to take over the stored 5 and lock the
  // question.
  const onAnotherDevice = { person: 1, anonymous_id: null, content_type: 'session', object_id: 12 };
  platform.data.pollResponses.push({ ...onAnotherDevice, id: 900, poll: 23, response: 5 });
  await button(page, 'Submit').click();
  await button(page, 'Ok').click();
  await expect(page.getByText('You have answered this question')).toBeVisible();
  await expect(button(page, '5 Stars')).toHaveAttribute('aria-pressed', 'true');
  await expect(button(page, '2 Stars')).toBeDisabled();
  await button(page, 'Go to next question').click();
  await expect(progress(page)).toHaveText('4 of 4');
  // Here both presses count, from 4 to 3 to 2, unlike the double click on Submit, whose second
  // press must do nothing.
  await button(page, 'Go to previous question').dblclick({ delay: 150 });
  await expect(progress(page)).toHaveText('2 of 4');
});

test('who leaves while the last answer is sent is left in peace', async ({ page, platform }) => {
  await page.goto(LIST);
  await button(page, 'Dinner on the terrace 0/1').click();
  platform.fail('POST', SUBMIT, 200, { delay: 1000 });
  // The wait begins before the answer is sent. The test goes back during the delay and only then
  // awaits it, so a late jump to the end of the survey would disturb the steps that follow.
  const stored = page.waitForResponse(`**${SUBMIT}`);
  await answer(page, 'Vegan');
  await page.goBack();
  await stored;

  await button(page, /^Your first day/).click();
  await expect(progress(page)).toHaveText('1 of 3');
  // A single request shows that the late answer did not load the survey again after it was left.
  expect(platform.requests.filter(({ path }) => path.endsWith('/pollgroups/5/'))).toHaveLength(1);
  // Nobody is signed in here, so the answer has to carry an `anonymous_id`.
  expect(submissions(platform)).toEqual([{ poll: 51, response: [513], anonymous_id: expect.any(String) }]);
  await page.goBack();
  await expect(button(page, 'Dinner on the terrace 1/1')).toBeVisible();
});

test('a visitor is told where a survey needs a login, and where there is none', async ({
  page,
  platform,
  allowErrors,
}) => {
  await page.goto('/demo/poll/2');
  await page.getByRole('slider').press('Space');
  await button(page, 'Submit').click();
  await expect(page.getByText('You need to be logged in to answer this survey.')).toBeVisible();
  // The page itself has to refuse: no answer may have been sent at all.
  expect(submissions(platform)).toEqual([]);

  allowErrors(/404.*pollgroups/);
  await page.goto('/demo/poll/99');
  await expect(page).toHaveURL('/demo/404');
});

test('my surveys lists what I have answered outside live polls, and mails it', async ({
  page,
  platform,
  signIn,
}) => {
  const own = { person: 1, anonymous_id: null, content_type: 'session' };
  // Three answers, but one entry. 901 and 902 answer the same question for two sessions and count
  // once, hence `1/2`, and 903, given to poll 71, must not add a survey to the list.
  platform.data.pollResponses.push(
    { ...own, id: 901, poll: 11, object_id: 1, response: [111] },
    { ...own, id: 902, poll: 11, object_id: 2, response: [112] },
    { ...own, id: 903, poll: 71, object_id: 1, response: [711] },
  );
  platform.fail('GET', '/apps/demo/pollgroups/', 500);
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo/user/surveys');
  await expect(button(page, 'Email My Surveys')).toBeDisabled();
  await button(page, 'Try again').click();

  await expect(page.locator('ov-surveys-list li')).toHaveText([/Your first day\s*1\/2/]);
  await page.getByRole('searchbox').fill('dinner');
  await expect(page.getByText("We can't find any results for this search")).toBeVisible();

  // The search still finds nothing at this point, yet the mail contains `By ferry`: searching
  // narrows the view, not what is sent.
  await button(page, 'Email My Surveys').click();
  await expect(page.getByText('Surveys have been sent')).toBeVisible();
  expect(platform.data.emails).toMatchObject([
    { to: 'ann@example.org', text: expect.stringContaining('By ferry') },
  ]);
});

test('the survey beside a session leads from title to title, and ends without a button', async ({
  page,
  platform,
}) => {
  // Titles repeated thirty times need scrolling on the small screen below, which is what gives the
  // `toBeInViewport` check its meaning.
  for (const { polls } of platform.data.pollGroups)
    for (const question of polls) question.title = `${question.title} `.repeat(30);
  await page.setViewportSize({ width: 390, height: 700 });
  const session = platform.data.sessions.find(({ survey }) => survey === 3)!;
  await page.goto(`/demo/session/${session.id}`);
  await page.getByRole('tab', { name: 'Feedback' }).click();

  await expect(button(page, 'Go to previous question')).toBeHidden();
  await answer(page, '5 Stars');
  await expect(progress(page)).toHaveText('2 of 2');
  await expect(progress(page)).toBeInViewport();
  await page.getByRole('textbox').fill('More time');
  // The wider screen may lay the page out anew. The step reached and the text not yet sent have to
  // survive that.
  await page.setViewportSize({ width: 820, height: 1180 });
  await page.getByRole('tab', { name: 'Feedback' }).click();
  await expect(progress(page)).toHaveText('2 of 2');
  await expect(page.getByRole('textbox')).toHaveValue('More time');
  await button(page, 'Go to next question').click();
  await expect(page.getByText('we will pass it on to the speakers')).toBeVisible();
  await expect(page.locator('ov-survey').getByRole('button')).toHaveCount(0);
});

test('the survey of an alert is answered in the inbox, and counts in the list', async ({ page, signIn }) => {
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo/user/alerts');
  await button(page, 'Load survey').click();
  await answer(page, 'Fish');
  await expect(page.getByText('The kitchen knows.')).toBeVisible();

  await page.goto(LIST);
  await expect(button(page, 'Dinner on the terrace 1/1')).toBeVisible();
});

test('a mandatory popup ends with its survey, unless that cannot be done', async ({
  page,
  platform,
  signIn,
}) => {
  // `find` returns the object inside the data, not a copy, so the changes made here reach the
  // platform, and `alert.read_by` later shows what the platform has noted.
  const alert = platform.data.alerts.find(({ embedded_survey_id }) => embedded_survey_id)!;
  Object.assign(alert, { read_by: [], mandatory_completion: true });
  const close = page.locator('ov-alert-popup-modal').getByRole('button', { name: 'Close' });
  platform.fail('GET', '/apps/demo/pollgroups/5/', 500);
  await signIn('ann@example.org', 'demo');
  await page.goto(LIST);

  // Close is offered despite `mandatory_completion`, because a survey that failed to load cannot
  // be completed. It has to go as soon as the question is there.
  await expect(close).toBeVisible();
  await button(page, 'Try again').click();
  await expect(button(page, 'Meat')).toBeVisible();
  await expect(close).toBeHidden();
  await answer(page, 'Meat');
  await button(page, /Thank you for completing the survey/).click();
  await expect(page.locator('ov-alert-popup-modal')).toHaveCount(0);
  // Polled, since the popup may be gone before the platform has noted the reader.
  await expect.poll(() => alert.read_by).toEqual([1]);

  // Unread again, the alert returns after the reload. Its survey now has no questions and cannot
  // be completed either, so Close has to be there.
  alert.read_by = [];
  platform.data.pollGroups.find(({ id }) => id === 5)!.polls = [];
  await page.reload();
  await expect(close).toBeVisible();
});
