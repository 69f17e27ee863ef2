/*
 * Edits the profile of a signed-in person and checks that typed text survives failures, leaving
 * and slow answers, and that no more is written than needed. Each test acts through the form and
 * then compares the page with the platform, both its data and the list of write requests it
 * received. Changing that data directly plays the part of a second device, and a forced answer,
 * failed or merely late, sets the moment at which something else happens.
 */
import type { LocalPlatform } from '../local-platform/index.ts';
import { expect, test } from './fixtures.ts';

test.beforeEach(async ({ signIn }) => signIn('ann@example.org', 'demo'));

/**
 * Gives short lines such as 'PATCH /edit-profile/'. They are sorted because the order in which the
 * parts of a save arrive is no part of the check; repeated requests stay in the list, so a
 * duplicate shows up. Failed requests are counted too.
 */
const getWrites = (platform: LocalPlatform) =>
  platform.requests
    .filter(({ method, path }) => method !== 'GET' && /edit-profile|social-info|custom-values/.test(path))
    .map(({ method, path }) => `${method} ${path.replace('/api/apps/demo', '')}`)
    .sort();

test('saves the profile, and of links and custom fields what has changed', async ({ page, platform }) => {
  await page.goto('/demo/user/profile');
  await expect(page.getByText('Next step: Fill out your title')).toBeVisible();

  await page.getByRole('textbox', { name: 'Title', exact: true }).focus();
  await page.keyboard.type('Dr');
  await expect(page.getByText('Profile Completion')).toBeVisible();
  await page.getByRole('textbox', { name: 'Write something about yourself' }).focus();
  // Selects the old text so that typing replaces it. Bold is switched on halfway, so only the
  // second word ends up in a strong element.
  await page.keyboard.press('ControlOrMeta+A');
  await page.keyboard.type('I build ');
  await page.keyboard.press('ControlOrMeta+B');
  await page.keyboard.type('bridges');
  await page.getByRole('textbox', { name: 'Dietary needs' }).fill('No nuts');
  await expect(page.getByRole('textbox', { name: 'Ticket number' })).toBeDisabled();
  // One link for each kind of write: a new one is created with POST, a changed one sent with
  // PATCH, and an emptied one removed with DELETE.
  await page.getByRole('textbox', { name: 'Facebook' }).fill('ann');
  await page.getByRole('textbox', { name: 'Linkedin' }).fill('ann.archer');
  await page.getByRole('textbox', { name: 'Instagram' }).fill('');
  // Meanwhile, on another device.
  platform.data.people[0].company = 'Towers Ltd';
  // Focus is still in the Instagram field after the fill, so Enter submits the form from there.
  await page.keyboard.press('Enter');

  await expect(page.getByText('Profile updated!')).toBeVisible();
  expect(getWrites(platform)).toEqual([
    'DELETE /social-info/social-1-2/',
    'PATCH /edit-profile/',
    'PATCH /social-info/social-1-1/',
    'POST /custom-values/',
    'POST /social-info/',
  ]);
  // The company was not edited in this form, so the save must not put the old value back over that
  // of the other device.
  expect(platform.data.people.find(({ id }) => id === 1)).toMatchObject({
    title: 'Dr',
    company: 'Towers Ltd',
    about: '<p>I build <strong>bridges</strong></p>',
  });
  await page.getByRole('link', { name: 'Questions' }).click();
  await expect(page).toHaveURL(/\/modules\//);
});

test('keeps what was typed until all of it has been saved', async ({ page, platform }) => {
  const company = page.getByRole('textbox', { name: 'Company' });
  const dialog = page.getByRole('dialog');
  await page.goto('/demo/user/profile');
  await company.fill('Bridges Ltd');
  await page.getByRole('textbox', { name: 'Facebook' }).fill('ann');

  // Only this part of the save fails; the new link goes through in the same attempt.
  platform.fail('PATCH', '/apps/demo/edit-profile/', 500);
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await expect(page.getByText('Not all of your changes could be saved.')).toBeVisible();
  await expect(page.getByText('Profile updated!')).toBeHidden();
  await expect(company).toHaveValue('Bridges Ltd');

  await page.getByRole('link', { name: 'Questions' }).click();
  await expect(dialog).toContainText('Leaving this page will discard the changes');
  await dialog.getByRole('button', { name: 'Cancel' }).click();
  await expect(company).toHaveValue('Bridges Ltd');

  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await expect(page.getByText('Profile updated!')).toBeVisible();
  // The profile was sent twice, the link once: the second save repeats just what had failed.
  expect(getWrites(platform)).toEqual(['PATCH /edit-profile/', 'PATCH /edit-profile/', 'POST /social-info/']);

  await company.fill('Tunnels Ltd');
  await page.getByRole('link', { name: 'Questions' }).click();
  await dialog.getByRole('button', { name: 'Confirm' }).click();
  await expect(page).toHaveURL(/\/modules\//);

  await page.goBack();
  // The confirmed leaving threw 'Tunnels Ltd' away, so the field shows the value last saved.
  await expect(company).toHaveValue('Bridges Ltd');
  await company.fill('Towers Ltd');
  const refusal = { company: ['Ensure this name is in the register.'] };
  // The delay of a second lets the refusal arrive after the user has gone to another page. The
  // message has to appear there, and the typed value has to be back on return.
  platform.fail('PATCH', '/apps/demo/edit-profile/', 400, { body: refusal, delay: 1000 });
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await page.getByRole('link', { name: 'Questions' }).click();
  await expect(page.getByText(refusal.company[0])).toBeVisible();
  await page.goBack();
  await expect(company).toHaveValue('Towers Ltd');
});

test('creates a link once, also for who leaves and comes back while it is being saved', async ({
  page,
  platform,
}) => {
  const facebook = page.getByRole('textbox', { name: 'Facebook' });
  const save = page.getByRole('button', { name: 'Save', exact: true });
  await page.goto('/demo/user/profile');
  await facebook.fill('ann');
  // Status 200 makes nothing fail; it only holds the answer back for two seconds, long enough to
  // leave, return and save again while the link is still being created.
  platform.fail('POST', '/apps/demo/social-info/', 200, { delay: 2000 });
  await save.click();
  await page.getByRole('link', { name: 'Questions' }).click();
  await expect(page).toHaveURL(/\/modules\//);
  await page.goBack();
  await expect(facebook).toHaveValue('ann');

  await save.click();
  await expect
    .poll(() => getWrites(platform))
    .toEqual(['PATCH /edit-profile/', 'PATCH /edit-profile/', 'POST /social-info/']);
  await expect(save).toBeEnabled();
  // Counted again once the button is free, so that a second POST sent late would be noticed.
  expect(getWrites(platform)).toHaveLength(3);
});

test('leads to what has to be corrected', async ({ page, platform }) => {
  await page.goto('/demo/user/profile');
  const firstName = page.getByRole('textbox', { name: 'First Name' });
  // Two spaces are not empty, so a plain check for a required value would let them pass. Both
  // mistakes are reported together, but focus goes to the first field.
  await firstName.fill('  ');
  await page.getByRole('textbox', { name: 'Website' }).fill('example.org');
  await page.getByRole('button', { name: 'Save', exact: true }).press('Enter');

  await expect(firstName).toBeFocused();
  await expect(firstName).toHaveAccessibleDescription('Must not contain only whitespace');
  await expect(page.getByText('URL Must start with http/https')).toBeVisible();
  expect(getWrites(platform)).toEqual([]);
});

test('shows a new picture and new tags, and saves them', async ({ page, platform }) => {
  await page.goto('/demo/user/profile');
  // A screenshot serves as a real PNG, so no image file has to be kept for the test.
  const buffer = await page.screenshot();
  const choose = () =>
    page
      .locator('input[type="file"]')
      .setInputFiles({ name: 'me at work.png', mimeType: 'image/png', buffer });
  const dialog = page.locator('ion-modal');
  await choose();
  await dialog.getByRole('button', { name: 'Cancel' }).click();
  await expect(dialog).toBeHidden();
  await expect(page.getByText('Uh oh there was an error')).toBeHidden();

  // The same file is chosen again after Cancel, and the dialog has to open a second time.
  await choose();
  await dialog.getByRole('button', { name: 'Upload' }).click();
  await expect(dialog).toBeHidden();
  const picture = page.getByRole('img', { name: 'Profile Image' });
  await expect(picture).toHaveAttribute('src', /\/storage\/images\//);

  // Takes the first public tag that the person does not have yet, in either of the two lists, so
  // that adding it is a real change.
  const [tag] = platform.data.peopleTags.filter(({ is_private, id }) => {
    const ann = platform.data.people[0];
    return !is_private && ![...ann.tags, ...ann.user_tags].includes(id);
  });
  await page.getByRole('combobox', { name: 'User tags' }).focus();
  // Typed in capitals to show that the search ignores case.
  await page.keyboard.type(tag.text.toUpperCase());
  await expect(page.getByRole('option')).toHaveAccessibleName(tag.text);
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  const remove = page.getByRole('button', { name: `Remove ${tag.text}` });
  await expect(remove).toBeVisible();
  // The one match has been taken and is no longer offered, so the list runs empty.
  await expect(page.getByText('No options found')).toBeVisible();

  const save = page.getByRole('button', { name: 'Save', exact: true });
  await save.click();
  await expect(page.getByText('Profile updated!')).toBeVisible();
  const [ann] = platform.data.people;
  expect(ann.user_tags).toContain(tag.id);
  expect(ann.app_picture).toBe(await picture.getAttribute('src'));

  // What changes here during a save stays; the rest shows what another device has changed.
  ann.company = 'Towers Ltd';
  // Again no failure, just a second's delay, so that the tag is removed while the save is under
  // way.
  platform.fail('PATCH', '/apps/demo/edit-profile/', 200, { delay: 1000 });
  await save.click();
  await remove.click();
  // The new company can come only from the platform's answer. Waiting for it first makes the next
  // check meaningful: the removed tag stays away even after that answer has been applied.
  await expect(page.getByRole('textbox', { name: 'Company' })).toHaveValue('Towers Ltd');
  await expect(remove).toBeHidden();
});

test('can be loaded again when that has failed', async ({ page, platform }) => {
  // One failed request out of those the page needs is enough to show the error in place of the
  // form. The failure applies once, so the second try succeeds.
  platform.fail('GET', '/apps/demo/custom-fields/', 500);
  await page.goto('/demo/user/profile');
  await expect(page.getByText('We could not load your profile.')).toBeVisible();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('form', { name: 'Edit profile' })).toBeVisible();
});
