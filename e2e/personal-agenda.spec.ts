/*
 * Checks the personal agenda of one attendee, Bob, whose sessions and meetings are set up afresh
 * before each test. Times are written by the event's clock in New York and handed to the platform
 * in UTC, so a test can check both the day on a button and the range that was asked for. The tests
 * switch between list, calendar and days, fetch the calendar file, and make loads fail. The log of
 * requests tells which days were loaded, and how often.
 */
import { DateTime } from 'luxon';
import type { LocalPlatform } from '../local-platform/index.ts';
import { newSession } from '../local-platform/seed/agenda.ts';
import { expect, test } from './fixtures.ts';

const PAGE = '/demo/user/personal-agenda';
const ITEMS = '/api/apps/demo/scheduled-items/';
const FAILURE = 'We could not load your schedule. Please try again later.';
const DAY = DateTime.fromISO('2031-01-15', { zone: 'America/New_York' });

/** By the event's clock. */
const at = (time: string, day = DAY) => {
  // New York is five hours behind UTC in January, so "09:00" on the default day becomes
  // 2031-01-15T14:00:00.000Z. Seconds stay zero because the day starts at midnight.
  const [hour, minute] = time.split(':').map(Number);
  return day.set({ hour, minute }).toUTC().toISO()!;
};
/**
 * Person 1 owns the meeting, and Bob, person 2, has accepted it, which puts it in his schedule.
 */
const meeting = (id: number, subject: string, start: string, end: string) => ({
  id,
  app: 'demo',
  owner_id: 1,
  subject,
  start,
  end,
  invited_users: [{ id: 2, response: 'ACCEPTED' as const }],
});
/**
 * The path has to be equal, not just begin alike, so that requests for the dates below it aren't
 * counted as loaded days.
 */
const loadedDays = ({ requests }: LocalPlatform) =>
  requests
    .filter(({ path }) => path === ITEMS)
    .map(({ query }) => [query['start__gte'], query['start__lte']]);

test.beforeEach(async ({ platform, signIn }) => {
  const { data } = platform;
  data.alerts = [];
  data.notifications = [];
  Object.assign(
    data.apps.find(({ url_name }) => url_name === 'demo')!,
    {
      start: at('08:00'),
      end: at('18:00', DAY.plus({ days: 3 })),
    },
  );
  // Replaces all sessions, so that the counts in the tests depend on these two alone. The first is
  // a favourite of Bob's, and for the second he is on the waiting list.
  data.sessions = [
    newSession({ id: 900, agenda: 1, title: 'Tides, mud & power', start: at('09:00'), end: at('10:00') }),
    newSession({ id: 901, agenda: 2, title: 'Knots', start: at('11:00'), end: at('12:00'), location: [3] }),
  ];
  // The first meeting has no subject and is shown as "Scheduled Meeting". It shares the number 900
  // with a session and overlaps it from 09:30 to 10:00.
  data.meetings = [
    meeting(900, '', at('09:30'), at('10:00')),
    meeting(901, 'Follow-up', at('15:00', DAY.plus({ days: 1 })), at('16:00', DAY.plus({ days: 1 }))),
  ];
  const bob = data.people.find(({ id }) => id === 2)!;
  bob.personal_agenda = [900];
  bob.waiting_list_agendas = [901];
  await signIn('bob@example.org', 'demo');
});

test('shows the sessions and meetings of a day as list and calendar', async ({ page }) => {
  await page.goto(PAGE);
  const list = page.locator('ov-personal-agenda-schedule-list').getByRole('listitem');
  const calendar = page.locator('ov-personal-agenda-calendar');

  await expect(list).toHaveCount(3);
  await expect(list.nth(0)).toContainText('Tides, mud & power');
  await expect(list.nth(1)).toContainText('Scheduled Meeting');
  await expect(list.nth(2)).toContainText('Waiting list');
  await expect(page.getByRole('button', { name: /your event schedule/ })).toHaveCount(0);

  // Two entries overlap, but the clash is marked once.
  await expect(calendar.getByText('Clash')).toHaveCount(1);
  await expect(calendar.getByRole('listitem').filter({ hasText: 'Knots' })).toContainText(
    'Lighthouse Studio',
  );
  await calendar.getByRole('button', { name: 'Scheduled Meeting (Meeting)' }).click();
  await expect(page).toHaveURL('/demo/user/meetings');

  await page.goBack();
  await list.getByRole('button', { name: 'Knots' }).click();
  // The session belongs to agenda 2, and that number has to appear in the address.
  await expect(page).toHaveURL('/demo/modules/2/agenda/session/901');
});

test('a phone shows either the list or the calendar, of the day that is chosen', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto(PAGE);
  await expect(page.getByRole('button', { name: 'Tides, mud & power' })).toBeVisible();
  await page.getByRole('button', { name: 'View Calendar' }).click();
  await expect(page.locator('ov-personal-agenda-schedule-list')).toBeHidden();
  await expect(page.locator('ov-personal-agenda-calendar').getByText('Tides')).toBeVisible();

  // The calendar stays open when the day changes, and below, the day stays when the view changes
  // back to the list.
  await page.getByRole('button', { name: 'Thu 16 Jan' }).click();
  await expect(page.getByRole('button', { name: 'Follow-up (Meeting)' })).toBeVisible();
  await page.getByRole('button', { name: 'View List' }).click();
  await expect(page.getByRole('button', { name: 'Follow-up' })).toBeVisible();

  await page.getByRole('button', { name: 'Fri 17 Jan' }).click();
  await expect(
    page.getByText('You currently have no meetings or favourited sessions for this date'),
  ).toBeVisible();
});

