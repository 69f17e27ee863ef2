/*
 * Checks the abstracts module in a real browser: the list with its paging, filters and layouts,
 * and single posters with their likes, documents, pictures and commentary. Tests act through roles
 * and labels, then compare what the page shows with what the local platform recorded in its
 * requests. The platform's data is plain mutable state, so a test changes it, or queues a failure,
 * before the page asks for it. Where the timing or content of an answer matters, a Playwright
 * route stands between the page and the server and holds, rewrites or replaces it.
 */
import { devices } from '@playwright/test';
import type { Locator, Page } from '@playwright/test';
import type { LocalPlatform } from '../local-platform/index.ts';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';

const LIST = '/demo/modules/14/abstracts';

/**
 * Searches from the end, so this is the newest list request at the moment of the call, and
 * undefined before the first one. Callers first wait for a visible result, or poll, because a
 * request may still be on its way.
 */
const lastQuery = ({ requests }: LocalPlatform) =>
  requests.findLast(({ path }) => path.endsWith('/submissions/table/'))?.query;
/**
 * boundingBox gives null for an element that isn't visible, so callers need a rendered element.
 * The width is the one on screen, and therefore grows with the zoom.
 */
const widthOf = async (element: Locator) => (await element.boundingBox())!.width;
const firstPdfPage = (page: Page) => page.locator('.page[data-page-number="1"] canvas').first();

// Their notice would cover the buttons in the corner.
test.beforeEach(({ platform }) => {
  // Setting the length empties the array in place, so whoever already holds a reference to it sees
  // no alerts either.
  platform.data.alerts.length = 0;
  platform.data.notifications.length = 0;
});

test('posters come ten at a time, in columns that keep their order', async ({ page, platform }) => {
  await page.setViewportSize({ width: 1300, height: 800 });
  await page.goto(LIST);
  const cards = page.locator('ov-abstract-list-card');
  await expect(cards).toHaveCount(10);
  await expect(cards.first()).toContainText('Karima Rossi, Liam Yilmaz, Julia Hughes');
  // toEqual compares the whole query, so an unexpected filter parameter would fail here too.
  expect(lastQuery(platform)).toEqual({ page: '1', limit: '10', offset: '0', search: '' });
  // Each attempt aligns the end of the columns with the bottom of the window, which makes the list
  // ask for more. The short timeout inside lets the next attempt scroll again soon: 10 cards
  // become 20, then 23.
  await expect(async () => {
    await page.locator('ov-masonry').evaluate((columns) => columns.scrollIntoView(false));
    await expect(cards).toHaveCount(23, { timeout: 500 });
  }).toPass();
  const pages = platform.requests.filter(({ path }) => path.endsWith('/submissions/table/'));
  // Exactly three requests, although the loop above may scroll more often: no offset is asked for
  // twice, and none after the last page, which holds only three cards.
  expect(pages.map(({ query }) => query['offset'])).toEqual(['0', '10', '20']);

  // The columns may still be settling, so measuring and checking are repeated together. All boxes
  // are read in one evaluate call and thus belong to the same moment.
  await expect(async () => {
    const boxes = await cards.evaluateAll((all) =>
      all.map((card) => card.getBoundingClientRect().toJSON() as DOMRect),
    );
    expect(new Set(boxes.map(({ left }) => left)).size).toBe(3);
    // The first three cards head the columns and have nothing above them. In the loop, index 0 is
    // card 3: its upper neighbour is sought among cards 0 to 2, and card 2 is its predecessor.
    boxes.slice(3).forEach((box, index) => {
      const above = boxes.slice(0, index + 3).findLast(({ left }) => left === box.left)!;
      // Cards in a column lie 16 pixels apart; the tolerance absorbs fractions of a pixel.
      expect(Math.abs(box.top - above.bottom - 16)).toBeLessThan(1);
      // No card may start higher than the one before it, otherwise the eye would meet the posters
      // in another order than the list has.
      expect(box.top).toBeGreaterThanOrEqual(boxes[index + 2].top);
    });
  }).toPass();

  await page.getByRole('searchbox').fill('oysters');
  await expect(cards.getByRole('heading')).toHaveText(['Concrete that oysters like']);
});

