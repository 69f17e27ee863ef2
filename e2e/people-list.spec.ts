/*
 * Runs the people list in a browser against the local platform and compares the cards on the page
 * with the platform's log of requests. The small helpers at the top find the cards, move the list
 * and pick the table requests out of that log. The log grows through a whole test, so expected
 * offsets name the loads in order, repeated ones included. Failures, routes and event waits are
 * set up before the step that sends the request, or they would come too late for it.
 */
import type { Page, Route } from '@playwright/test';
import type { LocalPlatform } from '../local-platform/index.ts';
import { expect, test } from './fixtures.ts';

/**
 * Is tested against the path alone, which the platform logs apart from the query, so it may end in
 * a dollar sign.
 */
const TABLE = /\/peoples\/table\/$/;

const cards = (page: Page) => page.getByRole('list', { name: 'People' }).getByRole('listitem');
const queries = ({ requests }: LocalPlatform) =>
  requests.filter(({ path }) => TABLE.test(path)).map(({ query }) => query);
const offsets = (platform: LocalPlatform) => queries(platform).map(({ offset }) => Number(offset));

/**
 * Bringing an end of the list into view is what makes the client load the page beyond that end.
 */
const scrollTo = (page: Page, end: 'first' | 'last') =>
  cards(page)
    [end]()
    .evaluate((card) => card.scrollIntoView({ block: 'center' }));

async function chooseTags(page: Page, ...names: string[]) {
  await page.getByRole('button', { name: 'Show filter dialog' }).click();
  for (const name of names) await page.getByRole('checkbox', { name }).click();
  await page.getByRole('button', { name: 'Save Selection' }).click();
}

