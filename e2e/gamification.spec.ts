/*
 * Plays the challenges, code dialog and leaderboard of one module in a browser, against a platform
 * that is started for each test, so changed data and ordered failures don't reach the next one.
 * Tests act through the page, then compare what it shows with what `platform.requests` recorded.
 * Players get their login before the page opens; visitors have none, and of the leaderboard tests
 * only the one about the player's own row signs in. Errors caused by `platform.fail` are announced
 * by the fixture itself, whereas a wrong code is refused with 422 by the platform's own rules and
 * has to be announced here.
 */
import type { Page } from '@playwright/test';
import type { LocalPlatform } from '../local-platform/index.ts';
import { expect, test } from './fixtures.ts';
import { logIn } from './log-in.ts';

const MODULE = '/demo/modules/15/gamification';
const RIDDLE = '/demo/challenge/3?moduleId=15';
/**
 * Matched against bare paths in the request log, but against the whole URL in `page.route`, where
 * the end anchor lets no query string through.
 */
const LEADERBOARD = /leaderboard\/cursor\/$/;

/**
 * Names have to match exactly because the default is a substring search without regard to case:
 * "Complete" would also find "Incomplete", and a click on two matches throws.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * Each button in the list stands for one challenge, so counts and texts taken from here break if
 * the list gains a button of another kind.
 */
const listed = (page: Page) => page.locator('ov-challenge-list').getByRole('button');
const answerField = (page: Page) => page.getByRole('textbox', { name: 'Answer' });
/**
 * The code dialog and the answer form both post to paths with this ending. Bodies come in the
 * order of the log, so a test can check the exact text as well as the number of tries.
 */
const codesSent = ({ requests }: LocalPlatform) =>
  requests.filter(({ path }) => path.endsWith('code/')).map(({ body }) => body);

/**
 * Submits with the keyboard once the form has accepted the text, which the enabled button shows.
 * It returns without waiting for the reply, so callers can act while the answer is still on its
 * way.
 */
async function answer(page: Page, text: string): Promise<void> {
  await answerField(page).fill(text);
  await expect(button(page, 'Submit')).toBeEnabled();
  await answerField(page).press('Enter');
}

/**
 * Types into whatever has the focus, so the check comes first and also proves that the dialog put
 * the focus there. Nothing is cleared: text left in the field would be sent along. An empty code
 * just presses Enter.
 */
async function enterCode(page: Page, code: string): Promise<void> {
  await expect(page.getByRole('textbox', { name: 'Code' })).toBeFocused();
  await page.keyboard.type(code);
  await page.keyboard.press('Enter');
}

