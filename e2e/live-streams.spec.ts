/*
 * Checks the list of live streams and the page of a single stream in a browser, with the
 * platform's data changed by the tests. The list is followed through grouping, searching, news,
 * failures and a refresh; the stream page through login, playback, a stream that goes live and one
 * that does not exist. Data is changed before the news is published, because the news carries ids
 * and the app has to fetch the rest.
 */
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';
import { expectToPlay } from './playing.ts';
import { pullToRefresh } from './pull-to-refresh.ts';

const LIST = '/demo/modules/11/live-stream';

test('streams stand in the organiser’s order, and follow the search and the platform', async ({
  page,
  platform,
}) => {
  await page.goto(LIST);
  const headings = page.locator('ov-live-stream-list').getByRole('heading');
  await expect(headings).toHaveText([
    'Active (2)',
    'Main stage',
    'From the bridge',
    'Idle (2)',
    'Opening ceremony',
    'Closing session',
  ]);
  // An idle stream with a recording offers the replay in place of the word "Idle".
  await expect(page.locator('.ov-live-stream-list-item-4')).toContainText('Watch replay');
  await expect(page.locator('.ov-live-stream-list-item-4')).not.toContainText('Idle');

  // The page must be on the channel before the change is published, or it would keep the old list.
  await expect.poll(() => platform.channels()).toContain('demo');
  const { liveStreams, liveStreamModules } = platform.data;
  Object.assign(
    liveStreams.find(({ id }) => id === 3)!,
    { status: 'idle', complete: true },
  );
  liveStreams.push({ ...liveStreams[0], id: 99, title: 'Captain’s table', poster: null });
  // The module's order is 3, 99, 7, but active streams stand above idle ones. So 7, "Main stage",
  // comes first, then 3 and 99 in the organiser's order, and streams that the module no longer
  // names disappear.
  liveStreamModules[0].streams = [3, 99, 7];
  platform.publish('demo', 'livestreammodule.update', { module: 11 });
  await expect(headings).toHaveText([
    'Active (1)',
    'Main stage',
    'Idle (2)',
    'From the bridge',
    'Captain’s table',
  ]);
  await expect(page.locator('.ov-live-stream-list-item-3')).toContainText('Watch replay');

  await page.getByRole('searchbox').fill('zzz');
  await expect(page.getByText('There are no streams to display')).toBeVisible();
  // Capitals make no difference to the search, and a group without a match loses its heading as
  // well.
  await page.getByRole('searchbox').fill('MAIN');
  await expect(headings).toHaveText(['Active (1)', 'Main stage']);

  await page.getByRole('button', { name: 'Go to live stream' }).click();
  await expect(page.getByText('You need to be logged in to view a stream')).toBeVisible();
});

test('a list that fails can be tried again, and a failed refresh leaves it as it was', async ({
  page,
  platform,
}) => {
  platform.fail('GET', '/apps/demo/live-streams/', 500);
  await page.goto(LIST);
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('heading', { name: 'Main stage' })).toBeVisible();

  // This time a list is already on the page. The failure may be told, but must neither empty the
  // list nor leave the refresher hanging.
  platform.fail('GET', '/apps/demo/live-streams/', 500);
  await pullToRefresh(page);
  await expect(page.getByText('This answer was asked to fail.')).toBeVisible();
  await expect(page.locator('ion-refresher')).not.toHaveClass(/refresher-active/);
  await expect(page.getByRole('heading', { name: 'Main stage' })).toBeVisible();
});

test('a stream plays on its own page, or says why not', async ({ page, platform, signIn, allowErrors }) => {
  // The tests below provoke both errors: a visitor gets no playback tokens, and stream 99 does not
  // exist.
  allowErrors(/401.*get-playback-tokens/, /404.*live-streams\/99/);
  await page.goto(`${LIST}/list`);
  await expect(page.getByRole('heading', { name: 'Main stage' })).toBeVisible();
  await followLink(page, '/demo/stream/7');
  await expect(page).toHaveURL('/demo/login');
  // Going back from the login must reach the list and not the stream, which would send the visitor
  // to the login again.
  await page.goBack();
  await expect(page).toHaveURL(`${LIST}/list`);

  await signIn('ann@example.org', 'demo');
  await page.goto(LIST);
  await page.getByRole('button', { name: 'Go to live stream' }).first().click();
  await expectToPlay(page);
  await expect(page).toHaveTitle(/Main stage/);
  await page.getByRole('button', { name: 'Show in popout' }).click();
  // The browser opens the popout in its own time, so the state is asked for until it is there.
  await expect.poll(() => page.evaluate(() => !!document.pictureInPictureElement)).toBe(true);

  const direct = `${platform.url}/streams/harbour.mp4`;
  // A stream with an address of its own must hand exactly that address to the player.
  platform.data.liveStreams.find(({ id }) => id === 4)!.stream_url = direct;
  await page.goto('/demo/stream/4');
  await expectToPlay(page);
  await expect(page.locator('mux-player')).toHaveAttribute('src', direct);

  await page.goto('/demo/stream/2');
  await expect(
    page.getByText('This stream is not live at the moment, please check back later.'),
  ).toBeVisible();
  await expect(page.getByRole('button', { name: 'Show in popout' })).toBeHidden();
  await expect.poll(() => platform.channels()).toContain('demo');
  // The page is open and shows the stream as idle. The news names only the id, so playback starts
  // only if the app reads the stream again and finds it active.
  platform.data.liveStreams.find(({ id }) => id === 2)!.status = 'active';
  platform.publish('demo', 'livestream.update', { id: 2 });
  await expectToPlay(page);

  await page.goto('/demo/stream/99');
  await expect(page).toHaveURL('/demo/404');
});
