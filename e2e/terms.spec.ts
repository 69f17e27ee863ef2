import { expect, test } from './fixtures.ts';

test('asks for the terms before an app is used for the first time', async ({ page, platform, signIn }) => {
  await signIn('ann@example.org', 'closed');
  await page.goto('/closed');
  await expect(page.getByRole('dialog', { name: 'How We Process Your Data' })).toBeVisible();
  await page.getByRole('button', { name: 'Privacy Policy' }).click();
  await expect(page.getByRole('heading', { name: 'What we keep' })).toBeVisible();
  await page.getByRole('button', { name: 'Return' }).click();
  await page.getByRole('button', { name: 'Accept' }).click();

  await expect(page.getByRole('dialog', { name: 'Privacy Settings' })).toBeVisible();
  await page.getByRole('checkbox', { name: 'Available for Chat Messaging' }).click();
  await page.getByRole('button', { name: 'Ok' }).click();

  await expect
    .poll(() => platform.requests.find(({ method }) => method === 'PATCH')?.body)
    .toEqual({
      show_in_people_modules: true,
      chat_enabled: false,
      accepts_video_calls: true,
      meeting_booking_enabled: true,
      business_cards_enabled: true,
    });

  await page.reload();
  await expect(page).toHaveURL(/\/closed\/modules\//);
  await page.waitForLoadState('networkidle');
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('signs people out who decline the terms', async ({ page, platform, signIn }) => {
  await signIn('ann@example.org', 'closed');
  // Who hasn't been asked yet can't have agreed.
  platform.fail('GET', '/apps/closed/terms/has-accepted/', 500);
  await page.goto('/closed');
  await page.getByRole('button', { name: 'Decline' }).click();

  await expect(page).toHaveURL('/closed/login');
  await expect(page.getByRole('heading', { name: 'Login/Register' })).toBeVisible();
});

test('terms that can not be shown can be closed', async ({ page, platform, signIn }) => {
  await signIn('ann@example.org', 'closed');
  platform.fail('GET', '/apps/closed/terms/', 500);
  await page.goto('/closed');

  await expect(page.getByRole('alert')).toContainText('Something went wrong');
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page).toHaveURL('/closed/login');
});
