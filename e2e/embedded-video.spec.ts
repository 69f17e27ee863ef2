/*
 * Checks videos placed inside an organiser's HTML: when their data is read, what a failure says
 * and how they recover. The page's HTML is written into the platform's data first, and the count
 * of requests to the video paths then shows whether a read happened too early or twice.
 */
import type { LocalPlatform } from '../local-platform/index.ts';
import { expect, test } from './fixtures.ts';
import { expectToPlay } from './playing.ts';

const PAGE = '/demo/modules/18/html';
const videoRequests = ({ requests }: LocalPlatform) =>
  requests.filter(({ path }) => path.includes('/videos/'));

test('a video far down a text is read once when it is seen, and plays inside a link', async ({
  page,
  platform,
  signIn,
}) => {
  platform.data.videos[0].duration = 3725;
  // The heading of 3000 pixels pushes the video far below the visible part, so nothing may be read
  // until the test scrolls there.
  platform.data.htmlPages[0].html =
    '<h1 style="height: 3000px">Top</h1><a href="/demo/modules/20/document"><ov-video videoid="1"></ov-video></a>';
  await signIn('ann@example.org', 'demo');
  await page.goto(PAGE);
  const video = page.locator('ov-video');
  await expect(video.locator('.frame')).toBeAttached();
  expect(videoRequests(platform)).toEqual([]);

  await video.scrollIntoViewIfNeeded();
  // 3725 seconds are 1 hour (3600), 2 minutes (120) and 5 seconds.
  await expect(video).toContainText('01:02:05');
  await page.getByRole('heading', { name: 'Top' }).evaluate((top) => top.scrollIntoView());
  await video.scrollIntoViewIfNeeded();
  expect(videoRequests(platform)).toHaveLength(1);

  await video.getByRole('button', { name: /Welcome to the harbour/ }).click();
  await expectToPlay(page);
  // The video sits inside a link to the documents. Playing it must not follow that link.
  await expect(page).toHaveURL(PAGE);
});

test('a video that fails says why, and is read before it is tried again', async ({
  page,
  platform,
  signIn,
}) => {
  platform.data.htmlPages[0].html = '<ov-video videoid="1"></ov-video>';
  await page.goto(PAGE);
  await page.getByRole('button', { name: /Welcome to the harbour/ }).click();
  await expect(page.getByText('You must be logged in to watch videos')).toBeVisible();

  const [video] = platform.data.videos;
  // Empties the list in place and keeps the ids, to be put back before the last try.
  const ids = video.playback_ids.splice(0);
  // Two failures follow each other: the read itself fails, and the next one succeeds but brings no
  // playback ids.
  platform.fail('GET', '/apps/demo/videos/1/', 500);
  await signIn('ann@example.org', 'demo');
  await page.goto(PAGE);
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('An error has occurred: Playback ids not found')).toBeVisible();

  video.playback_ids = ids;
  // The ids are back on the platform only. The page can play just by reading the video again, not
  // by using the answer it holds.
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.locator('mux-player')).toHaveAttribute('poster', video.poster!);
});
