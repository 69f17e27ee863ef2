/*
 * Follows Ann's business cards through the browser: the requests she answers, the contacts she
 * keeps and the design of her own card. Tests arrange the platform's data and failures before the
 * step that meets them, and afterwards check the page and often the recorded requests too.
 * Expected names come from the same live data through namesOf, so they are taken before a test
 * changes it. Pending requests and contacts are read from one path and differ in their query
 * alone, which decides how failures are aimed and reads are counted.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import type { LocalPlatform } from '../local-platform/index.ts';
import { expect, test } from './fixtures.ts';
import { pressTwice } from './pause.ts';

const CARDS = '/demo/user/business-cards';
/**
 * Matches the reads of the pending requests and of the contacts alike. A failure set on it goes to
 * whichever comes first, so tests wait for the other or fail both.
 */
const LIST = /\/business-cards\/requests\/$/;

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const requests = (page: Page) => page.getByRole('region', { name: 'Pending requests' }).getByRole('article');
const selected = (page: Page) => page.locator('ov-user-business-cards-contact-selected');
/**
 * The selected card is shown apart. A first page of 10 leaves 9 here, or 10 if the selected card
 * isn't on that page.
 */
const pile = (page: Page) => page.locator('ov-user-business-cards-contacts-list').getByRole('button');
const myCard = (page: Page) => page.locator('ov-my-business-card .face');

/**
 * Contacts are asked for with state_in, pending requests with state, which keeps the latter out.
 */
const contactReads = ({ requests }: LocalPlatform) =>
  requests.filter(({ query }) => query['state_in']).map(({ query }) => query);
const lastPatch = ({ requests }: LocalPlatform) =>
  requests.findLast(({ method }) => method === 'PATCH')?.body;

/** The names on Ann's cards, the newest first. */
const namesOf = ({ data }: LocalPlatform, kind: 'requests' | 'contacts') =>
  data.cardRequests
    .filter(({ holder, state }) => holder === 1 && (state === 'submitted') === (kind === 'requests'))
    .map(({ sender }) => data.people.find(({ id }) => id === sender)!)
    .map(({ first_name, last_name }) => `${first_name} ${last_name}`)
    .reverse();

// The sign-in is returned so that a test doesn't start before it is done.
test.beforeEach(({ platform, signIn }) => {
  platform.data.notifications = [];
  return signIn('ann@example.org', 'demo');
});

test('two requests that are accepted quickly both become contacts; a failed answer leaves its request', async ({
  page,
  platform,
}) => {
  // Taken now, because an accepted request is no longer "submitted" and would be counted among the
  // contacts.
  const [first, second] = namesOf(platform, 'requests');
  // A status of 200 makes this a slow success, not a failure: the first answer is still on its way
  // when the second request is accepted.
  platform.fail('POST', /accept/, 200, { delay: 1000 });
  await page.goto(CARDS);
  await requests(page).filter({ hasText: first }).getByRole('button', { name: 'Accept' }).click();
  await requests(page).filter({ hasText: second }).getByRole('button', { name: 'Accept' }).click();

  await expect(requests(page)).toHaveCount(1);
  await expect(page.getByText(/has been added to your business cards\.$/)).toBeAttached();
  // Ann starts with 23 contacts, and both requests have to be counted.
  const contacts = page.getByRole('region', { name: 'Your Contacts 25' });
  await expect(contacts).toContainText(first);
  await expect(contacts).toContainText(second);

  platform.fail('POST', /decline/, 500);
  // One request is left of three, so the name fits a single button. It fits again after the
  // failure only if the request stayed.
  await button(page, 'Decline').click();
  await expect(page.getByText('This answer was asked to fail.').first()).toBeVisible();
  await button(page, 'Decline').click();
  await expect(page.getByText('You have no pending requests')).toBeVisible();
});

for (const reducedMotion of ['no-preference', 'reduce'] as const) {
  test(`a double click accepts one card, and the next press the next one (motion: ${reducedMotion})`, async ({
    page,
  }) => {
    await page.emulateMedia({ reducedMotion });
    await page.goto(CARDS);
    // Looked up anew at each use, so after a card has gone this is the button of the next one.
    const accept = requests(page).first().getByRole('button', { name: 'Accept' });
    // From three requests, one double click has to leave 2 and the next one 1. If both clicks
    // counted, the first round would skip to 1.
    for (const left of [2, 1]) {
      await pressTwice(page, accept);
      await expect(requests(page)).toHaveCount(left);
    }
    // The pressed button disappears with the last card, and the focus must not be lost with it.
    await accept.press('Enter');
    await expect(page.getByText('You have no pending requests')).toBeFocused();
  });
}

