/*
 * Follows a person through the client: the card behind a mention, the profile page with its
 * buttons, fields and documents, the exchange of business cards, and a person or company that
 * can't be loaded. Tests that need special content change the platform's data before they open the
 * page, since the page shows what it has loaded. Results are read from the page, from the
 * platform's log of requests, or from the browser itself, such as its clipboard.
 */
import { expect, test } from './fixtures.ts';

test('a mention opens a card about the person, from below on phones', async ({ page, platform, signIn }) => {
  platform.data.htmlPages.find(({ module }) => module === 18)!.html =
    '<p>Ask <ov-tag data-tagged-id="2">the chair</ov-tag></p>';
  const { first_name, last_name, company } = platform.data.people.find(({ id }) => id === 2)!;
  await signIn('ann@example.org', 'demo');
  // One pixel above the limit the card is a popover; at 576 px, further down, it is a sheet. The
  // two widths together pin the limit.
  await page.setViewportSize({ width: 577, height: 900 });
  await page.goto('/demo/modules/18/html');

  const mention = page.getByRole('button', { name: 'the chair' });
  await mention.click();
  const popover = page.locator('ion-popover ov-person-popover');
  await expect(popover).toContainText(`${first_name} ${last_name}`);
  await expect(popover).toContainText(company);
  const reads = platform.requests.filter(({ path }) => path.endsWith('/apps/demo/peoples/2/'));
  // The array has a single entry, so a second read of the same person would fail here just as a
  // different length of "fields" would.
  expect(reads.map(({ query }) => query['fields']?.length)).toEqual([13]);
  await popover.getByRole('button', { name: 'Close' }).press('Enter');
  await expect(popover).toBeHidden();

  await page.setViewportSize({ width: 576, height: 900 });
  await page.reload();
  // Opened by keyboard, so that the mention has the focus and can be expected to get it back when
  // Escape closes the sheet.
  await mention.press('Enter');
  const sheet = page.locator('ion-modal ov-person-popover');
  await expect(sheet.getByRole('button', { name: 'Go to profile' })).toBeInViewport();
  await page.keyboard.press('Escape');
  await expect(sheet).toBeHidden();
  await expect(mention).toBeFocused();

  // The second time the chat is there at once, while the card is still closing.
  for (let visit = 0; visit < 2; visit++) {
    await mention.click();
    await sheet.getByRole('button', { name: 'Message' }).click();
    await expect(page.getByRole('textbox', { name: 'Message' })).toBeFocused();
    await page.goBack();
  }
});

test('the ways to reach somebody stand in a footer below 992 px, and in the header from there', async ({
  page,
  signIn,
}) => {
  await signIn('ann@example.org', 'demo');
  await page.setViewportSize({ width: 991, height: 900 });
  await page.goto('/demo/people/2');
  const footer = page.locator('ov-person-footer').getByRole('button');
  // Filtered by name because the header can hold other buttons too, such as Phone and Website.
  const header = page.locator('ov-person-header').getByRole('button', { name: /Video Call|Chat|Meeting/ });

  await expect(page).toHaveTitle(/Bob Castillo/);
  await expect(footer).toContainText(['Video Call', 'Chat', 'Meeting']);
  // A count of zero means that the buttons are not in the page at all, where a hidden copy would
  // still be counted.
  await expect(header).toHaveCount(0);

  await page.setViewportSize({ width: 992, height: 900 });
  await expect(header).toHaveCount(3);
  await expect(footer).toHaveCount(0);
});

