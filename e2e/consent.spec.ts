/*
 * Drives the cookie panel and the organiser's banner through a browser, and checks that the stored
 * answers, the tracking scripts in the head and the consent sent to the platform agree with each
 * other. The answers are read from localStorage, the scripts through a locator, and the consent
 * from the requests that the local platform has recorded. Platform data is changed before the page
 * that reads it loads, and the routes for the trackers are set before the first navigation. The
 * tests start with the cookie question open, except for the last group, which starts with it
 * answered.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';
import { logIn } from './log-in.ts';

test.use({ cookiesAnswered: false });

const PAGE = '/demo/modules/18/html';
const ANSWERS = ['allow_functional', 'allow_performance', 'allow_analytics', 'allow_advertising'];
/**
 * The last key follows only the first argument. So answers(false, 'allow_analytics') gives
 * allow_analytics as true, the other three as false and cookies_dismissed as false too. A test
 * that saves a partial choice has to set that flag itself.
 */
const answers = (given: boolean, ...others: string[]) =>
  Object.fromEntries([
    ...ANSWERS.map((key) => [key, given || others.includes(key)]),
    ['cookies_dismissed', given],
  ]);

/**
 * A missing key makes getItem give null, and parsing the text 'null' gives null again, so a page
 * without stored answers fails a comparison instead of throwing.
 */
const readAnswers = (page: Page) =>
  page.evaluate(() => JSON.parse(localStorage.getItem('demo-cookie-preferences') ?? 'null'));

/** The properties that were told about a click on an advert. */
const readClicks = (page: Page) =>
  page.evaluate(() => {
    // Both trackers queue their commands on window. The route in the test answers with a script
    // that never empties these queues, so the clicks are still there to be read.
    const { dataLayer, ga } = window as unknown as {
      dataLayer: [string, string, { send_to: string }][];
      ga: { q: string[][] };
    };
    const events = dataLayer.filter(([command, event]) => command === 'event' && event === 'CLICK');
    // The gap in the pattern skips the third item: in a Universal Analytics event the action comes
    // fourth, behind the category.
    const hits = ga.q.filter(
      ([command, kind, , event]) => command === 'send' && kind === 'event' && event === 'CLICK',
    );
    // The GA4 clicks are listed first whatever the order in time. A hit of the older kind names no
    // property here, so each one adds a fixed label.
    return [...events.map(([, , { send_to }]) => send_to), ...hits.map(() => 'Universal Analytics')];
  });

