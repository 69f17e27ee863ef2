/*
 * Shows one day with a button on either side to step to its neighbours. The parent owns the date:
 * a step emits the new one, and the heading changes when it comes back through the input. The
 * range decides which buttons work.
 */
import { Component, computed, input, output } from '@angular/core';
import { DateTime } from 'luxon';
import { IconButtonComponent } from '@ui/frame/icon-button/icon-button.component';
import { DateFormatPipe } from '@ui/pipes/date-format.pipe';
import { Period } from '../meetings.models';

/** Steps through the days that the bookable range reaches into. */
@Component({
  selector: 'ov-meeting-date-picker',
  imports: [DateFormatPipe, IconButtonComponent],
  template: `
    <ov-icon-button
      icon="chevron_left"
      label="MEETINGS_AVAILABIITY_PREV_DAY"
      color="primary"
      [disabled]="!hasPrevious()"
      (click)="step(-1)"
    />
    <h2 aria-live="polite">{{ +day() | dateFormat: { weekday: 'long', day: 'numeric', month: 'short' } }}</h2>
    <ov-icon-button
      icon="chevron_right"
      label="MEETINGS_AVAILABIITY_NEXT_DAY"
      color="primary"
      [disabled]="!hasNext()"
      (click)="step(1)"
    />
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

    ov-icon-button:dir(rtl) {
      scale: -1 1;
    }
  `,
})
export class MeetingDatePickerComponent {
  readonly selectedDate = input.required<string>();
  readonly range = input<Period>();
  /** Gives an ISO date. */
  readonly changeDate = output<string>();

  /**
   * The date is read as midnight in Luxon's default zone, and the range is compared with that
   * moment.
   */
  protected readonly day = computed(() => DateTime.fromISO(this.selectedDate()));
  /**
   * With a range from 9:00 on 1 May, 2 May has a previous day but 1 May hasn't. A missing range
   * gives NaN, which makes both comparisons false and disables both buttons.
   */
  protected readonly hasPrevious = computed(() => Date.parse(this.range()?.start ?? '') < +this.day());
  protected readonly hasNext = computed(() => Date.parse(this.range()?.end ?? '') > +this.day().endOf('day'));

  protected step(days: number): void {
    // Luxon adds calendar days, so a clock change in between doesn't shift the date. The result is
    // null for an invalid date alone, hence the assertion.
    this.changeDate.emit(this.day().plus({ days }).toISODate()!);
  }
}