test('filters and layout last while one reads a poster, and end with the module', async ({
  page,
  platform,
  signIn,
}) => {
  const { abstractSubmissions, abstractsModules, modules } = platform.data;
  // The favourites filter can only leave posters that the person likes, so the likes must be in
  // the data before the list is asked for.
  for (const index of [0, 1, 3]) abstractSubmissions[index].liked_by.push(1);
  // A second module with the same settings but no posters of its own: a place where filters of
  // module 14 would be noticed if they came along.
  abstractsModules.push({ ...abstractsModules[0], module: 90 });
  modules.push({ ...modules.find(({ id }) => id === 14)!, id: 90 });
  await signIn('ann@example.org', 'demo');
  await page.goto(LIST);
  const titles = page.locator('ov-abstract-list-card').getByRole('heading');
  const listLayout = page.getByRole('button', { name: 'in a list layout' });
  const filter = page.getByRole('button', { name: 'Show filter dialog' });

  await listLayout.click();
  await filter.click();
  for (const name of ['Climate', 'Biology', 'my favourites'])
    await page.getByRole('checkbox', { name }).click();
  await page.locator('ion-segment-button', { hasText: 'Only' }).click();
  // A handle stays bound to this very DOM node, whereas a locator would search again and also
  // accept a newly built card.
  const remaining = await titles.getByText('Seagrass meadows').elementHandle();
  await page.getByRole('button', { name: 'Save Selection' }).click();
  // Two tags and the favourites make three active filters, and the button's name ends with that
  // number.
  await expect(filter).toHaveAccessibleName(/3$/);
  await expect(titles).toHaveText(['Seagrass meadows as carbon stores']);
  // The node is still in the document, so filtering removed the other cards without building the
  // remaining one anew.
  expect(await remaining!.evaluate((title) => title.isConnected)).toBe(true);

  await titles.click();
  await expect(page).toHaveTitle(/Seagrass meadows/);
  await page.goBack();
  await expect(titles).toHaveCount(1);
  await expect(listLayout).toHaveAttribute('aria-pressed', 'true');
  expect(lastQuery(platform)).toMatchObject({
    tags: ['Climate', 'Biology'],
    additive: 'false',
    favourited: 'true',
  });

  await page.getByRole('button', { name: 'Clear filter' }).last().click();
  // With one tag left, the query holds a plain string instead of an array. Polling is needed
  // because the request only follows the click.
  await expect.poll(() => lastQuery(platform)?.['tags']).toBe('Climate');

  await followLink(page, '/demo/modules/90/abstracts');
  await expect(page.getByText("We couldn't find any data to display")).toBeVisible();
  expect(lastQuery(platform)).toEqual({ page: '1', limit: '10', offset: '0', search: '' });
});

test('a like is sent once, and counts for its own poster however late', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('ann@example.org', 'demo');
  await page.goto(`${LIST}/4`);
  const like = page.getByRole('button', { name: 'Like or unlike this abstract' });
  const count = page.locator('ov-fab-button').last();
  await like.click();
  // The word boundary keeps 115 from passing for 15, and the end anchor demands that the number
  // comes last.
  await expect(count).toHaveText(/\b15\s*$/);
  await like.click();
  await expect(count).toHaveText(/\b14\s*$/);

  // Holds like requests back until release is called, so that the reader can be on another poster
  // before the answer arrives. Once resolved, the promise lets later ones through at once.
  const { promise: held, resolve: release } = Promise.withResolvers<void>();
  await page.route('**/like/', (route) => held.then(() => route.continue()));
  await like.dblclick();
  await followLink(page, `${LIST}/2`);
  // 22 is the count of poster 2. The like still under way belongs to poster 4 and must not be
  // added here.
  await expect(count).toHaveText(/\b22\s*$/);
  release();
  await page.waitForResponse('**/like/');
  await expect(page.getByRole('button', { name: 'Zoom in' })).toBeVisible();
  // The answer for poster 4 has arrived by now, and must not mark poster 2 as liked.
  await expect(like).toHaveAttribute('aria-pressed', 'false');
  // Had the double click sent its like twice, there would be a third entry.
  expect(platform.requests.filter(({ path }) => path.endsWith('/like/')).map(({ body }) => body)).toEqual([
    true,
    true,
  ]);
});

