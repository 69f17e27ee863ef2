/*
 * Turns parts of a meeting into text for templates: its times, its recurrence and shortened free
 * text. The first two combine formatDate with translated phrases, while the last works on the
 * string alone and can stay pure.
 */
import { inject, Pipe, PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { DateTime } from 'luxon';
import { formatDate } from '@ui/pipes/date-format.pipe';
import { Meeting } from '../meetings.models';
import { convertRecurrenceToString } from '../recurrence';

// Those that translate aren't pure, so that they follow a change of language.

const TIME: Intl.DateTimeFormatOptions = { hour: '2-digit', minute: '2-digit', hourCycle: 'h23' };
const DAY: Intl.DateTimeFormatOptions = { weekday: 'short', month: 'short', day: 'numeric' };

/** Keeps start and end in their order within a right-to-left line. */
const leftToRight = (text: string) => `\u2066${text}\u2069`;

/** "Today 09:00-09:30", on the device's clock unless a zone is given. */
@Pipe({ name: 'meetingTimes', pure: false })
export class MeetingTimesPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform({ start, end, is_recurring }: Meeting, zone?: string): string {
    const range = `${formatDate(start, TIME, zone)}-${formatDate(end, TIME, zone)}`;
    const times = document.dir === 'rtl' ? leftToRight(range) : range;
    // Both days are written out in the same zone before they are compared, so "today" is that
    // zone's today: at 22:30 UTC on 3 May it is already 4 May two hours further east. Only the
    // start counts, and a meeting of today returns here without the label of a series.
    if (formatDate(start, 'longDate', zone) === formatDate(Date.now(), 'longDate', zone)) {
      return `${this.translate.instant('MEETINGS_TODAY')} ${times}`;
    }
    const series = is_recurring ? `${this.translate.instant('MEETINGS_SERIES_LABEL')} | ` : '';
    return `${series}${formatDate(start, DAY, zone)} ${times}`;
  }
}

@Pipe({ name: 'meetingRecurrence', pure: false })
export class MeetingRecurrencePipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform({ recurrence_pattern, last_spawn_date }: Meeting): string {
    const frequency = this.translate.instant(convertRecurrenceToString(recurrence_pattern));
    // Without a last date the series has no known end, so the frequency stands alone.
    if (!last_spawn_date) return frequency;
    // Luxon reads a date without a time as local midnight. The Date constructor would take it as
    // midnight in UTC, which is still the day before west of Greenwich.
    const end = formatDate(DateTime.fromISO(last_spawn_date).toJSDate(), DAY);
    return this.translate.instant('MEETINGS_RECURS_UNTIL', { frequency, end });
  }
}

@Pipe({ name: 'ellipsis' })
export class EllipsisPipe implements PipeTransform {
  transform(written: string, limit = 512): string {
    // Spreading splits by code points, so an emoji made of a surrogate pair isn't cut in half. The
    // dots come on top of the limit: "abcd" with a limit of 3 gives "abc...".
    const letters = [...written];
    return letters.length > limit ? `${letters.slice(0, limit).join('')}...` : written;
  }
}
