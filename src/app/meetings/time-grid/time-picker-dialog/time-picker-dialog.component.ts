/*
 * Lets the user pick one unbroken range of a day and shows its length and its time on the event's
 * clocks. The inputs give the day and an earlier range; from these, computed signals derive first
 * the unselected cells, then the marked ones and the summary. A press only writes the range, and
 * the rest follows from it.
 */
import { Component, computed, inject, input, linkedSignal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { Contact } from '@people/people.models';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { getFullName } from '@people/person/person-name/name-parts';
import { ModalComponent } from '@ui/frame/modal/modal.component';
import { DateFormatPipe } from '@ui/pipes/date-format.pipe';
import { MeetingAvailabilityState, MeetingTimeRange } from '../../meetings.models';
import { injectEventClock } from '../event-clock';
import { MeetingTimePickerComponent } from '../meeting-time-picker/meeting-time-picker.component';
import { BookableDay, MeetingTimeService } from '../meeting-time.service';
import { applySelection, toggleSegment } from '../range-selection';
import { TimePickerGroupHeaderComponent } from '../time-picker-group-header/time-picker-group-header.component';
import { atTime, formatRange, toEventTimeOfDay, toInterval } from '../times-of-day';

/** Asks for one stretch of a day, and closes with it. */
@Component({
  selector: 'ov-time-picker-dialog',
  imports: [
    DateFormatPipe,
    IonButton,
    IonFooter,
    MeetingTimePickerComponent,
    ModalComponent,
    PersonIconComponent,
    TimePickerGroupHeaderComponent,
    TranslatePipe,
  ],
  templateUrl: './time-picker-dialog.component.html',
  styleUrl: './time-picker-dialog.component.scss',
  // Nothing scrolls before the dialog is laid out.
  host: { '(document:ionModalDidPresent)': 'grid().showFirstFree()' },
})
export class TimePickerDialogComponent {
  private readonly times = inject(MeetingTimeService);

  readonly day = input.required<BookableDay>();
  readonly people = input.required<Contact[]>();
  readonly previousRange = input<MeetingTimeRange>();

  protected readonly grid = viewChild.required(MeetingTimePickerComponent);
  protected readonly close = injectCloseDialog<MeetingTimeRange>();
  /**
   * The date is passed as a function because a required input can't be read yet while the fields
   * are initialised.
   */
  protected readonly eventClock = injectEventClock(() => this.day().date);
  /**
   * Starts as the earlier range, can be overwritten by presses, and is reset if that input
   * changes.
   */
  protected readonly range = linkedSignal(this.previousRange);
  protected readonly personName = computed(() => getFullName(this.people()[0]));
  protected readonly noon = computed(() => atTime(this.day().date, '12:00').toJSDate());

  /**
   * Kept apart from the selection, so a press marks the cells again without cutting the day anew.
   * The zone is undefined while both clocks agree, and then the footnotes equal the labels.
   */
  private readonly unselected = computed(() =>
    this.times.generateTimeSegments({ ...this.day(), eventTimezone: this.eventClock()?.zone }),
  );

  protected readonly segments = computed(() =>
    applySelection(this.unselected(), this.range(), this.day().config),
  );

  protected readonly selectedSegments = computed(() =>
    this.segments().filter(({ state }) => state === MeetingAvailabilityState.Selected),
  );

  protected readonly summary = computed(() => {
    const range = this.range();
    if (!range) return undefined;
    // An end that isn't after the start counts as the next day's, so the length stays positive.
    const { start, end } = toInterval(this.day().date, range);
    const length = end.diff(start).as('minutes');
    // Up to 60 minutes are given in minutes alone: 60 stays 0 hours and 60 minutes, while 90
    // becomes 1 hour and 30 minutes.
    const hours = length > 60 ? Math.floor(length / 60) : 0;
    const atEvent = (time: string) => toEventTimeOfDay(time, this.day().date, this.eventClock()?.zone);
    return {
      label: formatRange(range),
      atEvent: { start: atEvent(range.start), end: atEvent(range.end) },
      hours,
      minutes: length - hours * 60,
    };
  });

  /**
   * Needs the marked segments, as the new range is worked out from their states. Letting go of the
   * only selected one sets the range to undefined, which also clears the summary.
   */
  protected toggle(position: number): void {
    this.range.set(toggleSegment(this.segments(), position));
  }
}
