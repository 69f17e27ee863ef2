/*
 * Checks the agenda from the list and calendar to filters, search, booking and time zones, against
 * a local platform whose sessions each test mostly plans itself. Days are reckoned in the event's
 * zone, New York, whatever zone the browser has, and the helpers turn them into the UTC times that
 * sessions carry. Tests change the platform's data directly, fail or delay its answers, or publish
 * messages, then look at the cards, the address and the recorded requests. Where the hour matters,
 * the browser's clock is set before the page is opened.
 */
import type { Page } from '@playwright/test';
import { DateTime } from 'luxon';
import type { LocalPlatform } from '../local-platform/index.ts';
import { createBusyDay, newSession } from '../local-platform/seed/agenda.ts';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';
import { settle } from './pause.ts';

type Session = LocalPlatform['data']['sessions'][number];

const AGENDA = '/demo/modules/1/agenda';
const SESSIONS = '/api/apps/demo/modules/1/agenda/sessions/';
const ZONE = 'America/New_York';

/**
 * Midnight at the event, not on the machine that runs the tests. Luxon adds calendar days, so the
 * result stays at midnight even when the clocks change in between.
 */
const midnight = (daysFromNow = 0) => DateTime.now().setZone(ZONE).startOf('day').plus({ days: daysFromNow });
const card = (page: Page, title: string) => page.getByRole('listitem').filter({ hasText: title });
const titles = (page: Page) => page.getByRole('listitem').getByRole('heading', { level: 3 });
/**
 * The format gives names such as "Tue 15 Jul", by which the day buttons are found.
 */
const day = (page: Page, date: DateTime) => page.getByRole('button', { name: date.toFormat('ccc dd LLL') });
/**
 * Matches both "Add to your event schedule" and "Remove from your event schedule", so the same
 * locator follows a ticket through its changes.
 */
const ticket = (page: Page, title: string) =>
  card(page, title).getByRole('button', { name: /your event schedule/ });
const addressParameter = (page: Page, name: string) => new URL(page.url()).searchParams.get(name);

/** Sessions at the event's noon: today, unless another day is given. */
function plan(platform: LocalPlatform, ...sessions: (Partial<Session> & { daysFromNow?: number })[]): void {
  // Replaces all sessions. Ids count up from 900 in the order given, and tests rely on this: the
  // second session is 901. daysFromNow is taken out here because it only serves to work out the
  // start.
  platform.data.sessions = sessions.map(({ daysFromNow = 0, ...session }, index) => {
    // Noon is set in the event's zone before the change to UTC; in summer that gives 16:00 UTC, in
    // winter 17:00.
    const start = midnight(daysFromNow).set({ hour: 12 }).toUTC();
    // The session's own fields come last and so override the defaults, which lets a test give its
    // own start, end or capacity.
    return newSession({
      id: 900 + index,
      agenda: 1,
      title: `Session ${index}`,
      start: start.toISO()!,
      end: start.plus({ hours: 1 }).toISO()!,
      ...session,
    });
  });
}

test.beforeEach(({ platform }) => {
  // Their toasts would lie over the page.
  platform.data.alerts = [];
  platform.data.notifications = [];
});

test('opens on today as clocks at the event count it, and keeps day and view', async ({
  page,
  platform,
  signIn,
}) => {
  plan(
    platform,
    { title: 'Yesterday', daysFromNow: -1 },
    { title: 'Today' },
    { title: 'Tomorrow', daysFromNow: 1 },
  );
  // An exact comparison of the path leaves out requests for single sessions and for the calendar
  // file.
  const days = () => platform.requests.filter(({ path }) => path === SESSIONS).map(({ query }) => query);
  await signIn('bob@example.org', 'demo');
  await page.goto(AGENDA);

  await expect(titles(page)).toHaveText(['Today']);
  await expect(day(page, midnight())).toHaveAttribute('aria-current', 'date');
  // The bare address was opened, and the page has filled in its whole state, with the day as
  // milliseconds of the event's midnight.
  await expect(page).toHaveURL(
    `${AGENDA}/list?filterMode=additive&tracksOpen=false&activeView=list&activeDate=${midnight().toMillis()}`,
  );
  // Only one entry, so nothing was loaded for another day first. The end is exclusive: a session
  // starting at the next midnight belongs to the next day.
  expect(days()).toMatchObject([
    {
      start__gte: midnight().toJSDate().toISOString(),
      start__lt: midnight().plus({ hours: 24 }).toJSDate().toISOString(),
    },
  ]);

  await day(page, midnight(1)).click();
  await expect(titles(page)).toHaveText(['Tomorrow']);
  await page.getByRole('button', { name: 'Calendar' }).click();
  await expect(page).toHaveURL(/activeView=calendar/);
  // After a reload only the address can still tell the chosen day and view.
  await page.reload();
  await expect(page.locator('ov-agenda-calendar').getByText('Tomorrow')).toBeVisible();
  await expect(day(page, midnight(1))).toHaveAttribute('aria-current', 'date');
});

