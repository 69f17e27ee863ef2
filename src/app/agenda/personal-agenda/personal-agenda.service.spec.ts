/*
 * Checks how moments become days, which day opens first and where a day ends, with Berlin as the
 * zone. The service has no dependencies, so a plain instance will do. Expected days are Berlin
 * midnights in UTC: 22:00 of the day before in summer, 23:00 in winter.
 */
import { PersonalAgendaService } from './personal-agenda.service';

const ZONE = 'Europe/Berlin';
const MAY_1 = '2030-04-30T22:00:00.000Z';
const APRIL_20 = '2030-04-19T22:00:00.000Z';
const MAY_20 = '2030-05-19T22:00:00.000Z';
const EVENT = { start: '2030-04-20T08:00:00Z', end: '2030-05-20T16:00:00Z' };
const MAY_3 = '2030-05-02T22:00:00.000Z';

describe('days of a schedule', () => {
  const service = new PersonalAgendaService();

  afterEach(() => vi.useRealTimers());

  // With days at hand, the first one from today on wins, or else the last: on 2 May that is 3 May,
  // and so it is on 4 May. Without days, today is held within the event, so 2 February opens 20
  // April and 2 July opens 20 May. If the event has no bounds, today stays.
  it.each([
    { today: '2030-05-02', days: [MAY_1, MAY_3], opens: MAY_3 },
    { today: '2030-05-03', days: [MAY_1, MAY_3], opens: MAY_3 },
    { today: '2030-05-04', days: [MAY_1, MAY_3], opens: MAY_3 },
    { today: '2030-05-02', days: [], opens: '2030-05-01T22:00:00.000Z' },
    { today: '2030-04-20', days: [], opens: APRIL_20 },
    { today: '2030-02-02', days: [], opens: APRIL_20 },
    { today: '2030-07-02', days: [], opens: MAY_20 },
    { today: '2030-05-02', days: [], event: { start: null, end: null }, opens: '2030-05-01T22:00:00.000Z' },
  ])('opens $opens on $today', ({ today, days, event = EVENT, opens }) => {
    // Replaces just the date, not the timers. 10:00 UTC is the same calendar day in Berlin all
    // year.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${today}T10:00:00Z`) });

    expect(service.getInitialDate(days, ZONE, event)).toBe(opens);
  });

  // 18:30 at -04:00 is 22:30 UTC, which is already 00:30 on 1 May in Berlin.
  it.each([
    { what: 'a moment', date: '2030-05-01T20:00:00Z', day: MAY_1 },
    { what: 'a moment that is another day elsewhere', date: '2030-04-30T18:30:00-04:00', day: MAY_1 },
    { what: 'a date', date: '2030-05-01', day: MAY_1 },
    { what: 'a winter day', date: '2030-01-15T12:00:00Z', day: '2030-01-14T23:00:00.000Z' },
    { what: 'anything else', date: 'tomorrow', day: undefined },
  ])('tells the day of $what', ({ date, day }) => {
    expect(service.getDay(date, ZONE)).toBe(day);
  });

  it('marks each day once, in the order of the calendar', () => {
    // The last two are 23:00 and 10:00 on 1 May in Berlin, so they merge; the first shows that the
    // result is sorted.
    const moments = ['2030-05-03T08:00:00Z', '2030-05-01T21:00:00Z', '2030-05-01T08:00:00Z'];

    expect(service.getDates(moments, ZONE)).toEqual([MAY_1, MAY_3]);
  });

  it('ends a day with its last second, also when the clocks change', () => {
    expect(service.getEndOfDay(MAY_1, ZONE)).toBe('2030-05-01T21:59:59.000Z');
    // The clocks go back on 27 October, so this day has 25 hours. Adding a fixed 24 would end it
    // an hour early.
    expect(service.getEndOfDay('2030-10-26T22:00:00.000Z', ZONE)).toBe('2030-10-27T22:59:59.000Z');
  });
});
