import { defineConfig } from '@playwright/test';
import { findChromium } from './tools/chromium.mjs';

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  workers: '75%',
  // Enough for a busy machine, on which the client alone may take ten seconds to start.
  timeout: 90_000,
  expect: { timeout: 20_000 },
  // A starved machine stalls a browser now and then. The report names what needed it as flaky: mend that.
  retries: 1,
  forbidOnly: Boolean(process.env['CI']),
  use: {
    // Playwright brings no browser of its own: without a path it would ask for a download.
    launchOptions: { executablePath: findChromium() ?? 'chromium' },
    actionTimeout: 20_000,
    locale: 'en-GB',
    timezoneId: 'Europe/Berlin',
    contextOptions: { reducedMotion: 'reduce' },
    // It would load the whole client in the background of every test.
    serviceWorkers: 'block',
    screenshot: 'only-on-failure',
  },
});
