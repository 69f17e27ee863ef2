import { expect } from '@playwright/test';
import type { Page } from '@playwright/test';

/** Where the video on the page stands, in seconds; not a number while none plays. */
export const position = (page: Page): Promise<number> =>
  page.evaluate(() => {
    const player = document.querySelector<HTMLVideoElement>('ov-mux-player mux-player');
    return !player || player.paused ? Number.NaN : player.currentTime;
  });

export const expectToPlay = (page: Page): Promise<void> =>
  expect.poll(() => position(page), { timeout: 30_000 }).toBeGreaterThan(0.5);
