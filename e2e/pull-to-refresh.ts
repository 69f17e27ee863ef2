import type { Page } from '@playwright/test';

/** Drags the page's content down until it reloads. */
export async function pullToRefresh(page: Page): Promise<void> {
  const { x, y } = (await page.locator('ion-content:has(ion-refresher)').boundingBox())!;
  // What the last pull has selected would be dragged instead.
  await page.evaluate(() => getSelection()?.empty());
  await page.mouse.move(x + 5, y + 10);
  await page.mouse.down();
  await page.mouse.move(x + 5, y + 100, { steps: 5 });
  // The rest at once: the reload begins on the way, and a slow drag that outlasts it would begin another.
  await page.mouse.move(x + 5, y + 300);
  await page.mouse.up();
}
