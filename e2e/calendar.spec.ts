/*
 * Checks the calendar view of an agenda, largely by measuring where its cards stand. A test puts
 * its sessions on the platform, most often through plan, and then opens the calendar at their day,
 * because the page reads them as it loads. Times are given by the event's clock and stored in UTC.
 * Columns are lists and sessions their items, so a card is found by its title, within a column
 * where the session stands in several.
 */
import type { Locator, Page } from '@playwright/test';
import { DateTime } from 'luxon';
import type { LocalPlatform } from '../local-platform/index.ts';
import { createBusyDay, newSession } from '../local-platform/seed/agenda.ts';
import { expect, test } from './fixtures.ts';

type Session = LocalPlatform['data']['sessions'][number];

const [NORTH, SOUTH] = [1, 2];
/** In winter, so that no clock changes beside it. */
const DAY = DateTime.fromISO('2031-01-15', { zone: 'America/New_York' });
/**
 * The day is named by the milliseconds of its midnight in New York.
 */
const CALENDAR = `/demo/modules/2/agenda/list?activeView=calendar&activeDate=${DAY.toMillis()}`;

const column = (page: Page, name: string) => page.getByRole('list', { name });
const card = (scope: Page | Locator, title: string) => scope.getByRole('listitem').filter({ hasText: title });

/** Sessions by the event's clock: "10:00-11:00". */
function plan(platform: LocalPlatform, sessions: Record<string, Partial<Session> & { at: string }>): void {
  // Replaces all sessions. Ids follow the order of the titles from 900 on, and some tests rely on
  // that: the second title is session 901.
  platform.data.sessions = Object.entries(sessions).map(([title, { at, ...session }], index) => {
    // Hours are added to midnight, so they may go past 24: "33:00" is 09:00 on the next day.
    // "10:00" becomes 15:00 in UTC.
    const [start, end] = at.split('-').map((time) => {
      const [hour, minute] = time.split(':').map(Number);
      return DAY.plus({ hour, minute }).toUTC().toISO()!;
    });
    return newSession({ id: 900 + index, agenda: 2, title, start, end, ...session });
  });
}

test.beforeEach(({ platform }) => {
  platform.data.alerts = [];
  platform.data.notifications = [];
  // Changes the settings in place; a test that wants other columns sets group_sessions_by again
  // before it opens the page.
  Object.assign(
    platform.data.agendaSettings.find(({ module }) => module === 2)!,
    { calendar_view_enabled: true, group_sessions_by: 'location' },
  );
});

test('a day has a column for each location, and what overlaps stands side by side', async ({
  page,
  platform,
  signIn,
}) => {
  plan(platform, {
    Keynote: { at: '09:00-10:00', location: [NORTH, SOUTH] },
    Tides: { at: '09:30-10:30', location: [NORTH] },
    Ferries: { at: '10:30-11:30', location: [NORTH] },
    Stroll: { at: '09:00-10:00' },
  });
  await signIn('bob@example.org', 'demo');
  await page.goto(CALENDAR);

  const place = async (name: string, title: string) => (await card(column(page, name), title).boundingBox())!;
  const keynote = await place('North Hall', 'Keynote');
  const tides = await place('North Hall', 'Tides');
  const ferries = await place('North Hall', 'Ferries');
  const elsewhere = await place('South Hall', 'Keynote');
  const stroll = await place('No Location', 'Stroll');

  // Keynote and Tides share half an hour, so they split the column into equal halves.
  expect(tides.x).toBeCloseTo(keynote.x + keynote.width, 0);
  expect(tides.width).toBeCloseTo(keynote.width, 0);
  // Tides starts 30 minutes into a session of 60, hence half its height lower.
  expect(tides.y - keynote.y).toBeCloseTo(keynote.height / 2, 0);
  // Ferries starts just as Tides ends. That is no overlap, and it gets the full width.
  expect(ferries.width).toBeCloseTo(2 * keynote.width, 0);
  expect(elsewhere.x).toBeGreaterThan(ferries.x);
  expect(stroll.x).toBeGreaterThan(elsewhere.x);
});

