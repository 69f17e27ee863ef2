/*
 * Drives the map pages in a browser: the list of maps, pins asked for by address, gestures, and
 * loads that fail or come late. Positions are checked by measuring the boxes of the picture and
 * the pins on screen, so a test reads the same geometry that a visitor sees. As maps move and zoom
 * with animation, measurements are repeated until they settle. Tests change the platform's data or
 * arm failures before the navigation that is to meet them.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';
import { pullToRefresh } from './pull-to-refresh.ts';

const pins = (page: Page) => page.getByRole('button', { name: /^Map marker/ });
const popup = (page: Page) => page.locator('.leaflet-popup');
/**
 * A box exists just while the picture is visible, so wait for the map, or measure inside a retried
 * block, before relying on the result.
 */
const picture = async (page: Page) => (await page.locator('.leaflet-image-layer').boundingBox())!;

test('the list keeps its order and survives a failed refresh; an outside map is framed', async ({
  page,
  platform,
}) => {
  // An order unlike that of the ids: map 3 is "Getting here", 1 the ground floor and 2 the
  // gallery, so sorting by id would fail the check below.
  platform.data.mapModules[0].maps = [3, 1, 2];
  const names = page.locator('ov-map-list').getByRole('heading');
  await page.setViewportSize({ width: 390, height: 800 });
  await page.goto('/demo/modules/21/map');
  await expect(names).toHaveText([/Getting here/, /ground floor/, /gallery/]);

  platform.fail('GET', '/apps/demo/maps/', 500, { body: { detail: 'No charts today.' } });
  await pullToRefresh(page);
  await expect(page.getByText('No charts today.')).toBeVisible();
  await expect(page.locator('ion-refresher')).not.toHaveClass(/refresher-active/);
  await expect(names).toHaveCount(3);

  await page.getByRole('searchbox').fill('GETTING');
  await expect(names).toHaveCount(1);
  await names.click();
  await expect(page.getByTitle('Getting here').contentFrame().getByText('Pier 1')).toBeVisible();

  // The reload stays on the opened map, whose link now runs a script instead of naming a page. The
  // no-data element has to appear in place of the frame.
  platform.data.maps[2].google_link = 'javascript:alert(1)';
  await page.reload();
  await expect(page.locator('ov-map-gmap ov-no-data')).toBeVisible();
});

test('a pin that is asked for shows alone with its name, until "See all"', async ({ page, platform }) => {
  // Markup and an ampersand in a name must show literally. Were they parsed as HTML, the popup's
  // text would lack the tags and differ from this string.
  const name = '<b>Info</b> & help';
  Object.assign(
    platform.data.maps[0].pindrops.find(({ id }) => id === 12)!,
    { location_name: name, x: '25', y: '10' },
  );
  // On this screen, the whole picture is as large as a single pin's surroundings.
  await page.setViewportSize({ width: 1280, height: 960 });
  await page.goto('/demo/map/1?pindrops=12');
  await expect(popup(page)).toHaveText(name);
  await expect(pins(page)).toHaveCount(1);
  await expect(page).toHaveTitle(/ground floor/);
  // Picture and pin are measured one after the other, so a moving map gives boxes that don't
  // belong together. The whole block is repeated until they agree.
  await expect(async () => {
    const [plan, pin] = [await picture(page), (await pins(page).boundingBox())!];
    expect(plan.width).toBeCloseTo(800, -1);
    // A pin points at 15 pixels from the left and 28 from the top of its box. With the picture at
    // 100 and 800 wide, a box at 285 gives (285 + 15 - 100) / 800 = 0.25, the seeded 25 percent.
    expect((pin.x + 15 - plan.x) / plan.width).toBeCloseTo(0.25);
    expect((pin.y + 28 - plan.y) / plan.height).toBeCloseTo(0.1);
  }).toPass();

  await page.getByRole('button', { name: 'See all' }).click();
  await expect(pins(page)).toHaveCount(5);
  await expect(popup(page)).toBeHidden();
  await expect(page.getByRole('button', { name: 'See all' })).toBeHidden();

  // An inactive pin.
  await followLink(page, '/demo/map/1?pindrops=14');
  await expect(page.getByRole('button', { name: 'See all' })).toBeVisible();
  await expect(page.locator('.leaflet-image-layer')).toBeInViewport({ ratio: 1 });
  // Comes last, because a count of zero would also hold before the map is drawn. The button and
  // the picture show that it is.
  await expect(pins(page)).toHaveCount(0);
});

