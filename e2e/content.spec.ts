/*
 * Checks the pages an organiser fills: information pages, the actions behind their entries, widget
 * tiles and networking rooms. Each test shapes the local platform's data or makes one of its
 * answers fail, goes through the page as a visitor would, and then looks at the address, the
 * layout or the recorded requests. A failure is set up just before the step that meets it, and the
 * step is then repeated to show that the page recovers.
 */
import { expect, test } from './fixtures.ts';

test('an information page shows its panels and leads to more', async ({ page, platform }) => {
  await page.goto('/demo/infobooth/7');
  await expect(page).toHaveURL('/demo/info-page/7');
  // A list makes toHaveText check number and order as well. The strings have to match a whole
  // heading, the patterns only a part of it.
  await expect(page.locator('.ov-info-page-7').getByRole('heading', { level: 2 })).toHaveText([
    'Opening hours',
    'By train and ferry',
    'More',
    /Food and drink/,
    /Accessibility/,
  ]);

  platform.fail('GET', '/apps/demo/booths/8/', 500);
  await page.getByRole('button', { name: 'Food and drink' }).click();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('Served on the terrace')).toBeVisible();
  await expect(page).toHaveTitle(/Food and drink/);
});

test('an entry runs its actions: the next message waits for the first, a navigation does not', async ({
  page,
  platform,
}) => {
  // The map action sits between two messages on purpose: the map has to open while the first
  // message still stands, and the second message only once that is closed.
  platform.data.infoPages.find(({ title }) => title === 'Wi-Fi')!.actions = [
    { action: 'OPEN_DIALOG', value: 'First' },
    { action: 'OPEN_MAP', value: '1' },
    { action: 'OPEN_DIALOG', value: 'Second' },
  ];
  await page.goto('/demo/modules/22/infobooth');
  await page.getByRole('searchbox').fill('wi-');
  await expect(page.locator('ov-info-page-list').getByRole('heading')).toHaveText([/Wi-Fi/]);
  await page.getByRole('button', { name: 'Wi-Fi' }).click();

  await expect(page.locator('.leaflet-image-layer')).toBeVisible();
  await expect(page.locator('ion-alert')).toHaveText([/First/]);
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
  await expect(page.locator('ion-alert')).toHaveText([/Second/]);
  // The entry's actions came with the list, so a click must not read the entry again.
  expect(platform.requests.filter(({ path }) => path.includes('/booths/'))).toEqual([]);
});

test('two tiles of 50 stand side by side, each half the width high', async ({ page, platform }) => {
  platform.fail('GET', '/apps/demo/widget-cols/', 500);
  await page.goto('/demo/modules/17/widget');
  await page.getByRole('button', { name: 'Try again' }).click();

  const tile = (name: string) => page.locator('ov-widget').getByRole('button', { name });
  const box = async (name: string) => (await tile(name).boundingBox())!;
  const { x, y, width, height } = await box('Plan your visit');
  // The first tile takes the full width and the pair starts right below it. At a width of 400 each
  // of the two is 200 wide and 200 high, and the second begins 200 further right.
  const half = { y: y + height, width: width / 2, height: width / 2 };
  expect(await box('Programme')).toEqual({ ...half, x });
  expect(await box('Who is here')).toEqual({ ...half, x: x + width / 2 });

  await tile('Who is here').click();
  await expect(page).toHaveURL(/\/modules\/3\/people/);
});

test("a room opens with its invitation, or is refused in the server's words", async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo/modules/23/mingla');
  await page.getByRole('searchbox').fill('table');
  const rooms = page.locator('ov-mingla-list-item');
  await expect(rooms).toHaveText([/Captain’s Table/]);

  // Only one answer is refused, so the same click can succeed afterwards.
  platform.fail('GET', /get-invite-token/, 403, { body: { detail: 'This table is full.' } });
  await rooms.click();
  await expect(page.getByText('This table is full.')).toBeVisible();

  // The wait starts before the click, or the new tab could open unnoticed.
  const room = page.context().waitForEvent('page');
  await rooms.click();
  await expect(await room).toHaveURL(/\/pages\/networking\/harbour\/room\/2\/redeem\/[\w-]+$/);
  // A tab, unlike the small window of a call.
  expect(await (await room).evaluate('toolbar.visible')).toBe(true);
});
