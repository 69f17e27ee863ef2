/*
 * Works out a short zone label for a time and the key of the notice that explains it. Both follow
 * the timezone service's signals, so a switch of the clock updates them. Without a label nothing
 * is rendered.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SelectedTimezoneService } from '@core/i18n/selected-timezone.service';
import { TimezoneMode } from '@core/i18n/timezone-mode';
import { getTimezoneLabel } from '@core/i18n/timezone-offset';
import { WindowToken } from '@core/services/window.token';
import { TooltipDirective } from '@ui/directives/tooltip.directive';

/** Says beside a time which clock shows it, where the event's and the device's show different ones. */
@Component({
  selector: 'ov-timezone-tooltip',
  imports: [TooltipDirective, TranslatePipe],
  template: `
    @if (timezone(); as timezone) {
      <span class="timezone-tooltip__text" tooltipOnPress [ovTooltip]="notice() | translate: { timezone }"
        >&ngsp;({{ timezone }})&ngsp;</span
      >
    }
  `,
  styles: `
    :host {
      display: inline-block;
      block-size: 1rem;
      margin-inline-start: 0.25rem;
      font-size: 1rem;
      line-height: 1;
    }

    .timezone-tooltip__text {
      font-size: 0.75rem;
    }
  `,
})
export class TimezoneTooltipComponent {
  private readonly timezones = inject(SelectedTimezoneService);
  private readonly locale = inject(WindowToken).navigator.language;
  /**
   * Stands in for a missing time. It is fixed once, so the label doesn't depend on when it is
   * computed again.
   */
  private readonly created = Date.now();

  readonly time = input<string>();

  protected readonly timezone = computed(() => {
    const moment = new Date(this.time() || this.created);
    // A time that can't be parsed gets no label. The zones are compared at the shown moment, not
    // today: London and Abidjan agree in January, but in July the label is needed.
    if (Number.isNaN(moment.getTime()) || !this.timezones.differAt(moment)) return undefined;
    // The moment is passed along because a zone's label changes with the season, such as GMT in
    // winter and GMT+1 in summer for London.
    return getTimezoneLabel(this.locale, this.timezones.chosenTimezone(), moment);
  });

  protected readonly notice = computed(() =>
    this.timezones.currentTimezoneDisplay() === TimezoneMode.Local
      ? 'TIMEZONE_NOTICE_LOCAL'
      : 'TIMEZONE_NOTICE_EVENT',
  );
}
