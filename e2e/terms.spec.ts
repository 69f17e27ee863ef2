/*
 * Takes a browser through the terms dialog of the app "closed" and the cookie notice of "demo",
 * against a local platform that can be inspected and told to fail. The tests sign in before they
 * open the app, since the question comes up on opening. A failure is registered with platform.fail
 * ahead of the visit or click that is to run into it. What was saved is read from the platform's
 * recorded requests, or from its answer after a reload.
 */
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
  // They would be read out before the title.
  await expect(page.locator('ion-modal [aria-live]')).toHaveCount(0);
  await page.getByRole('checkbox', { name: 'Available for Chat Messaging' }).click();
  await page.getByRole('button', { name: 'Ok' }).click();

  // The request may not be recorded yet when the click returns, so the list is polled; until a
  // PATCH is there, the body is undefined and the comparison is tried again. The one box that was
  // clicked comes out as chat_enabled: false, and the four others are sent along as true.
  await expect
    .poll(() => platform.requests.find(({ method }) => method === 'PATCH')?.body)
    .toEqual({
      show_in_people_modules: true,
      chat_enabled: false,
      accepts_video_calls: true,
      meeting_booking_enabled: true,
      business_cards_enabled: true,
    });

  // The wait starts before the reload and is awaited after it. Started later, it could miss an
  // answer that came in during the reload.
  const asksAgain = page.waitForResponse('**/terms/has-accepted/');
  await page.reload();
  expect(await (await asksAgain).json()).toEqual({ has_agreed: true });
  await expect(page).toHaveURL(/\/closed\/modules\//);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('tells when the privacy settings after the terms are not saved', async ({ page, platform, signIn }) => {
  await signIn('ann@example.org', 'closed');
  platform.fail('PATCH', '/apps/closed/edit-profile/', 400, { body: { detail: 'Profiles are locked.' } });
  await page.goto('/closed');
  await page.getByRole('button', { name: 'Accept' }).click();
  await page.getByRole('checkbox', { name: 'Profile Visible In App' }).click();
  await page.getByRole('button', { name: 'Ok' }).click();

  await expect(page.getByText('Profiles are locked.')).toBeVisible();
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

test('goes with a login that has run out', async ({ page, platform, signIn }) => {
  await signIn('ann@example.org', 'closed');
  // The agreement is refused and so is the renewal of the login, so the app can't get a new login
  // and try again. It has to give up and take the dialog away with it.
  platform.fail('POST', '/apps/closed/terms/agree/', 401);
  platform.fail('POST', /refresh/, 401);
  await page.goto('/closed');
  await page.getByRole('button', { name: 'Accept' }).click();

  await expect(page).toHaveURL('/closed/login');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByRole('textbox', { name: 'Email Address' })).toBeVisible();
});

test('terms that can not be shown can be closed', async ({ page, platform, signIn }) => {
  await signIn('ann@example.org', 'closed');
  platform.fail('GET', '/apps/closed/terms/', 500);
  await page.goto('/closed');

  await expect(page.getByRole('alert')).toContainText('Something went wrong');
  await page.getByRole('button', { name: 'Close' }).click();
  // Closing terms that never loaded is no agreement, so it ends at the login as Decline does.
  await expect(page).toHaveURL('/closed/login');
});

test('the cookie notice tells which services the organiser has added', async ({ page, platform, signIn }) => {
  platform.data.trackingTags.push({ id: 99, app: 'demo', name: '', token: '1', tag_type: 'hotjar' });
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo');
  await page.getByRole('button', { name: 'Profile' }).click();
  await page.getByText('Cookie Consent').click();
  // Registered just before the first "Learn more", which uses it up: the second one gets the list
  // without anything being reset.
  platform.fail('GET', '/apps/demo/tracking-tags/', 500);
  await page.getByRole('button', { name: 'Learn more' }).click();
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();

  await page.getByRole('button', { name: 'Learn more' }).click();
  // The second table on the page must have exactly these two row headers, in this order. Hotjar is
  // there because of the tag pushed at the start.
  await expect(page.getByRole('table').nth(1).getByRole('rowheader')).toHaveText([
    'Google Analytics',
    'Hotjar',
  ]);
  await page.getByRole('button', { name: 'Privacy Notice' }).click();
  await expect(page.getByRole('dialog', { name: 'How We Process Your Data' })).toBeVisible();
});
