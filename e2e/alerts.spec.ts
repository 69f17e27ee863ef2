/*
 * Drives the notification features in a browser against a local platform whose data the tests can
 * change directly. A typical test fills platform.data, signs in, opens a page and waits for its
 * private channel, then publishes events and looks at toasts, popups, inbox rows and the unread
 * number at the start of the page title. Storing a record and publishing it are separate steps:
 * the event reaches the open page, while the stored record is what later requests find. Where the
 * traffic itself matters, platform.requests shows what the client asked for.
 */
import type { Page } from '@playwright/test';
import { privateChannel } from '../local-platform/index.ts';
import type { LocalPlatform } from '../local-platform/index.ts';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';
import { pause } from './pause.ts';

const PAGE = '/demo/modules/18/html';
const ANN = 1;
const CHANNEL = privateChannel('demo', ANN);

type Alert = LocalPlatform['data']['alerts'][number];
type Notification = LocalPlatform['data']['notifications'][number];

/**
 * The overrides are spread last, so they win over every default. The default group 4 is one that
 * the signed-in person belongs to; an alert for group 9 doesn't reach her.
 */
const createAlert = (id: number, more: Partial<Alert>): Alert => ({
  id,
  app: 'demo',
  title: `Alert ${id}`,
  description_short: 'In short',
  description: 'In plain words',
  description_rich: '<p>In full</p>',
  alert_type: 'notify',
  groups: ['4'],
  start: '2026-05-01T09:00:00Z',
  end: null,
  cta_button_text: '',
  deeplink_url: '',
  embedded_survey_id: null,
  mandatory_completion: false,
  read_by: [],
  archived_by: [],
  ...more,
});

/**
 * A higher id means an older entry, by one minute each: id 1 is created at 23:59 on 31 December
 * 2025, id 2 at 23:58. A list written with rising ids is therefore already sorted from newest to
 * oldest, as the inbox tests expect.
 */
const createNotification = (id: number, more: Partial<Notification> = {}): Notification => ({
  id,
  app: 'demo',
  person: ANN,
  message: `<h2>Entry ${id}.</h2><p>A line</p>`,
  event_type: 'session_changed',
  custom_deeplink: null,
  deeplink: '/demo/modules/19/iframe?from=inbox',
  read: false,
  archived: false,
  created: new Date(Date.UTC(2026, 0, 1) - id * 60_000).toISOString(),
  alert: null,
  ...more,
});

/**
 * A string given to hasText matches any part of the text, whatever its case. The full stop in
 * "Entry 4." matters for that reason: without it, entries 40 to 45 would match too.
 */
const toast = (page: Page, text: string) => page.locator('ov-notification').filter({ hasText: text });

/**
 * Every test that publishes events right after opening a page goes through here. Signing in comes
 * before the navigation, so that the page already starts with the login.
 */
async function openSignedIn(
  page: Page,
  platform: LocalPlatform,
  signIn: (email: string, appName: string) => Promise<void>,
  path = PAGE,
): Promise<void> {
  await signIn('ann@example.org', 'demo');
  await page.goto(path);
  // An event that is published before the page listens could be missed, so this returns when the
  // platform lists the private channel.
  await expect.poll(() => platform.channels()).toContain(CHANNEL);
}

