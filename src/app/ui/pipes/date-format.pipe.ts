import { Pipe, PipeTransform } from '@angular/core';

const FORMATS: Record<string, Intl.DateTimeFormatOptions> = {
  time: { hour: 'numeric', minute: 'numeric' },
  longDate: { weekday: 'long', month: 'long', year: 'numeric', day: 'numeric' },
  shortDate: { weekday: 'long', day: 'numeric', month: 'long' },
  shortDateAndTime: { dateStyle: 'short', timeStyle: 'short', hour12: true },
  dateAndTime: { minute: 'numeric', hour: 'numeric', day: 'numeric', month: 'short', year: 'numeric' },
};

// Making one takes longer than all the rest of drawing a row in a list.
const formatters = new Map<string, Intl.DateTimeFormat>();

function getFormatter(options: Intl.DateTimeFormatOptions): Intl.DateTimeFormat {
  const { language } = navigator;
  // One without a zone keeps that which the device had when it was made.
  const key = language + new Date().getTimezoneOffset() + JSON.stringify(options);
  const formatter = formatters.get(key) ?? new Intl.DateTimeFormat(language, options);
  formatters.set(key, formatter);
  return formatter;
}

/** In the browser's language; in the device's time zone unless another is given. */
export function formatDate(
  value: string | number | Date | null | undefined,
  format?: string | Intl.DateTimeFormatOptions,
  timeZone?: string,
): string {
  if (!value) return '';
  const date = new Date(value);
  if (Number.isNaN(date.getTime())) return '';
  const options = typeof format === 'object' ? format : FORMATS[format ?? ''];
  return getFormatter({ ...options, timeZone }).format(date);
}

@Pipe({ name: 'dateFormat' })
export class DateFormatPipe implements PipeTransform {
  readonly transform = formatDate;
}
