/**
 * Turns events into iCalendar text. Dashes, colons and fractions of a second are cut from the
 * times, so 2030-05-01T09:30:00.000Z becomes 20300501T093000Z. Titles get backslashes before
 * special characters, and lines end in CRLF, as the format demands.
 */
export interface CalendarEvent {
  /** Unique among all events. */
  uid: string;
  title: string;
  start: string;
  end: string;
}

const time = (text: string): string => text.replaceAll(/[-:]|\.\d+/g, '');

/** Text for a file of the type "text/calendar". */
export function calendarFile(events: CalendarEvent[]): string {
  const lines = [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Local platform//EN',
    ...events.flatMap(({ uid, title, start, end }) => [
      'BEGIN:VEVENT',
      `UID:${uid}@example.org`,
      `DTSTAMP:${time(start)}`,
      `DTSTART:${time(start)}`,
      `DTEND:${time(end)}`,
      `SUMMARY:${title.replaceAll(/[\\;,]/g, String.raw`\$&`)}`,
      'END:VEVENT',
    ]),
    'END:VCALENDAR',
  ];
  return lines.map((line) => `${line}\r\n`).join('');
}
