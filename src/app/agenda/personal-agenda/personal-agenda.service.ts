import { Injectable } from '@angular/core';
import { getDayStart, getNextDay, readDayNumber } from '@core/i18n/zone-days';
import { AppSettings } from '@core/store/app-settings.models';

/** A day is told by its midnight in the zone that times are shown in, as an ISO text in UTC. */
@Injectable({ providedIn: 'root' })
export class PersonalAgendaService {
  /** The day of a moment, or of a date without a zone. Nothing for any other text. */
  getDay(date: string, timezone: string): string | undefined {
    const midnight = getDayStart(readDayNumber(date, timezone), timezone);
    return Number.isNaN(midnight) ? undefined : new Date(midnight).toISOString();
  }

  /** The days of those moments, each once and in their order. */
  getDates(dates: readonly string[], timezone: string): string[] {
    const days = dates.map((date) => this.getDay(date, timezone)).filter((day) => day !== undefined);
    return [...new Set(days)].sort();
  }

  /** Today or the next day with something on, or else the last one. Without any it is the event's day next to today. */
  getInitialDate(
    days: readonly string[],
    timezone: string,
    { start, end }: Pick<AppSettings, 'start' | 'end'>,
  ): string {
    const today = this.getDay(new Date().toISOString(), timezone)!;
    const [first, last] = [start, end].map((time) => (time ? this.getDay(time, timezone) : undefined));
    const nearest = first && today < first ? first : last && today > last ? last : today;
    return days.find((day) => day >= today) ?? days.at(-1) ?? nearest;
  }

  /** The last second of a day. */
  getEndOfDay(day: string, timezone: string): string {
    return new Date(getNextDay(Date.parse(day), timezone) - 1000).toISOString();
  }
}
