import { inject, Pipe, PipeTransform } from '@angular/core';
import { SelectedTimezoneService } from '@core/i18n/selected-timezone.service';
import { formatDate } from '@ui/pipes/date-format.pipe';

type Arguments = Parameters<typeof formatDate>;

/** A time as clocks at the event or the device's own clock show it, whichever the person chose. */
@Pipe({ name: 'localisedTimezone', pure: false })
export class LocalisedTimezonePipe implements PipeTransform {
  private readonly timezones = inject(SelectedTimezoneService);

  private shownFor: Arguments = [undefined];
  private text = '';

  transform(value: Arguments[0], format?: Arguments[1]): string {
    const wanted: Arguments = [value, format, this.timezones.chosenTimezone()];
    if (wanted.some((argument, i) => argument !== this.shownFor[i])) {
      this.shownFor = wanted;
      this.text = formatDate(...wanted);
    }
    return this.text;
  }
}
