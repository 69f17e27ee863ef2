/*
 * Lets one person follow another on the same device, and checks that nothing of the former one is
 * left while a person who logs in again gets back what was interrupted. Who is logged in is read
 * on two sides: from the user stored in the browser, and from the platform's logins that can still
 * be renewed. The tests of late answers hold a request of the first person, let the second log in,
 * release the answer and go on as the second, so that leftovers would show.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import type { LocalPlatform } from '../local-platform/index.ts';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';
import { logIn } from './log-in.ts';

/**
 * The ids under which the platform keeps people, as in the person of a login or the sender of a
 * message.
 */
const [ANN, BOB, EVE] = [1, 2, 5];
const PROFILE = '/demo/user/profile';

test.beforeEach(({ allowErrors }) => allowErrors(/401/));

/**
 * Gives undefined when nothing is stored, which is how a finished logout is recognised. Tabs of
 * one context share this storage, so it doesn't matter which of them is asked.
 */
const storedUser = (page: Page) =>
  page.evaluate(() => JSON.parse(localStorage.getItem('demo-auth-info') ?? '{}').user?.username);
const firstName = (page: Page) => page.getByRole('textbox', { name: 'First Name' });
const company = (page: Page) => page.getByRole('textbox', { name: 'Company' });
const save = (page: Page) => page.getByRole('button', { name: 'Save', exact: true }).click();

/** The people whose logins can still be renewed. */
const signedIn = ({ data }: LocalPlatform) =>
  data.logins.filter(({ refresh_token }) => refresh_token).map(({ person }) => person);

/**
 * Changes the logins that exist at the moment of the call. One made afterwards is untouched, so
 * this goes after signing in and before logging in again. The refresh token is replaced together
 * with the expiry, so that the login can't be renewed either.
 */
function expireLogins({ data }: LocalPlatform): void {
  for (const login of data.logins) Object.assign(login, { expires: 0, refresh_token: '' });
}

/**
 * Puts a login link for the person on the platform and returns its address. The path must start
 * with a slash and have no query of its own: "/demo/user/profile" splits into "", "demo", "user"
 * and "profile", so piece 1 is the app.
 */
function withToken({ data }: LocalPlatform, path: string, person: number): string {
  data.linkTokens.push({ token: 'one-time', person, purpose: 'sso', app: path.split('/')[1] });
  return `${path}?sso_token=one-time`;
}

/**
 * Starts on the login page and returns right after the second click, so the caller has to wait for
 * the page that follows.
 */
async function useProvider(page: Page, email: string): Promise<void> {
  await page.getByRole('button', { name: 'Sign In' }).click();
  await page.getByRole('button', { name: email }).click();
}

test.describe('two tabs', () => {
  test('a tab lets go of its login when somebody else signs in in the other', async ({
    page,
    context,
    signIn,
  }) => {
    await signIn('ann@example.org', 'demo');
    await page.goto(PROFILE);
    await expect(firstName(page)).toHaveValue('Ann');

    const other = await context.newPage();
    await other.goto(`/demo/login?redirect=${PROFILE}`);
    await other.getByLabel('Email Address').clear();
    await logIn(other, 'bob@example.org');
    // It goes by itself, soon.
    await expect(page.getByText('somebody else has logged in, in another tab')).toBeVisible();
    await expect(page).toHaveURL('/demo/login');

    // The first tab has gone to the login by now. Letting go of Ann's login must not have wiped
    // Bob's, which is kept in the same storage.
    await expect(firstName(other)).toHaveValue('Bob');
    expect(await storedUser(page)).toBe('bob@example.org');
    await expect(other).toHaveURL(PROFILE);
  });

  test('a logout ends the login that the other tab has renewed, there too', async ({
    page,
    context,
    platform,
    signIn,
  }) => {
    await signIn('ann@example.org', 'demo');
    const other = await context.newPage();
    for (const tab of [page, other]) {
      await tab.goto(PROFILE);
      await expect(firstName(tab)).toHaveValue('Ann');
    }
    // A single refusal makes the other tab renew its login and save again, so the profile is still
    // updated. The platform then has two logins, and the tab that logs out is not the one that got
    // the second.
    platform.fail('PATCH', '/apps/demo/edit-profile/', 401);
    await save(other);
    await expect(other.getByText('Profile updated!')).toBeVisible();
    expect(platform.data.logins).toHaveLength(2);

    await page.getByRole('button', { name: 'Profile', exact: true }).click();
    await page.getByText('Logout').click();

    for (const tab of [page, other]) await expect(tab).toHaveURL('/demo/login');
    expect(signedIn(platform)).toEqual([]);
    expect(await storedUser(other)).toBeUndefined();
  });
});

