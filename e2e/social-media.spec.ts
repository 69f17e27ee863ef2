/*
 * Drives the social media module in a browser: its list of networks, the buttons that open a site
 * in a page of its own, and the tweets with their columns and paging. Tests change the data of
 * `platform`, or plant a failure there, before the step that reads it. The two locators at the top
 * look the page up anew on every use, so they stay valid across navigations, and `expectToOpen`
 * does the check for links that open beside the client.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';

const MODULE = '/demo/modules/6/social-media';

const networks = (page: Page) => page.locator('ov-social-media-list').getByRole('button');
const tweets = (page: Page) => page.locator('ov-masonry > ov-tweet');

async function expectToOpen(page: Page, name: string, address: string): Promise<void> {
  // The wait has to begin before the click and is awaited only after it. A page that opened in
  // between would otherwise be missed, and the wait would run into its timeout.
  const opened = page.context().waitForEvent('page');
  await page.getByRole('button', { name }).click();
  await expect(await opened).toHaveURL(address);
  await (await opened).close();
}

// There other links take the client's place.
test.beforeEach(({ page }) =>
  page.addInitScript(() => Object.defineProperty(navigator, 'appVersion', { value: 'Safari' })),
);

test('lists the networks, and leads to their pages and sites', async ({ page, platform }) => {
  // The spaces and the ampersand show whether the name is encoded as one path segment: `sea & sun`
  // has to arrive as `sea%20%26%20sun`.
  platform.data.socialMediaModules[0].facebook_username = 'sea & sun';
  platform.fail('GET', '/apps/demo/modules/6/socialmedia/', 500);
  await page.goto(MODULE);
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(networks(page)).toHaveCount(7);
  await expectToOpen(page, 'View on LinkedIn', '/networks/linkedin/company/harbour-summit/');

  await page.getByRole('button', { name: 'View facebook feed' }).click();
  await expect(page.frameLocator('ov-facebook-page iframe').getByText('/plugins/page.php')).toBeVisible();
  await expectToOpen(page, 'View on Facebook', '/networks/facebook/sea%20%26%20sun/');

  // The name goes in encoded and must come out encoded. Were the question mark left bare, `x`
  // would become a query instead of a part of the path.
  await followLink(page, `${MODULE}/youtube/${encodeURIComponent('evil.example?x')}`);
  await expectToOpen(page, 'View on Youtube', '/networks/youtube/evil.example%3Fx/');
  await followLink(page, `${MODULE}/snapchat/summit`);
  await expectToOpen(page, 'View on Snapchat', '/networks/snapchat/add/summit/');
});

test('skips the list for a single network, also on the way back', async ({ page, platform }) => {
  // Later keys win, so module 6 takes over the second module's fields but keeps its own id and
  // gains a Twitter name. That makes two entries, enough for the list to stay.
  Object.assign(platform.data.socialMediaModules[0], {
    ...platform.data.socialMediaModules[1],
    id: 6,
    twitter_username: 'summit',
  });
  await page.goto(MODULE);
  await expect(networks(page)).toHaveText([/summit/, /#HarbourSummit/]);

  await followLink(page, '/demo/modules/7/social-media');
  await expect(page).toHaveURL('/demo/modules/7/social-media/twitter-hashtags');
  // Had the skipped list of module 7 stayed in the history, Back would land on it and be sent
  // forwards again.
  await page.goBack();
  await expect(page).toHaveURL(MODULE);
});

test('opens a single network’s own site beside the client', async ({ page, platform }) => {
  Object.assign(platform.data.socialMediaModules[1], { twitter_hashtags: [], linkedin: 'summit' });
  // The site opens during the navigation itself, without a click, so the wait must already be
  // running.
  const opened = page.context().waitForEvent('page');
  await page.goto('/demo/modules/7/social-media');

  await expect(await opened).toHaveURL('/networks/linkedin/company/summit/');
  await expect(networks(page)).toHaveText([/summit/]);
});

test('shows tweets in columns, with older ones below and newer ones above', async ({ page, platform }) => {
  await page.goto(`${MODULE}/twitter-hashtags`);
  await expect(tweets(page)).toHaveCount(20);
  // Tweets of one column share their left edge, so the number of distinct x values is the number
  // of columns.
  const columns = () =>
    tweets(page).evaluateAll((all) => new Set(all.map((tweet) => tweet.getBoundingClientRect().x)).size);
  // The widths lie on either side of two breakpoints: 991 gives one column and 992 two, 1199 still
  // two and 1200 three.
  for (const [width, count] of [
    [991, 1],
    [992, 2],
    [1199, 2],
    [1200, 3],
  ]) {
    await page.setViewportSize({ width, height: 720 });
    await expect.poll(columns).toBe(count);
  }

  const scrollTo = (top: number) =>
    page.locator('ov-tweet-list .scroll').evaluate((list, y) => list.scrollTo(0, y), top);
  platform.fail('GET', /hashtag-tweets/, 500);
  // Far beyond the end of the list; the browser stops at the bottom, where older tweets are asked
  // for. The first request fails, and the retry adds 20 to the 20 already there.
  await scrollTo(1e6);
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(tweets(page)).toHaveCount(40);

  // Added only now, so it cannot have come with the tweets already shown: returning to the top has
  // to fetch it.
  platform.data.tweets.unshift({ ...platform.data.tweets[1], id: 100, full_text: 'Just in #HarbourSummit' });
  await scrollTo(0);
  await expect(tweets(page).first()).toContainText('Just in');
  await expectToOpen(
    page,
    'View on Twitter',
    '/networks/twitter/search?q=%23HarbourSummit%20OR%20%23FutureCities',
  );
});