test('after a deletion and a failed page, scrolling still reaches every contact', async ({
  page,
  platform,
}) => {
  const [first, second, third] = namesOf(platform, 'contacts');
  await page.goto(CARDS);
  await expect(selected(page)).toContainText(first);
  await button(page, 'Delete card').click();
  await button(page, 'Cancel').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(selected(page)).toContainText(first);
  await button(page, 'Delete card').click();
  await button(page, 'Confirm').click();
  await expect(selected(page)).toContainText(second);
  await expect(page.getByRole('heading', { name: 'Your Contacts 22' })).toBeVisible();
  await button(page, third).click({ position: { x: 100, y: 30 } });
  await expect(selected(page)).toContainText(third);
  await expect(selected(page)).toBeFocused();

  // Farther than the list is long; the browser stops at its end.
  const scrollDown = () =>
    page.locator('ov-user-business-cards-contacts-list .scroller').evaluate((list) => list.scrollTo(0, 1e5));
  // The requests are read again once the client hears of new ones, and are not to fail in the place of the contacts.
  await expect
    .poll(() => platform.requests.filter(({ query }) => query['state'] === 'submitted').length)
    .toBe(2);
  platform.fail('GET', LIST, 500);
  await scrollDown();
  await button(page, 'Try again').click();
  // Ten contacts were loaded and one was deleted, so the next page starts at 9; starting at 10
  // would skip a contact. That makes 19, less the selected one. The last page starts at 19 and
  // brings 3 more: 22 contacts, 21 in the pile.
  await expect(pile(page)).toHaveCount(18);
  await scrollDown();
  await expect(pile(page)).toHaveCount(21);
  // The second 9 is the repeat of the page that failed.
  expect(contactReads(platform).map(({ offset }) => offset)).toEqual(['0', '9', '9', '19']);

  // Back from a chat leads to the same card, though its page of the list isn't read yet.
  const last = namesOf(platform, 'contacts').at(-1)!;
  await button(page, last).click({ position: { x: 100, y: 30 } });
  await selected(page).getByRole('button', { name: 'Chat' }).click();
  await expect(page).toHaveURL(/\/chat/);
  await page.goBack();
  // All ten of the first page are in the pile, which shows that the selected card came from
  // elsewhere.
  await expect(pile(page)).toHaveCount(10);
  await expect(selected(page)).toContainText(last);
});

test('contacts are ordered and searched, also for the same term again', async ({ page, platform }) => {
  await page.goto(CARDS);
  await button(page, 'Sort cards alphabetically').click();
  const [first] = namesOf(platform, 'contacts').sort((a, b) => a.localeCompare(b));
  await expect(selected(page)).toContainText(first);

  // The second round types the term of the first. It has to be searched again, though it equals
  // the last one that was typed.
  for (let round = 0; round < 2; round++) {
    await button(page, 'Toggle search').click();
    await expect(page.getByRole('searchbox')).toBeFocused();
    await page.keyboard.type('nobody');
    await expect(page.getByText('There are no contacts matching your search')).toBeVisible();
    await button(page, 'Toggle search').click();
    await expect(selected(page)).toContainText(first);
  }
  // Closing the search sends an empty term and keeps the order that was chosen.
  expect(contactReads(platform).at(-1)).toEqual({
    offset: '0',
    limit: '10',
    search: '',
    ordering: 'submitted_by__first_name',
    state_in: 'accepted,returned',
  });
});

test('what could not be read says so, and is read again', async ({ page, platform }) => {
  // Twice, once for the requests and once for the contacts. With the card that makes three
  // buttons.
  platform.fail('GET', LIST, 500, { times: 2 });
  platform.fail('GET', /my-card/, 500);
  await page.goto(CARDS);
  await expect(button(page, 'Try again')).toHaveCount(3);
  // A list that failed must not pass for an empty one.
  await expect(page.getByText('You have no')).toHaveCount(0);

  for (const what of ['card', 'requests', 'contacts']) {
    await page
      .locator('ov-load-failure', { hasText: `load your ${what}.` })
      .getByRole('button')
      .click();
  }
  await expect(myCard(page)).toContainText('Ann Archer');
  await expect(requests(page)).toHaveCount(3);
  await expect(pile(page)).toHaveCount(9);
});

