import type { Page } from '@playwright/test';
import type { LocalPlatform } from '../local-platform/index.ts';

export const PICTURE = {
  name: 'quay.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
    'base64',
  ),
};

/** Takes away what would lie over the panels of session 2, or keep the browser busy beside them. */
export function calmSession({ data }: LocalPlatform): void {
  data.alerts = [];
  data.notifications = [];
  data.sessions[1].livestream = null;
}

export async function openPanel(page: Page, name: string): Promise<void> {
  await page.goto('/demo/modules/1/agenda/session/2');
  await page.getByRole('tab', { name }).click();
}

export const sent = ({ requests }: LocalPlatform, method: string, path: RegExp) =>
  requests.filter((request) => request.method === method && path.test(request.path));
