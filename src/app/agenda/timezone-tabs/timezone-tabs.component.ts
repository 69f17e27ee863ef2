/*
 * Draws one button for each timezone mode and marks the one that equals the mode held by the
 * shared service. A click only emits the chosen mode. Nothing is changed here, so the mark moves
 * when the service's signal does.
 */
import { Component, inject, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SelectedTimezoneService } from '@core/i18n/selected-timezone.service';
import { TimezoneMode } from '@core/i18n/timezone-mode';
import { IconComponent } from '@ui/frame/icon/icon.component';

/** The choice between the event's clock and the device's own. */
@Component({
  selector: 'ov-timezone-tabs',
  imports: [IconComponent, TranslatePipe],
  template: `
    @for (tab of tabs; track tab.mode) {
      <button
        type="button"
        [attr.aria-pressed]="tab.mode === currentMode()"
        (click)="selectTimezone.emit(tab.mode)"
      >
        <ov-icon [name]="tab.icon" />{{ tab.text | translate }}
      </button>
    }
  `,
  styleUrl: './timezone-tabs.component.scss',
})
export class TimezoneTabsComponent {
  readonly selectTimezone = output<TimezoneMode>();

  /**
   * Buttons appear in this order. Modes have to differ, as the loop tracks by them.
   */
  protected readonly tabs = [
    { mode: TimezoneMode.Local, icon: 'schedule', text: 'AGENDA_LOCAL_TIMEZONE' },
    { mode: TimezoneMode.Event, icon: 'update', text: 'AGENDA_EVENT_TIMEZONE' },
  ];
  protected readonly currentMode = inject(SelectedTimezoneService).currentTimezoneDisplay;
}