test('the full agenda is downloaded as a file that calendars read', async ({ page, platform, signIn }) => {
  plan(platform, { title: 'Today' }, { title: 'Tomorrow', daysFromNow: 1 });
  const download = () => platform.requests.find(({ path }) => path === `${SESSIONS}ical/`);
  await signIn('bob@example.org', 'demo');
  await page.goto(AGENDA);
  await page.getByRole('button', { name: 'Download Full Agenda' }).click();

  await expect.poll(download).toBeTruthy();
  // Asks again for the same file with the token that the page used, because the text of the
  // browser's own download isn't at hand here.
  const file = await page.request.get(`${SESSIONS}ical/?token=${download()!.query['token']}`);
  // Both days are in the file, though the page shows only today.
  expect((await file.text()).match(/SUMMARY:.*/g)).toEqual(['SUMMARY:Today', 'SUMMARY:Tomorrow']);
});

test('a filter narrows the day, stays in the address and can be cleared', async ({ page, platform }) => {
  // With "Only", a session needs every chosen track. For 2 and 7 that leaves the first; the second
  // lacks 7, and the third lacks 2.
  plan(
    platform,
    { title: 'Both', tracks: [2, 7] },
    { title: 'Robotics only', tracks: [2] },
    { title: 'Business and data', tracks: [3, 7] },
  );
  await page.goto(AGENDA);
  await page.getByRole('button', { name: 'Filter' }).click();
  const dialog = page.locator('ion-modal');
  await dialog.locator('ion-segment-button', { hasText: 'Only' }).click();
  await dialog.getByRole('checkbox', { name: 'Business' }).click();
  await dialog.getByRole('button', { name: 'Expand filter' }).click();
  await dialog.getByRole('checkbox', { name: 'Robotics' }).click();
  // One of the tracks below Technology is chosen but not all of them, so the parent is neither
  // checked nor unchecked.
  await expect(dialog.getByRole('checkbox', { name: 'Technology' })).toBeChecked({ indeterminate: true });
  await dialog.getByRole('button', { name: 'Save filter' }).click();

  await expect(page.locator('ov-notifications').getByText('Filter applied')).toBeVisible();
  await expect(titles(page)).toHaveText(['Both']);
  await expect(page).toHaveURL(/filterMode=subtractive&filters=2&filters=7&/);
  await page.reload();
  await expect(titles(page)).toHaveText(['Both']);

  await page.getByRole('button', { name: 'Clear', exact: true }).click();
  await expect(titles(page)).toHaveCount(3);
  await expect(page).not.toHaveURL(/filters=/);
});

test('the filter opens by a link, also on the page itself, and closes with it', async ({ page }) => {
  const dialog = page.getByRole('dialog', { name: 'Filter' });
  await page.goto('/demo/modules/18/html');
  await expect(page.getByRole('heading', { name: 'The venue' })).toBeVisible();
  await followLink(page, AGENDA);
  await expect(titles(page).first()).toBeVisible();
  // The agenda completes its address by itself after opening. Waiting for that keeps its rewriting
  // from crossing the next step.
  await expect(page).toHaveURL(/activeDate/);
  await page.getByRole('button', { name: 'Filter' }).click();
  await expect(dialog).toBeVisible();
  await expect(page).toHaveURL(/tracksOpen=true/);

  // A single step back has to leave the agenda: neither the completed address nor the opened
  // filter may add an entry to the history.
  await page.goBack();
  await expect(page).toHaveURL('/demo/modules/18/html');
  await expect(dialog).toBeHidden();

  await followLink(page, AGENDA);
  await expect(page).toHaveURL(/activeDate/);
  // Here the agenda is already open, so only the parameter changes and the page must react to it
  // without being built anew.
  await followLink(page, `${AGENDA}?tracksOpen=true`);
  await expect(dialog).toBeVisible();
});

