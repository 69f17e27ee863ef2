/*
 * Checks in a browser how a module lists groups and companies, and how a single company's page
 * shows its colours, films and buttons. The tests mostly change a few fields of the platform's
 * data before they open a page, so that what it shows follows from them. Failures are injected to
 * see that the rest of a page stays usable. Only the test on representatives signs in, the others
 * look at the pages as a visitor.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { pullToRefresh } from './pull-to-refresh.ts';

/**
 * Headings come in the order of the page, so the tests can check sorting as well as content.
 */
const names = (page: Page) => page.locator('ov-company-card').getByRole('heading');
const buttons = (page: Page) => page.locator('ov-company-detail-page .buttons ion-button');

test('a module opens on its groups, and keeps the chosen view through refreshes', async ({
  page,
  platform,
}) => {
  const { companies, companiesModules } = platform.data;
  // The first module in the data is the one that opens at `/modules/4`.
  Object.assign(companiesModules[0], {
    view_by: 'groups',
    company_display: 'company',
    companies: [1, 2, 3, 4, 5, 6, 7],
  });
  await page.setViewportSize({ width: 820, height: 900 });
  await page.goto('/demo/modules/4/companies');
  const adverts = page.locator('ov-page ov-banner-ad');
  await expect(page.getByRole('button', { name: 'Clean energy' })).toBeVisible();
  await expect(adverts).toHaveCount(1);

  // The kit's selects need it, and it comes after the first page.
  await page.waitForFunction(() => customElements.get('ion-app'));
  await page.locator('ion-select').click();
  await page.getByRole('radio', { name: 'Companies' }).click();
  await expect(names(page)).toHaveCount(7);
  // The number of adverts depends on the view: one among the groups, two among the seven
  // companies.
  await expect(adverts).toHaveCount(2);
  // The popover has to be gone before the next step pulls on the page beneath it.
  await expect(page.locator('ion-popover')).toHaveCount(0);

  // The new name comes first in the alphabet, so the first heading shows that the refresh brought
  // both the name and its place.
  companies[0].company_name = 'Aardvark Energy';
  await pullToRefresh(page);
  await expect(names(page).first()).toHaveText('Aardvark Energy');
  await expect(page.locator('ion-refresher')).not.toHaveClass(/refresher-active/);

  platform.fail('GET', /\/companygroups\/$/, 500, { body: { detail: 'Out of order' }, delay: 1000 });
  await pullToRefresh(page);
  // Reads the count once, without retrying, while the answer is still held back for a second. The
  // list must not go empty during a refresh, nor after it has failed.
  expect(await names(page).count()).toBe(7);
  await expect(page.getByText('Out of order')).toBeVisible();
  await expect(names(page)).toHaveCount(7);
  await expect(page.locator('ion-refresher')).not.toHaveClass(/refresher-active/);

  await page.getByRole('searchbox').fill('no such firm');
  await expect(page.getByText('No Results')).toBeVisible();
});

test('a group lists its own companies', async ({ page, platform }) => {
  platform.data.companiesModules[0].view_by = 'groups';
  // The first attempt to load fails, so the groups only appear after "Try again".
  platform.fail('GET', /\/companyvisibility\/$/, 500);
  await page.goto('/demo/modules/4/companies');
  await page.getByRole('button', { name: 'Try again' }).click();
  await page.getByRole('button', { name: 'Clean energy' }).click();

  await expect(page).toHaveURL('/demo/modules/4/companies/group/energy');
  await expect(names(page)).toHaveText(['Dunes Energy', 'Heron Maritime', 'Tidewater Steel']);
  // Case doesn't matter, and the start of the second word is enough: "MAR" finds "Heron Maritime".
  await page.getByRole('searchbox').fill('MAR');
  await expect(names(page)).toHaveText(['Heron Maritime']);
  // A click needs exactly one match, which the search has just left.
  await names(page).click();
  await expect(page).toHaveTitle(/Heron Maritime/);
});