test('a login that is answered after its page was left does not take the device from the next person', async ({
  page,
  platform,
}) => {
  const { promise: mayAnswer, resolve: answer } = Promise.withResolvers<void>();
  // Ann's login reaches the platform at once and only its answer is held, so the login exists
  // there while the page knows nothing of it. Other people's requests pass through.
  await page.route('**/auth/login/', async (route) => {
    if (route.request().postDataJSON()?.email !== 'ann@example.org') return route.fallback();
    const response = await route.fetch();
    await mayAnswer;
    await route.fulfill({ response });
  });
  await page.goto('/demo/login');
  await logIn(page, 'ann@example.org');
  // Ann's login must have arrived before the page is left, or there would be no late answer to
  // test.
  await expect.poll(() => signedIn(platform)).toEqual([ANN]);
  await followLink(page, '/demo/people/7');
  await expect(page).toHaveURL('/demo/people/7');
  await followLink(page, '/demo/login');
  await logIn(page, 'bob@example.org');
  await expect(page.getByText('You have logged in successfully')).toBeVisible();
  answer();

  // The late answer brings a login that nobody wants any more. It has to be ended on the platform
  // too, which takes a moment, hence the poll.
  await expect.poll(() => signedIn(platform)).toEqual([BOB]);
  await followLink(page, PROFILE);
  await expect(firstName(page)).toHaveValue('Bob');
  expect(await storedUser(page)).toBe('bob@example.org');
});

test('the next person’s Back leads to neither the filter, the search nor the business card of the former one', async ({
  page,
  platform,
  signIn,
}) => {
  // Their toast would lie over the filter.
  platform.data.alerts = [];
  platform.data.notifications = [];
  const search = page.getByRole('main').getByRole('searchbox');
  const card = page.locator('ov-user-business-cards-contact-selected');
  const people = page.getByRole('list', { name: 'People' }).getByRole('listitem');
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo/modules/3/people');
  await page.getByRole('button', { name: 'Show filter dialog' }).click();
  await page.getByRole('checkbox', { name: 'Press' }).click();
  await page.getByRole('button', { name: 'Save Selection' }).click();
  await search.fill('garcia');
  await followLink(page, '/demo/user/business-cards');
  const contact = page.locator('ov-user-business-cards-contacts-list').getByRole('button').last();
  // Kept so that the same card can be looked for after Bob has logged in.
  const name = (await contact.getAttribute('aria-label'))!;
  await contact.press('Enter');
  await expect(card).toContainText(name);
  await page.getByRole('button', { name: 'Profile', exact: true }).click();
  await page.getByText('Logout').click();
  await logIn(page, 'bob@example.org');
  await expect(page).not.toHaveURL('/demo/login');

  // The browser's history still holds the pages that Ann went through, so Back takes Bob to them.
  await page.goBack();
  await expect(page).toHaveURL('/demo/user/business-cards');
  // Waiting for the heading makes sure the page is there; before that, a missing name would say
  // little.
  await expect(page.getByRole('heading', { name: /Your Contacts/ })).toBeVisible();
  await expect(card).not.toContainText(name);
  await page.goBack();
  await expect(page).toHaveURL('/demo/modules/3/people');
  // The filter itself can't be seen here, so it is judged by the number of people in the list.
  await expect(people).toHaveCount(40);
  await expect(search).toHaveValue('');
});

