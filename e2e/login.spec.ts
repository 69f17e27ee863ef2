/*
 * Walks through the ways into an app: password, passcode, second factor, registration, another
 * company's login, and links sent by e-mail. Most tests set the app's rules in the platform's data
 * before the page loads, go through the steps by keyboard or button, and then check the address,
 * the focus or the requests that were sent. Planned failures and delays show that each step can be
 * repeated. The shared login helper types into whatever has the focus, so a test must bring the
 * empty e-mail field into focus before calling it.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';
import { logIn, PASSWORD } from './log-in.ts';
import { pause } from './pause.ts';

/**
 * The two labels differ only by a space: the first button opens the way to the second, which leads
 * to the login.
 */
async function openLoginFromMenu(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Log In', exact: true }).click();
  await page.getByRole('button', { name: 'Login', exact: true }).click();
}

/**
 * Waits until the dialog is gone, because the steps that follow use the keyboard or press buttons
 * that it would cover.
 */
async function acknowledge(page: Page, message: string): Promise<void> {
  const dialog = page.getByRole('dialog');
  await expect(dialog).toContainText(message);
  await dialog.getByRole('button', { name: 'Ok' }).click();
  await expect(dialog).toBeHidden();
}

test('leads back to the page that was asked for', async ({ page, platform }) => {
  await page.goto('/closed/modules/1/agenda?view=grid');
  await expect(page.getByRole('heading', { name: 'Login/Register' })).toBeVisible();
  await expect(page.getByText('Please enter your email address')).toBeVisible();

  // Marks where the login begins, so that requests made while the page was loading are left out of
  // the comparison.
  const before = platform.requests.length;
  // The agenda soon writes what it shows into its address.
  const isBack = page.waitForURL(/\/closed\/modules\/1\/agenda.*\?view=grid$/);
  await logIn(page, 'ann@example.org');

  await isBack;
  const sent = platform.requests.slice(before).map(({ method, path }) => `${method} ${path}`);
  // Order and number both count: the address is checked, then the login is sent, then the person
  // is read, each just once.
  expect(sent.filter((request) => /check-email|login|edit-profile/.test(request))).toEqual([
    'POST /api/apps/closed/check-email/',
    'POST /api/v2/apps/closed/auth/login/',
    'GET /api/apps/closed/edit-profile/',
  ]);
});

test('does not stay open when the page that was asked for is gone', async ({ page, allowErrors }) => {
  allowErrors(/404.*modules/);
  await page.goto('/closed/modules/999');
  await logIn(page, 'ann@example.org');
  await expect(page).toHaveURL('/closed/404');

  // The same holds for an app that is entered by passcode: a missing page must lead to its 404 and
  // not back to the question.
  await page.goto('/keyday/modules/999');
  await page.getByLabel('Passcode').fill('OPEN');
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL('/keyday/404');
});

test('stays open when a link of the menu leads to no page', async ({ page, platform }) => {
  const openLink = async () => {
    await page.getByRole('link', { name: 'Welcome' }).click();
    await page.getByRole('button', { name: 'Close' }).click();
  };
  platform.data.apps.find(({ url_name }) => url_name === 'demo')!.mfa_security = 'authenticator';
  const email = page.getByLabel('Email Address');
  await page.goto('/demo/login');
  // Half an address, not sent. The link must leave the form as it was, with the text still in it.
  await email.fill('eve@example');
  await openLink();
  await expect(email).toHaveValue('eve@example');

  // It ends a login that lacks its code, as every other link does.
  await email.clear();
  await logIn(page, 'eve@example.org');
  await expect(page.getByLabel('Character 1 of 6')).toBeFocused();
  await openLink();
  // The code step is gone and the address can be changed again, which shows that the unfinished
  // login was ended.
  await expect(email).toBeEditable();
});

test('tells people who may do nothing, and lets them try another address', async ({ page, platform }) => {
  await page.goto('/closed/login');
  await page.getByLabel('Email Address').fill('stranger@example.org');
  await page.keyboard.press('Enter');

  await expect(page.getByText('You do not have access to this application. ')).toBeVisible();
  const form = page.getByRole('form', { name: 'Login Form' });
  // Only "Cancel" is left, as there is no next step for this address. "Confirm" returns with the
  // field.
  await expect(form.getByRole('button')).toHaveCount(1);
  await form.getByRole('button', { name: 'Cancel' }).click();

  await expect(form.getByRole('button', { name: 'Confirm' })).toBeVisible();
  await expect(page.getByLabel('Email Address')).toBeEditable();
  // Nobody was logged in, so giving up must not ask the platform to log out.
  expect(platform.requests.filter(({ path }) => path.includes('logout'))).toEqual([]);
});