test('a column for each track of the first level', async ({ page, platform }) => {
  platform.data.agendaSettings.find(({ module }) => module === 2)!.group_sessions_by = 'filters';
  // Robotics isn't of the first level, so Drones lands under "No Filters", while Turbines stands
  // in both of its columns.
  const [technology, robotics, climate] = [1, 2, 4];
  plan(platform, {
    Turbines: { at: '09:00-10:00', tracks: [technology, climate] },
    Drones: { at: '09:00-10:00', tracks: [robotics] },
  });
  await page.goto(CALENDAR);

  await expect(card(column(page, 'Technology'), 'Turbines')).toBeVisible();
  await expect(card(column(page, 'Climate'), 'Turbines')).toBeVisible();
  await expect(card(column(page, 'No Filters'), 'Drones')).toBeVisible();
});

test('the bar moves with the time, and a session that has ended can no longer be booked', async ({
  page,
  platform,
}) => {
  // Set before the page loads, so that it starts at 10:30 by the event's clock, halfway through
  // the session.
  await page.clock.install({ time: DAY.set({ hour: 10, minute: 30 }).toJSDate() });
  plan(platform, { Keynote: { at: '10:00-11:00' } });
  await page.goto(CALENDAR);
  const session = card(page, 'Keynote');
  const ticket = session.getByRole('button', { name: 'Add to your event schedule' });
  /** Where the bar crosses the session: 0 at its start, 1 at its end. */
  const getProgress = async () => {
    // Measured at the middle of the bar: at 130, with a session 60 high that starts at 100, this
    // gives 0.5.
    const bar = (await page.locator('.time-bar').boundingBox())!;
    const { y, height } = (await session.boundingBox())!;
    return (bar.y + bar.height / 2 - y) / height;
  };

  await expect(ticket).toBeVisible();
  await expect.poll(getProgress).toBeCloseTo(0.5, 1);

  // Half an hour on it is 11:00, the end of the session: the ticket goes and the bar stands at 1.
  await page.clock.fastForward('30:00');
  await expect(ticket).toBeHidden();
  await expect.poll(getProgress).toBeCloseTo(1, 1);
});

test('a day on which the clocks change has all its sessions, each at its hour', async ({
  page,
  platform,
}) => {
  const day = DateTime.fromISO('2031-10-26', { zone: 'Europe/Berlin' });
  // Hour 24 is 00:30 of the next day and must not be shown.
  platform.data.sessions = [0, 10, 23, 24].map((hour, index) => {
    // Sets the hour on the clock instead of adding hours. This day has 25 of them, and ten hours
    // after midnight it is 09:00.
    const start = day.plus({ days: Math.floor(hour / 24) }).set({ hour: hour % 24, minute: 30 });
    const [from, to] = [start, start.plus({ minutes: 20 })].map((time) => time.toUTC().toISO()!);
    return newSession({ id: 900 + index, agenda: 2, title: `At ${hour}`, start: from, end: to });
  });
  await page.goto(`/demo/modules/2/agenda/list?activeView=calendar&activeDate=${day.toMillis()}`);

  await expect(page.locator('ov-calendar').getByRole('listitem')).toHaveText([/At 0/, /At 10/, /At 23/]);
  for (const hour of ['10', '23']) {
    const session = (await card(page, `At ${hour}`).boundingBox())!;
    const label = (await page.locator('.time', { hasText: `${hour}:00` }).boundingBox())!;
    // An hour is 96 pixels high, so a session at half past starts 48 below the middle of its
    // hour's label.
    expect(Math.abs(label.y + label.height / 2 + 48 - session.y)).toBeLessThan(3);
  }
});

test('a session is booked and opened from its card', async ({ page, platform, signIn }) => {
  plan(platform, { Tides: { at: '09:00-10:00', capacity: 8 } });
  // Delays a successful answer, so that the button can be seen disabled in the meantime.
  platform.fail('POST', '/apps/demo/sessions/900/subscribe/', 200, { delay: 500 });
  await signIn('bob@example.org', 'demo');
  await page.goto(CALENDAR);
  const session = card(page, 'Tides');
  await expect(session.getByRole('img', { name: '8 spaces left' })).toBeVisible();

  const ticket = session.getByRole('button', { name: 'Add to your event schedule' });
  await ticket.press('Enter');
  await expect(ticket).toBeDisabled();
  const booked = session.getByRole('button', { name: 'Remove from your event schedule' });
  await expect(booked).toBeEnabled();
  // The button changes its name once the session is booked, and the keyboard's focus has to stay
  // on it.
  await expect(booked).toBeFocused();
  await expect(session.getByRole('img', { name: '7 spaces left' })).toBeVisible();

  await session.getByRole('button', { name: 'Tides' }).press('Enter');
  await expect(page).toHaveURL('/demo/modules/2/agenda/session/900');
  await page.goBack();
  await expect(session.getByRole('button', { name: 'Tides' })).toBeFocused();
});