test('a message that waits when its writer logs out is never sent, and holds up none of the next person', async ({
  page,
  platform,
  signIn,
}) => {
  const write = async (text: string) => {
    await page.getByRole('textbox', { name: 'Message' }).fill(text);
    await page.keyboard.press('Enter');
  };
  // Reads held when it is called, after the line below has set it. Messages that were there before
  // are cut off, so just those written in this test are compared.
  const written = () => platform.data.chatMessages.slice(held).map(({ text, sender }) => [text, sender]);
  const held = platform.data.chatMessages.length;
  const { promise: mayAnswer, resolve: answer } = Promise.withResolvers<void>();
  await page.route('**/chats/1/messages/', async (route) => {
    // Requests without a body, such as those that read the chat, give no text here and pass
    // through like the other messages.
    if (route.request().postDataJSON()?.text !== 'One') return route.fallback();
    const response = await route.fetch();
    await mayAnswer;
    await route.fulfill({ response });
  });
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo/chat/1');
  await write('One');
  await write('Two');
  // "Two" has been written as well, but waits for the answer to "One" and so must not have reached
  // the platform.
  await expect.poll(written).toEqual([['One', ANN]]);
  await page.getByRole('button', { name: 'Profile', exact: true }).click();
  await page.getByText('Logout').click();
  await logIn(page, 'bob@example.org');
  await expect(page).not.toHaveURL('/demo/login');

  await followLink(page, '/demo/chat/1');
  await write('Three');
  // "Three" has to arrive while the answer to "One" is still held: Bob's messages must not queue
  // behind Ann's.
  await expect.poll(written).toHaveLength(2);
  answer();
  // Written after the release and expected last. Had the answer to "One" set "Two" going, it would
  // turn up as an extra entry.
  await write('Four');
  await expect.poll(written).toHaveLength(3);
  expect(written()).toEqual([
    ['One', ANN],
    ['Three', BOB],
    ['Four', BOB],
  ]);
});

test('a setting that waits when its owner logs out does not become the next person’s', async ({
  page,
  platform,
  signIn,
}) => {
  // Waits until the dialog is gone, so that the next change doesn't click into the old one.
  const change = async (settings: string, name: string) => {
    await page.getByRole('button', { name: `Change your ${settings} settings` }).click();
    await page.getByRole('checkbox', { name }).click();
    await page.getByRole('button', { name: 'Ok' }).click();
    await expect(page.locator('ion-modal')).toHaveCount(0);
  };
  const patches: unknown[] = [];
  const { promise: mayAnswer, resolve: answer } = Promise.withResolvers<void>();
  // Notes a change before holding it, so patches also has those that the platform hasn't received
  // yet. Once the answer is released, later changes pass without delay.
  await page.route('**/edit-profile/', async (route) => {
    if (route.request().method() !== 'PATCH') return route.fallback();
    patches.push(route.request().postDataJSON());
    await mayAnswer;
    await route.fallback();
  });
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo/user/account');
  await change('privacy', 'Profile Visible In App');
  await change('notification', 'Receive email');
  await page.getByRole('button', { name: 'Profile', exact: true }).click();
  await page.getByText('Logout').click();
  await logIn(page, 'bob@example.org');
  await expect(page).not.toHaveURL('/demo/login');
  answer();

  await followLink(page, '/demo/user/account');
  await change('notification', 'Receive email');
  // These are Ann's privacy change, which was already under way, and Bob's own. Her notification
  // change was still waiting at the logout; had it been sent, there would be three.
  await expect.poll(() => patches).toHaveLength(2);
  expect(patches[0]).toHaveProperty('show_in_people_modules');
  expect(
    platform.requests.filter(({ method, path }) => method === 'PATCH' && path.endsWith('/edit-profile/')),
  ).toHaveLength(2);
});

test('contacts that arrive after the logout are not saved, and hold up none of the next person', async ({
  page,
  signIn,
}) => {
  const saved: string[] = [];
  page.on('download', async (file) => saved.push(await readFile(await file.path(), 'utf8')));
  const { promise: mayAnswer, resolve: answer } = Promise.withResolvers<void>();
  await page.route('**/business-cards/download/', async (route) => {
    // The owner is read before the wait, since it would be Bob afterwards. Their address becomes
    // the content of the file, which later tells whose contacts were saved.
    const owner = await storedUser(page);
    if (owner === 'ann@example.org') await mayAnswer;
    await route.fulfill({ contentType: 'text/vcard', body: owner });
  });
  const download = page.getByRole('button', { name: 'Download all cards' });
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo/user/business-cards');
  await download.click();
  await page.getByRole('button', { name: 'Profile', exact: true }).click();
  await page.getByText('Logout').click();
  await logIn(page, 'bob@example.org');
  await expect(page).not.toHaveURL('/demo/login');
  answer();

  await followLink(page, '/demo/user/business-cards');
  await download.click();
  // The whole list is compared, so a file of Ann's that had been saved as well would fail this.
  await expect.poll(() => saved).toEqual(['bob@example.org']);
});

