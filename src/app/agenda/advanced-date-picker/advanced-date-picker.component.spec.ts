/*
 * Checks which days the strip shows, which it disables, and when it tells its owner of a date. A
 * helper creates the component, sets its inputs as an owner would and records each date it emits.
 * The tests compare that record with what is on screen, since a tap shows before it is told, and a
 * change of zone may have to be told without a tap.
 */
import { TestBed } from '@angular/core/testing';
import { AdvancedDatePickerComponent } from './advanced-date-picker.component';

function createStrip(inputs: Record<string, unknown>) {
  const fixture = TestBed.createComponent(AdvancedDatePickerComponent);
  const told: string[] = [];
  fixture.componentInstance.dateChange.subscribe((date) => told.push(date));
  // Sets all changes before anything is drawn, so that a new zone and a new selection reach the
  // component in the same pass.
  const set = (changes: Record<string, unknown>) => {
    for (const [name, value] of Object.entries(changes)) fixture.componentRef.setInput(name, value);
    fixture.autoDetectChanges();
    TestBed.tick();
  };
  set(inputs);
  // Reads the days that are not hidden from assistive technology; a disabled one gets a dash, as
  // in "05-".
  const getDays = () =>
    [...(fixture.nativeElement as HTMLElement).querySelectorAll('button:not([aria-hidden])')].map(
      (button) => `${button.querySelector('.number')?.textContent}${button.matches(':disabled') ? '-' : ''}`,
    );
  // Returns the day marked as current right after the click, without waiting for a frame. The
  // strip draws 13 days in a row, so a number can't occur twice.
  const tap = (day: string) => {
    const buttons = [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')];
    buttons.find((button) => button.querySelector('.number')?.textContent === day)!.click();
    TestBed.tick();
    return fixture.nativeElement.querySelector('[aria-current] .number').textContent;
  };
  return { set, told, getDays, tap };
}

describe('AdvancedDatePickerComponent', () => {
  // Answers that reduced motion is wanted, so that the component doesn't animate the strip.
  beforeEach(() => void vi.stubGlobal('matchMedia', () => ({ matches: true })));
  afterEach(() => void vi.unstubAllGlobals());

  // Seven days show, three on either side of the middle. For the 19th of 1 to 20, one day is left
  // to the end, so the strip shifts by 3 - 1 = 2 and shows 14 to 20. For the 9th of 1 to 4, the
  // shift of 8 - 3 = 5 is held at 3, which keeps the selected day at the edge.
  it.each([
    { event: [1, 20], selected: 10, shown: '07 08 09 10 11 12 13' },
    { event: [1, 20], selected: 1, shown: '01 02 03 04 05 06 07' },
    { event: [1, 20], selected: 3, shown: '01 02 03 04 05 06 07' },
    { event: [1, 20], selected: 19, shown: '14 15 16 17 18 19 20' },
    { event: [1, 4], selected: 4, shown: '01 02 03 04 05- 06- 07-' },
    { event: [1, 4], selected: 9, shown: '03 04 05- 06- 07- 08- 09-' },
    { event: [], selected: 1, shown: '28 29 30 01 02 03 04' },
  ])('shows day $selected of $event among $shown', ({ event, selected, shown }) => {
    // An empty event leaves both bounds undefined, and the selected day stays in the middle.
    const [minDate, maxDate] = event.map((day) => `2024-05-${String(day).padStart(2, '0')}T09:00:00Z`);
    // Months count from 0 here, so 4 is May, as in the texts above.
    const selectedDate = Date.UTC(2024, 4, selected);
    const strip = createStrip({ minDate, maxDate, selectedDate, timezone: 'UTC' });
    expect(strip.getDays().join(' ')).toBe(shown);
  });

  it('shows a tapped day before its owner hears of it', async () => {
    const strip = createStrip({ selectedDate: Date.UTC(2024, 4, 3), timezone: 'UTC' });
    expect([strip.tap('05'), strip.told.length]).toEqual(['05', 0]);
    await vi.waitFor(() => expect(strip.told).toEqual(['2024-05-05T00:00:00.000Z']));

    strip.tap('04');
    // The zone changes before the tap's frame has passed. The change and the tap both tell the
    // 4th, with its midnight in Berlin; the last entry is what counts.
    strip.set({ timezone: 'Europe/Berlin' });
    await vi.waitFor(() => expect(strip.told.at(-1)).toBe('2024-05-04T00:00:00.000+02:00'));
  });

  it('keeps the date in another zone, unless its owner has seen to that', () => {
    const inBerlin = '2024-05-03T00:00:00.000+02:00';
    const inNewYork = '2024-05-03T00:00:00.000-04:00';
    const strip = createStrip({ selectedDate: inBerlin, timezone: 'Europe/Berlin' });

    // Midnight in Berlin is still 18:00 on the 2nd in New York, so the strip has to tell the 3rd's
    // new midnight to keep the date.
    strip.set({ timezone: 'America/New_York' });
    expect(strip.told).toEqual([inNewYork]);
    strip.set({ selectedDate: inNewYork });
    // Here the owner moves the selection along with the zone. It already lies on Berlin's midnight
    // of the 3rd, so nothing more is told.
    strip.set({ timezone: 'Europe/Berlin', selectedDate: Date.parse(inBerlin) });
    expect(strip.told).toEqual([inNewYork]);
  });
});
