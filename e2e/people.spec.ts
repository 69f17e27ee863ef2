import { expect, test } from './fixtures.ts';

test('a mention opens a card about the person, from below on phones', async ({ page, platform, signIn }) => {
  platform.data.htmlPages.find(({ module }) => module === 18)!.html =
    '<p>Ask <ov-tag data-tagged-id="2">the chair</ov-tag></p>';
  const { first_name, last_name, company } = platform.data.people.find(({ id }) => id === 2)!;
  await signIn('ann@example.org', 'demo');
  await page.setViewportSize({ width: 577, height: 900 });
  await page.goto('/demo/modules/18/html');

  const mention = page.getByRole('button', { name: 'the chair' });
  await mention.click();
  const popover = page.locator('ion-popover ov-person-popover');
  await expect(popover).toContainText(`${first_name} ${last_name}`);
  await expect(popover).toContainText(company);
  const reads = platform.requests.filter(({ path }) => path.endsWith('/apps/demo/peoples/2/'));
  expect(reads.map(({ query }) => query['fields']?.length)).toEqual([13]);
  await popover.getByRole('button', { name: 'Close' }).press('Enter');
  await expect(popover).toBeHidden();

  await page.setViewportSize({ width: 576, height: 900 });
  await page.reload();
  await mention.press('Enter');
  const sheet = page.locator('ion-modal ov-person-popover');
  await expect(sheet.getByRole('button', { name: 'Go to profile' })).toBeInViewport();
  await page.keyboard.press('Escape');
  await expect(sheet).toBeHidden();
  await expect(mention).toBeFocused();
});
