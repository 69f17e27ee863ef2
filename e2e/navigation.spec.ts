/*
 * Browser tests of moving about the app: what the toolbar's Back and the browser's own lead to,
 * and whether the tab, the focus and the scroll place are there again. The tests open a first page
 * by address and then mostly go on with followLink, because page.goto would load the app afresh.
 * They call settle between many of the moves, so that one step is over before the next begins.
 * Others cover the menu, links opened in a new tab, and an app that is left before it has opened.
 */
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';
import { settle } from './pause.ts';

test('Back leads through the pages of the app, as they were left', async ({ page }) => {
  const start = '/preset24/modules/602/people';
  await page.goto(start);
  await expect(page.getByRole('searchbox')).toBeVisible();
  const back = page.getByRole('button', { name: 'Navigation Back' });
  await settle(page);
  // A page opened by its address has nothing behind it. The browser's own way back must bring this
  // state about again further down, so the button follows the history and not just its own
  // presses.
  await expect(back).toBeHidden();

  await followLink(page, '/preset24/people?tab=all');
  await expect(back).toBeVisible();
  await page.goBack();
  await expect(back).toBeHidden();
  await followLink(page, '/preset24/people?tab=all');
  await expect(back).toBeVisible();
  await followLink(page, '/preset24/people?tab=favourites');
  await expect(page).toHaveURL(/favourites/);
  await settle(page);
  // Neither the login nor an address that forwards is a page to come back to.
  await followLink(page, '/preset24/login');
  await expect(page).toHaveURL(/login/);
  await settle(page);
  await followLink(page, '/preset24/map/3#pin');
  await expect(page).not.toHaveURL(/login/);
  await settle(page);

  // Five addresses were visited, yet two presses reach the start. The first passes over the login
  // and lands on favourites; the second passes over tab=all, since two tabs of the people page
  // count as one page.
  await back.click();
  await expect(page).toHaveURL('/preset24/people?tab=favourites');
  await back.click();
  await expect(page).toHaveURL(start);
  await expect(back).toBeHidden();
});

test('Back leads to the tab that was left', async ({ page, platform, signIn }) => {
  Object.assign(platform.data, { alerts: [], notifications: [] });
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo');
  for (const [path, name] of [
    ['user/meetings?initialTab=requests', /^Sent/],
    ['user/alerts', /^Archived/],
    ['user/notes', /^General/],
    ['modules/1/agenda/session/2', /Notes$/],
  ] as const) {
    await followLink(page, `/demo/${path}`);
    // A locator looks its element up anew at each use, so the check after the way back finds the
    // tab in whatever the page shows by then.
    const tab = page.getByRole('tab', { name }).first();
    await tab.press('Enter');
    await expect(page).toHaveURL(/tab=/);
    await settle(page);
    // As the menu's entry of the open page does.
    await followLink(page, `/demo/${path.split('?')[0]}`);
    await settle(page);
    await followLink(page, '/demo/people/12');
    await expect(page.getByRole('heading', { name: /Liam/ }).first()).toBeVisible();
    // Attached is enough here: the status text has to be in the document, whether or not it can be
    // seen.
    await expect(page.getByRole('status').filter({ hasText: /^Liam/ })).toBeAttached();
    await settle(page);
    await page.getByRole('button', { name: 'Navigation Back' }).click();
    // The chosen tab must win although the page was last reached without one:
    // 'user/meetings?initialTab=requests' was followed again as plain 'user/meetings'.
    await expect(tab).toHaveAttribute('aria-selected', 'true');
  }
});

test('the menu follows the organiser, and loads once for a burst of changes', async ({ page, platform }) => {
  await page.goto('/demo');
  const menu = page.getByRole('navigation', { name: 'Main Navigation' });
  await expect(menu.getByRole('link', { name: 'Agenda' })).toBeVisible();
  // Without this wait the loop over the channels could run zero times, and nothing would be
  // published.
  await expect.poll(() => platform.channels()).not.toEqual([]);
  const loads = () => platform.requests.filter(({ path }) => path === '/api/apps/demo/modules/').length;
  const loadsAtStart = loads();

  const [first, second] = platform.data.modules.filter(({ app }) => app === 'demo');
  first!.name = 'Programme';
  second!.is_visible = false;
  // Even a single channel gets two events, one for each changed module. Both changes must show in
  // the menu before the loads are counted, as the plain expect at the end doesn't retry.
  for (const channel of platform.channels()) {
    for (const { id } of [first!, second!]) platform.publish(channel, 'module.update', { id });
  }

  await expect(menu.getByRole('link', { name: 'Programme' })).toBeVisible();
  await expect(menu.getByRole('link', { name: 'Workshops' })).toBeHidden();
  expect(loads()).toBe(loadsAtStart + 1);
});

