import { DateTime } from 'luxon';
import { formatDate } from './date-format.pipe';

/**
 * On the device's clock. A pattern fixes the order of day and month and the kind of clock, which suits one
 * language only: browsers in any other write the same parts in their own way.
 */
export function formatByPattern(
  time: string | null | undefined,
  englishPattern: string,
  elsewhere: Parameters<typeof formatDate>[1],
): string {
  const moment = DateTime.fromISO(time ?? '', { locale: 'en-US', zone: 'system' });
  if (!moment.isValid) return '';
  return /^en\b/.test(navigator.language)
    ? moment.toFormat(englishPattern)
    : formatDate(moment.toJSDate(), elsewhere);
}