test('somebody agrees to all cookies, is counted, and withdraws', async ({ page, platform, signIn }) => {
  platform.data.appConfigs['demo'] = { GOOGLE_ANALYTICS_GA4: 'G-OWN', GOOGLE_ANALYTICS_UA: 'UA-OWN' };
  platform.data.htmlPages.find(({ module }) => module === 18)!.html = '<ov-banner-ad></ov-banner-ad>';
  platform.data.bannerAds = [{ id: 7, app: 'demo', image: '/favicon.ico', url: 'nowhere' }];
  // The script served for the trackers sets two cookies as it runs. Without them the check for an
  // empty document.cookie after the withdrawal would prove nothing.
  await page.route(/googletagmanager|google-analytics/, (route) =>
    route.fulfill({
      contentType: 'text/javascript',
      body: `for (const name of ['_ga', '_ga_LOCAL']) document.cookie = name + '=1; path=/'`,
    }),
  );
  // A function and not a list, because the requests grow during the test and expect.poll has to
  // read them afresh on each try.
  const consents = () =>
    platform.requests
      .filter(({ path }) => path === '/api/apps/demo/me/set-analytics-prefs/')
      .map(({ body }) => body);
  const tags = page.locator('head script[src*="google"]');
  await signIn('ann@example.org', 'demo');
  await page.goto(PAGE);

  const panel = page.getByRole('region', { name: 'Cookies' });
  await expect(panel).toBeVisible();
  // The panel alone already stores a refusal of everything, with cookies_dismissed false, so
  // nothing counts as agreed before somebody answers.
  expect(await readAnswers(page)).toEqual(answers(false));
  await expect(tags).toHaveCount(0);
  await panel.getByRole('button', { name: 'Accept All' }).click();

  await expect(panel).toBeHidden();
  expect(await readAnswers(page)).toEqual(answers(true));
  // The whole list is compared: first the refusal, then the agreement. A message sent twice would
  // fail here.
  await expect.poll(consents).toEqual([{ analytics_opt_in: false }, { analytics_opt_in: true }]);
  // With only a GA4 property configured, the next test expects one script. The Universal Analytics
  // property adds the second here.
  await expect(tags).toHaveCount(2);

  await page.locator('ov-html ov-banner-ad img').click();
  // One click on the advert has to reach both GA4 destinations and the older tracker, each of them
  // once.
  await expect.poll(() => readClicks(page)).toEqual(['default', 'client', 'Universal Analytics']);

  await page.getByRole('button', { name: 'Profile' }).click();
  await page.getByText('Cookie Consent').click();
  await expect(page.getByRole('heading', { name: 'Cookie Consent' })).toBeFocused();
  // Everything was accepted before, so this click turns analytics off and leaves the other answers
  // as they were.
  await page.getByRole('switch', { name: 'Analytics cookies' }).click();
  await page.getByRole('button', { name: 'Save Selection' }).click();

  await expect(tags).toHaveCount(0);
  expect(await page.evaluate(() => document.cookie)).toBe('');
  expect(await readAnswers(page)).toEqual({ ...answers(true), allow_analytics: false });
  expect(consents().at(-1)).toEqual({ analytics_opt_in: false });
});

test('a consent that was withdrawn in another tab is not given again by a login', async ({
  page,
  context,
  platform,
}) => {
  platform.data.appConfigs['demo'] = { GOOGLE_ANALYTICS_GA4: 'G-OWN' };
  // Set on the context and not on the page, so that it also holds for the second tab opened below.
  await context.route(/googletagmanager/, (route) =>
    route.fulfill({ contentType: 'text/javascript', body: '' }),
  );
  const tags = page.locator('head script[src*="google"]');
  await page.goto('/demo/login');
  await page.getByRole('button', { name: 'Accept All' }).click();
  await expect(tags).toHaveCount(1);

  // A page of the same context shares its localStorage with the first tab, as two tabs of one
  // browser do.
  const other = await context.newPage();
  await other.goto(PAGE);
  await other.getByRole('button', { name: 'Log In', exact: true }).click();
  await other.getByText('Cookie Consent').click();
  await other.getByRole('switch', { name: 'Analytics cookies' }).click();
  await other.getByRole('button', { name: 'Save Selection' }).click();
  // The locator belongs to the first tab. That tab has to drop its script because of a choice made
  // in the other one.
  await expect(tags).toHaveCount(0);

  await page.getByLabel('Email Address').focus();
  await logIn(page, 'ann@example.org');
  // The first tab had accepted everything before the change. If the login sent that older answer,
  // the body would hold true.
  await expect
    .poll(() =>
      platform.requests.filter(({ path }) => path.endsWith('/set-analytics-prefs/')).map(({ body }) => body),
    )
    .toEqual([{ analytics_opt_in: false }]);
});

