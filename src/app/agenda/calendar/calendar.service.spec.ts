/*
 * Checks the layout and the clash search of `CalendarService` with plans written as short strings.
 * `parse` turns a plan into items whose times count from `START`, and the tables state the
 * expected result in fractions of the width or in hours, which the tests convert to or from
 * percent. Positions come back sorted by start, so the plans list their items in that order.
 */
import { CalendarItem } from './calendar.models';
import { CalendarService } from './calendar.service';

/**
 * Exactly 24 hours lie between the two, which the conversions to hours and the expected number of
 * clash entries rely on.
 */
const START = '2030-05-01T22:00:00Z';
const END = '2030-05-02T22:00:00Z';

/** "A 09:00-10:00, B …" by the clock of the calendar. */
const parse = (plan: string): CalendarItem[] =>
  plan.split(', ').map((entry) => {
    // The second group is greedy, so the split is at the last hyphen: "-2:00-03:00" gives "-2:00"
    // and "03:00", a start two hours before the day.
    const [, id, ...clock] = /(\w+) (.+)-(.+)/.exec(entry)!;
    const [start, end] = clock.map((time) => {
      const [hours, minutes] = time.split(':').map(Number);
      return new Date(Date.parse(START) + (hours * 60 + minutes) * 60_000).toISOString();
    });
    // Only the fields that the service reads are filled in, hence the cast.
    return { id, start, end } as CalendarItem;
  });

describe('CalendarService', () => {
  const calendar = new CalendarService();

  it.each([
    {
      what: 'items that overlap stand side by side, and below each other where they don’t',
      plan: 'A 09:00-10:00, B 09:00-09:30, C 09:30-10:00',
      columns: 'A 0 to 1/2, B 1/2 to 1, C 1/2 to 1',
    },
    {
      what: 'an item stretches to the next one that is in its way',
      plan: 'D 09:00-11:00, A 09:00-10:00, B 09:00-09:30, C 09:30-10:00, E 10:00-11:00',
      columns: 'D 0 to 1/3, A 1/3 to 2/3, B 2/3 to 1, C 2/3 to 1, E 1/3 to 1',
    },
    {
      what: 'items that only touch have the whole width',
      plan: 'A 09:00-10:00, B 10:00-11:00',
      columns: 'A 0 to 1, B 0 to 1',
    },
    {
      what: 'an item that is drawn longer than it is takes its room from others',
      plan: 'A 09:00-09:05, B 09:10-10:00',
      columns: 'A 0 to 1/2, B 1/2 to 1',
    },
  ])('$what', ({ plan, columns }) => {
    const positions = calendar.getItemPositions(parse(plan), START, END);

    // Turns "1/3" into 33.33 and, through the default denominator, "1" into 100.
    const fraction = (text: string) => {
      const [numerator, denominator = '1'] = text.split('/');
      return (Number(numerator) / Number(denominator)) * 100;
    };
    columns.split(', ').forEach((entry, i) => {
      const [, id, left, right] = /(\w+) (.+) to (.+)/.exec(entry)!;
      // Compared by index, so this checks the order of the result as well.
      expect(positions[i].calendarItem.id).toBe(id);
      expect(positions[i].left).toBeCloseTo(fraction(left));
      expect(positions[i].left + positions[i].width).toBeCloseTo(fraction(right));
    });
  });

  it('gives each of twelve at a time a column of its own', () => {
    const plan = Array.from({ length: 12 }, (_, i) => `A${i} 09:00-10:00`).join(', ');

    calendar.getItemPositions(parse(plan), START, END).forEach(({ left, width }, i) => {
      expect(left).toBeCloseTo((i / 12) * 100);
      expect(width).toBeCloseTo(100 / 12);
    });
  });

  // The second plan is stretched to the minimum of 15 minutes, a quarter of an hour. The last two
  // reach beyond the day and are cut at its bounds: 21:00 to 26:00 leaves 3 hours.
  it.each([
    { plan: 'A 06:00-07:30', top: 6, hours: 1.5 },
    { plan: 'A 06:00-06:05', top: 6, hours: 0.25 },
    { plan: 'A -2:00-03:00', top: 0, hours: 3 },
    { plan: 'A 21:00-26:00', top: 21, hours: 3 },
  ])('draws $plan from hour $top on, $hours hours long', ({ plan, top, hours }) => {
    const [position] = calendar.getItemPositions(parse(plan), START, END);

    expect((position.top / 100) * 24).toBeCloseTo(top);
    expect((position.height / 100) * 24).toBeCloseTo(hours);
  });

  // Clashes are looked for at the quarter hours, strictly between start and end. The first pair
  // has none of these inside it; the second shares 09:15. In the last, 10:45 and 11:15 lie in both
  // items, so hours 10 and 11 are marked.
  it.each([
    { plan: 'A 09:00-09:10, B 09:00-09:10', hours: [] },
    { plan: 'A 09:05-09:20, B 09:10-09:25', hours: [9] },
    { plan: 'A 09:00-10:00, B 10:00-11:00', hours: [] },
    { plan: 'A 09:00-11:30, B 10:40-12:00', hours: [10, 11] },
  ])('finds the clashes of $plan', ({ plan, hours }) => {
    const clashes = calendar.getClashes(parse(plan), START, END);

    // Hours without a clash have an entry too, with false.
    expect(clashes.size).toBe(24);
    expect([...clashes].filter(([, clash]) => clash).map(([hour]) => hour)).toEqual(hours);
  });

  it('refuses a day without length', () => {
    // The bounds are checked before the items are looked at, so an empty list is enough to make it
    // throw.
    expect(() => calendar.getItemPositions([], START, START)).toThrow(
      'Calendar end time must be after calendar start time.',
    );
  });
});