test.describe('providers', () => {
  // Both answers to the same question: Ann is logged in and the link is Bob's, so staying must
  // leave Ann and switching must leave Bob.
  for (const { answer, name, person } of [
    { answer: 'Stay logged in', name: 'Ann', person: ANN },
    { answer: 'Switch account', name: 'Bob', person: BOB },
  ]) {
    test(`somebody else's link asks first: "${answer}"`, async ({ page, platform, signIn }) => {
      await signIn('ann@example.org', 'demo');
      await page.goto(withToken(platform, PROFILE, BOB));
      await expect(page.getByRole('dialog')).toContainText(/as ann@example.org.*as bob@example.org/);
      // While the question is open, the link must not have replaced the stored login.
      expect(await storedUser(page)).toBe('ann@example.org');
      await page.getByRole('button', { name: answer }).click();

      await expect(firstName(page)).toHaveValue(name);
      await expect(page).toHaveURL(PROFILE);
      // Exactly one login may be left that can be renewed, whichever answer was given.
      await expect.poll(() => signedIn(platform)).toEqual([person]);
      expect(await storedUser(page)).toBe(`${name.toLowerCase()}@example.org`);
    });
  }

  // In the first case the login is really over; in the second it is still good, but the request
  // for the profile fails. Both are set up after signing in and before the link is opened.
  for (const [trouble, makeTrouble] of Object.entries({
    'has expired': expireLogins,
    'could not be read': ({ fail }: LocalPlatform) => fail('GET', '/apps/demo/edit-profile/', 500),
  })) {
    test(`a link is tried, without a question, when the stored login ${trouble}`, async ({
      page,
      platform,
      signIn,
      allowErrors,
    }) => {
      allowErrors(/500/);
      await signIn('ann@example.org', 'demo');
      makeTrouble(platform);
      await page.goto(withToken(platform, PROFILE, BOB));

      // No dialog has been answered up to here, so Bob's name shows that the link was taken
      // without asking.
      await expect(firstName(page)).toHaveValue('Bob');
      await expect(page.getByText('Your current session has expired')).toBeHidden();
      // Where the profile could not be read, Ann's login could still be renewed, so it has to be
      // ended and not merely replaced in the browser.
      await expect.poll(() => signedIn(platform)).toEqual([BOB]);
    });
  }

  test('who went to the provider is not asked, and ends on the page they wanted', async ({
    page,
    signIn,
  }) => {
    await signIn('ann@example.org', 'demo');
    await page.goto(`/demo/login?redirect=${PROFILE}`);
    // Ann is still logged in, yet picking Bob at the provider is decision enough: the test answers
    // no dialog and expects his profile next.
    await useProvider(page, 'bob@example.org');

    await expect(firstName(page)).toHaveValue('Bob');
  });

  test('who comes back while a code is due is asked for it, also after a reload', async ({
    page,
    platform,
  }) => {
    // The local platform takes its provider's word for the second factor.
    await page.route('**/auth/exchange-token/', async (route) => {
      // The login is made by this fetch, so logins[0] can't be changed any earlier. It is marked
      // as lacking its second factor, and the answer tells the page that a code is due.
      const login = await (await route.fetch()).json();
      platform.data.logins[0].second_factor = false;
      await route.fulfill({ json: { ...login, meta: { mfa_required: true, has_mfa_device: true } } });
    });
    await page.goto(withToken(platform, '/secure', EVE));
    await expect(page.getByLabel('Character 1 of 6')).toBeFocused();

    // This loads the client anew, so the code must be asked for again from what was kept. The page
    // reached afterwards is the one of this visit, not the one the link was for.
    await page.goto('/secure/people/2');
    await expect(page.getByLabel('Character 1 of 6')).toBeFocused();
    await page.keyboard.type('123456');
    await page.keyboard.press('Enter');
    await expect(page).toHaveURL('/secure/people/2');
  });
});

