/*
 * Opens the video library of "demo" in two layouts, a plain list of cards and one in sections, and
 * the page of a single video. The tests adjust the platform's data before the visit, then compare
 * the page with the queries that the platform has recorded. Where the order of events matters, a
 * route waits for a promise that the test resolves, so the page can be looked at before the answer
 * arrives.
 */
import type { LocalPlatform } from '../local-platform/index.ts';
import { expect, test } from './fixtures.ts';
import { expectToPlay, position } from './playing.ts';

const LIST = '/demo/modules/12/videolibrary';
const SECTIONS = '/demo/modules/13/videolibrary';

/**
 * Gives the queries in the order in which they were recorded, so at(-1) is the latest. Matching
 * the end of the path leaves out the part that differs between modules.
 */
const queries = ({ requests }: LocalPlatform, end: string) =>
  requests.filter(({ path }) => path.endsWith(end)).map(({ query }) => query);

test('the list has a banner, grows at its end and is searched while one types', async ({
  page,
  platform,
}) => {
  platform.data.videoLibraries[0].featured.push(102);
  await page.goto(LIST);
  const cards = page.locator('ov-video-card').getByRole('heading');
  await expect(page.getByRole('heading', { level: 1, name: 'The port of 2050' })).toBeVisible();
  // One less than a page of 15; after the second page it is 30 - 1 = 29.
  await expect(cards).toHaveCount(14);
  await expect(cards.first()).toHaveText('Living with the tide');

  // The wheel turns whatever lies under the pointer, so the pointer is put on the list first.
  await cards.first().hover();
  await page.mouse.wheel(0, 3000);
  await expect(cards).toHaveCount(29);
  expect(queries(platform, '/videos/table/').at(-1)).toEqual({ search: '', offset: '15', limit: '15' });

  await page.getByRole('searchbox').fill('oyster');
  await expect(cards).toHaveText(['Bringing back the oyster']);
  // Both signs have a meaning in an address: unescaped, & would end the value after "a" and +
  // would be read as a space. The platform must receive the text as it was typed.
  await page.getByRole('searchbox').fill('a&b+c');
  await expect(page.getByText('No results found for: "a&b+c"')).toBeVisible();
  expect(queries(platform, '/search/').at(-1)).toMatchObject({ search: 'a&b+c' });
  // An empty search goes back to the first page, so there are 14 cards again and not the 29 from
  // before.
  await page.getByRole('searchbox').clear();
  await expect(cards).toHaveCount(14);

  await page.getByRole('button', { name: 'Living with the tide' }).click();
  await expect(page.getByText('You must be logged in to watch videos on demand')).toBeVisible();
});

test('a library shows without a featured video, a title or a picture', async ({
  page,
  platform,
  allowErrors,
}) => {
  for (const library of platform.data.videoLibraries) {
    Object.assign(library, { featured: [], page_title: '', header_image: null });
  }
  allowErrors(/ERR_FAILED.*photos/);
  // The pictures are held back until fail() is called, and then aborted. In between the spinner
  // must show; afterwards it must go although no picture came. The card looked at is the one on
  // the sections page, which the loop opens last.
  const { promise: mayFail, resolve: fail } = Promise.withResolvers<void>();
  await page.route('**/photos/**', (route) => mayFail.then(() => route.abort()));
  const card = page.locator('ov-video-card').first();
  for (const address of [LIST, SECTIONS]) {
    await page.goto(address);
    await expect(card).toContainText('The port of 2050');
  }
  await expect(card.locator('.ov-spinner')).toBeVisible();
  fail();
  await expect(card.locator('.ov-spinner')).toBeHidden();
  await expect(card.locator('.ov-play-video-overlay')).toBeVisible();
});

