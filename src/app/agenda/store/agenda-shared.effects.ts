/*
 * Carries out changes of the schedule and of the waiting lists. An action to open a confirmation
 * leads to a dialog, its answer to the action that writes, and the write to a success or a
 * failure. Successes end in a toast; failures end in a toast and a fresh request for the person. A
 * booking that finds the session full can pass on to the waiting list. All four writes go through
 * one helper, which queues them by session.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType, OnInitEffects } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import { distinctUntilChanged, map, mergeMap, Observable, switchMap, tap } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { ToastService } from '@core/notifications/toast.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { injectAppRequest } from '@core/store/app-request';
import { RunningWritesService } from '@core/store/running-writes.service';
import { AgendaApiService } from '../agenda-api.service';
import { ScheduleChange, ScheduleToggleResult, Session } from '../agenda.models';
import { AgendaService } from '../agenda.service';
import { scheduleWriteKey } from './agenda-shared-facade.service';
import { AgendaActions, RefusedChange, SessionPlaces } from './agenda.actions';

/**
 * Looked up by action type in confirmChange$. A success action listed there without an entry here
 * would hand undefined to the toast.
 */
const TOASTS: Record<string, string> = {
  [AgendaActions.addToScheduleSuccess.type]: 'AGENDA_TOAST_ADDED',
  [AgendaActions.removeFromScheduleSuccess.type]: 'AGENDA_TOAST_REMOVED',
  [AgendaActions.addToWaitingListSuccess.type]: 'AGENDA_TOAST_WAITING_LIST_ADDED',
  [AgendaActions.removeFromWaitingListSuccess.type]: 'AGENDA_TOAST_WAITING_LIST_REMOVED',
};

/** The signed-in person's schedule. Sessions are booked side by side: a card waits for its own answer only. */
@Injectable()
export class AgendaSharedEffects implements OnInitEffects {
  /**
   * The injected fields have to stand above the effects: createEffect runs its function at once,
   * while the fields are being initialised, and that already reads actions$.
   */
  private readonly actions$ = inject(Actions);
  private readonly api = inject(AgendaApiService);
  private readonly agenda = inject(AgendaService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly request = injectAppRequest();
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);