test("a person's page has their sessions, fields and documents, and nothing in them runs", async ({
  page,
  platform,
  signIn,
}) => {
  const { people, sessions, documents, customValues } = platform.data;
  sessions[0].speakers = [2];
  people[1].documents = [2, 3];
  // The text "there" has to survive while the frame and the id are removed. Browsers offer an
  // element with an id as a property of window, and androidBridge is the property by which a page
  // takes itself to be inside an Android app.
  people[1].about = '<b>Hello</b><iframe srcdoc="Session expired"></iframe><p id="androidBridge">there</p>';
  // Bob has documents 2 and 3, but with this one in German only, a single heading is expected in
  // his list.
  documents.find(({ id }) => id === 3)!.available_languages = ['de'];
  const ofBob = { content_type: 'people', object_id: '2' };
  // One value is an address that would run as script if it became a link, so it has to appear as
  // plain text. The other keeps its bold type but must lose the onerror handler.
  customValues.push(
    { ...ofBob, uuid: 'a', custom_field: 'field-2', value: 'javascript:alert(1)' },
    {
      ...ofBob,
      uuid: 'b',
      custom_field: 'field-3',
      value: '<b>Sailor</b><img src="data:," onerror="throw 1">',
    },
  );
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo/people/1');
  // Once this text shows, the page has its content; before that, the missing heading below would
  // prove nothing.
  await expect(page.getByText('T-1001')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Profile Card' })).toBeHidden();

  await page.goto('/demo/people/2');
  const fields = page.locator('.ov-people-page-2 ov-custom-fields');
  await expect(fields.getByRole('heading')).toHaveText([
    'Favourite topic',
    'Publications',
    'Short biography',
  ]);
  await expect(fields.locator('b')).toHaveText('Sailor');
  await expect(fields.getByText('javascript:alert(1)')).toBeVisible();
  await expect(fields.locator('a, [onerror]')).toHaveCount(0);
  await expect(page.getByText('there', { exact: true })).toBeVisible();
  await expect(page.locator('iframe, #androidBridge')).toHaveCount(0);
  await expect(page.locator('ov-documents-list').getByRole('heading')).toHaveText([/Floor plan/]);

  await page.getByText(sessions[0].title, { exact: true }).first().click();
  // The end of the pattern keeps the number whole: an id of 1 would not match an address ending in
  // 12.
  await expect(page).toHaveURL(new RegExp(`/${sessions[0].id}(\\?|$)`));
});

test('a phone number is copied as it is written, and dialled; a website that is none is only shown', async ({
  context,
  page,
  platform,
  signIn,
}) => {
  // Copying keeps "+49 (40) 12-34" as it stands, while dialling drops spaces, brackets and the
  // hyphen and gives tel:+49401234.
  Object.assign(platform.data.people[1], {
    phone: '+49 (40) 12-34',
    show_phone: true,
    website: 'ms-msdt:/id',
  });
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  // Remembers the address instead of opening it, so that nothing outside the page starts and the
  // test can read what would have been dialled. It has to be added before the page loads.
  await page.addInitScript('window.open = (address) => void (window.opened = address)');
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo/people/2');
  const popover = page.locator('ov-action-popover');

  const phone = page.locator('ov-person-header').getByRole('button', { name: 'Phone' });
  await phone.click();
  await popover.getByRole('button', { name: 'Copy to clipboard' }).click();
  await expect(page.getByText('Phone number copied to clipboard')).toBeVisible();
  await expect(popover).toHaveCount(0);
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('+49 (40) 12-34');

  await phone.click();
  await popover.getByRole('button', { name: 'Dial phone number' }).click();
  await expect(popover).toHaveCount(0);
  expect(await page.evaluate('window.opened')).toBe('tel:+49401234');

  await page.locator('ov-person-header').getByRole('button', { name: 'Website' }).click();
  await expect(popover).toContainText('ms-msdt:/id');
  await expect(popover.getByRole('button')).toHaveCount(2);
});

test('business cards are exchanged, and the message outlasts a failure', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo/people/13');
  await page.getByRole('button', { name: 'Exchange business cards' }).click();
  const message = page.locator('ion-modal').getByRole('textbox');
  const send = page.getByRole('button', { name: 'Send' });
  await message.fill('We met at the pier');

  // Only the first attempt fails. The second press of "Send" goes through with the text that was
  // kept in the box.
  platform.fail('POST', /exchange-cards/, 500, { body: { detail: 'Out of order' } });
  await send.click();
  await expect(page.getByText('Out of order')).toBeVisible();
  await expect(message).toHaveValue('We met at the pier');

  await send.click();
  await expect(page.getByText('Your exchange request has been sent successfully')).toBeVisible();
  await expect(message).toBeHidden();
});

for (const [path, request] of [
  ['people/2', /\/peoples\/2\/$/],
  ['company/1', /\/companies\/1\/$/],
] as const) {
  // Each path is tried twice: a 404 leads to the "not found" page, and then a slow failure is left
  // behind before it arrives.
  test(`${path} that can't be read is "not found", unless it has been left`, async ({ page, platform }) => {
    platform.fail('GET', request, 404);
    await page.goto(`/demo/${path}`);
    await expect(page).toHaveURL('/demo/404');

    platform.fail('GET', request, 500, { delay: 5000 });
    // Looks at the path only, since the patterns end in a slash and a query after it would keep
    // them from matching.
    const asked = page.waitForRequest((sent) => request.test(new URL(sent.url()).pathname));
    await page.goto(`/demo/${path}`);
    const sent = await asked;
    // Compares the request itself, so that some other request given up on leaving the page doesn't
    // count.
    const givenUp = page.waitForEvent('requestfailed', (failed) => failed === sent);
    await page.locator('ov-sidebar-left-list').getByText('Exhibitors').click();
    await givenUp;
    // The load that was given up must not pull the visitor away to the "not found" page.
    await expect(page).toHaveURL('/demo/modules/4/companies/list');
  });
}