test('a document keeps its page and zoom behind the chat and in another arrangement', async ({
  page,
  platform,
}) => {
  let downloads = 0;
  // Number turns the comparison into 1 or 0. Listening on the context rather than the page also
  // counts requests made by other pages in it.
  page.context().on('request', (request) => (downloads += Number(request.url().endsWith('.pdf'))));
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto(`${LIST}/1`);
  const number = page.getByRole('spinbutton', { name: 'Page' });
  const sheet = page.locator('.page[data-page-number="2"]');
  await expect(firstPdfPage(page)).toBeVisible();
  await expect(number).toHaveValue('1');
  // The width of page 2 before zooming, as the measure for what follows.
  const fitted = await widthOf(sheet);
  await page.getByRole('button', { name: 'Zoom in' }).click();
  await number.fill('2');
  await number.press('Enter');
  const zoomed = await widthOf(sheet);
  expect(zoomed).toBeGreaterThan(fitted * 1.3);

  // Started before the tabs change, so that the check for the pause button further down shows that
  // playback survived both the chat and the new arrangement.
  await page.getByRole('button', { name: 'Play' }).click();
  await page.getByRole('tab', { name: 'Chat' }).click();
  await expect(page.getByText('You must be logged in to chat')).toBeVisible();
  // Hidden, not gone: the page number and the zoom have to outlast the time behind the chat.
  await expect(number).toBeHidden();
  await page.getByRole('tab', { name: 'Content' }).click();
  await expect(number).toHaveValue('2');

  await page.setViewportSize({ width: 1200, height: 800 });
  await expect(page.getByRole('tab', { name: 'Chat' })).toHaveAttribute('aria-selected', 'true');
  // In the wide window the document has a place of its own beside the chat, so it needs no tab.
  await expect(page.getByRole('tab', { name: 'Content' })).toHaveCount(0);
  await expect(number).toHaveValue('2');
  // Exactly equal, since the new arrangement must not fit the page to the window again and thereby
  // lose the reader's zoom.
  expect(await widthOf(sheet)).toBe(zoomed);
  await expect(page.getByRole('button', { name: 'Pause' })).toBeVisible();
  // Accepts 00:01 to 00:59 but not 00:00, which a player that had started anew would show.
  await expect(page.locator('ov-audio-player')).toContainText(/00:(0[1-9]|[1-5]\d) \//);

  // The wait begins before the click; otherwise the event could pass unnoticed.
  const saved = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Download', exact: true }).click();
  expect((await saved).suggestedFilename()).toContain(platform.data.abstractSubmissions[0].title);
  // One request serves the view, the rearrangement and the saved file.
  expect(downloads).toBe(1);
});

test('a document opens in a browser of 2023', async ({ page }) => {
  // Init scripts run before the page's own, so the app never sees these two functions.
  await page.addInitScript(() => {
    Reflect.deleteProperty(Promise, 'withResolvers');
    Reflect.deleteProperty(AbortSignal, 'any');
  });
  // Nor does it know the function with which the library sizes its pages.
  await page.route('**/chunk-*.js', async (route) => {
    // The real script is fetched and only the function's name is changed. A browser drops a CSS
    // declaration with an unknown function, just as one without round() would.
    const response = await route.fetch();
    const body = (await response.text()).replaceAll('round(down', 'unknown(down');
    await route.fulfill({ response, body });
  });
  await page.goto(`${LIST}/1`);
  await expect(firstPdfPage(page)).toBeVisible();
  // Waits for handlers that are still fetching, which would otherwise fail when the page closes
  // beneath them.
  await page.unrouteAll({ behavior: 'wait' });
});

test('a list, a poster or a document that doesn’t load says so until one tries again', async ({
  page,
  platform,
  allowErrors,
}) => {
  platform.fail('GET', /\/submissions\/table\/$/, 500);
  await page.goto(LIST);
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.locator('ov-abstract-list-card')).toHaveCount(10);

  platform.fail('GET', /\/submissions\/1\/$/, 500);
  // Only the first request gets a body that is no PDF; with times set to 1, the next one reaches
  // the server.
  await page.route('**/*.pdf', (route) => route.fulfill({ body: 'No document.' }), { times: 1 });
  await page.goto(`${LIST}/1`);
  await page.getByRole('button', { name: 'Try again' }).click();
  const retry = page.locator('ov-abstracts-pdf-viewer').getByRole('button', { name: 'Try again' });
  await expect(page.getByText('The document could not be loaded.')).toBeVisible();

  allowErrors(/renderView/);
  // A function can't be copied out of the page, so a handle keeps the original there until it is
  // put back.
  const getContext = await page.evaluateHandle(() => HTMLCanvasElement.prototype.getContext);
  // Without a drawing context the document loads but can't be painted, which is a different
  // failure from the broken file above.
  await page.evaluate(() => (HTMLCanvasElement.prototype.getContext = () => null));
  const drawing = page.waitForEvent('console', (message) => message.text().startsWith('renderView'));
  await retry.click();
  // The message from the previous failure may still be on screen, so only the console shows that
  // this attempt has failed as well.
  await drawing;
  await expect(page.getByText('The document could not be loaded.')).toBeVisible();

  await getContext.evaluate((former) => (HTMLCanvasElement.prototype.getContext = former));
  await retry.click();
  await expect(firstPdfPage(page)).toBeVisible();
});

