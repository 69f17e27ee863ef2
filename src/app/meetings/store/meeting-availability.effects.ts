/*
 * Keeps the availability tab's day and its data in step. Whatever picks a day dispatches
 * `updateStoredAvailabilityDate`, and that one action leads to the load, so no other effect here
 * asks for the data itself. Unsaved changes are written under the day they were made on before
 * another day is shown. Loading and saving both report failures through `httpError`, after an
 * action of their own.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import { filter, map, mergeMap, Observable, switchMap, takeUntil } from 'rxjs';
import { ToastService } from '@core/notifications/toast.service';
import { injectAppRequest } from '@core/store/app-request';
import { MeetingBookingApiService } from '../meeting-booking-api.service';
import { MeetingTimeService } from '../time-grid/meeting-time.service';
import { getDaySpan, today, toDay } from '../time-grid/times-of-day';
import { initialiseSidebar } from './initialise-sidebar.action';
import { MeetingBookingFacadeService } from './meeting-booking-facade.service';
import { MeetingBookingActions, MeetingBookingListActions as ListActions } from './meeting-booking.actions';
import { AvailabilityState } from './meeting-booking.reducer';

const showDay = (date: string) => ListActions.updateStoredAvailabilityDate({ date });

/** The times at which the signed-in person can be booked, a day at a time. */
@Injectable()
export class MeetingAvailabilityEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(MeetingBookingApiService);
  private readonly facade = inject(MeetingBookingFacadeService);
  private readonly times = inject(MeetingTimeService);
  private readonly toasts = inject(ToastService);
  private readonly request = injectAppRequest();

  readonly startToday$ = createEffect(() =>
    this.actions$.pipe(
      ofType(initialiseSidebar),
      map(() => showDay(today())),
    ),
  );

  /**
   * Moves the day forward only: if the bookable range starts on or before the selected day,
   * nothing happens. The days are compared as strings.
   */
  readonly startAtFirstBookableDay$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MeetingBookingActions.setBookableRange),
      map(({ start }) => toDay(start)),
      concatLatestFrom(() => this.facade.getAvailability()),
      filter(([date, { selectedDate }]) => date > selectedDate),
      map(([date]) => showDay(date)),
    ),
  );

  readonly listenToDateChange$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ListActions.updateStoredAvailabilityDate),
      map(({ date }) => ListActions.getMyAvailability({ date })),
    ),
  );

  /**
   * `switchMap` drops the request for an earlier day, so its late answer can't replace the newer
   * one. Leaving the page ends just the running request, because `takeUntil` sits on the inner
   * stream; on the outer one it would end the effect for good.
   */
  readonly getMyAvailability$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ListActions.getMyAvailability),
      switchMap(({ date }) =>
        this.request(
          (appName) => this.api.getMyAvailability(appName, getDaySpan(date)),
          (availability) => ListActions.getMyAvailabilitySuccess({ availability }),
          (failure) => [ListActions.getMyAvailabilityFailure(), MeetingBookingActions.httpError(failure)],
        ).pipe(takeUntil(this.actions$.pipe(ofType(MeetingBookingActions.leavePage)))),
      ),
    ),
  );

  /**
   * With changes pending, the new day is shown only after the save has succeeded; a failed save
   * dispatches no new date. An empty selection still counts as a change, since only a missing one
   * skips the save. `mergeMap` lets a running save finish when the date changes again.
   */
  readonly changeSelectedAvailabilityDate$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ListActions.changeAvailabilityTabDate),
      concatLatestFrom(() => this.facade.getAvailability()),
      mergeMap(([{ date }, day]) => (day.selectedAvailability ? this.save(day, date) : [showDay(date)])),
    ),
  );

  /** The day is read again: who leaves it during the save and comes back may have read it as it was before. */
  readonly persistSavedAvailability$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ListActions.persistSavedAvailability),
      concatLatestFrom(() => this.facade.getAvailability()),
      mergeMap(([, day]) =>
        day.selectedAvailability
          ? this.save(day, day.selectedDate, 'MEETINGS_AVAILABILITY_UPDATE_SUCCESS')
          : [ListActions.resetSelectedAvailability()],
      ),
    ),
  );

  /**
   * `selectedDate` is the day that is written and `nextDate` the one shown afterwards; they are
   * the same when the person saves without moving on.
   */
  private save(
    { selectedDate, selectedAvailability = [] }: AvailabilityState,
    nextDate: string,
    toast?: string,
  ): Observable<Action> {
    // The prepared segments and the rest of the result, which describes the day, go to the API as
    // separate arguments.
    const { availability, ...day } = this.times.prepareTimeSegmentsToSave(selectedDate, selectedAvailability);
    return this.request(
      (appName) => this.api.updateMyAvailability(appName, availability, day),
      () => {
        // Runs only on success, and a mere change of day passes no toast, so that save stays
        // silent.
        if (toast) this.toasts.success(toast);
        return showDay(nextDate);
      },
      (failure) => [ListActions.saveAvailabilityFailure(), MeetingBookingActions.httpError(failure)],
    );
  }
}
