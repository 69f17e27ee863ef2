/*
 * Checks the account page for a person who is signed in before each test: the second factor,
 * privacy and notification settings, and the requests about personal data. Much of it is done with
 * the keyboard alone, so the tests also follow where the focus goes when dialogs open and close.
 * Failures are queued on the local platform just before the action that should meet them, and a
 * repeated action then succeeds. Saved settings are checked in the platform's own record of the
 * person, not only on the page.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';

test.beforeEach(async ({ signIn }) => signIn('ann@example.org', 'demo'));

/**
 * Presses a button of the open alert. Waiting for the focus matters: a key pressed while the alert
 * is still opening could be lost, or the focus could be moved afterwards.
 */
async function answerByKeyboard(page: Page, name: string): Promise<void> {
  const dialog = page.locator('ion-alert');
  // It takes the focus once it has opened.
  await expect.poll(() => dialog.evaluate((element) => element.contains(document.activeElement))).toBe(true);
  await dialog.getByRole('button', { name }).press('Enter');
}

test('adds an authenticator, renames it and deletes it by keyboard', async ({
  page,
  platform,
  allowErrors,
}) => {
  allowErrors(/400/);
  await page.goto('/demo/user/account');
  // The first request for the QR code is refused, so the dialog has to offer a retry before it can
  // show the key.
  platform.fail('GET', '/apps/demo/me/mfa-devices/qr-code/', 403);
  await page.getByRole('button', { name: 'Add Device' }).press('Enter');
  const dialog = page.locator('ion-modal');
  await expect(page.getByRole('dialog', { name: 'Add Device' })).toBeVisible();
  await dialog.getByRole('button', { name: 'Try again' }).press('Enter');
  await expect(dialog).toContainText('HARB OURS UMMI T234');
  await dialog.getByRole('button', { name: 'Enter code' }).press('Enter');

  await expect(page.getByLabel('Character 1 of 6')).toBeFocused();
  // Five of six digits: typing moves on from field to field, and Confirm must stay disabled until
  // the sixth is there.
  await page.keyboard.type('65432');
  await expect(dialog.getByRole('button', { name: 'Confirm' })).toBeDisabled();
  await page.keyboard.type('1');
  await page.keyboard.press('Enter');
  await answerByKeyboard(page, 'Ok');
  await expect(page.getByText('There was an issue validating your device')).toBeVisible();

  // Selecting the old digit lets the new one replace it; the fields after it are overwritten in
  // the same run of typing.
  await page.getByLabel('Character 1 of 6').selectText();
  await page.keyboard.type('123456');
  await page.keyboard.press('Enter');
  await expect(dialog).toBeHidden();
  const devices = page.getByRole('list', { name: '2-Factor Authentication Device' });
  await expect(devices).toContainText('Authenticator');
  // The page offers to add a device only while there is none.
  await expect(page.getByRole('button', { name: 'Add Device' })).toBeHidden();

  await devices.getByRole('button', { name: 'Edit Device' }).press('Enter');
  await expect(page.getByRole('textbox', { name: 'Device Name' })).toBeFocused();
  await page.keyboard.type('Old phone');
  await page.keyboard.press('Enter');
  await expect(devices).toContainText('Old phone');

  await devices.getByRole('button', { name: 'Delete Device' }).press('Enter');
  await expect(page.getByRole('dialog', { name: 'Delete device Old phone' })).toBeVisible();
  await answerByKeyboard(page, 'Confirm');
  await expect(page.getByText('You currently do not have a 2FA device set up.')).toBeVisible();
});

test('does not take unknown devices for none', async ({ page, platform }) => {
  platform.fail('GET', '/apps/demo/me/mfa-devices/', 500);
  await page.goto('/demo/user/account');
  await expect(page.getByText('We could not check whether you have a 2FA device.')).toBeVisible();
  // A failed request doesn't mean that there is no device, so the page must not offer to add one
  // until it knows.
  await expect(page.getByRole('button', { name: 'Add Device' })).toBeHidden();

  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('button', { name: 'Add Device' })).toBeVisible();
});

