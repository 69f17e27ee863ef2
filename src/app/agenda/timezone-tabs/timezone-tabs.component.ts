import { Component, inject, output } from '@angular/core';
import { IonLabel, IonSegment, IonSegmentButton, SegmentCustomEvent } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { SelectedTimezoneService } from '@core/i18n/selected-timezone.service';
import { TimezoneMode } from '@core/i18n/timezone-mode';
import { IconComponent } from '@ui/frame/icon/icon.component';

/** The choice between the event's clock and the device's own. */
@Component({
  selector: 'ov-timezone-tabs',
  imports: [IconComponent, IonLabel, IonSegment, IonSegmentButton, TranslatePipe],
  template: `
    <ion-segment [value]="mode()" (ionChange)="select($event)">
      <ion-segment-button layout="icon-start" [value]="TimezoneMode.Local">
        <ov-icon name="schedule" />
        <ion-label>{{ 'AGENDA_LOCAL_TIMEZONE' | translate }}</ion-label>
      </ion-segment-button>
      <ion-segment-button layout="icon-start" [value]="TimezoneMode.Event">
        <ov-icon name="update" />
        <ion-label>{{ 'AGENDA_EVENT_TIMEZONE' | translate }}</ion-label>
      </ion-segment-button>
    </ion-segment>
  `,
  styleUrl: './timezone-tabs.component.scss',
})
export class TimezoneTabsComponent {
  readonly selectTimezone = output<TimezoneMode>();

  protected readonly TimezoneMode = TimezoneMode;
  protected readonly mode = inject(SelectedTimezoneService).currentTimezoneDisplay;

  protected select({ detail }: SegmentCustomEvent): void {
    this.selectTimezone.emit(detail.value as TimezoneMode);
  }
}