test('links that somebody opens in a new tab are left to the browser', async ({ page, context }) => {
  await page.goto('/demo');
  const link = page.getByRole('link', { name: 'People' });

  // Listening starts before the click, or the new tab could open unnoticed.
  const newTab = context.waitForEvent('page');
  await link.click({ modifiers: ['ControlOrMeta'] });

  await expect(await newTab).toHaveURL('/demo/modules/3/people');
  await expect(page).toHaveURL(/\/demo\/modules\/1\/agenda/);
});

test('a page is there again when another app is given up before it has opened', async ({ page }) => {
  await page.goto('/demo/modules/18/html');
  const text = page.getByRole('heading', { name: 'The venue' });
  await expect(text).toBeVisible();

  const held = page.waitForRequest(/\/apps\/other\//);
  // A handler that neither answers nor continues the request leaves it pending, so the other app
  // can't finish opening.
  await page.route(/\/apps\/other\//, () => undefined);
  await followLink(page, '/other');
  await held;
  // The old page has to be gone first; otherwise the last check would pass without anything having
  // come back.
  await expect(text).toBeHidden();
  await followLink(page, '/demo/modules/18/html');
  await expect(text).toBeVisible();
});

test('a page is forgotten only when it is left', async ({ page, signIn }) => {
  const back = page.getByRole('button', { name: 'Navigation Back' });
  const people = page.getByRole('link', { name: 'People' });
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo/modules/18/html');
  await expect(page.getByRole('heading', { name: 'The venue' })).toBeVisible();
  await settle(page);
  await followLink(page, '/demo/user/profile');
  await expect(back).toBeVisible();

  // In a new tab, refused by the toolbar's Back, and refused by the browser's.
  await people.click({ modifiers: ['ControlOrMeta'] });
  // The unsaved job title is what makes the app ask before the page is left.
  await page.getByRole('textbox', { name: 'Job Title' }).fill('Harbour master');
  const answers = page.getByRole('dialog').getByRole('button');
  // The first answer stays and the last one leaves. After each refusal the address and the Back
  // button must be unchanged; only the accepted departure further down uses up the step.
  for (const leave of [() => back.click(), () => page.evaluate(() => history.back())]) {
    await leave();
    await answers.first().click();
    await expect(answers).toHaveCount(0);
    await expect(page).toHaveURL('/demo/user/profile');
    await expect(back).toBeVisible();
  }
  await page.evaluate(() => history.back());
  await answers.last().click();
  await expect(page).toHaveURL('/demo/modules/18/html');
  await expect(back).toBeHidden();

  // A menu entry takes the place of the page, but not its own.
  await followLink(page, '/demo/user/alerts');
  await expect(back).toBeVisible();
  await people.click();
  await expect(page).toHaveURL(/people/);
  await settle(page);
  // Pressing the entry of the open page must add no step: the browser's way back then leads
  // straight to the alerts, and not to People once more.
  await people.click();
  await settle(page);
  await page.goBack();
  await expect(page).toHaveURL('/demo/user/alerts');
  await settle(page);
  await back.click();
  await expect(page).toHaveURL('/demo/modules/18/html');
});

test('Back leads to where one was on a long page or among cards, and to the last films of a row', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('ann@example.org', 'demo');
  await page.setViewportSize({ width: 390, height: 700 });
  await page.goto('/demo/modules/18/html');
  const end = page.locator('.ov-rich-html > :last-child').last();
  await end.scrollIntoViewIfNeeded();
  // A bounding box is measured from the viewport, so an equal box later on means that the page is
  // scrolled to the same place.
  const place = await end.boundingBox();
  await followLink(page, '/demo/modules/12/videolibrary');

  const films = page.locator('ov-video-card button');
  await expect(films).toHaveCount(14);
  await films.last().scrollIntoViewIfNeeded();
  await expect(films).toHaveCount(29);
  // Film 25 isn't among the first 14. To focus it after the way back, the row must again hold the
  // films that were loaded by scrolling.
  await films.nth(25).click();
  await expect(page).toHaveURL(/\/video\//);
  await settle(page);
  await page.goBack();
  await expect(films.nth(25)).toBeFocused();
  await expect(films.nth(25)).toBeInViewport({ ratio: 0.9 });

  await page.goBack();
  await expect.poll(() => end.boundingBox()).toEqual(place);

  const { documents } = platform.data;
  // Thirty copies with the ids 100 to 129 make the list long enough to have a card 20 that needs
  // scrolling.
  documents.push(...Array.from({ length: 30 }, (_, index) => ({ ...documents[0], id: 100 + index })));
  await followLink(page, '/demo/modules/20/document');
  const card = page.locator('ov-documents-list ion-card').nth(20);
  await card.scrollIntoViewIfNeeded();
  const cardPlace = await card.boundingBox();
  await followLink(page, '/demo/modules/18/html');
  await expect(end).toBeVisible();
  await settle(page);
  await page.goBack();
  await expect.poll(() => card.boundingBox()).toEqual(cardPlace);
});
