import { expect, test } from './fixtures.ts';

/** What people may leave empty, in which answer, and what their page shows all the same. */
const cases: [answer: string, field: string, page: string, shown: string][] = [
  ['/', 'timezone', 'modules/1/agenda', 'View my schedule'],
  ['/', 'theme', 'modules/1/agenda', 'Batteries for ferries'],
  ['/', 'homepage', '', 'Batteries for ferries'],
  ['/modules/N/agenda/', 'filter_options', 'modules/1/agenda', 'Batteries for ferries'],
  ['/modules/N/agenda/', 'default_view', 'modules/1/agenda', 'Batteries for ferries'],
  ['/modules/N/agenda/sessions/', 'location_name', 'modules/1/agenda?activeView=calendar', 'No Location'],
  ['/modules/N/agenda/sessions/', 'end', 'modules/1/agenda', '10:00 - 10:00'],
];

for (const [answer, field, path, shown] of cases) {
  test(`an empty ${field} in ${answer} costs no more than its own line`, async ({ page, signIn }) => {
    await page.route(
      ({ pathname }) => pathname.replace(/\d+/g, 'N') === `/api/apps/demo${answer}`,
      async (route) => {
        const response = await route.fetch();
        const body = JSON.stringify(await response.json(), (key, value) => (key === field ? null : value));
        await route.fulfill({ response, body });
      },
    );
    await signIn('ann@example.org', 'demo');
    await page.goto(`/demo/${path}`);

    await expect(page.getByRole('main').getByText(shown).first()).toBeVisible();
    expect(await page.locator('body').ariaSnapshot()).not.toMatch(/\b(null|undefined|NaN|Invalid)\b/);
  });
}
