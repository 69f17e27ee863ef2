/*
 * Takes the title, places and times of a session or poster as inputs for a template of its own.
 * The times go through formatSessionTimes first, so that the template gets finished texts instead
 * of dates.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SessionLocation } from '@agenda/agenda.models';
import { LocationChipsComponent } from '@content/maps/location-chips/location-chips.component';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { TimezoneTooltipComponent } from '@ui/time/timezone-tooltip.component';
import { TruncatedTextComponent } from '../truncated-text/truncated-text.component';
import { formatSessionTimes } from './session-times';

/** What a session or poster is called, and when and where it takes place. */
@Component({
  selector: 'ov-session-title',
  imports: [
    IconComponent,
    LocationChipsComponent,
    TimezoneTooltipComponent,
    TranslatePipe,
    TruncatedTextComponent,
  ],
  templateUrl: './session-title.component.html',
  styleUrl: './session-title.component.scss',
})
export class SessionTitleComponent {
  readonly title = input.required<string>();
  readonly subtitle = input<string | null>();
  readonly locations = input<readonly SessionLocation[]>([]);
  readonly startTime = input<string | null>();
  /**
   * Left unset, it counts as false and the start is written.
   */
  readonly hideStartTime = input<boolean>();
  readonly endTime = input<string | null>();
  readonly hideEndTime = input<boolean>();
  /**
   * Also decides whether start and end fall on the same day.
   */
  readonly timezone = input<string>();

  /**
   * Worked out again when one of its five inputs changes. If either time is missing, both texts
   * are. On a single day the end is the time alone, as in 16:00 to 19:30, but with the start
   * hidden it carries the date itself.
   */
  protected readonly times = computed(() =>
    formatSessionTimes({
      startTime: this.startTime(),
      endTime: this.endTime(),
      hideStartTime: this.hideStartTime(),
      hideEndTime: this.hideEndTime(),
      timezone: this.timezone(),
    }),
  );
}