test('asks for the passcode of an app once', async ({ page, platform, allowErrors }) => {
  allowErrors(/400/);
  await page.goto('/keyday');
  await expect(page.getByLabel('Passcode')).toBeFocused();
  // Lower case on purpose: the passcode is "OPEN" and capitals count, so this is refused with the
  // 400 allowed above.
  await page.keyboard.type('open');
  await page.keyboard.press('Enter');
  await acknowledge(page, 'Invalid Passcode');

  platform.fail('POST', '/apps/keyday/verify-passcode/', 500);
  await page.getByLabel('Passcode').fill('OPEN');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await acknowledge(page, 'This answer was asked to fail.');

  // The page of a Wi-Fi that wants a login of its own.
  await page.route('**/verify-passcode/', (route) => route.fulfill({ body: '<p>Welcome</p>' }), { times: 1 });
  await page.getByRole('button', { name: 'Confirm' }).click();
  await acknowledge(page, 'Something went wrong');

  await page.getByLabel('Passcode').fill('OPEN');
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/\/keyday\/modules\//);

  // The passcode was accepted once, and a reload must not ask for it again.
  await page.reload();
  await expect(page).toHaveURL(/\/keyday\/modules\//);
  await expect(page.getByLabel('Passcode')).toBeHidden();
});

test('takes a pasted code, which can be corrected, and none from a trusted device', async ({
  page,
  context,
  platform,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.goto('/secure/login');
  await logIn(page, 'eve@example.org');

  await expect(page.getByLabel('Character 1 of 6')).toBeFocused();
  // The space is dropped on pasting, which gives 129456. Typing 3 over the third character then
  // makes it 123456.
  await page.evaluate(() => navigator.clipboard.writeText('129 456'));
  await page.keyboard.press('ControlOrMeta+V');
  await page.getByLabel('Character 3 of 6').click();
  await page.keyboard.type('3');
  await page.getByRole('checkbox', { name: 'Trust this device for 30 days' }).click();
  await page.getByRole('button', { name: 'Next' }).click();

  await expect(page).toHaveURL(/\/secure\/modules\//);
  const codes = platform.requests.filter(({ path }) => path.endsWith('/validate-token/'));
  // Comparing the whole list also shows that neither the paste nor the correction sent a code
  // before "Next" was pressed.
  expect(codes.map(({ body }) => body)).toEqual([{ otp_token: '123456', remember_device: true }]);

  // Takes away the stored login but nothing else, so the browser still counts as the device ticked
  // above. The password alone must then be enough.
  await page.evaluate(() => localStorage.removeItem('secure-auth-info'));
  await page.goto('/secure/login');
  await logIn(page, 'eve@example.org');
  await expect(page).toHaveURL(/\/secure\/modules\//);
});

test('sets up an authenticator where an app demands one', async ({ page, platform }) => {
  // The first request for the QR code fails, so the setup has to offer another try before it can
  // show the picture.
  platform.fail('GET', '/apps/secure/me/mfa-devices/qr-code/', 500);
  await page.clock.install();
  await page.goto('/secure/login');
  await logIn(page, 'ann@example.org');

  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('heading', { name: 'This app requires 2-Factor' })).toBeVisible();
  await expect(page.getByRole('img', { name: 'Scan QR code' })).toBeVisible();
  // On a busy device timers come late, in the middle of the code.
  await page.evaluate(() => {
    // The present function is kept first, since the replacement would otherwise call itself.
    // Timers without a time now wait 60 seconds on the installed clock, while those with a time
    // keep theirs.
    const { setTimeout } = window;
    Object.assign(window, { setTimeout: (run: () => void, ms?: number) => setTimeout(run, ms ?? 60_000) });
  });
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByLabel('Character 1 of 6')).toBeFocused();
  await page.keyboard.type('123');
  // Sets off the late timers after three characters. One that still wanted to focus the first
  // field would now pull the focus back, and the rest of the code would land in the wrong place.
  await page.clock.fastForward(60_000);
  await expect(page.getByLabel('Character 4 of 6')).toBeFocused();
  // The fields read 123457. Backspace removes the 7 and the 6 takes its place, so 123456 is sent.
  await page.keyboard.type('457');
  await page.keyboard.press('Backspace');
  await page.keyboard.type('6');
  await page.keyboard.press('Enter');

  await expect(page).toHaveURL(/\/secure\/modules\//);
});

test('ends a login that was given up before it takes the next one', async ({ page, platform }) => {
  const confirm = page.getByRole('button', { name: 'Confirm' });
  // The logout takes a second and a half, long enough to see that the form waits for it.
  platform.fail('POST', '/auth/logout/', 200, { delay: 1500 });
  await page.goto('/secure/login');
  await logIn(page, 'eve@example.org');
  await page.getByRole('button', { name: 'Cancel' }).click();

  // The button is locked while the old login is being ended and comes back by itself. Were the
  // next login accepted earlier, the late logout could fall into it.
  await expect(confirm).toBeDisabled();
  await expect(confirm).toBeEnabled();
  // Empties the field and focuses it, as the login helper expects.
  await page.getByLabel('Email Address').fill('');
  await logIn(page, 'ann@example.org');
  await expect(page.getByRole('heading', { name: 'This app requires 2-Factor' })).toBeVisible();
});

test('sends the code by e-mail to people without an authenticator', async ({ page, platform }) => {
  platform.data.apps.find(({ url_name }) => url_name === 'closed')!.mfa_security = 'email';
  // Counts every request for a mail, refused ones included.
  const sent = () => platform.requests.filter(({ path }) => path.endsWith('/send-mfa-email/'));
  await page.goto('/closed/login');
  await logIn(page, 'ann@example.org');

  // The reason given by the platform must reach the person word for word, and the button must work
  // again afterwards.
  platform.fail('POST', '/apps/closed/send-mfa-email/', 400, { body: { detail: 'No mail today.' } });
  await page.getByRole('button', { name: 'Email me a code' }).click();
  await acknowledge(page, 'No mail today.');
  await page.getByRole('button', { name: 'Email me a code' }).click();
  await expect(page.getByRole('heading', { name: 'Please check your email' })).toBeVisible();
  await page.getByRole('button', { name: "Didn't receive the email?" }).click();
  await page.getByRole('button', { name: 'Resend' }).click();
  // The refused request, the successful one and the one sent again make 3.
  await expect.poll(() => sent().length).toBe(3);
  await page.getByLabel('Character 1 of 6').click();
  await page.keyboard.type('123456');
  // The slow answer keeps the first Enter under way while the second one comes, and the code must
  // still be sent only once.
  platform.fail('POST', /validate-token/, 200, { delay: 500 });
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');

  await expect(page).toHaveURL(/\/closed\/modules\//);
  expect(platform.requests.filter(({ path }) => path.endsWith('/validate-token/'))).toHaveLength(1);
});

test('offers a second factor until somebody wants to hear no more of it', async ({ page, platform }) => {
  // With this setting the second factor is an offer that can be declined, not a demand.
  platform.data.apps.find(({ url_name }) => url_name === 'closed')!.mfa_security = 'password';
  await page.goto('/closed/login');
  await logIn(page, 'ann@example.org');
  await expect(page.getByRole('heading', { name: 'Enable 2-Factor Authentication?' })).toBeVisible();
  await page.getByRole('button', { name: "Don't ask me again" }).click();
  await expect(page).toHaveURL(/\/closed\/modules\//);

  // Without the stored login the person has to log in anew. The way leads straight to the modules
  // only if the refusal has outlasted that.
  await page.evaluate(() => localStorage.removeItem('closed-auth-info'));
  await page.goto('/closed/login');
  await logIn(page, 'ann@example.org');
  await expect(page).toHaveURL(/\/closed\/modules\//);
});

test('takes the login of another company', async ({ page, allowErrors }) => {
  // The other company's page has no icon.
  allowErrors(/favicon/);
  await page.goto('/demo/login');
  await page.getByRole('button', { name: 'Sign In' }).click();
  await page.getByRole('button', { name: 'ann@example.org' }).click();

  await expect(page).toHaveURL(/\/demo\/modules\/1\/agenda/);
  // The token from the other company's page must not stay in the address, where the history or a
  // copied link would carry it on.
  expect(page.url()).not.toContain('sso_token');
  expect(await page.evaluate(() => localStorage.getItem('demo-auth-info'))).toContain('ann@example.org');
});

test('registers with a strong password only', async ({ page, platform }) => {
  await page.goto('/demo/login');
  // Typed with capitals, but the request at the end must carry the address in lower case.
  await page.getByLabel('Email Address').fill('New@Example.org');
  await page.keyboard.press('Enter');
  await expect(page.locator('[aria-live]').filter({ hasText: /^Register$/ })).toBeVisible();
  await page.getByLabel('First Name').fill('Nora');
  await page.getByLabel('Last Name').fill('Newman');

  const password = page.getByRole('textbox', { name: 'Password', exact: true });
  const bar = page.locator('ov-password-requirements .fill');
  await password.fill('abcdefgh');
  await expect(page.getByText('Your password is easily guessable')).toBeVisible();
  await expect(bar).toHaveAttribute('style', /inline-size: 40%/);
  await password.fill('Abcdefg1!');
  await expect(page.getByText('Your password is strong')).toBeVisible();

  // The last character is missing. The complaint appears once the focus has left this field, which
  // is why the other one is focused next.
  await page.getByLabel('Confirm Password').fill('Abcdefg1');
  await password.focus();
  await expect(page.getByText('Passwords do not match')).toBeVisible();
  // Who can't see that it is grey presses it, and is led to what is wrong.
  const register = page.getByRole('button', { name: 'Register' });
  // Reported as disabled and yet able to take the focus and a key press, which a natively disabled
  // button could not. Enter then leads to the field that is wrong instead of doing nothing.
  await expect(register).toBeDisabled();
  await register.press('Enter');
  await expect(page.getByLabel('Confirm Password')).toBeFocused();
  await page.getByLabel('Confirm Password').fill('Abcdefg1!');
  // The platform may still refuse a password that the form calls strong. Its reason is shown, and
  // the form keeps its entries so that the next press can send them again.
  platform.fail('POST', /auth\/register/, 400, { body: { password: ['This password is too common.'] } });
  await page.keyboard.press('Enter');
  await acknowledge(page, 'This password is too common.');
  await page.getByRole('button', { name: 'Register' }).click();

  await expect(page.getByText('You have logged in successfully')).toBeVisible();
  // Finds the earliest registration. The repeated password is only for the form and is not sent.
  expect(platform.requests.find(({ path }) => path.endsWith('/auth/register/'))?.body).toEqual({
    email: 'new@example.org',
    password: 'Abcdefg1!',
    first_name: 'Nora',
    last_name: 'Newman',
  });
});

test('promises to go on trying only while there is no answer', async ({ page, platform, allowErrors }) => {
  allowErrors(/400/);
  const patience = page.getByText('This is taking a bit longer than usual');
  await page.goto('/closed/login');
  await logIn(page, 'ann@example.org', 'Wr0ngpass!');
  await expect(page.getByRole('dialog')).toContainText('Unable to log in');
  // That a message stays away can't be awaited, so real time has to pass. The wrong password has
  // been answered already, and a timer for the message that was still running would show itself by
  // now.
  await pause(page, 2200);
  await expect(patience).toBeHidden();
  await page.getByRole('button', { name: 'Ok' }).click();

  // Now the answer itself takes three seconds, and the message has to appear before it arrives.
  platform.fail('POST', '/v2/apps/closed/auth/login/', 200, { delay: 3000 });
  await expect(page.getByRole('textbox', { name: 'Password' })).toBeFocused();
  await page.getByRole('textbox', { name: 'Password' }).fill(PASSWORD);
  await page.keyboard.press('Enter');
  await expect(patience).toBeVisible();
  await expect(page).toHaveURL(/\/closed\/modules\//);
});

test('goes back to the password when the person can not be read', async ({ page, platform }) => {
  // The password is accepted, but reading the person fails right after it. That must not leave a
  // login that is only half done.
  platform.fail('GET', '/apps/closed/edit-profile/', 500);
  await page.goto('/closed/login');
  await logIn(page, 'ann@example.org');

  await acknowledge(page, 'This answer was asked to fail.');
  await expect(page.getByRole('navigation')).toBeHidden();
  // The app may not go on to load its modules without knowing who is there.
  expect(platform.requests.filter(({ path }) => path.endsWith('/closed/modules/'))).toEqual([]);
  // Pressed without typing the password again, as the form still holds it. This time the person
  // can be read, and the app goes on to its next question.
  await page.getByRole('button', { name: 'Login' }).click();

  await expect(page.getByRole('dialog', { name: 'How We Process Your Data' })).toBeVisible();
});

test('sets a new password through the link in an e-mail', async ({ page, platform }) => {
  // It would come up under a press.
  platform.data.globalBanners = [];
  await page.goto('/demo/login');
  await page.getByLabel('Email Address').fill('ann@example.org');
  await page.keyboard.press('Enter');
  platform.fail('POST', '/users/forgot-password/', 500);
  // What is wrong with the guess isn't told while somebody is pressing the button below.
  await expect(page.getByRole('textbox', { name: 'Password' })).toBeFocused();
  await page.keyboard.type('Guess');
  // Holds the button down for 200 milliseconds. A complaint that appeared on leaving the password
  // field could move the button from under the pointer, and the click would be lost.
  await page.getByRole('button', { name: 'Forgot Password?' }).click({ delay: 200 });
  await acknowledge(page, 'This answer was asked to fail.');
  await page.getByRole('button', { name: 'Forgot Password?' }).click();
  await expect(page.getByRole('dialog')).toContainText('An email to change your password has been sent');

  // Opens the link from the mail that the platform has stored, as a person would from their
  // mailbox.
  await page.goto(platform.data.emails[0].link!);
  await page.getByRole('textbox', { name: 'Password', exact: true }).fill('Abcdefg1!');
  await page.getByLabel('Confirm Password').fill('Abcdefg1!');
  // The first new password is refused by the platform. Pressing "Confirm" again must be possible
  // without filling in both fields anew.
  platform.fail('POST', '/users/update-password/', 400, { body: { new_password: ['Used before.'] } });
  await page.getByRole('button', { name: 'Confirm' }).click();
  await acknowledge(page, 'Used before.');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByRole('dialog')).toContainText('Password has been reset!');
  await page.getByRole('button', { name: 'Ok' }).click();

  // The reset leads back to the login without logging anybody in, and from now on the new password
  // counts.
  await logIn(page, 'ann@example.org', 'Abcdefg1!');
  await expect(page).toHaveURL(/\/demo\/modules\//);
});

test('lets people in once they have verified their address', async ({ page, platform, signIn }) => {
  // A login from before the organiser asked for verified addresses.
  await signIn('dan@example.org', 'closed');
  await page.goto('/closed');
  // The stored login is not enough for this app, but its address is filled in, so the person
  // needn't type it to get the link.
  await expect(page.getByLabel('Email Address')).toHaveValue('dan@example.org');
  await page.getByRole('button', { name: 'Send verification link' }).click();
  await expect(page.getByRole('dialog')).toContainText('a verification email has been sent');

  await page.goto(platform.data.emails[0].link!);
  await expect(page.getByRole('dialog')).toContainText('Your email address has now been verified.');
  await page.getByRole('button', { name: 'Ok' }).click();

  // Verifying the address does not log the person in. The form has to be empty and focused again
  // for the helper.
  await logIn(page, 'dan@example.org');
  await expect(page).toHaveURL(/\/closed\/modules\//);
});

test('leads a visitor back to the page that they logged in from', async ({ page }) => {
  // Needed before the first page, so that the moment after which a visit counts can be skipped
  // below.
  await page.clock.install();
  await page.goto('/demo/people/7');
  await expect(page.getByRole('main')).toBeVisible();
  await followLink(page, '/demo/people/2');
  await expect(page.getByRole('heading', { name: /Bob/ })).toBeVisible();
  // A page counts as visited after a moment.
  await page.clock.fastForward(1000);
  await openLoginFromMenu(page);
  await logIn(page, 'ann@example.org');

  await expect(page.getByText('You have logged in successfully')).toBeVisible();
  await expect(page).toHaveURL('/demo/people/2');
  // The page is in the browser's history once.
  await page.goBack();
  await expect(page).toHaveURL('/demo/people/7');
});

test('a mistyped address or password and an outage are no dead ends', async ({
  page,
  platform,
  allowErrors,
}) => {
  allowErrors(/400.*login/);
  const email = page.getByLabel('Email Address');
  await page.goto('/demo/login');
  // Both ways out of the registration must lead to an address field that has the focus and can be
  // edited. The second round also shows that the first left nothing behind.
  for (const beginAnew of [
    () => page.getByRole('button', { name: 'Cancel' }).click(),
    () => openLoginFromMenu(page),
  ]) {
    // One letter too many makes the address unknown, so the form turns to registering.
    await email.fill('anne@example.org');
    await page.keyboard.press('Enter');
    await expect(page.getByRole('heading', { name: 'Register' })).toBeVisible();
    await beginAnew();
    await expect(email).toBeFocused();
    await expect(email).toBeEditable();
  }

  await email.fill('ann@example.org');
  // A single failure would not do, as the app may try again by itself before it admits the outage.
  // One press of "Try again" must then be enough to reach the password.
  platform.fail('POST', '/apps/demo/check-email/', 500, { times: 6 });
  await page.keyboard.press('Enter');
  await expect(page.getByText('It looks like something has gone wrong.')).toBeVisible();
  await page.getByRole('button', { name: 'Try again' }).click();

  const password = page.getByRole('textbox', { name: 'Password' });
  await expect(password).toBeFocused();
  // On a busy device timers come late, after the message.
  await page.evaluate(() => {
    // Here timers without a time wait a real second. They can thus fire after the dialog has
    // opened, which is when they could steal its focus.
    const { setTimeout } = window;
    Object.assign(window, { setTimeout: (run: () => void, ms?: number) => setTimeout(run, ms ?? 1000) });
  });
  // What is typed next takes the place of the refused one.
  for (const send of [
    () => page.keyboard.press('Enter'),
    () => page.getByRole('button', { name: 'Login' }).click(),
  ]) {
    await page.keyboard.type('Wr0ngpass!');
    // An exact value: in the second round it would hold the text twice if the refused password
    // were not replaced by the typing.
    await expect(password).toHaveValue('Wr0ngpass!');
    await send();
    await expect(page.getByRole('dialog')).toContainText('Unable to log in');
    // This timer has no time either, so it too waits the full second and fires after those that
    // the app set before it. Only then does the focus on "Ok" prove anything.
    await page.evaluate(() => new Promise<void>((resolve) => setTimeout(resolve)));
    await expect(page.getByRole('button', { name: 'Ok' })).toBeFocused();
    await page.keyboard.press('Enter');
    await expect(page.getByRole('dialog')).toBeHidden();
  }
  // Without a capital letter the form itself objects and names the rule that is broken.
  await page.keyboard.type(PASSWORD.toLowerCase());
  await page.keyboard.press('Enter');
  await expect(page.getByText('Must have a mix of uppercase and lowercase characters')).toBeVisible();
});

// Each way of breaking off becomes a test of its own. The last two end on a link of the menu, to
// show that the app can be used as a visitor.
for (const [way, breakOff] of Object.entries({
  'going back': (page: Page) => page.goBack(),
  cancelling: async (page: Page) => {
    await page.getByRole('button', { name: 'Cancel' }).click();
    await page.getByRole('link', { name: 'Questions' }).click();
  },
  'beginning anew': async (page: Page) => {
    await openLoginFromMenu(page);
    // The code step must have given way to the beginning before the link is pressed.
    await expect(page.getByRole('button', { name: 'Cancel' })).toBeHidden();
    await page.getByRole('link', { name: 'Questions' }).click();
  },
})) {
  test(`makes a visitor of who breaks off at the code by ${way}`, async ({ page, platform }) => {
    // Set before the first page, so that the password leads to the code and leaves a login that is
    // only half done.
    platform.data.apps.find(({ url_name }) => url_name === 'demo')!.mfa_security = 'authenticator';
    await page.goto('/demo/people/2');
    await openLoginFromMenu(page);
    await logIn(page, 'eve@example.org');
    await expect(page.getByLabel('Character 1 of 6')).toBeFocused();

    await breakOff(page);

    // Going back ends on the person's page, the other two ways on a module.
    await expect(page).toHaveURL(/\/demo\/(people|modules)\//);
    await expect(page.getByRole('link', { name: 'Questions' })).toBeVisible();
    // The platform must hold no login that could still be renewed. The app ends it in the
    // background, so this is asked until it is true.
    await expect.poll(() => platform.data.logins.filter(({ refresh_token }) => refresh_token)).toEqual([]);
  });
}

test('asks who is signed in only for the code when a second factor is switched on', async ({
  page,
  platform,
  signIn,
  allowErrors,
}) => {
  allowErrors(/403.*edit-profile/);
  await signIn('eve@example.org', 'demo');
  // The login dates from before the rule: it exists, but has no second factor. Reading the person
  // is then refused with the 403 allowed above.
  platform.data.logins[0].second_factor = false;
  platform.data.apps.find(({ url_name }) => url_name === 'demo')!.mfa_security = 'authenticator';
  await page.goto('/demo/people/2');
  // Neither address nor password is asked for, because the login itself still stands and lacks
  // only the code.
  await expect(page.getByLabel('Character 1 of 6')).toBeFocused();
  await page.keyboard.type('123456');
  await page.keyboard.press('Enter');

  // The code leads to the page that was asked for, not to the start of the app.
  await expect(page).toHaveURL('/demo/people/2');
});
