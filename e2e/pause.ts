import type { Locator, Page } from '@playwright/test';

/** By the page's own timers, so that on a slow one too the client's shorter ones have run out by then. */
export const pause = (page: Page, milliseconds: number): Promise<void> =>
  page.evaluate((time) => new Promise<void>((done) => setTimeout(done, time)), milliseconds);

/** A page counts as visited, and can be come back to, when it has stayed for a moment. */
export const settle = (page: Page) => pause(page, 400);

/** A slow double click: the page has changed when the second press comes, which hits what is there by then. */
export async function pressTwice(page: Page, button: Locator): Promise<void> {
  await button.click();
  await pause(page, 250);
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
}