test("a company's colours and films stay on its page, and go with it", async ({ page, platform }) => {
  const { companies, customValues } = platform.data;
  const [first, second] = companies;
  // The frame and the timer are markup inside a field's value, and both have to survive being
  // shown.
  customValues.find(({ uuid }) => uuid === 'value-1-7')!.value =
    '<iframe srcdoc="Our film"></iframe><ov-countdown-timer target="2099-01-01"></ov-countdown-timer>';
  first.about = '<a href="/demo/company/2">Our partner</a>';
  second.primary_color = '#ff0000';
  await page.goto('/demo/company/1');
  const button = page.getByRole('button', { name: 'Email' });
  // The button has the company's own green, while the root element keeps the app's `#01579b`. The
  // colour therefore applies to this page only.
  await expect(button).toHaveCSS('background-color', 'rgb(27, 94, 32)');
  await expect(page.locator('html')).toHaveCSS('--ov-primary-color', '#01579b');
  await expect(page.getByRole('timer')).toBeVisible();
  await expect(page.locator('ov-custom-field-content iframe')).toBeVisible();

  await page.getByRole('link', { name: 'Our partner' }).click();
  await expect(page.getByRole('heading', { name: 'Aldermoor Labs' })).toBeVisible();
  // `#01579b` is rgb(1, 87, 155), the app's colour. Neither the green of the first company nor the
  // red set for the second may show here.
  await expect(button).toHaveCSS('background-color', 'rgb(1, 87, 155)');
});

test("a company's buttons don't depend on its representatives being read", async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('ann@example.org', 'demo');
  const representatives = /\/uncached-table\/$/;
  platform.fail('GET', representatives, 403);
  // The wait starts before `goto`, as the answer may arrive while the page is still loading.
  const failed = page.waitForResponse(/uncached-table/);
  await page.goto('/demo/company/1');
  await failed;
  // Compared only after the failure, which leaves out "Schedule Meeting" and nothing else.
  await expect(buttons(page)).toHaveText([/Email/, /Chat/, /Website/, /Call/, /Leave your business card/]);

  await page.getByRole('button', { name: 'Leave your business card' }).click();
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByText('Your exchange request has been sent successfully')).toBeVisible();

  // Nothing fails after the reload, so the representatives are read and the button for meetings
  // appears.
  await page.reload();
  await page.getByRole('button', { name: 'Schedule Meeting' }).click();
  await expect(page).toHaveURL(/\/demo\/user\/meetings/);
  expect(platform.requests.find(({ path }) => representatives.test(path))?.query).toMatchObject({
    meeting_booking_allowed: 'true',
    reps_for_company_id: '1',
  });
});

test('a visitor finds the address on a map, and has to log in to call', async ({
  page,
  context,
  platform,
}) => {
  platform.data.companyVisibility.facebook = false;
  // Set on the context, because the map opens in a new page that a route on `page` wouldn't cover.
  // Nothing is fetched from outside.
  await context.route('https://www.google.com/**', (route) => route.fulfill({ body: '' }));
  await page.goto('/demo/company/1');
  await expect(buttons(page)).toHaveText([/Email/, /Website/, /Call/]);
  // Facebook is switched off in the visibility, which leaves two of the three.
  await expect(page.getByRole('button', { name: /linkedin|instagram|facebook/i })).toHaveCount(2);

  const opened = context.waitForEvent('page');
  await page.getByRole('button', { name: 'Show on a map' }).click();
  const map = await opened;
  // The address has to be encoded in the link. Otherwise "&" would end `q` after "Dock 1", and "#"
  // would start a fragment.
  await expect(map).toHaveURL((url) => url.searchParams.get('q') === 'Dock 1 & Pier #3, Boston, MA');
  // Closed so that the count of pages further down can be one again.
  await map.close();

  await page.getByRole('main').getByRole('button', { name: 'Video Call' }).first().click();
  await expect(page.getByText('You must be logged in to start a video chat')).toBeVisible();
  // No window may be left over for a call that a visitor can't make, and the platform must not be
  // asked for one.
  await expect.poll(() => context.pages()).toHaveLength(1);
  expect(platform.requests.filter(({ path }) => path.includes('invite-to-call'))).toEqual([]);
});