test.describe('a player', () => {
  // The 422 pattern is tested against the error's text followed by its URL. Returning the promise
  // makes the test wait until the login is stored, which has to be before the first page opens.
  test.beforeEach(({ signIn, allowErrors }) => {
    allowErrors(/422.*code\//);
    return signIn('ann@example.org', 'demo');
  });

  test('tries codes until one solves three challenges', async ({ page, platform }) => {
    await page.goto(MODULE);
    await expect(button(page, 'Incomplete')).toHaveAttribute('aria-pressed', 'true');
    // One of four is done, yet only two are listed as open: the remaining one counts without being
    // shown. The code below solves three, hence 4 / 4, and afterwards three are listed as
    // complete.
    await expect(page.getByText('1 / 4')).toBeVisible();
    await expect(listed(page)).toHaveText([/guiding light/, /harbour riddle/]);

    await button(page, 'Enter Code').click();
    // Text given up with Cancel must be gone when the dialog opens again, or the empty submission
    // that follows would send it instead of showing "Required".
    await page.getByRole('textbox', { name: 'Code' }).fill('Given up');
    await button(page, 'Cancel').click();
    await button(page, 'Enter Code').click();
    await enterCode(page, '');
    await expect(page.getByText('Required')).toBeVisible();
    await enterCode(page, ' no ');
    await expect(page.getByRole('heading', { name: 'INCORRECT!' })).toBeVisible();
    await button(page, 'Try again').click();
    await enterCode(page, 'ABC');
    await expect(page.getByRole('dialog', { name: 'Congratulations!' })).toBeVisible();
    await expect(page.getByRole('group', { name: /gained 35 points$/ })).toBeFocused();
    // "Continue" comes first.
    await page.keyboard.press('Tab');
    await page.keyboard.press('Enter');
    // Closing the dialog has to hand the focus back to the button that opened it, so that keyboard
    // users keep their place.
    await expect(button(page, 'Enter Code')).toBeFocused();

    await expect(page.getByText('4 / 4')).toBeVisible();
    await expect(page.getByText('You have completed all of the challenges!')).toBeVisible();
    await button(page, 'Complete').click();
    await expect(listed(page)).toHaveCount(3);
    await expect(button(page, 'Complete')).toBeFocused();
    // The empty code never left the browser, and the blanks around "no" were sent as typed.
    expect(codesSent(platform)).toEqual([{ code: ' no ' }, { code: 'ABC' }]);
  });

  test('wins a challenge, is led to the list, and goes back past the result', async ({ page }) => {
    await page.goto(MODULE);
    await listed(page).first().click();
    await expect(page).toHaveTitle(/Find the guiding light/);
    await answer(page, 'Lighthouse');
    // The page moves on to the list by itself, so the gain is read from the live region that
    // screen readers announce.
    await expect(page.locator('.cdk-live-announcer-element')).toHaveText(/^Congratulations! .* 10 points$/);

    await expect(listed(page)).toHaveText([/harbour riddle/]);
    // Back must land on the challenge, now shown as completed, and not on the result that was
    // passed through.
    await page.goBack();
    await expect(page.getByRole('heading', { name: 'Challenge Completed' })).toBeVisible();
    await expect(page.getByText(/Completed on \d\d [A-Z][a-z]+ \d{4}, \d\d:\d\d [AP]M/)).toBeVisible();
  });

  test('reads the day of a win in their own language', async ({ page, platform }) => {
    // 22:30 UTC is expected as 23:30, still on 31 December, so the check relies on a browser time
    // zone one hour ahead of UTC in winter.
    platform.data.challengeCompletions[0].date_created = '2024-12-31T22:30:00Z';
    await page.addInitScript(() => localStorage.setItem('language-demo', '{"$$_":"de"}'));
    await page.goto('/demo/challenge/1');
    await expect(page.getByText(/Abgeschlossen am 31\. Dezember 2024.* 23:30/)).toBeVisible();
  });

  test('uses up three attempts, one for each double press', async ({ page, platform }) => {
    await page.goto('/demo/challenge/3');
    // Status 200 with a delay only holds the reply back for half a second, which leaves the first
    // answer in flight when Enter is pressed again.
    platform.fail('POST', /code\/$/, 200, { delay: 500 });
    await answer(page, 'rope');
    await page.keyboard.press('Enter');
    // The second click falls on whatever has replaced the button and must not cost an attempt: one
    // of three is used, so two are left.
    await button(page, 'Try again').dblclick();
    await expect(page.getByText('2 Attempts Left')).toBeVisible();
    await answer(page, 'net');
    await button(page, 'Try again').click();
    await expect(page.getByText('1 Attempts Left')).toBeVisible();
    await answer(page, 'sail');

    await expect(page.getByRole('heading', { name: 'Attempt Limit Exceeded' })).toBeVisible();
    await expect(page.getByText('You have no more attempts left')).toBeVisible();
    await expect(page.getByText('20 Points Missed')).toBeVisible();
    await expect(answerField(page)).toBeHidden();
    expect(codesSent(platform)).toHaveLength(3);
  });

  test('whose login is refused is offered to log in', async ({ page, platform }) => {
    await page.goto('/demo/challenge/3');
    // Two refusals are ordered, so an answer that is sent a second time is refused as well.
    platform.fail('POST', /code\/$/, 401, { times: 2 });
    await answer(page, 'anchor');

    await expect(page.getByRole('heading', { name: 'Unauthorised' })).toBeVisible();
    await expect(button(page, 'Log In To Play')).toBeVisible();
  });

  test('keeps an answer that failed, and is not fetched back by a late one', async ({ page, platform }) => {
    platform.fail('GET', /challenges\/$/, 500);
    await page.goto(MODULE);
    await page.locator('ov-load-failure').getByRole('button').click();
    await listed(page).last().click();

    platform.fail('POST', /code\/$/, 500);
    await answer(page, 'anchor');
    await expect(page.getByText("We didn't catch your answer", { exact: true })).toBeVisible();
    await button(page, 'Try again').click();
    await expect(answerField(page)).toHaveValue('anchor');

    // The reply arrives 1.5 seconds after Submit, when the player has already gone back. It should
    // still count, but must not pull them to the result: the message appears and the list stays,
    // with the riddle gone from it.
    platform.fail('POST', /code\/$/, 200, { delay: 1500 });
    await button(page, 'Submit').click();
    await page.goBack();
    await expect(page.getByText('Challenge Completed').first()).toBeVisible();
    await expect(listed(page)).toHaveText([/guiding light/]);
  });
});

test.describe('a visitor', () => {
  test('logs in for a challenge and comes back to its form', async ({ page, platform }) => {
    await page.goto(RIDDLE);
    await expect(page.getByText('Log in to answer this challenge')).toBeVisible();
    // This comparison doesn't retry, so it has to follow the visible login hint, which shows that
    // the page has settled.
    expect(platform.requests.filter(({ path }) => path.includes('challenge-attempts'))).toEqual([]);

    await page.locator('ov-challenge-detail').getByRole('button', { name: 'Log In' }).click();
    await logIn(page, 'ann@example.org');

    await expect(answerField(page)).toBeVisible();
    await expect(page).toHaveURL(RIDDLE);
  });

  test('is offered the login in place of the code field', async ({ page, platform }) => {
    await page.goto(MODULE);
    await expect(listed(page)).toHaveCount(3);
    await button(page, 'Info').click();
    await expect(page.getByRole('heading', { name: 'The harbour hunt' })).toBeVisible();
    await button(page, 'Enter Code').click();
    await page.locator('ion-modal').getByRole('button', { name: 'Log In To Play' }).click();

    await expect(page).toHaveURL(/\/demo\/login/);
    expect(codesSent(platform)).toEqual([]);
  });

  test('is led on from a copied address of a result', async ({ page }) => {
    // The more the address still knows, the closer the target: the challenge, else the module's
    // open challenges, else the event's agenda.
    for (const [query, target] of [
      ['?moduleId=15&challengeId=2', /\/challenge\/2$/],
      ['?moduleId=15', /\/gamification\/incomplete$/],
      ['', /\/modules\/1\/agenda/],
    ] as const) {
      await page.goto(`/demo/response${query}`);
      await expect(page).toHaveURL(target);
    }
  });
});

test.describe('the leaderboard', () => {
  // Wide enough for the podium, which takes the first three out of the rows. At 767 pixels they
  // are back in the list.
  test.use({ viewport: { width: 1200, height: 800 } });

  const rows = (page: Page) => page.locator('ov-gamification-leaderboard-item');
  const positions = (page: Page) => rows(page).locator('.position');
  const podium = (page: Page) => page.locator('ov-gamification-leaderboard-winner-item .position');
  // Both ends are included: `range(4, 20)` gives 17 texts, which with the podium make a page of
  // 20.
  const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => `${from + i}`);
  const scrollTo = (page: Page, top: number) =>
    page
      .locator('ov-gamification-leaderboard-page .inner-scroll')
      .evaluate((scroller, top) => scroller.scrollTo({ top }), top);

  test('has a podium, stars the player, and follows a burst with one refresh', async ({
    page,
    platform,
    signIn,
  }) => {
    await signIn('ann@example.org', 'demo');
    await page.goto(`${MODULE}/leaderboard`);
    await expect(podium(page)).toHaveText(range(1, 3));
    await expect(positions(page)).toHaveText(range(4, 20));
    const starred = rows(page).filter({ has: page.getByRole('img', { name: 'Your place' }) });
    await expect(starred).toHaveText([/Ann Archer\s*50 Points/]);
    await scrollTo(page, 1e5);
    await expect(positions(page)).toHaveText(range(4, 40));
    await rows(page).nth(25).scrollIntoViewIfNeeded();

    // Events published before the browser has joined the channel would reach nobody, and the
    // refresh would never come.
    await expect.poll(() => platform.channels()).toContain('demo');
    const before = platform.requests.length;
    platform.data.earlierScores.push({ module: 15, person: 1, score: 30 });
    for (let i = 0; i < 5; i++) platform.publish('demo', 'challengecompletion.create', {});
    await expect(starred).toHaveText([/80 Points/]);
    // Later pages carry a cursor, so a request without one marks the start of a refresh. Five
    // events may cause just one.
    const firstPages = platform.requests
      .slice(before)
      .filter(({ path, query }) => LEADERBOARD.test(path) && !query['cursor']);
    expect(firstPages).toHaveLength(1);
    await expect(positions(page)).toHaveText(range(4, 40));
    // Row 25 counts from zero and from place 4, so it is place 29. It must stay in view through
    // the refresh.
    await expect(rows(page).nth(25)).toBeInViewport();

    await page.setViewportSize({ width: 767, height: 800 });
    await expect(positions(page)).toHaveText(range(1, 40));
    await starred.getByRole('button', { description: /^Rank \d+, 80 Points$/ }).click();
    await expect(page).toHaveURL(/\/demo\/people\/1\b/);
  });

  test('keeps its order three pages down and up again, past a page that fails', async ({
    page,
    platform,
  }) => {
    await page.goto(`${MODULE}/leaderboard`);
    await expect(positions(page)).toHaveText(range(4, 20));
    await scrollTo(page, 1e5);
    await expect(positions(page)).toHaveText(range(4, 40));

    platform.fail('GET', LEADERBOARD, 500);
    await scrollTo(page, 1e5);
    await expect(page.locator('ov-load-failure')).toBeVisible();
    await expect(positions(page)).toHaveText(range(4, 40));
    // Nobody scrolls or clicks in between: the failed page is fetched again by itself. The list
    // holds two pages at a time, so places 1 to 20 make way for 41 to 60.
    await expect(positions(page)).toHaveText(range(21, 60));

    for (const [top, from, to] of [
      [1e5, 41, 80],
      [0, 21, 60],
      [0, 4, 40],
    ]) {
      await scrollTo(page, top);
      await expect(positions(page)).toHaveText(range(from, to));
    }
    // Rows put in above must not shift the view: place 21, the top row before, is still visible.
    await expect(positions(page).getByText('21')).toBeInViewport();
  });

  test('shows all who share a place', async ({ page }) => {
    // The podium takes the first three rows, not the places up to 3, so the second of those
    // sharing place 3 opens the list.
    const results = [1, 1, 3, 3, 5].map((position, id) => ({
      position,
      person: id,
      person_inline: { id },
      score: 9,
    }));
    await page.route(LEADERBOARD, (route) =>
      route.fulfill({ json: { results, previous: null, next: null } }),
    );
    await page.goto(`${MODULE}/leaderboard`);

    await expect(podium(page)).toHaveText(['1', '1', '3']);
    await expect(positions(page)).toHaveText(['3', '5']);
  });
});