test('"See all" on the way to a pin shows every pin at its place', async ({ page, platform }) => {
  const [, , pin] = platform.data.maps[0].pindrops.filter(({ is_active }) => is_active);
  // With reduced motion the flight to the pin could be skipped, and there would be nothing to
  // interrupt.
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  // Faster than a test could press: the flight takes half a second.
  await page.addInitScript(() => {
    const timer = setInterval(() => {
      if (!document.querySelector('.leaflet-marker-icon')) return;
      clearInterval(timer);
      document.querySelector<HTMLElement>('ov-map-container ion-button')!.click();
    }, 100);
  });
  await page.goto(`/demo/map/1?pindrops=${pin.id}`);

  await expect(pins(page)).toHaveCount(5);
  await expect(async () => {
    const [plan, shown] = [await picture(page), (await pins(page).nth(2).boundingBox())!];
    expect((shown.x + 15 - plan.x) / plan.width).toBeCloseTo(Number(pin.x) / 100);
    expect((shown.y + 28 - plan.y) / plan.height).toBeCloseTo(Number(pin.y) / 100);
  }).toPass();
  await expect(popup(page)).toBeHidden();
});

test.describe('with a touch screen', () => {
  test.use({ hasTouch: true });

  test('a map follows the keyboard, the wheel and two fingers', async ({ page }) => {
    await page.goto('/demo/map/1');
    await page.getByRole('button', { name: 'Map marker South Hall' }).press('Enter');
    await expect(popup(page)).toHaveText('South Hall');

    const { x, y, width, height } = await picture(page);
    const middle = { x: x + width / 2, y: y + height / 2 };
    // Relative to the width measured at the start: 1 at first, about 0.5 after one step out.
    const zoom = async () => (await picture(page)).width / width;
    await page.getByRole('group', { name: /ground floor/ }).press('Minus');
    await expect.poll(zoom).toBeCloseTo(0.5, 1);

    await page.mouse.move(middle.x, middle.y);
    await page.mouse.wheel(0, -120);
    await expect.poll(zoom).toBeGreaterThan(0.6);

    const before = await zoom();
    const screen = await page.context().newCDPSession(page);
    // Two points at equal distance either side of the middle. Going from 40 to 120 spreads them
    // from 80 to 240 pixels, a factor of three, of which the test asks for more than two.
    const fingers = (apart: number) => [-apart, apart].map((by) => ({ ...middle, x: middle.x + by }));
    await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: fingers(40) });
    await screen.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: fingers(120) });
    await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    await expect.poll(zoom).toBeGreaterThan(before * 2);
  });
});

test('a map that is not there is "not found", unless one has moved on', async ({
  page,
  platform,
  allowErrors,
}) => {
  allowErrors(/plans\/halls/);
  const asked = page.waitForRequest('**/plans/halls.svg');
  const movedOn = Promise.withResolvers<void>();
  await page.route('**/plans/halls.svg', (route) => movedOn.promise.then(() => route.abort()));
  // The plan's request is held back, so waiting for the load event might not end. The test waits
  // for that request instead.
  await page.goto('/demo/map/1', { waitUntil: 'commit' });
  await asked;

  platform.fail('GET', '/apps/demo/maps/', 500);
  await followLink(page, '/demo/map/2');
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  // Listening starts before the release, or the event could be missed. The first map's plan thus
  // fails while the second map is open, which must not disturb the second.
  const failed = page.waitForEvent('requestfailed', (request) => request.url().endsWith('halls.svg'));
  movedOn.resolve();
  await failed;
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(pins(page)).toHaveCount(4);

  await followLink(page, '/demo/map/1');
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  await page.unrouteAll();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(pins(page)).toHaveCount(5);

  await followLink(page, '/demo/map/99');
  await expect(page).toHaveURL('/demo/404');
  // Going back reaches map 1, so the address of the unknown map was replaced in the history.
  // Otherwise this step would lead to it and to the 404 page again.
  await page.goBack();
  await expect(pins(page)).toHaveCount(5);
});