test.describe('an expired login', () => {
  test('leads to the page that was asked for', async ({ page, platform, signIn }) => {
    await signIn('ann@example.org', 'closed');
    expireLogins(platform);
    // The query belongs to what must come back after the login, not just the path.
    await page.goto('/closed/people/2?from=mail');
    await expect(page.getByText('Your current session has expired')).toBeVisible();
    await logIn(page, 'ann@example.org');

    await expect(page).toHaveURL('/closed/people/2?from=mail');
  });

  test('does not make a missing page of the one that was being opened', async ({
    page,
    platform,
    signIn,
  }) => {
    await signIn('ann@example.org', 'demo');
    // The login runs out while the person's page is already being opened. With times: 1 this
    // happens for the first request alone; otherwise the request made after the new login would
    // end that one too.
    await page.route(
      '**/peoples/2/**',
      async (route) => {
        expireLogins(platform);
        await route.continue();
      },
      { times: 1 },
    );
    await page.goto('/demo/people/2');
    await logIn(page, 'ann@example.org');

    await expect(page).toHaveURL('/demo/people/2');
  });

  test('leaves the link in a password e-mail alone', async ({ page, platform, signIn }) => {
    await signIn('ann@example.org', 'closed');
    expireLogins(platform);
    // The stored login is over here as well, but this page must open without leading to the login
    // first.
    await page.goto('/closed/reset?uid=1&token=secret');

    await expect(page.getByRole('heading', { name: 'Set your new password' })).toBeVisible();
  });

  for (const { who, name, isThere } of [
    { who: 'the same person', name: 'Ann', isThere: true },
    { who: 'nobody else', name: 'Bob', isThere: false },
  ]) {
    test(`keeps what was being saved for ${who}`, async ({ page, platform, signIn }) => {
      await signIn('ann@example.org', 'demo');
      await page.goto(PROFILE);
      await company(page).fill('Bridges Ltd');
      // The save is refused and so is the renewal, so the page can't recover by itself and has to
      // go to the login with the change unsaved.
      platform.fail('PATCH', '/apps/demo/edit-profile/', 401);
      platform.fail('POST', '/apps/demo/refresh-token/', 401);
      await save(page);
      await expect(page).toHaveURL('/demo/login');
      await logIn(page, `${name.toLowerCase()}@example.org`);
      // Nobody is led to the page that somebody else was on.
      await expect(page).toHaveURL(isThere ? PROFILE : /agenda/);
      // Bob has landed elsewhere, so he is taken to the profile to see whether Ann's text turns up
      // there.
      if (!isThere) await page.goto(PROFILE);

      // The company is read once, without retries, so the name is awaited first to know that the
      // form is filled.
      await expect(firstName(page)).toHaveValue(name);
      // One line serves both cases: Ann must find her text again, and for Bob anything else will
      // do.
      expect((await company(page).inputValue()) === 'Bridges Ltd').toBe(isThere);
    });
  }

  // Two dialogs whose text must survive a login. Within the loop, save is the name of a button and
  // hides the helper above.
  for (const { what, path, open, field, save } of [
    {
      what: 'notes on a contact',
      path: '/demo/user/business-cards',
      open: 'Notes',
      field: 'Notes for',
      save: 'Save',
    },
    {
      what: 'the message with a card',
      path: '/demo/people/7',
      open: 'Exchange business cards',
      field: 'Message',
      save: 'Send',
    },
  ]) {
    test(`keeps ${what}`, async ({ page, platform, signIn }) => {
      const dialog = page.locator('ion-modal');
      // A name matches in part, so "Notes for" also finds a label that goes on with the contact's
      // name. The opening button is looked up with exact, because "Notes" could match more than
      // one.
      const text = dialog.getByRole('textbox', { name: field });
      await signIn('ann@example.org', 'demo');
      await page.goto(path);
      await page.getByRole('button', { name: open, exact: true }).click();
      await text.fill('Ask for the tide tables');
      // The login runs out with the dialog open and the text written, so it is the save that meets
      // the refusal.
      expireLogins(platform);
      await dialog.getByRole('button', { name: save }).click();
      await expect(page).toHaveURL('/demo/login');
      await logIn(page, 'ann@example.org');

      await expect(page).toHaveURL(path);
      // The login leads back to the page but not into the dialog, so it is opened again to find
      // the text.
      await page.getByRole('button', { name: open, exact: true }).click();
      await expect(text).toHaveValue('Ask for the tide tables');
      // Saving now runs on the new login, and the dialog closes when it has worked.
      await dialog.getByRole('button', { name: save }).click();
      await expect(dialog).toHaveCount(0);
    });
  }
});