test('cards follow a search and what the server says anew', async ({ page, platform, signIn }) => {
  plan(platform, {
    Keynote: { at: '09:00-10:00', location: [NORTH] },
    Tides: { at: '09:00-10:00', location: [NORTH] },
    Ferries: { at: '12:00-13:00', location: [SOUTH] },
    Farewell: { at: '33:00-34:00' },
  });
  await signIn('bob@example.org', 'demo');
  await page.goto(CALENDAR);
  await expect(card(page, 'Ferries')).toBeVisible();
  const search = page.getByRole('textbox', { name: 'Search' });
  // Found in "Tides" but not in "Keynote".
  await search.fill('ti');
  await expect(card(page, 'Keynote')).toHaveCount(0);
  await expect(card(page, 'Tides')).toBeVisible();
  await search.fill('');
  await expect(card(page, 'Keynote')).toBeVisible();

  const tides = platform.data.sessions.find(({ title }) => title === 'Tides')!;
  // Moves the session on the platform while the page still shows the old time. Going to another
  // day and back makes the page read it again.
  [tides.start, tides.end] = [11, 12].map((hour) => DAY.set({ hour }).toUTC().toISO()!);
  const day = (date: DateTime) => page.getByRole('button', { name: date.toFormat('ccc dd LLL') });
  await day(DAY.plus({ days: 1 })).click();
  await expect(card(page, 'Tides')).toHaveCount(0);
  await day(DAY).click();
  const getTop = async (title: string) => (await card(page, title).boundingBox())?.y ?? 0;
  // Two hours, from 09:00 to 11:00, at 96 pixels each. While Tides has no card its top counts as
  // 0, and the poll goes on.
  await expect.poll(async () => Math.round((await getTop('Tides')) - (await getTop('Keynote')))).toBe(192);

  await card(page, 'Tides').getByRole('button', { name: 'Tides' }).click();
  await expect(page).toHaveURL('/demo/modules/2/agenda/session/901');
});

test('the keyboard reaches every session of a full day', async ({ page, platform, signIn }) => {
  platform.data.sessions = createBusyDay(60, 2, DAY.toMillis());
  await signIn('bob@example.org', 'demo');
  await page.goto(CALENDAR);
  // The time in the name tells a session's own button from the one that books it.
  const names = page.locator('ov-calendar').getByRole('listitem').getByRole('button', { name: /\d:\d/ });
  await expect(names).toHaveCount(60);

  await names.first().focus();
  const reached = new Set<string>();
  // Enough for two stops at each of the 60 sessions.
  for (let presses = 0; presses < 120; presses++) {
    reached.add(await page.evaluate(() => document.activeElement!.textContent));
    await page.keyboard.press('Tab');
  }
  // Compared as a list, so that a failure names the sessions that were not reached.
  expect((await names.allTextContents()).filter((name) => !reached.has(name))).toEqual([]);
  await expect(names.first()).toHaveAccessibleName(/ \(\d+\) ?, \d+:\d+ ?(–|-) ?\d+:\d+, Lighthouse Studio$/);
});

test('columns run from right to left where the language does', async ({ page, platform }) => {
  plan(platform, { Tides: { at: '09:00-10:00', location: [NORTH, SOUTH] } });
  // Stored before the page's own scripts run, so that it starts in Arabic.
  await page.addInitScript(() => localStorage.setItem('language-demo', JSON.stringify({ $$_: 'ar' })));
  await page.goto(CALENDAR);

  const north = (await card(column(page, 'North Hall'), 'Tides').boundingBox())!;
  const south = (await card(column(page, 'South Hall'), 'Tides').boundingBox())!;
  // The reverse of the order from left to right, where South Hall comes after North Hall.
  expect(south.x).toBeLessThan(north.x);
});
