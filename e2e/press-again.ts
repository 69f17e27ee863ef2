import type { Page } from '@playwright/test';

/** Where the mouse is, whatever has come there since: a click of its own would be one that somebody has aimed. */
export async function pressAgain(page: Page): Promise<void> {
  await page.mouse.down();
  await page.mouse.up();
}
