import type { Page } from '@playwright/test';

/** By the page's own timers, so that on a slow one too the client's shorter ones have run out by then. */
export const pause = (page: Page, milliseconds: number): Promise<void> =>
  page.evaluate((time) => new Promise<void>((done) => setTimeout(done, time)), milliseconds);

/** A page counts as visited, and can be come back to, when it has stayed for a moment. */
export const settle = (page: Page) => pause(page, 400);