for (const width of [390, 1440]) {
  test(`three pages are held, and the card under the eye stays put at ${width} px`, async ({
    page,
    platform,
  }) => {
    await page.setViewportSize({ width, height: 800 });
    await page.goto('/demo/modules/3/people');
    await expect(cards(page)).toHaveCount(40);
    expect(queries(platform)[0]).toMatchObject({ limit: '40', additive: 'true' });
    expect(queries(platform)[0]).not.toHaveProperty('search');
    // What has the keyboard goes with the first page, and must not take the reader along.
    await cards(page).nth(1).getByRole('button').focus();

    // With 40 cards to a page, the count grows to 80 and 120. The third load then drops the first
    // page as it adds the fourth, and scrolling back up fetches offset 0 again, so the count stays
    // at 120.
    for (const [end, count] of [
      ['last', 80],
      ['last', 120],
      ['last', 120],
      ['first', 120],
    ] as const) {
      // Holds the next table request until it is continued below, so that the card can be measured
      // before new ones arrive. The route has to stand before the scroll that sends the request.
      const asked = new Promise<Route>((hold) => void page.route(/\/table\//, hold, { times: 1 }));
      await scrollTo(page, end);
      const request = await asked;
      const card = cards(page)[end]().locator('article');
      // Hovering waits until the card has come to rest.
      await card.hover();
      const { x, y } = (await card.boundingBox())!;
      // The numbered class follows the card itself, whereas "first" or "last" means another card
      // as soon as a page is added.
      const selector = `.${/ov-people-card-\d+/.exec((await card.getAttribute('class'))!)![0]}`;

      await request.continue();
      // In the last two rounds the count is 120 before and after the load, so only a different
      // card at this end shows that the new page is in.
      await expect(cards(page)[end]().locator(selector)).toHaveCount(0);
      await expect(cards(page)).toHaveCount(count);
      await expect
        .poll(async () => {
          const box = (await page.locator(selector).boundingBox())!;
          return Math.hypot(box.x - x, box.y - y);
        })
        .toBeLessThan(2);
    }
    expect(offsets(platform)).toEqual([0, 40, 80, 120, 0]);
  });
}

test('a search ends the page that is on its way, and failed loads can be made up for', async ({
  page,
  platform,
}) => {
  // Spoils one request only: the first load fails, and the one after "Try again" succeeds.
  platform.fail('GET', TABLE, 500);
  await page.goto('/demo/modules/3/people');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(cards(page)).toHaveCount(40);

  platform.fail('GET', TABLE, 500);
  await scrollTo(page, 'last');
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  // Nobody presses the button this time. The client repeats the load by itself, which is the
  // second 40 in the offsets below.
  await expect(cards(page)).toHaveCount(80);
  await expect(page.getByRole('button', { name: 'Try again' })).toBeHidden();
  expect(offsets(platform)).toEqual([0, 0, 40, 40]);

  // This answer is not an error but three seconds late, which leaves time to start a search while
  // the page is on its way.
  platform.fail('GET', TABLE, 200, { delay: 3000 });
  const givenUp = page.waitForEvent('requestfailed', (request) => request.url().includes('offset=80'));
  await scrollTo(page, 'last');
  // The request has to be out before the search begins, or there would be nothing to give up.
  await expect.poll(() => offsets(platform)).toContain(80);
  const search = page.getByRole('searchbox');
  await search.fill(' castillo ');
  await givenUp;
  await expect(cards(page)).toHaveText([/Bob Castillo/]);

  await search.fill('nobody at all');
  await expect(page.getByText('No results')).toBeVisible();
  await search.clear();
  await expect(cards(page)).toHaveCount(40);
  // The spaces around the name are trimmed, the empty object lets the "nobody at all" query be
  // anything, and a cleared box sends an empty search from offset 0.
  expect(queries(platform).slice(-3)).toMatchObject([
    { search: 'castillo' },
    {},
    { search: '', offset: '0' },
  ]);
});

test('tags filter the list of their own module only', async ({ page, platform }) => {
  const { modules } = platform.data;
  // Both modules show the same people, so tags that leaked from one to the other would show as
  // fewer than 40 cards.
  modules.push({ ...modules.find(({ id }) => id === 3)!, id: 99, name: 'Crew', order: 0 });
  const open = (name: string) =>
    page.locator('ov-sidebar-left-list').getByText(name, { exact: true }).click();
  const chips = page.locator('ov-tag-filters');
  await page.goto('/demo/modules/3/people');

  await chooseTags(page, 'Press', 'Speaker');
  await expect.poll(() => queries(platform).at(-1)?.['tags']).toHaveLength(2);
  await chips.getByRole('button', { name: /Speaker/ }).click();
  // Without "Speaker" only "Press" is left, and its 29 people fit on one page.
  await expect(cards(page)).toHaveCount(29);

  await cards(page).first().click();
  await expect(page).toHaveURL(/\/demo\/people\/\d+$/);
  await page.goBack();
  await expect(chips).toContainText('Press');
  await expect(cards(page)).toHaveCount(29);

  await open('Agenda');
  await expect(page).toHaveURL(/agenda/);
  await open('Crew');
  await expect(cards(page)).toHaveCount(40);
  await expect(chips).toBeHidden();
});

test('Back leads to the card by which one has left, also after a search; the menu leads to a new list', async ({
  page,
}) => {
  await page.goto('/demo/modules/3/people');
  await expect(cards(page)).toHaveCount(40);
  await scrollTo(page, 'last');
  await expect(cards(page)).toHaveCount(80);
  // Index 70 lies on the second page, so coming back takes more than the first 40 cards. A third
  // page may still arrive, but up to 120 cards nothing is dropped in front, and the index keeps
  // meaning the same card.
  const card = cards(page).nth(70).getByRole('button');
  await scrollTo(page, 'last');
  const name = (await card.textContent())!;
  await card.press('Enter');
  await expect(page).toHaveURL(/\/people\/\d+$/);

  await page.getByRole('button', { name: 'Navigation Back' }).press('Enter');
  await expect(cards(page).getByRole('button', { name })).toBeFocused();

  await page.getByRole('searchbox').fill('garcia');
  await expect(cards(page).first()).toContainText('Garcia');
  const found = await cards(page).count();
  await cards(page).nth(1).click();
  await expect(page).toHaveURL(/\/people\/\d+$/);
  await page.goBack();
  await expect(cards(page)).toHaveCount(found);
  await expect(cards(page).nth(1).getByRole('button')).toBeFocused();

  await page.getByRole('link', { name: 'Agenda', exact: true }).click();
  await expect(page).toHaveURL(/agenda/);
  await page.getByRole('link', { name: 'People', exact: true }).click();
  await expect(cards(page)).toHaveCount(40);
  await expect(page.getByRole('searchbox')).toHaveValue('');
});

test('a record of the wrong shape costs its own card only', async ({ page, signIn, allowErrors }) => {
  allowErrors(/TypeError/);
  const wrong = [{ app_picture: 5 }, { device_ids: 5 }, { tags: 5 }];
  await signIn('ann@example.org', 'demo');
  await page.route(/\/peoples\/table\//, async (route) => {
    const response = await route.fetch();
    const people = (await response.json()) as { results: object[] };
    // Spoils records 0, 2 and 4 and leaves sound ones between them. The route stays in place for
    // later pages, so two pages show 80 - 6 = 74 cards.
    wrong.forEach((fields, index) => Object.assign(people.results[index * 2], fields));
    await route.fulfill({ response, json: people });
  });
  await page.goto('/demo/modules/3/people');

  await expect(cards(page)).toHaveCount(40 - wrong.length);
  await expect(cards(page).nth(1).getByRole('button')).toBeVisible();
  await scrollTo(page, 'last');
  await expect(cards(page)).toHaveCount(80 - wrong.length * 2);
});