test('no tracker hears of a secret address, nor what somebody did who refused', async ({
  page,
  platform,
  signIn,
}) => {
  platform.data.appConfigs['demo'] = { GOOGLE_ANALYTICS_GA4: 'G-OWN' };
  // The script notes the address at the moment it runs, which shows on which page a tracker was
  // let in.
  await page.route(/googletagmanager|google-analytics/, (route) =>
    route.fulfill({ contentType: 'text/javascript', body: 'window.readAddress = location.href' }),
  );
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo/people/7');
  await page.getByRole('button', { name: 'Customise' }).click();
  // Saved without touching a switch, so analytics stays refused while the profile is open and
  // during the logout.
  await page.getByRole('button', { name: 'Save Selection' }).click();
  await page.getByRole('button', { name: 'Profile', exact: true }).click();
  await page.getByRole('button', { name: 'Logout' }).click();

  await page.getByRole('button', { name: 'Log In', exact: true }).click();
  await page.getByText('Cookie Consent').click();
  await page.getByRole('button', { name: 'Accept All' }).click();
  const readAddress = () => page.evaluate(() => (window as { readAddress?: string }).readAddress);
  await expect.poll(readAddress).toBeTruthy();
  // Queued commands can be arguments objects, which JSON would write with numbered keys.
  // Array.from turns each into a plain list first.
  const told = await page.evaluate(() => {
    const { dataLayer } = window as unknown as { dataLayer: ArrayLike<unknown>[] };
    return JSON.stringify(dataLayer.map((command) => Array.from(command)));
  });
  // Shows that the queue was filled. On an empty one the next check would pass without proving
  // anything.
  expect(told).toContain('G-OWN');
  expect(told).not.toMatch(/ann@example|people\(7\)/);

  // A full load starts with a new window, so the address noted before is gone. Had the script run
  // on this page, it would have noted the one with the token.
  await page.goto('/demo/reset?uid=1&token=secret');
  await expect(page.getByRole('button', { name: 'Log In', exact: true })).toBeVisible();
  await followLink(page, PAGE);
  // Equal to the plain address of the next page, so the script ran only after the reset page had
  // been left.
  await expect.poll(readAddress).toBe(platform.url + PAGE);
});

test('somebody chooses what to agree to, after reading about it', async ({ page, platform }) => {
  platform.data.trackingTags = [];
  await page.goto(PAGE);
  await page.getByRole('button', { name: 'Customise' }).click();
  // A double click must open a single notice. With two of them the strict locators below would
  // match twice and fail.
  await page.getByRole('button', { name: 'Learn more' }).dblclick();
  const notice = page.getByRole('dialog', { name: 'Cookie Notice' });
  await expect(notice).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(notice).toBeHidden();

  await page.getByRole('switch', { name: 'Analytics cookies' }).click();
  await page.getByRole('button', { name: 'Save Selection' }).click();

  await expect(page.getByRole('region', { name: 'Cookie Consent' })).toBeHidden();
  // The helper would give cookies_dismissed as false for a partial choice, so the flag is
  // overridden here.
  expect(await readAnswers(page)).toEqual({ ...answers(false, 'allow_analytics'), cookies_dismissed: true });
  await page.reload();
  // Waits for the content first. Straight after a reload the panel is hidden in any case, because
  // nothing is drawn yet.
  await expect(page.getByText('boat tour')).toBeVisible();
  await expect(page.getByText('This website uses cookies')).toBeHidden();
});

// The group has no title, as it only limits the changed option to the test inside.
test.describe(() => {
  test.use({ cookiesAnswered: true });

  test("the organiser's message stays away once it was dismissed", async ({ page, platform }) => {
    const [banner] = platform.data.globalBanners;
    // An image that can't load fires its error handler. If the message were put into the page with
    // that attribute, window.hasRun would be set.
    banner.content = '<b>Boat tour</b> at six<img src="x" onerror="window.hasRun = true">';
    await page.goto(PAGE);
    await expect(page.getByText('Boat tour at six')).toBeVisible();
    expect(await page.evaluate(() => 'hasRun' in window)).toBe(false);
    await page.getByRole('button', { name: 'Dismiss' }).click();
    await expect(page.getByText('Boat tour at six')).toBeHidden();

    await page.reload();
    // The venue's heading shows that the page has been drawn, so the missing message is not just a
    // late one.
    await expect(page.getByRole('heading', { name: 'The venue' })).toBeVisible();
    await expect(page.getByText('Boat tour at six')).toBeHidden();

    // One that can't be dismissed shows all the same.
    banner.dismissable = false;
    await page.reload();
    await expect(page.getByText('Boat tour at six')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Dismiss' })).toBeHidden();
  });
});
