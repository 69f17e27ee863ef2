import type { Page } from '@playwright/test';
import { expect } from './fixtures.ts';

export const PASSWORD = 'Passw0rd!';

/** The login by keyboard alone: every step has put the focus where the next entry goes. */
export async function logIn(page: Page, email: string, password = PASSWORD): Promise<void> {
  await expect(page.getByLabel('Email Address')).toBeFocused();
  await page.keyboard.type(email);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('textbox', { name: 'Password' })).toBeFocused();
  await page.keyboard.type(password);
  await page.keyboard.press('Enter');
}