test('the schedule is downloaded as a file that calendars read', async ({ page, platform }) => {
  await page.goto(PAGE);
  await page.getByRole('button', { name: 'Download My Schedule' }).click();

  const path = '/api/apps/demo/download-personal-agenda/';
  await expect.poll(() => platform.requests.some((request) => request.path === path)).toBe(true);
  const { token } = platform.requests.find((request) => request.path === path)!.query;
  // Fetches the file again with the token the client has used, because its headers and text can
  // then be read directly.
  const answer = await page.request.get(`${path}?token=${token}`);
  expect(answer.headers()['content-type']).toContain('text/calendar');
  const text = await answer.text();
  // Each line must hold something and end in a carriage return and a line feed, the last one too.
  expect(text).toMatch(/^BEGIN:VCALENDAR\r\nVERSION:2\.0\r\n(.+\r\n)+END:VCALENDAR\r\n$/);
  // The part before the first event is dropped. Each line is cut at its first colon only, so that
  // a value may contain more of them, and the slice removes the empty rest that the split leaves.
  const events = text
    .split('BEGIN:VEVENT')
    .slice(1)
    .map((event) =>
      Object.fromEntries(
        event
          .trim()
          .split('\r\n')
          .map((line) => line.split(/:(.*)/).slice(0, 2)),
      ),
    );
  // Two sessions and two meetings: the waiting list counts, and so does the meeting on the next
  // day.
  expect(events).toHaveLength(4);
  // The comma in the title is escaped, as the calendar format demands, and 09:00 in New York is
  // written as 14:00 UTC.
  expect(events[0]).toMatchObject({
    SUMMARY: String.raw`Tides\, mud & power`,
    DTSTART: '20310115T140000Z',
    DTEND: '20310115T150000Z',
  });
});

test('opens the day that the address names, and keeps its date in another time zone', async ({
  page,
  platform,
}) => {
  // Beyond a change of the clocks, seen from winter.
  Object.assign(
    platform.data.apps.find(({ url_name }) => url_name === 'demo')!,
    {
      start: '2031-07-14T12:00:00Z',
      end: '2031-07-18T12:00:00Z',
    },
  );
  // The plus sign is encoded, since a bare one in a query reads as a space. 15:30 at +02:00 is
  // 09:30 in New York, so the date is 16 July there too.
  await page.goto(`${PAGE}?activeDate=2031-07-16T15:30:00%2B02:00`);
  const day = page.getByRole('button', { name: 'Wed 16 Jul' });

  await expect(day).toHaveAttribute('aria-current', 'date');
  await page.getByRole('button', { name: 'My timezone' }).click();
  // In July the event's day begins at 04:00 UTC. The second range begins at 22:00 UTC the evening
  // before, which is midnight two hours east of UTC: the hours move, the date stays.
  await expect
    .poll(() => loadedDays(platform))
    .toEqual([
      ['2031-07-16T04:00:00.000Z', '2031-07-17T03:59:59.000Z'],
      ['2031-07-15T22:00:00.000Z', '2031-07-16T21:59:59.000Z'],
    ]);
  await expect(day).toHaveAttribute('aria-current', 'date');
});

test('an outage is no empty day, and takes away nothing that shows', async ({ page, platform }) => {
  platform.fail('GET', `${ITEMS}dates/`, 500);
  await page.goto(PAGE);
  await expect(page.getByText(FAILURE)).toBeVisible();

  await page.reload();
  await expect(page.getByRole('button', { name: 'Knots' }).first()).toBeVisible();
  // One failure is for the day already on show, which keeps its entries, and the other for a new
  // day, which has none to keep and shows the message instead.
  platform.fail('GET', ITEMS, 500, { times: 2 });
  await page.getByRole('button', { name: 'Wed 15 Jan' }).click();
  // The first visit failed at the dates and loaded no day, so the reload and this press make two.
  // Waiting for the second ensures that the failing request has really been sent.
  await expect.poll(() => loadedDays(platform).length).toBe(2);
  await expect(page.getByRole('button', { name: 'Knots' }).first()).toBeVisible();
  await page.getByRole('button', { name: 'Thu 16 Jan' }).click();
  await expect(page.getByText(FAILURE)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Knots' })).toHaveCount(0);

  // Pressing the chosen day again loads it anew, and by now both failures are used up.
  await page.getByRole('button', { name: 'Thu 16 Jan' }).click();
  await expect(page.getByRole('button', { name: 'Follow-up' }).first()).toBeVisible();
});

test('keeps its day for who comes back', async ({ page }) => {
  await page.goto(PAGE);
  const nextDay = page.getByRole('button', { name: DAY.plus({ days: 1 }).toFormat('ccc dd LLL') });
  await nextDay.press('Enter');
  await expect(page).toHaveURL(`${PAGE}?activeDate=2031-01-16`);
  await expect(nextDay).toBeFocused();
  // A second main region would mean that the new date had opened the page once more on top of
  // itself.
  await expect(page.getByRole('main')).toHaveCount(1);

  await page.getByRole('link', { name: 'People' }).click();
  // Waits until the agenda has really been left, so that going back has something to restore.
  await expect(nextDay).toBeHidden();
  await page.goBack();
  await expect(nextDay).toHaveAttribute('aria-current', 'date');
});
