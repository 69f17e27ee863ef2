import { Pipe, PipeTransform } from '@angular/core';
import { Duration } from 'luxon';

/** A number of seconds as hours, minutes and seconds. */
@Pipe({ name: 'duration' })
export class DurationPipe implements PipeTransform {
  transform(seconds: number | null | undefined, pattern = 'hh:mm:ss'): string {
    return Duration.fromObject({ seconds: seconds ?? 0 }).toFormat(pattern);
  }
}
