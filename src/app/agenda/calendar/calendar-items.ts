import { getNextDay } from '@core/i18n/zone-days';
import { Session } from '../agenda.models';
import { CalendarCardInputs, CalendarTheme } from './calendar.models';

// What the agenda's calendar and that of one's own schedule have in common.

export const CALENDAR_THEME: CalendarTheme = { timeBarColor: '#ff00df', clashIconColor: '#63297f' };

export const NO_LOCATION = 'AGENDA_CALENDAR_NO_LOCATION';

/** The bounds of the day that begins at that midnight. */
export function getDayBounds(midnight: string | number, timezone: string): { start: string; end: string } {
  const start = new Date(midnight);
  return { start: start.toISOString(), end: new Date(getNextDay(start.getTime(), timezone)).toISOString() };
}

/** A session's own colours, or else those of the app. */
export function getCardColours(
  session: Pick<Session, 'list_row_bk_colour' | 'list_row_text_colour'> | null | undefined,
): CalendarCardInputs {
  const activeColor = session?.list_row_bk_colour || 'var(--ov-primary-color)';
  return {
    activeColor,
    pastColor: `color-mix(in srgb, ${activeColor}, #fff)`,
    textColor: session?.list_row_text_colour || 'var(--ov-text-on-primary-color)',
  };
}

/** Writes when something takes place, for screen readers: to them a card's place among the hours says nothing. */
export function createTimesFormat(timeZone: string): (item: Pick<Session, 'start' | 'end'>) => string {
  const format = new Intl.DateTimeFormat(navigator.language, {
    hour: 'numeric',
    minute: 'numeric',
    timeZone,
  });
  // `formatRange` takes ten times as long, which shows on a full day.
  return ({ start, end }) => [start, end].map((time) => format.format(new Date(time))).join(' – ');
}

/** The names of a session's locations, or the key of a text that says there is none. */
export const getLocation = (session: Pick<Session, 'location'> | null | undefined): string =>
  session?.location
    .map(({ location_name }) => location_name)
    .filter(Boolean)
    .join(', ') || NO_LOCATION;
