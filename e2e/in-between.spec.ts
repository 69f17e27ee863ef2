/*
 * Checks what becomes of a booking, a question, an open menu or a half-written message when the
 * user moves on or the answer is late or missing. Every test starts logged in, with session 901
 * running now. Most moves go through `followLink`, because `page.goto` would load a new document
 * and drop what the app holds in memory. A booking is held back in the browser or made to fail by
 * the platform, whose request log then shows what was really sent.
 */
import type { Page } from '@playwright/test';
import { newSession } from '../local-platform/seed/agenda.ts';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';

const VENUE = '/demo/modules/18/html';
const SESSION = '/demo/modules/1/agenda/session/901';
/**
 * The leading wildcard covers any event, while the slash before `subscribe` keeps requests to
 * unsubscribe out.
 */
const BOOKING = '**/sessions/901/subscribe/';

const venue = (page: Page) => page.locator('ov-html .ov-rich-html');
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** Keeps the booking on its way until it is let go, which ends once it was answered. */
async function bookSlowly(page: Page): Promise<() => Promise<void>> {
  // The route handler waits for this promise, so the platform hears nothing of the booking until
  // the returned function opens the gate.
  const gate = Promise.withResolvers<void>();
  await page.route(BOOKING, (route) => gate.promise.then(() => route.continue()));
  // Listening starts before the clicks, as a request sent earlier than that would be missed.
  const sent = page.waitForRequest(BOOKING);
  await button(page, 'Add to your schedule').click();
  await button(page, 'Yes').click();
  const request = await sent;
  return async () => {
    gate.resolve();
    // Waits for the whole body, not just the headers, so the browser has the full answer when the
    // caller goes on.
    await (await request.response())!.finished();
  };
}

// The data is changed before any page opens, so the app meets it on its first load.
test.beforeEach(async ({ platform, signIn }) => {
  // Their toasts would lie over the page.
  platform.data.alerts = [];
  platform.data.notifications = [];
  // Offsets are in minutes from now: 90 becomes 5,400,000 milliseconds, which ends the session an
  // hour and a half after its start.
  const minutes = (offset: number) => new Date(Date.now() + offset * 60_000).toISOString();
  platform.data.sessions.push(
    newSession({
      id: 901,
      agenda: 1,
      title: 'Harbour tour',
      chat_enabled: true,
      // Today, also just after midnight.
      start: minutes(0),
      end: minutes(90),
    }),
  );
  await signIn('bob@example.org', 'demo');
});

test('a booking on its way is known to who leaves and comes back', async ({ page }) => {
  await page.goto(SESSION);
  const answer = await bookSlowly(page);
  await followLink(page, VENUE);
  await expect(venue(page)).toBeVisible();
  await page.goBack();

  // The session page was left and opened again while the request was held, so the disabled button
  // shows that the pending booking is remembered beyond the page.
  await expect(button(page, 'Add to your schedule')).toBeDisabled();
  await answer();
  await expect(button(page, 'Remove from your schedule')).toBeEnabled();
});

test('a double click books once, however quick the answer is', async ({ page, platform }) => {
  await page.goto('/demo/modules/1/agenda');
  const tour = page.locator('ov-agenda-card').filter({ hasText: 'Harbour tour' });
  // The list moves to what is on now.
  await expect(page.locator('ov-agenda-card').filter({ hasText: 'On Now' }).first()).toBeInViewport();
  // The delay holds the mouse button down for 100 ms in each click, time enough for a quick answer
  // to turn the button into "Remove" before the second click ends.
  await tour.getByRole('button', { name: 'Add to your event schedule' }).dblclick({ delay: 100 });
  await expect(tour.getByRole('button', { name: 'Remove from your event schedule' })).toBeEnabled();

  // The pattern also catches `unsubscribe`, so a second click that undid the booking would show up
  // as an extra entry. Paths without a match add nothing.
  const writes = platform.requests.flatMap(({ path }) => /\w*subscribe(?=\/$)/.exec(path) ?? []);
  expect(writes).toEqual(['subscribe']);
});

test('a booking that is answered in another event leaves no trace there', async ({ page, platform }) => {
  await page.goto(SESSION);
  const answer = await bookSlowly(page);
  await followLink(page, '/other');
  await expect(page).toHaveURL(/\/other\/modules\/701\//);
  await answer();
  await followLink(page, '/other/modules/703/infobooth');
  await expect(page).toHaveTitle(/^Information/);

  // `count()` looks once, whereas a retrying assertion would also pass after a notification had
  // come and gone.
  expect(await page.locator('ov-notification').count()).toBe(0);
  const paths = platform.requests.map(({ path }) => path);
  // The other event must not be asked for module 1 or session 901, which belong to the event that
  // was left. The slash after the number keeps modules such as 18 out.
  expect(paths.filter((path) => /\/other\/.*(modules\/1|901)\//.test(path))).toEqual([]);
  expect(paths.filter((path) => path.includes('subscribe'))).toEqual([expect.stringContaining('/demo/')]);
});

test('a question goes with its page, unanswered', async ({ page, platform }) => {
  await page.goto(VENUE);
  await expect(venue(page)).toBeVisible();
  await followLink(page, SESSION);
  await button(page, 'Add to your schedule').click();
  await expect(button(page, 'Yes')).toBeVisible();
  await page.goBack();

  await expect(venue(page)).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(platform.requests.filter(({ path }) => path.includes('subscribe'))).toEqual([]);
});

test('Back closes the user menu', async ({ page }) => {
  await page.goto(SESSION);
  await expect(button(page, 'Add to your schedule')).toBeVisible();
  await followLink(page, VENUE);
  await expect(venue(page)).toBeVisible();
  await button(page, 'Profile').click();
  // A ratio of 1 waits until the button is fully in view, so Back is pressed on an open menu and
  // not on one still sliding in.
  await expect(button(page, 'Logout')).toBeInViewport({ ratio: 1 });
  await page.goBack();

  await expect(button(page, 'Logout')).toBeHidden();
});

test('a change of language asks before it takes a message that is being written', async ({ page }) => {
  await page.goto(SESSION);
  const message = page.locator('ov-panel-composer').getByRole('textbox');
  await message.fill('Half a thought');
  await button(page, 'Profile').click();
  await button(page, 'Change Language').click();
  await page.getByRole('radio', { name: 'Deutsch' }).click();
  const questions: string[] = [];
  // Registered before the click that raises the question. Once a listener exists, Playwright no
  // longer dismisses dialogs itself, so this one has to, or the page would hang. Dismissing means
  // staying, which keeps the text.
  page.once('dialog', (question) => {
    questions.push(question.type());
    void question.dismiss();
  });
  await button(page, 'Select').click();

  await expect.poll(() => questions).toEqual(['beforeunload']);
  await expect(message).toHaveValue('Half a thought');
});

// An error with a reply shows the server's own words. Status 0 stands for no reply at all, where
// only a general text is left to show.
for (const [trouble, status, text] of [
  ['a server error', 500, 'This answer was asked to fail.'],
  ['no answer', 0, 'Something went wrong'],
] as const) {
  test(`a booking that meets ${trouble} says so`, async ({ page, platform }) => {
    // Browsers repeat what broke on a connection that they had kept open.
    platform.fail('POST', /subscribe/, status, { times: 99 });
    await page.goto(SESSION);
    await button(page, 'Add to your schedule').click();
    await button(page, 'Yes').click();

    await expect(page.locator('ov-notification')).toContainText(text);
    // After a failure the button must be usable again, still offering to add the session.
    await expect(button(page, 'Add to your schedule')).toBeEnabled();
  });
}
