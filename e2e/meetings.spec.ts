/*
 * Walks through booking, answering, amending and joining meetings in a browser against a local
 * platform whose data the tests change directly. Before each test the seeded meetings are emptied
 * and three bookable days are set up, counted from DAY, so dates don't depend on when the tests
 * run. Small helpers find cards, cells and tabs, and writes() turns the recorded requests into a
 * list that tests compare with what should have been sent. Failures, delays and held requests are
 * armed before the step that meets them. Server news goes through notify(), which first waits for
 * the client's subscription.
 */
import type { Page } from '@playwright/test';
import { DateTime } from 'luxon';
import { privateChannel } from '../local-platform/index.ts';
import type { LocalPlatform } from '../local-platform/index.ts';
import type { Meeting } from '../local-platform/seed/meetings.ts';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';

const PAGE = '/demo/user/meetings';
const API = '/api/apps/demo/mbookings';
const PHONE = { width: 390, height: 844 };

/** The first day on which meetings can be booked: a Wednesday, as clocks change at weekends. */
const DAY = DateTime.now().setZone('Europe/Berlin').startOf('week').plus({ weeks: 2, days: 2 });

/** By the browser's clock. */
const at = (time: string, day: DateTime = DAY) =>
  DateTime.fromISO(`${day.toISODate()}T${time}`, { zone: 'Europe/Berlin' }).toUTC().toISO()!;

/**
 * By default an accepted meeting of persons 1 and 12, half an hour at location 3. Changes replace
 * whole fields, so a new invited_users has to name everybody.
 */
const meeting = (id: number, subject: string, changes: Partial<Meeting> = {}): Meeting => ({
  id,
  app: 'demo',
  owner_id: 1,
  subject,
  start: at('14:00'),
  end: at('14:30'),
  location_id: 3,
  invited_users: [1, 12].map((person) => ({ id: person, response: 'ACCEPTED' })),
  ...changes,
});
/**
 * The series ends the day after DAY, which makes two occurrences. Tests count on that number.
 */
const DAILY = {
  is_recurring: true,
  recurrence_pattern: '* * *',
  last_spawn_date: DAY.plus({ days: 1 }).toISODate(),
};
/**
 * Turns a meeting round: person 12 owns it, and the signed-in person 1 has yet to answer.
 */
const REQUEST: Partial<Meeting> = {
  owner_id: 12,
  invited_users: [
    { id: 12, response: 'ACCEPTED' },
    { id: 1, response: 'RECEIVED' },
  ],
};

/**
 * Keeps what changes something, in order of arrival, with the common prefix cut off: a PATCH to
 * the API's meeting/7/ becomes "PATCH /meeting/7/" beside its body. Requests to group-slots are
 * left out although they may not be GETs.
 */
const writes = ({ requests }: LocalPlatform) =>
  requests
    .filter(({ method, path }) => method !== 'GET' && path.startsWith(API) && !path.includes('group-slots'))
    .map(({ method, path, body }) => [`${method} ${path.slice(API.length)}`, body]);

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
/**
 * Text matches as a part, so "Talk 1" would also find "Talk 10". Choose subjects that tell cards
 * apart.
 */
const card = (page: Page, text: string) => page.getByRole('article').filter({ hasText: text });
/**
 * Anchored at the start, since "10:00" also ends the name of the cell before it, "09:50 - 10:00".
 */
const cell = (page: Page, start: string) => button(page, new RegExp(`^${start} - `));
const tab = (page: Page, name: string) => page.getByRole('tab', { name });

async function chooseFromMenu(page: Page, subject: string, entry: string) {
  // Occurrences of a series share their subject; the first card is the earliest of them.
  await card(page, subject).first().getByRole('button', { name: 'Open context menu' }).click();
  await page.locator('ion-popover').getByRole('button', { name: entry }).click();
  // The next call looks for a popover by tag name alone, so this one has to be gone first.
  await expect(page.locator('ion-popover')).toHaveCount(0);
}

async function chooseTime(page: Page, ...starts: string[]) {
  await page.getByLabel('Date', { exact: true }).fill(DAY.toISODate()!);
  await button(page, /^Time/).click();
  // Each start is pressed in turn, so several cells make up a longer time. The date is set
  // beforehand, as the cells belong to a day.
  for (const start of starts) await cell(page, start).click();
  await button(page, 'Confirm selection').click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
}

async function notify(platform: LocalPlatform, event: string) {
  const channel = privateChannel('demo', 1);
  // News published before the client has joined its channel would reach nobody, and the test would
  // wait in vain.
  await expect.poll(() => platform.channels()).toContain(channel);
  platform.publish(channel, 'notification_created', {
    id: 1,
    message: 'Hello',
    event_type: `zevozevaze_${event}`,
  });
}