  /**
   * One action is enough to keep the lists up to date, since switchMap stays with the person's
   * observable and each later emission passes through here. Without a person both lists become
   * empty. The reducer may still ignore the result while it is ahead.
   */
  readonly fetchPersonalAgenda$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaActions.fetchPersonalAgenda),
      switchMap(() => this.authentication.getAuthenticatedPerson()),
      // Other changes of the person carry the old lists along.
      distinctUntilChanged((a, b) => a?.personal_agenda === b?.personal_agenda),
      map((person) =>
        AgendaActions.fetchPersonalAgendaSuccess({
          personalAgenda: person?.personal_agenda ?? [],
          personalWaitingList: person?.waiting_list_agendas ?? [],
        }),
      ),
    ),
  );

  /**
   * The booking follows only when the dialog's observable emits; if it completes without a value,
   * nothing is dispatched. waitingListEnabled travels along because addToSchedule$ needs it when
   * the session turns out to be full.
   */
  readonly confirmAddToSchedule$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaActions.openAddToScheduleConfirmation),
      switchMap(({ session, waitingListEnabled }) =>
        this.agenda
          .openConfirmAddToSchedule()
          .pipe(map(() => AgendaActions.addToSchedule({ session, waitingListEnabled }))),
      ),
    ),
  );

  readonly confirmRemoveFromSchedule$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaActions.openRemoveFromScheduleConfirmation),
      switchMap(({ session }) =>
        this.agenda
          .openConfirmRemoveFromSchedule()
          .pipe(map(() => AgendaActions.removeFromSchedule({ session }))),
      ),
    ),
  );

  readonly confirmAddToWaitingList$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaActions.openAddToWaitingListConfirmation),
      switchMap(({ session }) =>
        this.agenda
          .openConfirmAddToWaitingList()
          // A place may have come free since the session was read. Without one this leads on to the list.
          .pipe(map(() => AgendaActions.addToSchedule({ session, waitingListEnabled: true }))),
      ),
    ),
  );

  readonly confirmRemoveFromWaitingList$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaActions.openRemoveFromWaitingListConfirmation),
      switchMap(({ session }) =>
        this.agenda
          .openConfirmRemoveFromWaitingList()
          .pipe(map(() => AgendaActions.removeFromWaitingList({ session }))),
      ),
    ),
  );

  /**
   * mergeMap lets bookings of different sessions overlap. With switchMap, booking session 8 while
   * 7 is under way would lose the answer for 7, and neither its success nor its failure would
   * reach the store.
   */
  readonly addToSchedule$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaActions.addToSchedule),
      mergeMap(({ session, waitingListEnabled }) =>
        this.write(
          session,
          (appName) => this.api.addSessionToSchedule(appName, session.id),
          (places, result) => {
            // A full session is reported in a successful response, not as an HTTP error, so it has
            // to be sorted out here. Every other result counts as booked.
            if (result !== ScheduleToggleResult.FullyBooked)
              return AgendaActions.addToScheduleSuccess(places);
            // The first way starts a second write for the same session through addToWaitingList$.
            // The second reports a failure with places but no error, which tellFailure$ takes as
            // the sign for "full".
            return waitingListEnabled
              ? AgendaActions.addToWaitingList({ session })
              : AgendaActions.addToScheduleFailure(places);
          },
          AgendaActions.addToScheduleFailure,
        ),
      ),
    ),
  );

  /**
   * The success creator is passed as it is: it takes the places and ignores the result that write
   * hands over as second argument.
   */
  readonly removeFromSchedule$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaActions.removeFromSchedule),
      mergeMap(({ session }) =>
        this.write(
          session,
          (appName) => this.api.removeSessionFromSchedule(appName, session.id),
          AgendaActions.removeFromScheduleSuccess,
          AgendaActions.removeFromScheduleFailure,
        ),
      ),
    ),
  );

  readonly addToWaitingList$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaActions.addToWaitingList),
      mergeMap(({ session }) =>
        this.write(
          session,
          (appName) => this.api.addSessionToWaitingList(appName, session.id),
          AgendaActions.addToWaitingListSuccess,
          AgendaActions.addToWaitingListFailure,
        ),
      ),
    ),
  );

  /**
   * Sends the same request as removeFromSchedule$. Only the actions that follow differ, and with
   * them the toast and the list that the reducer changes.
   */
  readonly removeFromWaitingList$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaActions.removeFromWaitingList),
      mergeMap(({ session }) =>
        this.write(
          session,
          (appName) => this.api.removeSessionFromSchedule(appName, session.id),
          AgendaActions.removeFromWaitingListSuccess,
          AgendaActions.removeFromWaitingListFailure,
        ),
      ),
    ),
  );

  /**
   * Without dispatch: false the success action passing through tap would be dispatched again and
   * come back here without end.
   */
  readonly confirmChange$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          AgendaActions.addToScheduleSuccess,
          AgendaActions.removeFromScheduleSuccess,
          AgendaActions.addToWaitingListSuccess,
          AgendaActions.removeFromWaitingListSuccess,
        ),
        tap(({ type }) => this.toasts.success(TOASTS[type])),
      ),
    { dispatch: false },
  );

  /**
   * Asking for the person again also resets isAhead in the shared reducer, so the lists that come
   * back replace the local ones. The app name is read only when a failure occurs.
   */
  readonly tellFailure$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        AgendaActions.addToScheduleFailure,
        AgendaActions.removeFromScheduleFailure,
        AgendaActions.addToWaitingListFailure,
        AgendaActions.removeFromWaitingListFailure,
      ),
      concatLatestFrom(() => this.appCore.getAppName()),
      map(([{ error }, appName]) => {
        // Without one, the last place was taken since the session was loaded.
        if (error) this.toasts.failure(error);
        else this.toasts.error('AGENDA_FULL');
        // What got no answer may have been done all the same.
        return AuthenticationActions.refreshAuthenticatedPerson({ appName: appName! });
      }),
    ),
  );

  /**
   * NgRx dispatches this once the effects are registered, so the lists are followed without any
   * page asking for them.
   */
  ngrxOnInitEffects(): Action {
    return AgendaActions.fetchPersonalAgenda();
  }

  /** In turn, because the answer "fully booked" goes on to the waiting list. */
  private write(
    { id: sessionId }: Session,
    send: (appName: string) => Observable<ScheduleChange>,
    succeed: (places: SessionPlaces, result: ScheduleToggleResult) => Action,
    fail: (refusal: RefusedChange) => Action,
  ): Observable<Action> {
    // The key holds the session's id: a second write for session 7 waits for the first, one for
    // session 8 does not. An answer with 3 remaining places of 20 becomes remainingPlaces 3 and
    // capacity 20, with subscription_message passed beside them as the result.
    return this.writes.inTurn(
      scheduleWriteKey(sessionId),
      this.request(
        send,
        ({ remaining_places: remainingPlaces, capacity, subscription_message }) =>
          succeed({ sessionId, remainingPlaces, capacity }, subscription_message),
        ({ error }) => fail({ sessionId, error }),
      ),
    );
  }
}
