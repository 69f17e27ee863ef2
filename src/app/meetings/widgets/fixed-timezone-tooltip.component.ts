/*
 * Offers a small info button, but only if the event's zone and the device's differ for this
 * meeting. Its text is the meeting's time as MeetingTimesPipe writes it for the event's zone, and
 * it serves as both the tooltip and the button's accessible label.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { SelectedTimezoneService } from '@core/i18n/selected-timezone.service';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { Meeting } from '../meetings.models';
import { MeetingTimesPipe } from './meeting.pipes';

/** Tells a meeting's time on the event's clock, where that isn't the device's. */
@Component({
  selector: 'ov-fixed-timezone-tooltip',
  imports: [IconComponent, MeetingTimesPipe, TooltipDirective, TranslatePipe],
  template: `
    @if (differs()) {
      @let text = 'TIMEZONE_TRANSFORMED' | translate: { time: meeting() | meetingTimes: eventTimezone() };
      <button type="button" tooltipOnPress [attr.aria-label]="text" [ovTooltip]="text">
        <ov-icon outlined name="info" />
      </button>
    }
  `,
  styles: `
    @use '../meetings';

    button {
      @include meetings.bare-button;

      padding-inline: 0.25rem;
      border-radius: 50%;
      color: var(--ov-muted-text-color);
    }

    ov-icon {
      font-size: 1rem;
      vertical-align: -0.15em;
    }
  `,
})
export class FixedTimezoneTooltipComponent {
  private readonly timezones = inject(SelectedTimezoneService);

  readonly meeting = input.required<Meeting>();

  /**
   * Undefined until the service's stream has emitted, and the pipe then writes the time on the
   * device's clock.
   */
  protected readonly eventTimezone = toSignal(this.timezones.eventTimezone$);
  /**
   * Asked for the meeting's start and not for now, since the distance between two zones can change
   * with daylight saving: they may agree in January and differ in July.
   */
  protected readonly differs = computed(() => this.timezones.differAt(new Date(this.meeting().start)));
}