test.beforeEach(async ({ platform: { data }, signIn }) => {
  Object.assign(data, { alerts: [], notifications: [], meetings: [], blockedTimes: [] });
  // Times are kept in UTC, so slice(11, 19) cuts the clock out of the moment: 09:00 in Berlin is
  // 07:00:00 in summer. With cells of 10 minutes and at most 45, four cells fit and a fifth
  // doesn't.
  Object.assign(data.meetingBookingConfig, {
    min_length: 10,
    max_length: 45,
    meeting_start: at('09:00').slice(11, 19),
    meeting_end: at('17:00').slice(11, 19),
    meetings_start_date: DAY.toISODate(),
    meetings_end_date: at('17:00', DAY.plus({ days: 2 })),
  });
  await signIn('ann@example.org', 'demo');
});

test('who may not book meetings is sent home', async ({ page, platform }) => {
  platform.data.people[0].meeting_booking_allowed = false;
  await page.goto(PAGE);

  await expect(page.getByText('You are not permitted to access this page')).toBeVisible();
  await expect(page).toHaveURL(/\/demo\/modules\//);
});

test('lists meetings by day and page by page, in one or two columns', async ({ page, platform }) => {
  // From another origin, as in native apps.
  platform.data.appConfigs['demo'] = { API_URL: `${platform.url.replace('localhost', '127.0.0.1')}/api/` };
  const now = new Date().toISOString();
  // The first talk is today, the next nine are on DAY and the other fifteen a day later. That
  // gives three headings, and a last day that spans two pages.
  platform.data.meetings = Array.from({ length: 25 }, (_, index) =>
    meeting(index + 1, `Talk ${index + 1}`, {
      start: index ? at('14:00', DAY.plus({ days: index > 9 ? 1 : 0 })) : now,
      end: at('15:00', DAY.plus({ days: 1 })),
    }),
  );
  // Leaves the fourth talk with its owner alone. It isn't shown, yet it still counts for paging,
  // which is why 9, 19 and 24 cards appear from offsets 0, 10 and 20.
  platform.data.meetings[3].invited_users.pop();
  await page.clock.setFixedTime(now);
  platform.fail('GET', `${API}/meetings/`, 500, { times: 4 });
  // One pixel above the change of layout: list and form stand side by side at 993, and one at a
  // time at 992.
  await page.setViewportSize({ width: 993, height: 800 });
  await page.goto(PAGE);
  await button(page, 'Try again').click();

  const cards = page.getByRole('article');
  for (const count of [9, 19, 24]) {
    await expect(cards).toHaveCount(count);
    // Bringing the last card into view is what makes the list fetch its next page.
    await cards.last().scrollIntoViewIfNeeded();
  }
  // The pattern allows a comma after the weekday or none, as date formats differ in that between
  // browser versions.
  const dayOf = (day: DateTime) => new RegExp(day.setLocale('en-GB').toFormat('cccc,? d LLLL'));
  await expect(page.getByRole('tabpanel').getByRole('heading', { level: 2 })).toHaveText([
    'Today',
    dayOf(DAY),
    dayOf(DAY.plus({ days: 1 })),
  ]);
  await expect(cards.first()).toContainText('Quayside café');

  const form = page.getByRole('heading', { name: 'Create a new meeting' });
  await page.getByLabel('Meeting Subject').fill('Kept');
  await page.setViewportSize({ width: 992, height: 800 });
  await expect(form).toBeHidden();
  await button(page, 'Schedule New Meeting').click();
  await expect(page.getByLabel('Meeting Subject')).toHaveValue('Kept');
  await expect(cards).toHaveCount(0);

  const offsets = platform.requests
    .filter(({ query }) => query['status'] === 'UPCOMING')
    .map(({ query }) => query['offset']);
  // Reads repeated after the failures share an offset, so duplicates are dropped before comparing.
  // What counts is that no page was skipped or asked for beyond the end.
  expect([...new Set(offsets)]).toEqual(['0', '10', '20']);
});

test('news keeps the list where it was, and a look at a meeting keeps the one that is begun', async ({
  page,
  platform,
}) => {
  platform.data.meetings = Array.from({ length: 15 }, (_, index) => meeting(index + 1, `Talk ${index + 1}`));
  await page.goto(`${PAGE}?personId=12`);
  await chooseTime(page, '09:00');
  // Fifteen talks take two pages. Talk 15 can't be scrolled to before Talk 10, the last of the
  // first page, has brought the second.
  await card(page, 'Talk 10').scrollIntoViewIfNeeded();
  await card(page, 'Talk 15').scrollIntoViewIfNeeded();

  platform.data.meetings[14].subject = 'Renamed';
  await notify(platform, 'meeting_updated');
  // The news must refresh the second page too. A list cut back to its first ten would lose this
  // card and the scroll position.
  await expect(card(page, 'Renamed')).toBeInViewport();

  await card(page, 'Renamed').getByRole('button', { name: 'View meeting' }).click();
  await expect(button(page, 'Send Invitation')).toBeHidden();
  await page.locator('ov-meeting-detail').getByRole('button', { name: 'Close' }).click();
  await expect(button(page, 'Time: 09:00 - 09:10')).toBeVisible();
});

test('what is entered for a meeting waits on other pages until it is sent', async ({ page, platform }) => {
  const subject = page.getByLabel('Meeting Subject');
  // Waits for the field to disappear before returning. Otherwise the old page could still be there
  // and the check would prove nothing about keeping the entries. The address has no personId this
  // time.
  const comeBack = async () => {
    await followLink(page, '/demo');
    await expect(subject).toHaveCount(0);
    await followLink(page, PAGE);
  };
  platform.data.meetings = [meeting(1, 'Coffee')];
  await page.goto(`${PAGE}?personId=2`);
  await expect(button(page, /^Remove Bob/)).toBeVisible();
  await subject.fill('Figures');
  // Another person in the address replaces the one chosen before, while the subject stays. That
  // "Figures" is still there shows at the end, after the edit is cancelled.
  await followLink(page, `${PAGE}?personId=12`);
  await expect(button(page, /^Remove Liam/)).toBeVisible();
  await expect(button(page, /^Remove Bob/)).toHaveCount(0);
  await chooseTime(page, '09:00');
  await page.getByLabel('Choose event location').selectOption('Roof terrace');
  // Editing has a draft of its own, apart from that of the new meeting. It survives leaving the
  // page, and cancelling it brings the new meeting's entries back.
  await chooseFromMenu(page, 'Coffee', 'Edit');
  await expect(subject).toHaveValue('Coffee');
  await subject.fill('Coffee outside');
  await comeBack();
  await chooseFromMenu(page, 'Coffee', 'Edit');
  await expect(subject).toHaveValue('Coffee outside');
  await button(page, /^Cancel$/).click();
  await expect(subject).toHaveValue('Figures');

  // Holds up the second of the two requests for a second, so the page is left in the middle of
  // sending. Both must still go out once each, and the form must be empty afterwards.
  platform.fail('POST', /meeting_invitees/, 200, { delay: 1000 });
  await button(page, 'Send Invitation').click();
  await comeBack();
  await expect(page.getByText('Your meeting request has been sent')).toBeVisible();
  await expect(subject).toHaveValue('');
  expect(writes(platform).map(([request]) => request)).toEqual([
    'POST /meetings/',
    'POST /meeting_invitees/2/',
  ]);
});

test('a list that was read before an answer doesn’t bring the request back', async ({ page, platform }) => {
  platform.data.meetings = [meeting(1, 'Lunch', REQUEST)];
  await page.goto(PAGE);
  await expect(tab(page, 'Requests 1')).toBeVisible();
  // They are read again once the client hears of news.
  const reads = () => platform.requests.filter(({ query }) => query['status'] === 'RECEIVED');
  // Both early reads have to be over before the route is placed. Otherwise the route, which
  // catches a single request, would catch one of them.
  await expect.poll(() => reads().length).toBe(2);
  // The handler neither answers nor continues, so the read that opening the tab starts stays
  // pending until the client drops it.
  await page.route(/status=RECEIVED/, () => {}, { times: 1 });
  await tab(page, 'Requests').click();

  const isDropped = page.waitForEvent('requestfailed', (request) =>
    request.url().includes('status=RECEIVED'),
  );
  // Declining has to abort the pending read. Its answer could date from before the refusal and put
  // the request back on the list.
  await button(page, 'Decline').click();
  await isDropped;
  await expect(page.getByText('You have no pending meeting requests')).toBeVisible();
});

test('books a meeting on a phone; what was entered stays when it fails', async ({ page, platform }) => {
  platform.data.blockedTimes = [{ app: 'demo', person: 12, start: at('10:00'), end: at('10:30') }];
  platform.fail('GET', `${API}/integration/`, 200, { delay: 500, times: 2 });
  platform.fail('POST', `${API}/meetings/`, 500);
  await page.setViewportSize(PHONE);
  await page.goto('/demo/people/12');
  await page
    .getByRole('main')
    .getByRole('button', { name: /meeting/i })
    .click();

  await expect(button(page, /^Remove Liam/)).toBeVisible();
  // The person is taken over into the form and the address is bare again, so a reload or a later
  // visit doesn't depend on a personId.
  await expect(page).toHaveURL(PAGE);
  await page.getByLabel('Date', { exact: true }).fill(DAY.toISODate()!);
  await button(page, /^Time/).click();
  // The other person is busy from 10:00 to 10:30, which covers three cells of ten minutes.
  for (const start of ['10:00', '10:10', '10:20']) await expect(cell(page, start)).toBeDisabled();
  await cell(page, '10:30').click();
  // Each round moves one cell to the right and adds it, so 10 minutes grow to 40. The cell at
  // 11:10 would make 50, above the limit of 45, and is therefore disabled.
  for (const minutes of [10, 20, 30]) {
    await expect(page.getByText(`${minutes} mins`)).toBeVisible();
    await page.keyboard.press('ArrowRight');
    await page.keyboard.press('Space');
  }
  await expect(page.getByText('40 mins')).toBeVisible();
  await expect(cell(page, '11:10')).toBeDisabled();
  await button(page, 'Confirm selection').click();

  await button(page, 'Send Invitation').click();
  await expect(page.getByText('You must select a location before creating a meeting')).toBeVisible();
  await expect(page.getByLabel('Choose event location')).toBeFocused();
  await page.getByLabel('Choose event location').selectOption('Roof terrace');
  await page.getByLabel('Recurrence').selectOption('Weekly');
  // The day before the meeting itself, so the series would end before it starts. This and the
  // lacking location are caught in the form: neither shows up among the writes.
  await page.getByLabel('Repeat Until').fill(DAY.minus({ days: 1 }).toISODate()!);
  await button(page, 'Send Invitation').click();
  await expect(page.getByText('A series cannot end before its first meeting')).toBeVisible();
  await page.getByLabel('Repeat Until').clear();
  await button(page, 'Send Invitation').click();
  await expect(page.getByText('This answer was asked to fail.').first()).toBeVisible();
  await button(page, 'Send Invitation').click();

  await expect(page.getByText('Your meeting request has been sent')).toBeVisible();
  const sent = expect.objectContaining({
    start: at('10:30'),
    end: at('11:10'),
    location_id: 4,
    recurrence_pattern: '* * 3',
  });
  // The refused POST created nothing, so the second attempt gets id 1 and the invitation goes to
  // that meeting. Both attempts carry the same entries. The invited id is a string here.
  expect(writes(platform)).toEqual([
    ['POST /meetings/', sent],
    ['POST /meetings/', sent],
    ['POST /meeting_invitees/1/', ['12']],
  ]);
  await expect(button(page, 'Choose a person to meet')).toBeVisible();
  // Going back leads straight to the person, which shows that the address with the personId didn't
  // stay in the history.
  await page.goBack();
  await expect(page).toHaveURL('/demo/people/12');
});

test('the time stays when the date changes, and a group can meet without somebody', async ({
  page,
  platform,
}) => {
  platform.data.blockedTimes = [{ app: 'demo', person: 2, start: at('10:00'), end: at('11:00') }];
  await page.goto(`${PAGE}?personId=12`);
  await chooseTime(page, '10:00');
  const date = page.getByLabel('Date', { exact: true });
  // The last of the three bookable days. The time is kept as a time of day and moves to the new
  // date.
  await date.fill(DAY.plus({ days: 2 }).toISODate()!);
  await expect(button(page, 'Time: 10:00 - 10:10')).toBeVisible();

  await button(page, 'Add more people').click();
  await expect(page.getByRole('searchbox', { name: 'Choose or find a person' })).toBeFocused();
  await page.keyboard.type('Bob Cast');
  // Waits until the search has narrowed the strip to one person, so that Enter goes to a button
  // that stays.
  await expect(page.locator('.strip > button')).toHaveCount(1);
  await button(page, /^Bob Castillo/).press('Enter');
  await expect(page.getByRole('heading', { name: 'Arrange a meeting with' })).toBeFocused();
  // Adding somebody clears the date, since the free times have to be worked out for the new group.
  await expect(date).toHaveValue('');
  await date.fill(DAY.toISODate()!);
  await button(page, /^Time/).click();
  await expect(page.getByRole('heading', { name: 'Group Availability' })).toBeVisible();
  // Bob is busy at this time, yet the cell can be chosen. With a group it names who is missing,
  // whereas with one other person a busy cell is disabled.
  await cell(page, '10:00').click();
  await expect(page.getByText('1 people unavailable')).toBeVisible();
  await expect(page.getByRole('img', { name: 'Bob Castillo: Unavailable' })).toBeVisible();
});

test('books an exhibitor’s representative, never oneself', async ({ page, platform }) => {
  platform.data.meetingBookingConfig.use_company_location = true;
  // Person 1 is the one signed in, so of the two representatives just Liam may be offered.
  platform.data.companies[2].representatives = [12, 1];
  await page.goto(`${PAGE}?companyId=1`);
  await button(page, 'Choose a different exhibitor').click();
  await expect(page.getByRole('searchbox', { name: 'Select an exhibitor' })).toBeFocused();
  await page.keyboard.type('gullw');
  await button(page, /^Gullwing Mobility/).click();
  await expect(page.locator(':focus')).toContainText('Gullwing Mobility');
  await button(page, 'Choose a person to meet').click();
  await expect(page.locator('.strip > button')).toHaveText([/Liam/]);
  await button(page, /^Liam/).click();
  await chooseTime(page, '09:00');
  await button(page, 'Send Invitation').click();

  await expect(tab(page, 'Upcoming')).toBeFocused();
  // After sending, the focus is on "Upcoming". A meeting still unanswered is found among the sent
  // requests.
  await tab(page, 'Requests').click();
  await tab(page, 'Sent').click();
  await expect(card(page, 'PENDING')).toContainText('Exhibitor Location');
  expect(writes(platform)[0][1]).toMatchObject({
    type: 'DELEGATE_TO_EXHIBITORS',
    company_id: 3,
    use_company_location: true,
  });
});

test('amends a series and an occurrence, and cancels one', async ({ page, platform }) => {
  platform.data.meetings = [meeting(7, 'Huddle', DAILY)];
  await page.goto(PAGE);

  await chooseFromMenu(page, 'Huddle', 'Edit Series');
  await expect(page.getByRole('heading', { name: 'Amend your meeting series' })).toBeVisible();
  await page.getByLabel('Meeting Subject').fill('Huddle up');
  await button(page, 'Send Invitation').click();
  // Changing a series has to be confirmed. Both occurrences take the new subject, as nothing has
  // set one apart yet.
  await button(page, 'Proceed').click();
  await expect(card(page, 'Huddle up')).toHaveCount(2);

  // The menu belongs to the first card, the occurrence on DAY at 14:00. The platform is told which
  // one by orig_start, the start it had in the series.
  await chooseFromMenu(page, 'Huddle', 'Edit Occurrence');
  await expect(page.getByRole('group', { name: 'Amend your meeting' })).toBeFocused();
  await expect(page.getByLabel('Recurrence')).toBeDisabled();
  await page.getByLabel('Meeting Subject').fill('Huddle outside');
  await button(page, 'Send Invitation').click();
  await card(page, 'Huddle outside').getByRole('button', { name: 'View meeting' }).click();

  await chooseFromMenu(page, 'Huddle', 'Cancel Occurrence');
  await button(page, "I've changed my mind").click();
  const menu = card(page, 'Huddle outside').getByRole('button', { name: 'Open context menu' });
  await expect(menu).toBeFocused();
  await menu.press('Enter');
  const entries = page.locator('ion-popover').getByRole('button');
  // Tab on the last entry must wrap to the first, so the focus stays in the menu until Escape
  // returns it to the button.
  await entries.last().press('Tab');
  await expect(entries.first()).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(menu).toBeFocused();
  await chooseFromMenu(page, 'Huddle', 'Cancel Occurrence');
  await button(page, "I'm sure").click();
  await expect(page.getByText('Your meeting has been cancelled')).toBeVisible();
  await expect(page.getByText('Huddle outside')).toHaveCount(0);

  const kept = { start: at('14:00'), end: at('14:30'), location_id: 3 };
  expect(writes(platform)).toEqual([
    ['PATCH /meeting/7/', expect.objectContaining({ ...kept, ...DAILY })],
    ['PATCH /recurring/meeting/7/', expect.objectContaining({ ...kept, orig_start: at('14:00') })],
    ['DELETE /recurring/meeting/7/', { orig_start: at('14:00') }],
  ]);
  // An occurrence must not carry the fields of recurrence, while the series above has to send them
  // along with its unchanged time and place.
  for (const key of Object.keys(DAILY)) expect(writes(platform)[1][1]).not.toHaveProperty(key);
});

test('answers requests, each to its end, and hears of new ones', async ({ page, platform, allowErrors }) => {
  allowErrors(/404.*reject/);
  // The series itself is accepted; just its occurrence at 14:00 on DAY is overridden by a request.
  // Together with the two single ones that makes three to answer.
  platform.data.meetings = [
    meeting(7, 'Moved huddle', { ...DAILY, owner_id: 12, occurrences: { [at('14:00')]: REQUEST } }),
    meeting(8, 'Sales pitch', REQUEST),
    meeting(9, 'Lunch', REQUEST),
  ];
  // The acceptance takes effect although its answer is an error. The message shows, and the count
  // still falls to two because the list follows the platform.
  platform.fail('POST', /accept/, 500, { done: true });
  // Each refusal takes half a second, so the second is pressed while the first is under way.
  // Neither may cancel or swallow the other.
  platform.fail('POST', /reject/, 200, { delay: 500, times: 2 });
  await page.goto(`${PAGE}?initialTab=requests`);
  await expect(tab(page, 'Requests 3')).toBeVisible();

  await card(page, 'Moved huddle').getByRole('button', { name: 'Accept', exact: true }).click();
  await expect(page.getByText('This answer was asked to fail.').first()).toBeVisible();
  await expect(tab(page, 'Requests 2')).toBeVisible();
  // The answered card disappears, and the focus goes on to the next one instead of being lost with
  // it.
  await expect(card(page, 'Sales pitch').getByRole('button', { name: 'Accept' })).toBeFocused();
  const decline = (subject: string) => card(page, subject).getByRole('button', { name: 'Decline' });
  await decline('Sales pitch').click();
  await decline('Lunch').click();
  await expect(page.getByText('You have no pending meeting requests')).toBeVisible();
  expect(writes(platform)).toEqual([
    ['POST /recurring/user_meetings/7/accept/', { orig_start: at('14:00') }],
    ['POST /user_meetings/8/reject/', {}],
    ['POST /user_meetings/9/reject/', {}],
  ]);

  platform.data.meetings.push(meeting(10, 'News', REQUEST));
  await notify(platform, 'invite_sent');
  await expect(tab(page, 'Requests 1')).toBeVisible();
  // Called off in the same moment.
  await page.route(/reject/, (route) => {
    // Removes the newest meeting, number 10, before the refusal is passed on. The platform then
    // answers 404, which is allowed above, and the request must leave the list all the same.
    platform.data.meetings.pop();
    return route.continue();
  });
  await decline('News').click();
  await expect(tab(page, 'Requests 0')).toBeVisible();
});

test('blocks times, frees the day, and saves nothing that isn’t seen', async ({ page, platform }) => {
  // Cells are half an hour long here, so 10:00 and 10:30 together block one hour.
  platform.data.meetingBookingConfig.min_length = 30;
  platform.data.meetings = [meeting(1, 'Booked')];
  await page.goto(`${PAGE}?initialTab=availability`);
  const confirm = button(page, 'Confirm selection');
  const allDay = page.getByRole('switch', { name: 'Available all day' });
  // Arming or pressing during a load or save could hit the wrong state, so steps wait until no
  // element says it is busy.
  const isIdle = () => expect(page.locator('[aria-busy=true]')).toHaveCount(0);

  await expect(cell(page, '14:00')).toBeDisabled();
  await expect(button(page, 'View previous day')).toBeDisabled();
  for (const start of ['10:00', '10:30']) await cell(page, start).click();
  platform.fail('PUT', `${API}/slots/`, 500);
  await confirm.click();
  await expect.poll(() => writes(platform).length).toBe(1);
  await isIdle();
  // The first save failed but the choice stayed, so confirming again sends the same body. That is
  // why the first two writes are equal.
  await confirm.click();
  await expect(page.getByText('Meeting availability has been updated')).toBeVisible();

  await expect(allDay).not.toBeChecked();
  await allDay.click();
  // A pressed cell is a free one. Switching the whole day on frees 10:00 again, and saving it
  // sends an empty list.
  await expect(cell(page, '10:00')).toHaveAttribute('aria-pressed', 'true');
  await confirm.click();
  await expect.poll(() => writes(platform).length).toBe(3);
  await isIdle();

  await allDay.click();
  await button(page, 'View next day').click();
  await expect(allDay).toBeChecked();
  await isIdle();
  // Picked on the next day and left without confirming. No write below contains it.
  await cell(page, '09:00').click();
  await tab(page, 'Upcoming').click();
  await expect(allDay).toHaveCount(0);
  await tab(page, 'My Availability').click();
  await isIdle();
  await button(page, 'View next day').click();
  // One step reaches the last of three days, so the second day was still open after coming back to
  // the tab.
  await expect(button(page, 'View next day')).toBeDisabled();

  const blocked = (start: string, end: string) => ({ start: at(start), end: at(end), free: false });
  // The last write is for DAY, though "Confirm selection" wasn't pressed after the switch went
  // off. It blocks the day in two pieces, as the meeting from 14:00 to 14:30 lies between them.
  expect(writes(platform).map(([, body]) => body)).toEqual([
    [blocked('10:00', '11:00')],
    [blocked('10:00', '11:00')],
    [],
    [blocked('09:00', '14:00'), blocked('14:30', '17:00')],
  ]);
});

test('a day that is opened while it is being saved shows what was saved', async ({ page }) => {
  const { promise: isReopened, resolve: reopened } = Promise.withResolvers<void>();
  await page.route(/mbookings\/slots/, async (route) => {
    // The save waits until the day has been opened again, while reads pass. So the day is read
    // before the platform knows of the change.
    if (route.request().method() === 'PUT') await isReopened;
    await route.continue();
  });
  await page.goto(`${PAGE}?initialTab=availability`);
  await expect(page.locator('.day[aria-busy=false]')).toBeVisible();
  await cell(page, '10:00').click();
  await button(page, 'Confirm selection').click();
  await tab(page, 'Upcoming').click();
  // The day has to be off the screen before it is opened anew, or the same view might simply have
  // stayed.
  await expect(cell(page, '10:00')).toBeHidden();
  await tab(page, 'My Availability').click();
  await expect(cell(page, '10:00')).toBeVisible();
  reopened();

  // Not pressed means blocked. The cell has to follow the finished save, not the older state that
  // was read meanwhile.
  await expect(cell(page, '10:00')).toHaveAttribute('aria-pressed', 'false');
});

test('counts down to a video meeting and joins it, until it is called off', async ({ page, platform }) => {
  const start = Date.now() + 10 * 60_000;
  const inHours = (hours: number) => new Date(start + hours * 3_600_000).toISOString();
  // More than the list loads at once.
  const later = Array.from({ length: 12 }, (_, i) =>
    meeting(i + 2, 'Later', { start: inHours(i + 1), end: inHours(i + 2) }),
  );
  platform.data.meetings = [
    meeting(1, 'Call', { start: new Date(start).toISOString(), virtual: true, virtual_platform: 'ZAZ' }),
    ...later,
  ];
  // Exactly five minutes before the start, when joining isn't offered yet. One second later, at
  // 299 seconds, the timer shows 04:59 and the button is there.
  await page.clock.setFixedTime(start - 300_000);
  await page.setViewportSize(PHONE);
  await page.goto(PAGE);
  await button(page, 'View meeting').first().click();
  await expect(button(page, 'Cancel meeting')).toBeVisible();
  await expect(button(page, 'Join meeting')).toHaveCount(0);

  await page.clock.setFixedTime(start - 299_000);
  await expect(page.getByRole('timer')).toHaveText('04:59 Until start');
  // The wait for the window starts together with the click, because the window may open before the
  // click has resolved.
  const join = async () =>
    (await Promise.all([page.waitForEvent('popup'), button(page, 'Join meeting').click()]))[0];
  // The delayed error comes after the window has opened, so the client has to close that window
  // again and leave the button usable for a second try.
  platform.fail('POST', /join/, 500, { delay: 300 });
  const refused = await join();
  await expect.poll(() => refused.isClosed()).toBe(true);
  await expect(page.getByText('This answer was asked to fail.').first()).toBeVisible();
  await expect((await join()).getByRole('heading', { name: 'Video call' })).toBeVisible();

  // Takes the call out of the data before the news arrives. The open details then have no meeting
  // left, and the phone has to show the list again.
  platform.data.meetings = later;
  await notify(platform, 'meeting_cancelled');
  await expect(page.getByRole('timer')).toHaveCount(0);
  await expect(tab(page, 'Upcoming')).toBeVisible();
});

test('keeps notes that were typed just before closing, even through a failure', async ({
  page,
  platform,
}) => {
  platform.data.meetings = [
    meeting(1, 'Past', { start: '2020-01-01T10:00:00Z', end: '2020-01-01T10:30:00Z' }),
  ];
  platform.fail('PATCH', /user_meetings/, 500);
  await page.goto(`${PAGE}?initialTab=completed`);
  const notes = page.getByRole('textbox', { name: 'Notes' });
  const close = page.locator('ov-meeting-detail').getByRole('button', { name: 'Close' });

  await button(page, 'View meeting').click();
  await expect(page.getByText('This meeting has ended')).toBeVisible();
  await notes.fill('Send the figures');
  // Closes at once, without waiting for a save. The text must survive both the closing and the
  // failure of the first PATCH, and reach the platform by a later attempt.
  await close.click();
  await button(page, 'View meeting').click();
  await expect(notes).toHaveValue('Send the figures');
  const getSaved = () => platform.data.meetings[0].invited_users[0].notes;
  await expect.poll(getSaved).toBe('Send the figures');
  platform.fail('PATCH', /user_meetings/, 500);
  await notes.press('End');
  await page.keyboard.type('!');
  await expect(page.getByText('This answer was asked to fail.').first()).toBeVisible();
  // This time the whole page is left after a failed save. The added character has to be in the
  // field on return and still be saved.
  await followLink(page, '/demo');
  await followLink(page, `${PAGE}?initialTab=completed`);
  await button(page, 'View meeting').click();
  await expect(notes).toHaveValue('Send the figures!');
  await expect.poll(getSaved).toBe('Send the figures!');
  await button(page, 'Investor').click();
  // Notes and tags are checked together, since saving a tag must not put older notes back.
  await expect
    .poll(() => platform.data.meetings[0].invited_users[0])
    .toMatchObject({ notes: 'Send the figures!', tags: [3] });
  await expect(card(page, 'Past')).toContainText('Investor');

  const [download] = await Promise.all([
    page.waitForEvent('download'),
    button(page, 'Download report').click(),
  ]);
  expect(download.suggestedFilename()).toMatch(/^meetings-demo-.*\.csv$/);
});

test('notes and tags go on from what was saved, once the list holds their meeting no longer', async ({
  page,
  platform,
}) => {
  // One more than a page holds. The eleventh talk is known to the list while both pages are loaded
  // and drops out once it starts over.
  platform.data.meetings = Array.from({ length: 11 }, (_, index) => meeting(index + 1, `Talk ${index + 1}`));
  const getOwn = () => platform.data.meetings[10].invited_users[0];
  const notes = page.getByRole('textbox', { name: 'Notes' });
  await page.goto(PAGE);
  await card(page, 'Talk 10').scrollIntoViewIfNeeded();
  await card(page, 'Talk 11').getByRole('button', { name: 'View meeting' }).click();
  await notes.fill('Send the figures');
  await button(page, 'Investor').click();
  await expect.poll(getOwn).toMatchObject({ notes: 'Send the figures', tags: [3] });
  // A save that is answered meanwhile has all eleven read again.
  await expect(async () => {
    await tab(page, 'Requests').click();
    await tab(page, 'Upcoming').click();
    // The short timeout lets the block go round again and switch tabs once more, instead of
    // waiting long for a list that won't change.
    await expect(card(page, 'Talk 11')).toHaveCount(0, { timeout: 2000 });
  }).toPass();
  await notes.press('End');
  await page.keyboard.type('!');
  // The meeting is no longer in the list to take values from. A save built on its first state
  // would lose the tag.
  await expect.poll(getOwn).toMatchObject({ notes: 'Send the figures!', tags: [3] });
});

// All of these name one moment: 15:00 UTC is 17:00 in Berlin by summer time, 10:00 in Chicago and
// 11:00 by the clock in brackets. Using today's offset for that date could be an hour out.
for (const [timezoneId, start, label] of [
  ['Europe/Berlin', '17:00', /^17:00 - 17:30 \(11:00 - 11:30\)/],
  ['America/Chicago', '10:00', /^10:00 - 10:30 \(11:00 - 11:30\)/],
] as const) {
  test.describe(timezoneId, () => {
    test.use({ timezoneId });

    test('the same moment is booked and shown in the week after the clocks change', async ({
      page,
      platform,
    }) => {
      // Europe's clocks go forward on 31 March 2041; America's have done so before.
      Object.assign(platform.data.meetingBookingConfig, {
        min_length: 30,
        meeting_start: '15:00:00',
        meeting_end: '18:00:00',
        meetings_start_date: '2041-03-31',
        meetings_end_date: '2041-04-05',
      });
      await page.goto(`${PAGE}?personId=12`);
      await page.getByLabel('Date', { exact: true }).fill('2041-03-31');
      await button(page, /^Time/).click();
      await button(page, label).click();
      await button(page, 'Confirm selection').click();
      // A virtual meeting needs no location, which sending would otherwise ask for.
      await page.getByRole('radio', { name: 'Virtual meeting' }).check();
      await button(page, 'Send Invitation').click();

      await tab(page, 'Requests').click();
      await tab(page, 'Sent').click();
      await expect(card(page, 'Virtual Meeting')).toContainText(`31 Mar ${start}-`);
      // Both browsers must send the same UTC moment, whatever their own clock showed on the cell.
      expect(writes(platform)[0][1]).toMatchObject({
        start: '2041-03-31T15:00:00.000Z',
        virtual_platform: 'ZAZ',
      });
    });
  });
}