test('a notification raises the number of unread ones until it is pressed', async ({
  page,
  platform,
  signIn,
}) => {
  platform.data.alerts = [];
  platform.data.notifications = [createNotification(1, { read: true })];
  await openSignedIn(page, platform, signIn);
  // Matches a title that doesn't start with a bracket. With nothing unread there is no number at
  // all, not "(0)".
  await expect(page).toHaveTitle(/^(?!\()/);

  // The same object is stored and published, and is kept in a variable because the end of the test
  // reads its state.
  const notification = createNotification(2);
  platform.data.notifications.push(notification);
  platform.publish(CHANNEL, 'notification_created', notification);
  await expect(page).toHaveTitle(/^\(1\) /);
  // The number on the toolbar would be read out in the middle of that.
  await expect(page.getByRole('status').filter({ hasText: 'Entry 2.' })).toContainText('A line');
  await expect(page.getByRole('status', { name: 'New Alerts' })).toHaveAttribute('aria-live', 'off');
  // The toast's own button carries the heading of the message as its name, and pressing it follows
  // the deeplink of the notification.
  await toast(page, 'Entry 2.').getByRole('button', { name: 'Entry 2.' }).click();

  await expect(page).toHaveURL('/demo/modules/19/iframe?from=inbox');
  await expect(page).toHaveTitle(/^(?!\()/);
  // The platform changes the stored record itself, so the object made above shows when the request
  // to mark it as read has arrived. That may be later than the new title, hence the poll.
  await expect.poll(() => notification.read).toBe(true);
});

test('notifications count also when they arrive while their number is being read', async ({
  page,
  platform,
  signIn,
}) => {
  platform.data.alerts = [];
  platform.data.notifications = [createNotification(1)];
  await openSignedIn(page, platform, signIn, '/demo/user/alerts');
  await expect(page).toHaveTitle(/^\(1\) /);

  // The last id handed out. The route handler raises it before each new notification, so the first
  // one to arrive is Entry 2.
  let id = 1;
  // Makes every count out of date on purpose. The real answer is fetched first, then a
  // notification arrives, and the old answer is handed over after its toast is on screen. A client
  // that simply took over the number would lose the newcomer.
  await page.route(/table\/.*limit=0/, async (route) => {
    const answer = await route.fetch();
    // Ends the chain after entries 2, 3 and 4. If each arrival led to another count and each count
    // to another arrival, the number would never come to rest.
    if (id < 4) {
      const notification = createNotification(++id);
      platform.data.notifications.push(notification);
      platform.publish(CHANNEL, 'notification_created', notification);
      await expect(toast(page, `Entry ${id}.`)).toBeVisible();
    }
    await route.fulfill({ response: answer });
  });
  await page.getByRole('button', { name: 'Mark as read', exact: true }).click();
  await expect(toast(page, 'Entry 4.')).toBeVisible();
  // Entry 1 has been read and three have arrived since, which makes 3.
  await expect(page).toHaveTitle(/^\(3\) /);
  // A late answer could still overwrite a number that was right for a moment, so the title is
  // checked again after a while.
  await pause(page, 1500);
  await expect(page).toHaveTitle(/^\(3\) /);
});

test('the address of a notification leads to what it speaks of', async ({
  page,
  platform,
  signIn,
  allowErrors,
}) => {
  // The lookup of notification 8, which isn't in the data, ends in a 404 that the browser reports
  // as an error.
  allowErrors(/404.*deeplink/);
  platform.data.notifications = [createNotification(7)];
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo/deeplink-notification/7');
  await expect(page).toHaveURL('/demo/modules/19/iframe?from=inbox');

  await page.goto('/demo/deeplink-notification/8');
  await expect(page).toHaveURL('/demo/404');
});

test('alerts reach the groups that they are for', async ({ page, platform, signIn }) => {
  platform.data.alerts = [];
  // The archived one doesn't count, neither in the title nor in the digest: both say 1.
  platform.data.notifications = [createNotification(1), createNotification(2, { archived: true })];
  await openSignedIn(page, platform, signIn);
  await expect(page).toHaveTitle(/^\(1\) /);
  const digest = toast(page, 'You have 1 unread alerts');
  await expect(digest).toBeVisible();
  // It lies above everything, and would cover the menu.
  await page.getByRole('button', { name: 'Profile' }).click();
  await expect(digest).toBeHidden();
  await page.keyboard.press('Escape');
  // The menu merely hides the digest. It was neither dismissed nor read, so it has to return when
  // the menu closes.
  await expect(digest).toBeVisible();

  // Neither a plain string nor an alert without a list of groups may show anything or stop the
  // handling of the events that follow.
  platform.publish(CHANNEL, 'appalert.sent', 'not a record');
  platform.publish(CHANNEL, 'appalert.sent', { ...createAlert(10, {}), groups: null });
  platform.publish(CHANNEL, 'appalert.sent', createAlert(11, { groups: ['9'] }));
  // Stored before the alert is published, so that a count prompted by the event finds it. The
  // unread ones are then 1 and 12, which gives 2.
  platform.data.notifications.push(createNotification(12));
  platform.publish(CHANNEL, 'appalert.sent', createAlert(12, {}));

  await expect(toast(page, 'Alert 12')).toBeVisible();
  await expect(page).toHaveTitle(/^\(2\) /);
  // Alert 11 was published before Alert 12, whose toast is already visible. Checked any earlier,
  // its absence would prove little.
  await expect(toast(page, 'Alert 11')).toHaveCount(0);
});

test('popup alerts open one after another, the earliest first', async ({ page, platform, signIn }) => {
  const popup = (id: number, start: string, more: Partial<Alert> = {}) =>
    createAlert(id, { alert_type: 'popup', start, ...more });
  platform.data.notifications = [];
  // Of these four, two should open: 22 at nine, then 21 at ten. Alert 23 ended at half past eight,
  // and 24 has been read by this person.
  platform.data.alerts = [
    popup(21, '2026-05-01T10:00:00Z'),
    popup(22, '2026-05-01T09:00:00Z'),
    popup(23, '2026-05-01T08:00:00Z', { end: '2026-05-01T08:30:00Z' }),
    popup(24, '2026-05-01T08:00:00Z', { read_by: [ANN] }),
  ];
  // Gives the ids in the order of the requests. A path that ends in /alerts/22/read/ yields "22";
  // any other yields an empty array, which flatMap drops.
  const markedAsRead = () =>
    platform.requests.flatMap(({ path }) => /\/alerts\/(\d+)\/read\/$/.exec(path)?.[1] ?? []);
  await openSignedIn(page, platform, signIn);

  // Alert 25 arrives while 21 is open. Although it has the earliest start of all, it has to wait
  // for its turn and doesn't replace the open dialog.
  for (const id of ['22', '21', '25']) {
    await expect(page.getByRole('dialog', { name: `Alert ${id}` })).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(1);
    // Who is typing just then doesn't close it.
    await expect(page.locator('ion-modal :focus')).toHaveCount(1);
    // Space presses a button that has the focus. If the focus were on the Close button, the dialog
    // would go here and the steps below would no longer act on it.
    await page.keyboard.press('Space');
    if (id === '21') platform.publish(CHANNEL, 'appalert.sent', popup(25, '2026-05-01T07:00:00Z'));
    if (id === '21') platform.data.alerts.push(popup(25, '2026-05-01T07:00:00Z'));
    await page.getByRole('button', { name: 'Close' }).click();
    await expect.poll(() => markedAsRead().at(-1)).toBe(id);
  }

  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.locator('ov-notification')).toHaveCount(0);
  // Compares the whole list, so an alert that was marked twice, or one that was never shown, fails
  // the test as well.
  expect(markedAsRead()).toEqual(['22', '21', '25']);
});

test('the inbox shows every row once, also when some of them go', async ({ page, platform, signIn }) => {
  // Ids 1 and 2 are unread, the other 43 are read. With 20 rows to a page, the inbox has to load
  // more than once.
  platform.data.notifications = Array.from({ length: 45 }, (_, i) =>
    createNotification(i + 1, { read: i > 1 }),
  );
  await openSignedIn(page, platform, signIn, '/demo/user/alerts');
  const rows = page.getByRole('list', { name: 'Alerts' }).getByRole('listitem');
  await expect(rows).toHaveCount(20);

  // Archiving moves the rest of the list up on the server. After three rows have gone, a next page
  // that still started at offset 20 would begin with Entry 24 and skip 21, 22 and 23.
  for (const id of [1, 2, 9]) {
    await rows
      .filter({ hasText: `Entry ${id}.` })
      .getByRole('button', { name: 'Archive' })
      .press('Enter');
    await expect(rows.filter({ hasText: `Entry ${id}.` })).toHaveCount(0);
    // Not the next one's first button.
    await expect(
      page.getByRole('button', { name: 'Archive', description: `Entry ${id + 1}.` }),
    ).toBeFocused();
  }
  // The only unread ones were among them.
  await expect(page).toHaveTitle(/^(?!\()/);
  // Scrolling to the last row brings the next page, and the last row is then another one. The
  // short timeout lets each try scroll again soon, until 45 less 3 rows are there.
  await expect(async () => {
    await rows.last().scrollIntoViewIfNeeded();
    await expect(rows).toHaveCount(42, { timeout: 500 });
  }).toPass();

  // The number alone could hide one row shown twice and another left out. Comparing the headings
  // with the data also checks their order.
  const titles = await rows.getByRole('heading').allTextContents();
  expect(titles).toEqual(
    platform.data.notifications.filter(({ archived }) => !archived).map(({ id }) => `Entry ${id}.`),
  );
  // The limit tells requests for rows from those with limit=0, which ask for the number.
  const reads = () =>
    platform.requests.filter(({ path, query }) => path.endsWith('/table/') && query['limit'] === '20');
  // When everything has been loaded, scrolling up and down again must not cause another request,
  // not even after a pause.
  const asked = reads().length;
  await rows.first().scrollIntoViewIfNeeded();
  await rows.last().scrollIntoViewIfNeeded();
  await pause(page, 2500);
  expect(reads()).toHaveLength(asked);
});

test('the inbox is narrowed, searched and cleared', async ({ page, platform, signIn }) => {
  const alert = createAlert(31, {
    alert_type: 'persistent',
    cta_button_text: 'See them',
    deeplink_url: 'https://example.org/?action=open-module&targetAppUrl=demo&id=18',
  });
  platform.data.alerts = [alert];
  platform.data.notifications = [
    createNotification(1),
    createNotification(2, { alert: alert.id }),
    createNotification(3, { read: true }),
    createNotification(4, { archived: true }),
  ];
  await openSignedIn(page, platform, signIn, '/demo/user/alerts');
  const titles = page.getByRole('list', { name: 'Alerts' }).getByRole('heading');
  const tab = (name: string) => page.locator('ion-segment-button').filter({ hasText: name });
  await expect(titles).toHaveText(['Entry 1.', 'Alert 31', 'Entry 3.']);
  await expect(page).toHaveTitle(/^\(2\) /);

  // Status 200 with a delay is no failure, but a slow answer. It leaves time to see that the rows
  // of the inbox go at once when the tab changes, before the archived ones come.
  platform.fail('GET', '/apps/demo/me/notifications/table/', 200, { delay: 1500 });
  await tab('Archived').click();
  await expect(titles).toHaveCount(0);
  await expect(titles).toHaveText(['Entry 4.']);
  await page.getByRole('button', { name: 'Unarchive' }).click();
  await expect(page.getByRole('heading', { name: 'No alerts have been found' })).toBeVisible();
  await tab('Inbox').click();
  await expect(titles).toHaveText(['Entry 1.', 'Alert 31', 'Entry 3.', 'Entry 4.']);
  // Entry 4 was archived while still unread, so bringing it back raises the number from 2 to 3.
  await expect(page).toHaveTitle(/^\(3\) /);

  await page.getByRole('checkbox', { name: 'All Read' }).click();
  await expect(titles).toHaveText(['Entry 1.', 'Alert 31', 'Entry 4.']);
  await page.getByRole('searchbox').fill('entry');
  // The titles are the same before and after the search, so they can't show that it has happened.
  // The request and the vanished spinner do.
  await expect.poll(() => platform.requests.some(({ query }) => query['search'] === 'entry')).toBe(true);
  await expect(page.locator('ov-loading-spinner')).toHaveCount(0);
  // Alert 31 stays although its title lacks the word; the message of its notification contains
  // "Entry 2.".
  await expect(titles).toHaveText(['Entry 1.', 'Alert 31', 'Entry 4.']);
  await page
    .getByRole('listitem')
    .filter({ hasText: 'Entry 1.' })
    .getByRole('button', { name: 'Mark as read' })
    .click();
  // With the read ones filtered out, a row leaves the list as soon as it is marked.
  await expect(titles).toHaveText(['Alert 31', 'Entry 4.']);

  await page.getByRole('button', { name: 'Mark all as read' }).click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(titles).toHaveText(['Alert 31', 'Entry 4.']);
  await page.getByRole('button', { name: 'Mark all as read' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByRole('heading', { name: 'No alerts have been found' })).toBeVisible();
  await expect(page).toHaveTitle(/^(?!\()/);

  // Everything is read by now, so the filter has to be switched back before the row with the
  // button can be pressed.
  await page.getByRole('checkbox', { name: 'All Read' }).click();
  await page.getByRole('button', { name: 'See them' }).click();
  await expect(page).toHaveURL('/demo/modules/18/html');
});

test('adverts take turns and lead to their sponsors', async ({ page, platform }) => {
  // Replaces the timers of the page, and so has to come before it loads. The change of adverts
  // then follows runFor instead of real time.
  await page.clock.install();
  // Set on the context because the sponsor opens in a page of its own, which a route on this page
  // wouldn't cover.
  await page.context().route('https://sponsor.example/', (route) => route.fulfill({ body: 'Our offers' }));
  platform.data.htmlPages.find(({ module }) => module === 18)!.html = '<ov-banner-ad></ov-banner-ad>';
  // Advert 2 is shown first although 7 leads the list. Both use the same picture, and the part
  // after the question mark tells them apart.
  platform.data.bannerAds = [
    { id: 7, app: 'demo', image: '/assets/icons/close.svg?7', url: 'https://sponsor.example/' },
    { id: 2, app: 'demo', image: '/assets/icons/close.svg?2', url: null },
  ];
  await page.goto(PAGE);
  // The last one may still be fading behind it.
  const advert = page.locator('ov-html ov-banner-ad img').first();

  await expect(advert).toHaveAttribute('src', /2$/);
  await page.clock.runFor(4000);
  await expect(advert).toHaveAttribute('src', /7$/);

  // The wait starts before the click, since a popup that opened earlier would be missed.
  const sponsor = page.waitForEvent('popup');
  await advert.click();
  await expect((await sponsor).getByText('Our offers')).toBeVisible();
});

const persistent = (id: number, more: Partial<Alert> = {}) =>
  createAlert(id, {
    alert_type: 'persistent',
    cta_button_text: 'Go there',
    deeplink_url: 'https://example.org/?action=open-module&targetAppUrl=demo&id=18',
    ...more,
  });

test('toasts stand side by side whatever their ids, and go with their event or login', async ({
  page,
  platform,
  signIn,
}) => {
  platform.data.alerts = [];
  platform.data.notifications = [];
  await openSignedIn(page, platform, signIn);
  // An alert and a notification with the same id must not replace each other. The empty link also
  // leaves the alert without its button, although it has a text for one.
  platform.publish(CHANNEL, 'appalert.sent', persistent(5, { deeplink_url: '' }));
  platform.publish(CHANNEL, 'notification_created', createNotification(5));
  await expect(page.locator('ov-notification')).toHaveText([/Alert 5/, /Entry 5/]);
  await expect(page.getByRole('button', { name: 'Go there' })).toHaveCount(0);

  await followLink(page, '/other');
  await expect(page).toHaveURL(/\/other\/modules\//);
  await expect(page.locator('ov-notification')).toHaveCount(0);

  await page.goto(PAGE);
  // The page has just been loaded anew and may not be listening yet, so the alert is published
  // again with each try until its toast appears.
  await expect(async () => {
    platform.publish(CHANNEL, 'appalert.sent', persistent(6));
    await expect(toast(page, 'Alert 6')).toBeVisible({ timeout: 500 });
  }).toPass();
  await page.locator('ov-toolbar .user').click();
  await page.getByRole('button', { name: /log ?out/i }).click();
  await expect(toast(page, 'Alert 6')).toHaveCount(0);
});

test('of many persistent alerts each stays until it is closed, and the newest is in sight', async ({
  page,
  platform,
  signIn,
}) => {
  platform.data.alerts = [];
  platform.data.notifications = [];
  await page.setViewportSize({ width: 390, height: 700 });
  await openSignedIn(page, platform, signIn);
  for (let id = 1; id <= 8; id++) platform.publish(CHANNEL, 'appalert.sent', persistent(id));
  // A ratio of 1 asks for the whole toast to be in sight on this small screen, not just an edge of
  // it.
  await expect(toast(page, 'Alert 8')).toBeInViewport({ ratio: 1 });

  // Starts with the oldest, so each one has to be reachable below the newer ones. After closing
  // number 3, for example, 5 are left.
  for (let id = 1; id <= 8; id++) {
    await toast(page, `Alert ${id}`).getByRole('button', { name: 'Dismiss notification' }).click();
    await expect(page.locator('ov-notification')).toHaveCount(8 - id);
  }
});

test('what a toast leads to is read once, and opens in plain sight', async ({ page, platform, signIn }) => {
  const alerts = [persistent(7), persistent(8, { deeplink_url: 'leads-nowhere' })];
  platform.data.alerts = alerts;
  platform.data.notifications = [
    createNotification(1, { alert: 7 }),
    createNotification(2, { alert: 8 }),
    createNotification(3),
  ];
  await openSignedIn(page, platform, signIn, '/demo/user/alerts');
  // Finds the buttons of the single rows. "Mark all as read" doesn't fit the pattern.
  const unreadRows = page.getByRole('button', { name: /mark as read/i });
  await expect(unreadRows).toHaveCount(3);
  for (const alert of alerts) platform.publish(CHANNEL, 'appalert.sent', alert);

  await toast(page, 'Alert 8').getByRole('button', { name: 'Go there' }).click();
  // The link of Alert 8 leads nowhere, but pressing its toast still marks its notification as
  // read.
  await expect(unreadRows).toHaveCount(2);
  // The first unread row belongs to Alert 7, whose toast is still open. Entry 3 is the one that
  // remains.
  await unreadRows.first().press('Enter');
  await expect(page).toHaveTitle(/^\(1\) /);
  await expect(page.getByText('Alert has been marked as read')).toBeAttached();
  // A second press, to make sure, doesn't archive it.
  await page.keyboard.press('Enter');
  await expect(page.getByRole('list', { name: 'Alerts' }).getByRole('listitem')).toHaveCount(3);

  await page.locator('ov-toolbar .user').click();
  const logOut = page.getByRole('button', { name: /log ?out/i });
  await expect(logOut).toBeInViewport({ ratio: 1 });
  await toast(page, 'Alert 7').getByRole('button', { name: 'Go there' }).click();
  await expect(page).toHaveURL(PAGE);
  await expect(logOut).toBeHidden();
  // Alert 7 had already been read in the inbox. If its toast counted it a second time, the number
  // would fall from 1 to nothing.
  await expect(page).toHaveTitle(/^\(1\) /);
});

test('a toast that is pressed closes the "More" sheet, also for the page that is open', async ({
  page,
  platform,
  signIn,
}) => {
  // The "More" button belongs to this menu style on a narrow screen, so both are set before the
  // page opens.
  platform.data.apps.find(({ url_name }) => url_name === 'demo')!.menu_settings!.menu_style = 'tabs';
  platform.data.alerts = [];
  platform.data.notifications = [];
  await page.setViewportSize({ width: 390, height: 800 });
  await openSignedIn(page, platform, signIn);
  await page.getByRole('button', { name: 'More' }).click();
  await expect(page.getByRole('dialog')).toBeVisible();

  platform.data.alerts = [persistent(9)];
  platform.publish(CHANNEL, 'appalert.sent', persistent(9));
  // The link leads to the module that is already open. The address doesn't change, so the sheet
  // can't rely on a change of page to close it.
  await page.getByRole('button', { name: 'Go there' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});
