import { Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { DateTime } from 'luxon';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { DateFormatPipe } from '@ui/pipes/date-format.pipe';
import { Period } from '../meetings.models';

/** Steps through the days that the bookable range reaches into. */
@Component({
  selector: 'ov-meeting-date-picker',
  imports: [DateFormatPipe, IconComponent, IonButton, TranslatePipe],
  template: `
    <ion-button
      fill="clear"
      shape="round"
      [attr.aria-label]="'MEETINGS_AVAILABIITY_PREV_DAY' | translate"
      [disabled]="!hasPrevious()"
      (click)="step(-1)"
    >
      <ov-icon slot="icon-only" name="chevron_left" />
    </ion-button>
    <h2 aria-live="polite">{{ +day() | dateFormat: { weekday: 'long', day: 'numeric', month: 'short' } }}</h2>
    <ion-button
      fill="clear"
      shape="round"
      [attr.aria-label]="'MEETINGS_AVAILABIITY_NEXT_DAY' | translate"
      [disabled]="!hasNext()"
      (click)="step(1)"
    >
      <ov-icon slot="icon-only" name="chevron_right" />
    </ion-button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }

    h2 {
      margin: 0;
      font-size: 1.0625rem;
    }

    ion-button:dir(rtl) {
      scale: -1 1;
    }
  `,
})
export class MeetingDatePickerComponent {
  readonly selectedDate = input.required<string>();
  readonly range = input<Period>();
  /** Gives an ISO date. */
  readonly changeDate = output<string>();

  protected readonly day = computed(() => DateTime.fromISO(this.selectedDate()));
  protected readonly hasPrevious = computed(() => Date.parse(this.range()?.start ?? '') < +this.day());
  protected readonly hasNext = computed(() => Date.parse(this.range()?.end ?? '') > +this.day().endOf('day'));

  protected step(days: number): void {
    this.changeDate.emit(this.day().plus({ days }).toISODate()!);
  }
}
