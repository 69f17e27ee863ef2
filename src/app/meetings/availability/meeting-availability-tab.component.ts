/*
 * Edits a person's free and blocked times for one day. The store supplies the day's slots, which
 * become segments for the time picker; an edit changes the segments here at once and is dispatched
 * as a draft. Saving is a separate step, and leaving the tab drops the draft. While the store is
 * loading, changes of day, edits and saving are ignored.
 */
import { Component, computed, DestroyRef, inject, input, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { MeetingBookingConfig } from '@core/store/global-settings.models';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { MeetingAvailabilityState, MeetingTimeSegment } from '../meetings.models';
import { MeetingBookingFacadeService } from '../store/meeting-booking-facade.service';
import { MeetingBookingListActions as ListActions } from '../store/meeting-booking.actions';
import { AvailabilityState } from '../store/meeting-booking.reducer';
import { injectEventClock } from '../time-grid/event-clock';
import { MeetingTimeService } from '../time-grid/meeting-time.service';
import { MeetingTimePickerComponent } from '../time-grid/meeting-time-picker/meeting-time-picker.component';
import { MeetingDatePickerComponent } from './meeting-date-picker.component';

const { Selected, Busy, NotSelected } = MeetingAvailabilityState;

/** Lets people block the times at which nobody may book them, a day at a time. */
@Component({
  selector: 'ov-meeting-availability-tab',
  imports: [
    IconComponent,
    IonButton,
    IonToggle,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    MeetingDatePickerComponent,
    MeetingTimePickerComponent,
    TranslatePipe,
  ],
  templateUrl: './meeting-availability-tab.component.html',
  styleUrl: './meeting-availability-tab.component.scss',
})
export class MeetingAvailabilityTabComponent {
  private readonly facade = inject(MeetingBookingFacadeService);
  private readonly times = inject(MeetingTimeService);

  readonly config = input.required<MeetingBookingConfig>();

  protected readonly state = toSignal(this.facade.getAvailability(), { requireSync: true });
  protected readonly range = toSignal(this.facade.getBookableDates());
  protected readonly selectedDate = computed(() => this.state().selectedDate);

  /** Another day's times take the place of the former ones once they are read. */
  private readonly shown = linkedSignal<AvailabilityState, AvailabilityState>({
    source: this.state,
    // While a day loads, the former state stays in view, so the picker doesn't go blank. The first
    // load has no former state and shows the loading one.
    computation: (state, previous) => (state.loading && previous ? previous.value : state),
  });
  /**
   * The date of the times in view, which lags behind selectedDate during loading. Cells and clock
   * use this one so that they match the slots.
   */
  private readonly shownDate = computed(() => this.shown().selectedDate);
  private readonly slots = computed(() => this.shown().receivedAvailability);
  protected readonly eventClock = injectEventClock(this.shownDate);

  /**
   * Writable, so that an edit shows immediately; a change in the shown state, the config or the
   * clock's zone computes it afresh and replaces the edit.
   */
  protected readonly segments = linkedSignal(() =>
    this.times
      .getDayCells(this.shownDate(), this.config(), this.slots(), this.eventClock()?.zone)
      .map(({ slots, ...cell }): MeetingTimeSegment => {
        const isBooked = slots.some(({ meeting_id }) => meeting_id);
        // A meeting in any slot makes the whole cell busy. Otherwise one blocked slot is enough:
        // free and blocked together give NotSelected. A cell without slots counts as free.
        const state = isBooked ? Busy : slots.every(({ free }) => free) ? Selected : NotSelected;
        return { ...cell, state, disabled: isBooked };
      }),
  );

  /**
   * Busy segments are passed over, so a day with meetings can still count as free all day.
   */
  protected readonly isAllDay = computed(() => !this.segments().some(({ state }) => state === NotSelected));

  constructor() {
    this.fetchAvailability();
    // What wasn't confirmed would else be saved later, unseen.
    inject(DestroyRef).onDestroy(() => this.facade.dispatch(ListActions.resetSelectedAvailability()));
  }

  protected fetchAvailability(): void {
    this.facade.dispatch(ListActions.getMyAvailability({ date: this.selectedDate() }));
  }

  protected changeDate(date: string): void {
    if (!this.state().loading) this.facade.dispatch(ListActions.changeAvailabilityTabDate({ date }));
  }

  protected saveAvailability(): void {
    if (!this.state().loading) this.facade.dispatch(ListActions.persistSavedAvailability());
  }

  protected setAllDay(isFree: boolean): void {
    this.mark(() => isFree);
  }

  protected toggle(position: number): void {
    // The comparison flips the tapped segment and keeps the rest: selected and tapped gives true
    // !== true, so it becomes blocked; selected and not tapped gives true !== false and stays
    // free.
    this.mark(({ state }, index) => (state === Selected) !== (index === position));
  }

  /**
   * Both ways of editing end here. Busy segments are kept as they are, whatever the callback would
   * say.
   */
  private mark(isFree: (segment: MeetingTimeSegment, index: number) => boolean): void {
    if (this.state().loading) return;
    const segments = this.segments().map((segment, index) =>
      segment.state === Busy
        ? segment
        : { ...segment, state: isFree(segment, index) ? Selected : NotSelected },
    );
    this.segments.set(segments);
    // Sends the whole day, not just the change; nothing is persisted until saveAvailability.
    this.facade.dispatch(ListActions.updateStoredAvailability({ segments }));
  }
}
