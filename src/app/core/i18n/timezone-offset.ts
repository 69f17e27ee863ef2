/** The zone of that name, or the device's own where there is none or the browser doesn't know it. */
export function readTimezone(name?: string | null): string {
  try {
    if (name && new Intl.DateTimeFormat('en', { timeZone: name })) return name;
  } catch {
    // Zones are added now and then.
  }
  return new Intl.DateTimeFormat().resolvedOptions().timeZone;
}

/** Minutes that a zone's clocks are ahead of coordinated universal time at a moment. */
export function getTimezoneOffset(timezone: string, at: Date): number {
  const [, sign, hours, minutes] =
    /([+-])(\d+):(\d+)/.exec(nameOffset('en', timezone, 'longOffset', at)) ?? [];
  return sign ? Number(`${sign}1`) * (Number(hours) * 60 + Number(minutes)) : 0;
}

/** What a zone's clocks are said to show at a moment, such as "GMT+1" or "EST". */
export function getTimezoneLabel(locale: string, timezone: string, at: Date): string {
  return nameOffset(locale, timezone, 'short', at);
}

// Making one takes long, and lists ask for every row.
const formatters = new Map<string, Intl.DateTimeFormat>();

function nameOffset(
  locale: string,
  timeZone: string,
  timeZoneName: 'longOffset' | 'short',
  at: Date,
): string {
  const key = [locale, timeZone, timeZoneName].join();
  const formatter = formatters.get(key) ?? new Intl.DateTimeFormat(locale, { timeZone, timeZoneName });
  formatters.set(key, formatter);
  const parts = formatter.formatToParts(at);
  return parts.find(({ type }) => type === 'timeZoneName')?.value ?? '';
}