test('the commentary is fetched only once the document shows', async ({ page }) => {
  const fetched: string[] = [];
  page.on('request', (request) => fetched.push(request.url()));
  const commentaries = () => fetched.filter((url) => url.endsWith('.wav'));
  // The document's request waits in this handler while the checks run, so the page is certain to
  // be without its document during them.
  await page.route('**/*.pdf', async (route) => {
    await expect(page.locator('ov-audio-player')).toBeAttached();
    // An idle moment gives the page the chance to fetch the commentary too early; without it the
    // empty list would prove little.
    await page.evaluate(() => new Promise((done) => requestIdleCallback(done)));
    expect(commentaries()).toEqual([]);
    await route.continue();
  });
  await page.goto(`${LIST}/1`);
  await expect(firstPdfPage(page)).toBeVisible();
  await expect.poll(commentaries).not.toEqual([]);
});

test('a picture is zoomed, and its commentary heard from any place', async ({ page }) => {
  await page.setViewportSize({ width: 900, height: 1000 });
  await page.goto(`${LIST}/2`);
  const picture = page.getByRole('img', { name: 'A tide gauge for fifty euros' });
  const zoom = page.getByRole('slider', { name: 'Zoom' });
  await page.getByRole('button', { name: 'Zoom in' }).click();
  // The first number of the matrix is the horizontal scale, which goes from 1 to 2 with the button
  // and to 3 with the arrow key.
  await expect(picture).toHaveCSS('transform', /^matrix\(2,/);
  await zoom.press('ArrowRight');
  await expect(picture).toHaveCSS('transform', /^matrix\(3,/);
  await picture.dblclick({ force: true });
  await expect(zoom).toHaveAttribute('aria-valuenow', '1');

  const player = page.locator('ov-audio-player');
  await expect(player.getByRole('button', { name: 'Stop' })).toBeDisabled();
  await player.getByRole('button', { name: 'Play' }).click();
  await expect(player).toContainText(/00:0[1-9] \/ 01:15/);
  // The click lands in the middle of the range, at about 37 of 75 seconds. Playback goes on from
  // there, so the check below passes once 39 is reached.
  await player.locator('ion-range').first().click();
  await expect(player).toContainText(/00:(39|4\d) \//);

  // Screen readers say the time when one moves it, and don't count the seconds.
  const slider = player.getByRole('slider', { name: 'Position' });
  await slider.press('ArrowRight');
  const told = (await slider.getAttribute('aria-valuetext'))!;
  // First the visible time has to move on; only then does an unchanged text for screen readers
  // mean anything.
  await expect(player).not.toContainText(`${told} /`);
  await expect(slider).toHaveAttribute('aria-valuetext', told);
  await player.getByRole('button', { name: 'Volume' }).click();
  await expect(page.getByRole('slider', { name: 'Volume' })).toHaveAttribute('aria-valuenow', '0.5');
  await page.keyboard.press('Escape');
  await player.getByRole('button', { name: 'Stop' }).click();
  await expect(player).toContainText('00:00 / 01:15');
  await player.getByRole('button', { name: 'Play' }).click();
  await expect(player).toContainText(/00:0[1-9] \//);
});

test.describe('on a phone held sideways', () => {
  // Playwright doesn't accept defaultBrowserType inside a describe block, since another browser
  // needs another worker, so it is taken out of the device's settings.
  const { defaultBrowserType: _, ...phone } = devices['Pixel 7 landscape'];
  test.use(phone);

  test('posters have the screen to themselves, and are zoomed by pinching', async ({ page }) => {
    // Playwright's own touchscreen only taps. Two fingers at once need the browser's debugging
    // protocol.
    const touch = await page.context().newCDPSession(page);
    for (const [id, poster] of [
      [1, page.locator('.page').first()],
      [3, page.locator('swiper-slide img')],
    ] as const) {
      await page.goto(`${LIST}/${id}`);
      await expect(page.getByRole('button', { name: 'Zoom in' })).toBeVisible();
      await expect(page.getByRole('tab', { name: 'Content' })).toHaveCount(0);
      await expect(page.locator('ov-fab-button')).toHaveCount(0);

      const viewer = page.locator('ov-abstracts-pdf-viewer, ov-abstracts-image-viewer');
      await viewer.evaluate((element) => element.scrollIntoView());
      const box = (await viewer.boundingBox())!;
      // Two points at equal distances from the viewer's centre: fingers(30) puts them 60 pixels
      // apart. The ids stay the same between calls, so that each move continues the same two
      // touches.
      const fingers = (apart: number) =>
        [-apart, apart].map((dx, finger) => ({
          id: finger,
          x: box.x + box.width / 2 + dx,
          y: box.y + box.height / 2,
        }));
      const before = await widthOf(poster);
      await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: fingers(30) });
      // The fingers spread in steps from 30 to 105, three and a half times as far, as a real pinch
      // would. The check asks for only one and a half times the width.
      for (const apart of [45, 60, 75, 90, 105]) {
        await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: fingers(apart) });
      }
      await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
      await expect.poll(() => widthOf(poster)).toBeGreaterThan(before * 1.5);
    }
    await page.getByRole('button', { name: 'Play' }).tap();
    await expect(page.locator('ov-audio-player')).toContainText('/ 01:15');
  });
});

test('a poster that grows above the reader moves nothing, not even for a frame', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto(LIST);
  const card = page.locator('ov-abstract-list-card').nth(4);
  await card.evaluate((element) => element.scrollIntoView());
  // Content that arrives late could change heights by itself and spoil the measurement.
  await page.waitForLoadState('networkidle');

  const shift = await card.evaluate(async (element) => {
    const before = element.getBoundingClientRect().top;
    // Resuming right after the frame callback, the change of height falls into the frame about to
    // be painted. An uncorrected page would show the card 200 pixels lower.
    await new Promise(requestAnimationFrame);
    const first = element.parentElement!.firstElementChild as HTMLElement;
    first.style.blockSize = `${first.offsetHeight + 200}px`;
    // The first moment after that frame has been painted.
    await new Promise((done) => setTimeout(done));
    return element.getBoundingClientRect().top - before;
  });
  expect(Math.abs(shift)).toBeLessThan(2);
});