test('changes the privacy and notification settings', async ({ page, platform }) => {
  // find returns the platform's own object, not a copy. Assigning to it changes what the server
  // answers, and polling it further down sees what was saved.
  const ann = platform.data.people.find(({ email }) => email === 'ann@example.org')!;
  Object.assign(ann, { chat_enabled: false, in_app_notification_preference: 'no_notifications' });
  await page.goto('/demo/user/account');

  await page.getByRole('button', { name: 'Change your privacy settings' }).click();
  await expect(page.getByRole('checkbox', { name: 'Available for Chat Messaging' })).not.toBeChecked();
  await page.getByRole('checkbox', { name: 'Profile Visible In App' }).click();
  await page.getByRole('button', { name: 'Ok' }).click();
  // Only the profile's visibility was clicked. chat_enabled has to stay false, so saving one box
  // must not reset the other to a default.
  await expect.poll(() => ann).toMatchObject({ show_in_people_modules: false, chat_enabled: false });

  await page.getByRole('button', { name: 'Change your notification settings' }).click();
  await expect(page.getByRole('checkbox', { name: 'Play sound' })).not.toBeChecked();
  await page.getByRole('checkbox', { name: 'Receive email' }).click();
  // It is saved all the same.
  platform.fail('PATCH', '/apps/demo/edit-profile/', 500, { done: true });
  // Waits for a successful answer from the same address, which the failed PATCH can't be: after
  // the error the page reads the profile again.
  const reread = page.waitForResponse((answer) => answer.ok() && answer.url().endsWith('/edit-profile/'));
  await page.getByRole('button', { name: 'Ok' }).click();
  await expect(page.getByText('This answer was asked to fail.')).toBeVisible();
  await (await reread).finished();

  // Saving without touching anything shows what the dialog was filled with. Had it kept the values
  // from before the failed answer, this would switch the emails on again.
  await page.getByRole('button', { name: 'Change your notification settings' }).click();
  await page.getByRole('button', { name: 'Ok' }).click();
  await expect
    .poll(() => ann)
    .toMatchObject({
      in_app_notification_preference: 'silent_notifications',
      receive_automated_emails: false,
    });
});

test('a dialog keeps the keyboard while it is open, and gives it back', async ({ page }) => {
  await page.goto('/demo/user/account');
  const opener = page.getByRole('button', { name: 'Change your notification settings' });
  await opener.press('Enter');
  const first = page.getByRole('checkbox', { name: 'Play sound' });
  await expect(first).toBeFocused();
  // Going back from the first control must wrap to the last one, and forward from there to the
  // first, instead of leaving for the page behind.
  await page.keyboard.press('Shift+Tab');
  await expect(page.getByRole('button', { name: 'Ok' })).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(first).toBeFocused();

  await page.keyboard.press('Escape');
  await expect(first).toBeHidden();
  await expect(opener).toBeFocused();
});

test('sends personal data, and deletes it before signing out', async ({ page, platform, allowErrors }) => {
  // The home page may still ask with the login that has just ended.
  allowErrors(/401/);
  const dialog = page.getByRole('dialog');
  await page.goto('/demo/user/account');

  const request = page.getByRole('button', { name: 'Request your personal data' });
  platform.fail('POST', '/apps/demo/download-personal-data/', 422);
  await request.click();
  await expect(dialog).toContainText('Your password was incorrect.');
  await dialog.getByRole('button', { name: 'Ok' }).click();
  // The same locator matches whichever dialog is open, so the old one must be gone before the next
  // is opened and read.
  await expect(dialog).toBeHidden();
  await request.click();
  await expect(dialog).toContainText('You should shortly receive an email');
  await dialog.getByRole('button', { name: 'Ok' }).click();

  const remove = page.getByRole('button', { name: 'Delete your personal data' });
  platform.fail('POST', '/apps/demo/forget-me/', 500);
  await remove.click();
  await dialog.getByRole('button', { name: 'Confirm' }).click();
  await expect(dialog).toContainText('We could not delete your data');
  await dialog.getByRole('button', { name: 'Ok' }).click();

  await remove.click();
  await dialog.getByRole('button', { name: 'Confirm' }).click();
  await expect(dialog).toContainText('Your data will be deleted after 24 hours.');
  // The login is still stored while the confirmation is open, so that the person can read it; only
  // Ok ends the session.
  expect(await page.evaluate(() => localStorage.getItem('demo-auth-info'))).not.toBeNull();
  await dialog.getByRole('button', { name: 'Ok' }).click();
  await expect(page).not.toHaveURL(/account/);
  // Polled, because leaving the page and clearing the storage need not happen in the same moment.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('demo-auth-info'))).toBeNull();
});
