/*
 * Checks two things in a running page: that a colour changed on the platform reaches the open page
 * without a reload, and that a direct link opens its dialog while the address stays the same.
 */
import { expect, test } from './fixtures.ts';

test('a new colour of the organiser repaints the open page', async ({ page, platform }) => {
  const primaryColour = () =>
    page.evaluate(() => getComputedStyle(document.documentElement).getPropertyValue('--ov-primary-color'));
  const demo = platform.data.apps.find(({ url_name }) => url_name === 'demo')!;
  await page.goto('/demo');
  await expect.poll(primaryColour).toBe(demo.theme.primary_color);
  await expect.poll(() => platform.channels()).toContain('demo');

  // The data has to change before the message goes out: its payload is empty, so the page can
  // learn the colour only by asking for it.
  demo.theme.primary_color = 'rebeccapurple';
  platform.publish('demo', 'apptheme.update', {});

  // The name set above comes back as hex, since rebeccapurple is #663399 in CSS.
  await expect.poll(primaryColour).toBe('#663399');
});

test('a direct link runs its action, and the page stays', async ({ page }) => {
  await page.goto('/demo/modules/3/people');
  await page.getByRole('link', { name: 'Welcome' }).click();

  const alert = page.getByRole('dialog');
  await expect(alert).toContainText('Welcome');
  await expect(alert.getByRole('button')).toHaveText('Close');
  await expect(page).toHaveURL(/\/demo\/modules\/3\/people$/);

  await alert.getByRole('button').click();
  await expect(alert).toBeHidden();
});