test('sections come while one scrolls, and a search shows only its own answer', async ({
  page,
  platform,
}) => {
  await page.goto(SECTIONS);
  const sections = page.locator('ov-section-video-card-group').getByRole('heading', { level: 2 });
  await expect(sections).toHaveCount(5);
  // Sections come in fives, and the last page is short: 5, 10, then 13. The last group is looked
  // up anew in each round, because the one scrolled to before is no longer at the end.
  for (const count of [10, 13]) {
    await page
      .locator('ov-section-video-card-group')
      .last()
      .evaluate((last) => last.scrollIntoView());
    await expect(sections).toHaveCount(count);
  }
  expect(queries(platform, '/sections/table/').map(({ offset }) => offset)).toEqual(['0', '5', '10']);

  await page.getByRole('searchbox').fill('oyster');
  await expect(page.locator('ov-video-card')).toHaveCount(1);
  expect(queries(platform, '/search/')).toEqual([{ search: 'oyster', offset: '0', limit: '25' }]);

  // Used up by the first search for "zzz", so "Try again" gets a real answer.
  platform.fail('GET', /\/search\/$/, 500);
  await page.getByRole('searchbox').fill('zzz');
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  // The card found for "oyster" must not stay under a search that failed.
  await expect(page.locator('ov-video-card')).toHaveCount(0);
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('No results found for: "zzz"')).toBeVisible();

  await page.getByRole('searchbox').clear();
  await expect(sections.first()).toHaveText('Most watched');
});

test('a video plays and is liked, and a late like counts for no other', async ({
  page,
  platform,
  signIn,
}) => {
  // Two other people like it already, so Ann's like makes it 3 and taking it back makes it 2.
  platform.data.videos.find(({ id }) => id === 102)!.liked_by = [20, 21];
  await signIn('ann@example.org', 'demo');
  await page.goto(LIST);
  const { promise: mayOpen, resolve: open } = Promise.withResolvers<void>();
  await page.route('**/videos/102/', (route) => mayOpen.then(() => route.continue()));
  await page.getByRole('button', { name: 'Living with the tide' }).click();
  await expect(page.locator('ov-vod-video-page ov-loading-spinner')).toBeVisible();
  open();
  await expectToPlay(page);
  await expect(page).toHaveTitle(/Living with the tide/);

  // Screen readers say where it stands when one moves it, and don't count the seconds.
  const slider = page.getByRole('slider', { name: 'Seek' });
  await slider.press('Home');
  // More than a second has to be played before the text is looked at, or "0 seconds" would be
  // right anyway and prove nothing.
  await expect.poll(() => position(page)).toBeGreaterThan(1.5);
  await expect(slider).toHaveAttribute('aria-valuetext', '0 seconds of 10 minutes');

  const like = page.getByRole('button', { name: 'Like this video' });
  const count = page.locator('ov-fab-button').last();
  await like.click();
  // The number has to stand alone at the end: \b keeps 13 from passing for 3.
  await expect(count).toHaveText(/\b3\s*$/);
  await like.click();
  await expect(count).toHaveText(/\b2\s*$/);

  // This like is held while the page moves on to another video. Its answer then arrives there, and
  // must neither change the heading nor press the button, which the same locator now finds on the
  // new page.
  const { promise: held, resolve: release } = Promise.withResolvers<void>();
  await page.route('**/like/', (route) => held.then(() => route.continue()));
  await like.click();
  await page.goBack();
  await page.getByRole('button', { name: 'Who owns the coast?' }).click();
  await expect(like).toBeVisible();
  release();
  await page.waitForResponse('**/like/');
  await expectToPlay(page);
  await expect(page.getByRole('heading', { name: 'Who owns the coast?' })).toBeVisible();
  await expect(like).toHaveAttribute('aria-pressed', 'false');
});

test('a video that can’t be played leads back to the library', async ({
  page,
  platform,
  signIn,
  allowErrors,
}) => {
  allowErrors(/404.*videos\/999/);
  await page.goto(`${LIST}/video/102`);
  await expect(page).toHaveURL('/demo/login');

  platform.data.videos.find(({ id }) => id === 102)!.playback_ids = [];
  await signIn('ann@example.org', 'demo');
  // 999 does not exist, while 102 exists but has nothing to play. Both must end on the library's
  // address, with the reason shown.
  for (const [id, message] of [
    [999, 'Not found.'],
    [102, "This video can't be played yet."],
  ] as const) {
    await page.goto(`${LIST}/video/${id}`);
    await expect(page.getByText(message)).toBeVisible();
    await expect(page).toHaveURL(`${LIST}/display`);
  }
});
