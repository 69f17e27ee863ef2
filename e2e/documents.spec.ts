/*
 * Searches and opens documents, and reloads them by pulling. The local platform's recorded
 * requests show which download carried a token, and the address of the new tab shows which did
 * not. For the pull, data and failure are prepared together, so the old name proves that the list
 * was kept and the new one that it was read again.
 */
import { expect, test } from './fixtures.ts';
import { pullToRefresh } from './pull-to-refresh.ts';

const PAGE = '/demo/modules/20/document';

test('documents are searched, and only those of the API get the token', async ({
  page,
  platform,
  signIn,
}) => {
  // Their notice would cover the first document on a phone.
  platform.data.alerts.length = platform.data.notifications.length = 0;
  await signIn('ann@example.org', 'demo');
  await page.goto(PAGE);
  const names = page.locator('ov-documents-list').getByRole('heading');
  // Takes the newest matching request. Without one it gives undefined, so polling for a truthy
  // value waits for the request and its token alike.
  const tokenOf = (end: string) =>
    platform.requests.findLast(({ path }) => path.endsWith(end))?.query['token'];

  await page.setViewportSize({ width: 390, height: 844 });
  await page.getByRole('searchbox').fill('zzz');
  const noResults = page.getByText('No results', { exact: true });
  await expect(noResults).toBeVisible();
  await expect(async () => {
    const { x, width } = (await noResults.boundingBox())!;
    // A precision of -1 allows a difference of less than 5, so the middle of the text has to lie
    // between 190 and 200.
    expect(x + width / 2).toBeCloseTo(390 / 2, -1);
  }).toPass();
  await page.getByRole('searchbox').fill('HALLS');
  await expect(names).toHaveText([
    'Floor plan of the Harbour Halls',
    'Press photo: the halls by the harbour',
  ]);

  await names.first().click();
  await expect.poll(() => tokenOf('/documents/2/download/')).toBeTruthy();

  // Listens before the click, and takes only a tab whose address is that of the picture.
  const opened = page.context().waitForEvent('page', (other) => other.url().includes('harbour.svg'));
  await names.last().click();
  expect((await opened).url()).not.toContain('token');
});

test('pulling reloads the documents, and keeps them when that fails', async ({ page, platform }) => {
  await page.goto(PAGE);
  await expect(page.getByText('Code of conduct')).toBeVisible();

  platform.data.documents[2].name = 'House rules';
  platform.fail('GET', /\/document\/documents\/$/, 500);
  await pullToRefresh(page);
  await expect(page.getByText('This answer was asked to fail.')).toBeVisible();
  await expect(page.getByText('Code of conduct')).toBeVisible();
  // The pull indicator has to close after a failure too, or the next pull could not start afresh.
  await expect(page.locator('ion-refresher')).not.toHaveClass(/refresher-active/);

  await pullToRefresh(page);
  await expect(page.getByText('House rules')).toBeVisible();
});