test('a search finds sessions of all days, and ends on the day it began', async ({
  page,
  platform,
  signIn,
}) => {
  plan(
    platform,
    { title: 'C# & co: old code', daysFromNow: -1 },
    { title: 'Something else' },
    { title: 'More C# & co', daysFromNow: 1 },
  );
  await signIn('bob@example.org', 'demo');
  await page.goto(AGENDA);
  await expect(titles(page)).toHaveText(['Something else']);
  const search = page.getByRole('textbox', { name: 'Search' });
  // Typed key by key, so that the page could ask after every letter. The characters # and & have a
  // meaning in addresses and must reach the server encoded.
  await search.pressSequentially('C# & co', { delay: 20 });

  await expect(titles(page)).toHaveText(['C# & co: old code', 'More C# & co']);
  await expect(page.getByRole('heading', { level: 2 })).toHaveCount(2);
  const searches = platform.requests.filter(({ path, query }) => path === SESSIONS && 'search' in query);
  // Six letters and signs, yet one request: the search waits until the typing pauses, and the text
  // arrives whole.
  expect(searches.map(({ query }) => query['search'])).toEqual(['C# & co']);

  const found = titles(page).last().getByRole('button');
  await found.click();
  await expect(page).toHaveURL(/\/agenda\/session\//);
  await page.goBack();
  await expect(titles(page)).toHaveCount(2);
  // After coming back, the focus is on the result that was opened, so a keyboard user needn't
  // start from the top.
  await expect(found).toBeFocused();

  await page.getByRole('button', { name: 'Clear search' }).click();
  await expect(titles(page)).toHaveText(['Something else']);
  await expect(search).toBeFocused();
});

test('one tap books a session, once somebody has logged in', async ({ page, platform }) => {
  plan(platform, { title: 'Harbour tour', capacity: 5, tracks: [5] }, { title: 'Another', tracks: [7] });
  await page.goto(`${AGENDA}/list?filters=5`);
  // Nobody is logged in yet. This tap books nothing and only leads to the login, which is why the
  // ticket is tapped again afterwards.
  await ticket(page, 'Harbour tour').click();
  await expect(page.getByRole('dialog')).toContainText('You must be logged in');
  await page.getByRole('button', { name: 'Login' }).click();
  await page.getByLabel('Email Address').fill('bob@example.org');
  await page.keyboard.press('Enter');
  await page.getByRole('textbox', { name: 'Password' }).fill('Passw0rd!');
  await page.keyboard.press('Enter');

  // The login has led back to the address with its filter, not to a fresh agenda.
  await expect(page).toHaveURL(/\/agenda\/list\?.*filters=5/);
  await expect(titles(page)).toHaveText(['Harbour tour']);
  await ticket(page, 'Harbour tour').click();
  await expect(page.getByText('Session added to your event schedule')).toBeVisible();
  // One of five places is taken, and the same ticket now offers to give it back.
  await expect(ticket(page, 'Harbour tour')).toHaveAccessibleName(
    '4 spaces left Remove from your event schedule',
  );
  expect(platform.requests.filter(({ path }) => path.endsWith('/sessions/900/subscribe/'))).toHaveLength(1);
});

test('a full session offers its waiting list, and otherwise says that it is full', async ({
  page,
  platform,
  signIn,
}) => {
  // Both are the platform's own records, in the order of the names: changes to eve take effect on
  // the server, and bob shows what it stored.
  const [bob, eve] = ['bob', 'eve'].map((name) =>
    platform.data.people.find(({ email }) => email === `${name}@example.org`)!,
  );
  // Eve takes the only place of session 900, so it is full before Bob looks.
  eve.personal_agenda = [900];
  // The calendar has no tickets for what is over.
  const end = midnight(1).toUTC().toISO()!;
  plan(platform, { title: 'Full', capacity: 1, end }, { title: 'Last place', capacity: 1 });
  await signIn('bob@example.org', 'demo');
  await page.goto(AGENDA);
  await expect(ticket(page, 'Full')).toHaveAccessibleName('Session full Add to your event schedule');
  await ticket(page, 'Full').click();
  await expect(page.getByRole('dialog')).toContainText('would you like to join the waiting list');
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(page.getByText('You have been added to the waiting list')).toBeVisible();
  await expect(ticket(page, 'Full')).toHaveAccessibleName('On waiting list Remove from your event schedule');
  expect(bob.waiting_list_agendas).toEqual([900]);

  // The setting is changed on the server only, so the page has to be loaded again to learn of it.
  platform.data.agendaSettings.find(({ module }) => module === 1)!.waiting_list_enabled = false;
  await page.reload();
  await expect(ticket(page, 'Last place')).toHaveAccessibleName('1 spaces left Add to your event schedule');
  // Somebody else is faster.
  eve.personal_agenda = [900, 901];
  // Bob's page still shows one free place, but Eve has just taken it. The server refuses, and the
  // ticket has to change from free to full without claiming success.
  await ticket(page, 'Last place').click();
  await expect(page.locator('ov-notifications').getByText('Session full')).toBeVisible();
  await expect(ticket(page, 'Last place')).toHaveAccessibleName('Session full Add to your event schedule');
  await expect(page.getByText('Session added to your event schedule')).toBeHidden();

  await page.goto('/demo/modules/1/agenda/list?activeView=calendar');
  const full = page.locator('ov-calendar').getByRole('listitem').filter({ hasText: 'Full' });
  await expect(full.getByRole('button', { name: 'Remove from your event schedule' })).toBeVisible();
});

test('a booking that fails says so, and its ticket shows what the server has', async ({
  page,
  platform,
  signIn,
}) => {
  plan(platform, { title: 'Noon' });
  await signIn('bob@example.org', 'demo');
  await page.goto(AGENDA);
  // Both answers are the same error, but behind the second the booking has been carried out. The
  // page can't tell from the status and has to ask for the truth: Add in the first case, Remove in
  // the second.
  for (const { done, shown } of [
    { done: false, shown: /^Add/ },
    { done: true, shown: /^Remove/ },
  ]) {
    // Each round has its own text, so a message left from the first can't pass for the second.
    platform.fail('POST', /subscribe/, 504, { done, body: { detail: `Done: ${done}` } });
    await ticket(page, 'Noon').click();
    await expect(page.getByText(`Done: ${done}`)).toBeVisible();
    await expect(ticket(page, 'Noon')).toHaveAccessibleName(shown);
  }
});

test('another time zone changes every time and keeps the date, also during a search', async ({
  page,
  platform,
  signIn,
}) => {
  plan(platform, { title: 'Noon at the event' }, { title: 'Noon again', daysFromNow: 1 });
  await signIn('bob@example.org', 'demo');
  await page.goto(AGENDA);
  // Another day than today is chosen first, so that falling back to today after the search would
  // be noticed.
  await day(page, midnight(1)).click();
  await expect(card(page, 'Noon again')).toContainText('12:00 - 13:00');

  const search = page.getByRole('textbox', { name: 'Search' });
  await search.fill('noon');
  await expect(titles(page)).toHaveCount(2);
  await page.getByRole('button', { name: 'My timezone' }).click();
  // Noon in New York is 18:00 in Berlin, and the results of the search that is already open have
  // to follow.
  await expect(card(page, 'Noon again')).toContainText('18:00 - 19:00');
  await search.fill('');

  await expect(titles(page)).toHaveText(['Noon again']);
  await expect(day(page, midnight(1))).toHaveAttribute('aria-current', 'date');
  // keepLocalTime keeps the date and the hour and changes the instant: midnight in Berlin comes
  // earlier than midnight of the same date in New York. The address must name the new one.
  const there = midnight(1).setZone('Europe/Berlin', { keepLocalTime: true });
  await expect.poll(() => addressParameter(page, 'activeDate')).toBe(String(there.toMillis()));
  await page.reload();
  await expect(card(page, 'Noon again')).toContainText('18:00 - 19:00');
});

test('cards open side by side, and hear who comes and goes', async ({ page, platform }) => {
  plan(platform, { title: 'First', speakers: [2, 8] }, { title: 'Second' });
  const attendees = platform.data.people.slice(20, 23);
  for (const person of attendees) person.personal_agenda = [900];
  await page.goto(AGENDA);
  await expect(card(page, 'First').getByText('Attendees - 3')).toBeVisible();

  // The details of the first card come half a second late, so the second is opened while the first
  // is still waiting. The late answer has to reach its own card and close neither.
  platform.fail('GET', `${SESSIONS}900/`, 200, { delay: 500 });
  await card(page, 'First').getByRole('button', { name: 'Speakers and documents' }).click();
  await card(page, 'Second').getByRole('button', { name: 'Speakers and documents' }).click();
  await expect(card(page, 'Second').getByText('Currently nothing to see here')).toBeVisible();
  await expect(card(page, 'First').locator('ov-agenda-card-expanded ov-person-icon')).toHaveCount(2);

  // A message published before the page listens to the channel would be lost.
  await expect.poll(() => platform.channels()).toContain('demo');
  // The record is changed together with the message, so that a later request gives the same two
  // attendees as the live update.
  attendees[0].personal_agenda = [];
  platform.publish('demo', 'scheduled-item.delete', { session_id: 900, person: attendees[0] });
  await expect(card(page, 'First').getByText('Attendees - 2')).toBeVisible();
  await expect(card(page, 'First').locator('ov-agenda-card-attendees-list ov-person-icon')).toHaveCount(2);
});

test('a long day is complete, opens at what is on now, and is found again as it was left', async ({
  page,
  platform,
  signIn,
}) => {
  const sessions = createBusyDay(120, 1, DateTime.now().setZone('Europe/Berlin').startOf('day').toMillis());
  // Each session is cut to five minutes, which is 300,000 milliseconds, so that few others are on
  // at the moment chosen below.
  for (const session of sessions) {
    session.end = new Date(Date.parse(session.start) + 5 * 60_000).toISOString();
  }
  sessions[70].title = 'On air';
  platform.data.sessions = sessions;
  // The page's clock stands still at the start of session 70, whatever the real time is; timers go
  // on running.
  await page.clock.setFixedTime(sessions[70].start);
  await signIn('ann@example.org', 'demo');
  await page.goto(AGENDA);

  await expect(card(page, 'On air').getByText('On Now')).toBeInViewport();
  await expect(page.getByRole('button', { name: 'On air' })).toBeFocused();
  // All titles are present although most cards are only sketched, so headings, search in the page
  // and the keyboard still reach every session.
  await expect(titles(page)).toHaveCount(120);
  // Far cards have only their title: drawing them all would keep a phone busy for seconds.
  const drawn = page.getByRole('button', { name: 'Speakers and documents' });
  expect(await drawn.count()).toBeLessThan(40);
  // The list holds what is on now in view until the reader does something.
  await page.keyboard.press('Shift');
  await titles(page).last().getByRole('button').focus();
  // Focusing a far card must draw it in full and keep it in view, even as cards above it change
  // their height.
  await expect(
    page
      .getByRole('listitem')
      .last()
      .getByRole('button', { name: /schedule/ }),
  ).toBeInViewport();
  await expect(titles(page).last().getByRole('button')).toBeFocused();

  // nth counts from zero, so this is the session at index 100. The locator searches anew at each
  // use: once that session is removed, it means the one that moved into its place.
  const hundredth = titles(page).nth(100).getByRole('button');
  const openIt = async () => {
    await hundredth.click();
    await expect(page).toHaveURL(/\/agenda\/session\//);
    // Gives the session's page time to come to rest before going back, so that the return is a
    // navigation of its own.
    await settle(page);
  };
  await openIt();
  await page.goBack();
  await expect(hundredth).toBeInViewport();
  await expect(hundredth).toBeFocused();

  // By a button above the list.
  await page.getByRole('button', { name: 'View my schedule' }).click();
  await expect(page).toHaveURL('/demo/user/personal-agenda');
  await settle(page);
  await page.goBack();
  await expect(hundredth).toBeInViewport();

  // It has gone meanwhile.
  await openIt();
  // 119 sessions remain. The place must be found although the card that marked it no longer
  // exists.
  platform.data.sessions = sessions.filter((_, index) => index !== 100);
  await page.goBack();
  await expect(titles(page)).toHaveCount(119);
  await expect(hundredth).toBeInViewport();

  // The session's page was loaded anew, as phones do.
  await openIt();
  // The reload wipes everything the app held in memory, and the place in the list has to survive
  // that as well.
  await page.reload();
  await expect(page.getByRole('heading', { level: 1 })).toBeVisible();
  await settle(page);
  await page.goBack();
  await expect(hundredth).toBeInViewport();
});

test.describe('far from the event', () => {
  // Panama is five hours behind UTC all year. New York is too in January, but only four hours
  // behind in July, so the zones seem equal today and differ on the event's days.
  test.use({ timezoneId: 'America/Panama' });
  // Panama keeps New York's winter time all the year.
  const JULY = DateTime.fromISO('2031-07-15', { zone: ZONE });
  // Hours count from midnight on 15 July in New York: 0.5 is half past midnight, and 33 is nine
  // o'clock on the 16th.
  const inJuly = (title: string, hours: number) => ({
    title,
    start: JULY.plus({ hours }).toUTC().toISO()!,
    end: JULY.plus({ hours: hours + 1 })
      .toUTC()
      .toISO()!,
  });

  test('days are those of the chosen zone, though both agree today', async ({ page, platform, signIn }) => {
    await page.clock.install({ time: '2031-01-15T12:00:00Z' });
    plan(platform, inJuly('Night talk', 0.5), inJuly('Morning talk', 9), inJuly('Farewell', 33));
    await signIn('bob@example.org', 'demo');
    // An address as somebody in Tokyo would have it. That instant is 11:00 on 14 July in New York,
    // and still the 15th is the day meant.
    const inTokyo = JULY.setZone('Asia/Tokyo', { keepLocalTime: true });
    await page.goto(`${AGENDA}?activeDate=${inTokyo.toMillis()}`);

    await expect(titles(page)).toHaveText(['Night talk', 'Morning talk']);
    await page.getByRole('textbox').fill('talk');
    // One heading for both results: in New York they lie on the same date.
    await expect(page.getByRole('main').getByRole('heading', { level: 2 })).toHaveText([/15 July/]);
    await page.getByRole('textbox').clear();
    await page.getByRole('button', { name: 'My timezone' }).click();
    // Half past midnight in New York is 23:30 on the 14th in Panama, so the night talk leaves this
    // day. The morning talk moves from 9:00 to 8:00 and stays.
    await expect(titles(page)).toHaveText(['Morning talk']);
    await expect(card(page, 'Morning talk')).toContainText('8:00');

    // Long after the event's last day.
    await day(page, JULY.plus({ days: 1 })).click();
    await expect(titles(page)).toHaveText(['Farewell']);
  });
});

test.describe('after a flight', () => {
  test.use({ timezoneId: '' });

  test("times follow the device's zone when the page is seen again", async ({ page, platform, context }) => {
    const device = await context.newCDPSession(page);
    // The zone is set through the debugging protocol because it has to change while the page is
    // open, which the test options can't do.
    await device.send('Emulation.setTimezoneOverride', { timezoneId: 'America/Chicago' });
    plan(platform, { title: 'Noon' });
    await page.goto(AGENDA);
    // Noon in New York is 11:00 in Chicago, and 9:00 in Los Angeles after the change.
    await expect(card(page, 'Noon')).toContainText('11:00');

    await device.send('Emulation.setTimezoneOverride', { timezoneId: 'America/Los_Angeles' });
    // The page was never really hidden, so the event that announces its return is sent by hand.
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    await expect(card(page, 'Noon')).toContainText('9:00');
  });
});

test('"On Now" moves on with the time', async ({ page, platform }) => {
  const at = (hour: number) => midnight().set({ hour }).toUTC().toISO()!;
  plan(platform, { title: 'Lunch' }, { title: 'Talk', start: at(13), end: at(14) });
  // One minute before 13:00, so Lunch, from 12:00 to 13:00, is still on.
  await page.clock.install({ time: Date.parse(at(13)) - 60_000 });
  await page.goto(AGENDA);
  await expect(card(page, 'On Now')).toHaveText([/Lunch/]);
  // 61 seconds lead to one second past 13:00. Only the clock moves; nothing is loaded anew, so the
  // page has to notice by itself.
  await page.clock.fastForward(61_000);
  await expect(card(page, 'On Now')).toHaveText([/Talk/]);
});

test('a booking outlasts an older answer about the person', async ({ page, platform, signIn }) => {
  plan(platform, { title: 'Noon' });
  // Two signals fix the order: asked means that the server has answered the PATCH, booked means
  // that the page may have that answer.
  const booked = Promise.withResolvers<void>();
  const asked = Promise.withResolvers<void>();
  await page.route(/\/api\//, async (route) => {
    if (route.request().method() !== 'PATCH') return route.fallback();
    // The server answers now, before the booking, but the page gets this answer only after it. It
    // therefore describes the person without the session.
    const response = await route.fetch();
    asked.resolve();
    await booked.promise;
    await route.fulfill({ response });
  });
  await signIn('bob@example.org', 'demo');
  await page.goto(AGENDA);
  // Choosing a zone is saved with the person, and this is the PATCH held back above.
  await page.getByRole('button', { name: 'My timezone' }).click();
  await asked.promise;
  await ticket(page, 'Noon').click();
  await expect(ticket(page, 'Noon')).toHaveAccessibleName(/Remove/);

  // The wait begins before the answer is released, so its end can't be missed.
  const answered = page.waitForEvent('requestfinished', (request) => request.method() === 'PATCH');
  booked.resolve();
  await answered;
  // Leaving the day and returning builds the ticket anew from what the page knows about the
  // person, so an overwritten booking would show as Add.
  await day(page, midnight(1)).click();
  await day(page, midnight()).click();
  await expect(ticket(page, 'Noon')).toHaveAccessibleName(/Remove/);
});

test('what could not be loaded can be asked for again', async ({ page, platform, signIn }) => {
  plan(platform, { title: 'Today' }, { title: 'Tomorrow', daysFromNow: 1 });
  await signIn('bob@example.org', 'demo');
  const retry = page.getByRole('button', { name: 'Try again' });
  // The end anchor limits the failure to the agenda itself; requests for its sessions go on to
  // other paths.
  platform.fail('GET', /\/modules\/1\/agenda\/$/, 500);
  await page.goto(AGENDA);
  await retry.click();
  await expect(titles(page)).toHaveText(['Today']);

  // Queued before the typing, so that the failure meets the search rather than a day.
  platform.fail('GET', /\/agenda\/sessions\/$/, 500);
  await page.getByRole('textbox').fill('tomo');
  await retry.click();
  await expect(titles(page)).toHaveText(['Tomorrow']);
  await page.getByRole('textbox').clear();

  await page.getByRole('button', { name: 'Calendar' }).click();
  // The same failure in the calendar, which has to offer its own retry and then load the day that
  // was clicked, not the one shown before.
  platform.fail('GET', /\/agenda\/sessions\/$/, 500);
  await day(page, midnight(1)).click();
  await retry.click();
  await expect(page.getByRole('listitem').filter({ hasText: 'Tomorrow' })).toBeVisible();
});

test("the calendar's grid stays while another day is loaded", async ({ page, platform, signIn }) => {
  plan(platform, { title: 'Today' }, { title: 'Tomorrow', daysFromNow: 1 });
  await signIn('bob@example.org', 'demo');
  await page.goto(`${AGENDA}?activeView=calendar`);
  await expect(card(page, 'Today')).toBeVisible();
  // The handle holds this very element; a locator would also be satisfied with a new grid.
  const grid = await page.locator('ov-calendar').elementHandle();

  await day(page, midnight(1)).click();
  await expect(card(page, 'Tomorrow')).toBeInViewport();
  // Still in the document after the other day has come, so the grid was filled again and not
  // replaced.
  expect(await grid!.evaluate(({ isConnected }) => isConnected)).toBe(true);
});

test('the keyboard passes over the attendees of a session until somebody asks for them', async ({
  page,
  platform,
}) => {
  plan(platform, { title: 'Noon' });
  for (const person of platform.data.people.slice(0, 4)) person.personal_agenda = [900];
  await page.goto(AGENDA);
  const attendees = card(page, 'Noon').getByRole('button', { name: 'Attendees - 4' });
  // The toolbar with the pictures appears only on request, so its count is zero at first.
  const pictures = card(page, 'Noon').getByRole('toolbar').getByRole('button');
  await expect(attendees).toBeVisible();
  await expect(pictures).toHaveCount(0);

  // Pressing Tab on the previous button shows what comes next: the attendees' button itself, not
  // four pictures.
  await card(page, 'Noon').getByRole('button', { name: 'Speakers and documents' }).press('Tab');
  await expect(attendees).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(pictures).toHaveCount(4);
  // The toolbar is a single stop for Tab. The arrow keys move within it, and the next Tab leaves
  // it from the second picture without passing the other two.
  await page.keyboard.press('Tab');
  await expect(pictures.first()).toBeFocused();
  await page.keyboard.press('ArrowRight');
  await expect(pictures.nth(1)).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Download Full Agenda' })).toBeFocused();
});