test('notes stay until they are saved, and are in the downloaded card', async ({ page, platform }) => {
  await page.goto(CARDS);
  await button(page, 'Notes').click();
  const notes = page.getByRole('textbox', { name: 'Notes for' });
  await expect(notes).toHaveValue('Send the slides after the keynote.');
  await notes.fill('Call on Monday');
  // With unsaved text, neither a click beside the dialog nor Escape may close it. Both are tried
  // before the first save, and the text has to be there still after that has failed.
  await expect(page.locator('ion-modal')).toHaveJSProperty('backdropDismiss', false);
  await page.locator('ion-modal').click({ position: { x: 5, y: 5 } });
  await page.keyboard.press('Escape');
  platform.fail('PATCH', /requests/, 500);
  await button(page, 'Save').click();
  await expect(page.getByText('This answer was asked to fail.').first()).toBeVisible();
  await expect(notes).toHaveValue('Call on Monday');
  await button(page, 'Save').click();
  await expect(notes).toBeHidden();

  // The wait starts together with the click, as a download that began earlier would be missed.
  const [download] = await Promise.all([
    page.waitForEvent('download'),
    button(page, 'Download card').click(),
  ]);
  expect(download.suggestedFilename()).toMatch(/^contact-demo-.*\.vcard$/);
  expect(await readFile(await download.path(), 'utf8')).toContain('NOTE:Call on Monday');
  await button(page, 'Notes').click();
  await expect(notes).toHaveValue('Call on Monday');
});

test('a note that fails without a line leaves the contacts there, and scrolling loads more', async ({
  page,
  platform,
}) => {
  await page.goto(CARDS);
  await expect(pile(page)).toHaveCount(9);
  // The second read of the pending requests has to be over, or it would use up the failure that is
  // meant for the contacts.
  await expect
    .poll(() => platform.requests.filter(({ query }) => query['state'] === 'submitted').length)
    .toBe(2);
  await button(page, 'Notes').click();
  await page.getByRole('textbox', { name: 'Notes for' }).fill('Call on Monday');
  // A status of 0 breaks the connection instead of answering, and done lets the platform carry out
  // the change first. So the note is stored but its answer is lost, and so is the read of the
  // contacts that follows.
  platform.fail('PATCH', /requests/, 0, { done: true });
  platform.fail('GET', LIST, 0, { done: true });
  // Listens before the press, and for the contacts alone. The second save must not come before
  // their read has failed.
  const lost = page.waitForEvent('requestfailed', (request) => request.url().includes('state_in='));
  await button(page, 'Save').click();
  await lost;
  await button(page, 'Save').click();
  await expect(page.locator('ion-modal')).toHaveCount(0);

  await expect(page.getByText('We could not load your contacts.')).toHaveCount(0);
  await page
    .locator('ov-user-business-cards-contacts-list .scroller')
    .evaluate((list) => list.scrollTo(0, 1e5));
  // Two pages of ten, less the selected card: the lost read has not stopped the paging.
  await expect(pile(page)).toHaveCount(19);
});

test('the editor saves the picture of the event as "app", and the card wears it', async ({
  page,
  platform,
}) => {
  // A copy from before the save, to compare with what is sent.
  const design = { ...platform.data.cardDesigns[1] };
  await page.goto(CARDS);
  await button(page, 'Edit').click();
  await expect(button(page, 'Teal')).toHaveAttribute('aria-pressed', 'true');
  await button(page, 'Event').click();
  await button(page, 'Location').click();
  await expect(myCard(page)).toContainText(platform.data.people[0].location);
  await button(page, 'Save Changes').click();

  await expect(page.getByText('Your changes have been saved successfully').first()).toBeVisible();
  await expect(page).toHaveURL(CARDS);
  // The whole design is sent, with "app" in place of the picture's address. The card then shows
  // the address from the event's settings.
  expect(lastPatch(platform)).toEqual({
    ...design,
    background: 'app',
    profile_fields: [...design.profile_fields, 'location'],
  });
  await expect(myCard(page)).toHaveCSS(
    'background-image',
    `url("${platform.data.cardSettings.custom_app_background}")`,
  );
});

