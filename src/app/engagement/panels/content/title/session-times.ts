const TIME: Intl.DateTimeFormatOptions = { hour: 'numeric', minute: 'numeric' };
const DATE_AND_TIME: Intl.DateTimeFormatOptions = { weekday: 'long', month: 'long', day: 'numeric', ...TIME };

export interface SessionTimes {
  startTime?: string | null;
  endTime?: string | null;
  hideStartTime?: boolean;
  hideEndTime?: boolean;
  /** The device's own when absent. */
  timezone?: string;
}

/** When a session takes place, in the browser's language. An end alone is for a sentence such as "Until …". */
export function formatSessionTimes({
  startTime,
  endTime,
  hideStartTime,
  hideEndTime,
  timezone: timeZone,
}: SessionTimes): { start?: string; end?: string } {
  if (!startTime || !endTime) return {};
  const [start, end] = [new Date(startTime), new Date(endTime)];
  const format = (date: Date, options: Intl.DateTimeFormatOptions) =>
    date.toLocaleString(navigator.language, { ...options, timeZone });
  const day = (date: Date) => format(date, { dateStyle: 'short' });
  const isOneDay = day(start) === day(end);
  return {
    start: hideStartTime ? undefined : format(start, DATE_AND_TIME),
    end: hideEndTime ? undefined : format(end, isOneDay && !hideStartTime ? TIME : DATE_AND_TIME),
  };
}