test('a card colour replaces both pictures, and a card needs a detail', async ({ page, platform }) => {
  Object.assign(platform.data.cardDesigns[1], {
    profile_fields: ['email'],
    custom_background: `${platform.url}/media/photos/own.svg`,
  });
  await page.goto(`${CARDS}/edit`);
  // Email is the only detail, so switching it off leaves none and blocks saving. The second press
  // brings it back.
  await button(page, 'Email').click();
  await expect(button(page, 'Save Changes')).toBeDisabled();
  await button(page, 'Email').click();

  const colour = page.getByRole('group', { name: 'Custom card colour' });
  // The new colour hides the picture while the dialog is still open. The answer then decides:
  // Cancel brings own.svg back, Accept keeps the colour.
  const pick = async (answer: string) => {
    await colour.getByRole('button', { name: 'Select a colour' }).click();
    await colour.getByRole('slider', { name: 'Hue' }).press('PageUp');
    await expect(myCard(page)).toHaveCSS('background-image', 'none');
    await button(page, answer).click();
  };
  await pick('Cancel');
  await expect(myCard(page)).toHaveCSS('background-image', /own\.svg/);
  await pick('Accept');
  await button(page, 'Save Changes').click();

  await expect(page).toHaveURL(CARDS);
  expect(lastPatch(platform)).toMatchObject({
    background: null,
    custom_background: null,
    custom_card_color: expect.stringMatching(/^#[0-9a-f]{6}$/),
  });
});

test('the editor waits for an upload before it saves', async ({ page, platform }) => {
  const release = Promise.withResolvers<void>();
  // Holds the upload until release is resolved, so that the button can be checked while it is
  // under way.
  await page.route('**/storage/', (route) => release.promise.then(() => route.continue()));
  await page.goto(`${CARDS}/edit`);
  await page
    .getByRole('group', { name: 'Custom background image' })
    .locator('input')
    .setInputFiles({ name: 'own.png', mimeType: 'image/png', buffer: Buffer.from('content') });
  await expect(button(page, 'Save Changes')).toBeDisabled();
  release.resolve();
  await expect(page.getByText('Uploaded', { exact: true })).toBeAttached();
  await button(page, 'Save Changes').click();

  await expect(page).toHaveURL(CARDS);
  // What is saved is the address that the upload was given, and it takes the place of the chosen
  // background.
  expect(lastPatch(platform)).toMatchObject({
    background: null,
    custom_background: expect.stringContaining('/storage/images/'),
  });
});

test('an event without custom designs offers the details and the logo alone', async ({ page, platform }) => {
  platform.data.cardSettings.custom_card_design_enabled = false;
  // Waits for the settings as well, or the groups could be judged before the page knows that
  // designs are off. The list has to match in number and order.
  await Promise.all([page.waitForResponse(/business-cards\/settings/), page.goto(`${CARDS}/edit`)]);
  await expect(page.locator('legend')).toHaveText(['Personal details', 'Social details', /Company Logo/]);
});

test('without a camera the scanner says so', async ({ page }) => {
  // The computer that runs the tests may have one.
  await page.addInitScript(() => (navigator.mediaDevices.enumerateDevices = async () => []));
  await page.goto(CARDS);
  await button(page, 'Scan').click();
  await button(page, 'Open Scanner').click();
  await expect(page.getByText('We were unable to detect a camera connected to your device.')).toBeVisible();
  await button(page, 'Close').click();
  await button(page, 'Close And Return To Card').click();
  await expect(myCard(page)).toBeVisible();
});

test('a card leads to its owner, in the ways that its design shows', async ({ page, platform }) => {
  const [, second] = namesOf(platform, 'contacts');
  const { people, cardDesigns, cardRequests } = platform.data;
  const owner = people.find(({ first_name, last_name }) => `${first_name} ${last_name}` === second)!;
  owner.phone = '+1 (555) 01-23';
  cardDesigns[owner.id].profile_fields = ['first_name', 'last_name', 'phone'];
  platform.data.socialInfo = [
    { uuid: 'shown', site: 'linkedin', info: 'harbour', profile: owner.id },
    { uuid: 'not-shown', site: 'twitter', info: 'harbour', profile: owner.id },
  ];
  const opened: string[] = [];
  // Takes the place of window.open, so that addresses are noted and nothing is opened.
  await page.exposeFunction('open', (url: string) => opened.push(url));
  await page.goto(CARDS);
  await button(page, second).press('Enter');

  await button(page, 'linkedin').click();
  await button(page, 'Call this person').click();
  // The number loses its spaces, brackets and hyphen: "+1 (555) 01-23" is dialled as +15550123.
  await expect.poll(() => opened).toEqual(['https://www.linkedin.com/in/harbour', 'tel:+15550123']);
  // The design names no email, and the twitter entry isn't to be shown either.
  await expect(button(page, 'twitter').or(button(page, 'Send an email'))).toHaveCount(0);

  await button(page, 'View Profile').first().click();
  await expect(page).toHaveURL(`/demo/people/${cardRequests.at(-1)?.sender}`);
});
