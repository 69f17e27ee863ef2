import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType, OnInitEffects } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { distinctUntilChanged, map, mergeMap, Observable, switchMap, tap } from 'rxjs';
import { AuthenticationFacadeService } from '@auth/store/authentication-facade.service';
import { injectAppRequest } from '@core/store/app-request';
import { RunningWritesService } from '@core/store/running-writes.service';
import { ToastService } from '@ui/frame/toast.service';
import { AgendaApiService } from '../agenda-api.service';
import { ScheduleChange, ScheduleToggleResult, Session } from '../agenda.models';
import { AgendaService } from '../agenda.service';
import { scheduleWriteKey } from './agenda-shared-facade.service';
import { AgendaActions } from './agenda.actions';

const TOASTS: Record<string, string> = {
  [AgendaActions.addToScheduleSuccess.type]: 'AGENDA_TOAST_ADDED',
  [AgendaActions.removeFromScheduleSuccess.type]: 'AGENDA_TOAST_REMOVED',
  [AgendaActions.addToWaitingListSuccess.type]: 'AGENDA_TOAST_WAITING_LIST_ADDED',
  [AgendaActions.removeFromWaitingListSuccess.type]: 'AGENDA_TOAST_WAITING_LIST_REMOVED',
};

/** The signed-in person's schedule. Sessions are booked side by side: a card waits for its own answer only. */
@Injectable()
export class AgendaSharedEffects implements OnInitEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(AgendaApiService);
  private readonly agenda = inject(AgendaService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly request = injectAppRequest();
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);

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
          .pipe(map(() => AgendaActions.addToWaitingList({ session }))),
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

  readonly addToSchedule$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaActions.addToSchedule),
      mergeMap(({ session, waitingListEnabled }) =>
        this.write(
          session,
          (app, id) => this.api.addSessionToSchedule(app, id),
          (change) => {
            if (change.subscription_message !== ScheduleToggleResult.FullyBooked) {
              return AgendaActions.addToScheduleSuccess(toPlaces(session, change));
            }
            return waitingListEnabled
              ? AgendaActions.addToWaitingList({ session })
              : AgendaActions.addToScheduleFailure(toPlaces(session, change));
          },
          AgendaActions.addToScheduleFailure,
        ),
      ),
    ),
  );

  readonly removeFromSchedule$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaActions.removeFromSchedule),
      this.change(
        (app, id) => this.api.removeSessionFromSchedule(app, id),
        AgendaActions.removeFromScheduleSuccess,
        AgendaActions.removeFromScheduleFailure,
      ),
    ),
  );

  readonly addToWaitingList$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaActions.addToWaitingList),
      this.change(
        (app, id) => this.api.addSessionToWaitingList(app, id),
        AgendaActions.addToWaitingListSuccess,
        AgendaActions.addToWaitingListFailure,
      ),
    ),
  );

  readonly removeFromWaitingList$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaActions.removeFromWaitingList),
      this.change(
        (app, id) => this.api.removeSessionFromSchedule(app, id),
        AgendaActions.removeFromWaitingListSuccess,
        AgendaActions.removeFromWaitingListFailure,
      ),
    ),
  );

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

  /** Without an error, the last place was taken since the session was loaded. */
  readonly tellFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          AgendaActions.addToScheduleFailure,
          AgendaActions.removeFromScheduleFailure,
          AgendaActions.addToWaitingListFailure,
          AgendaActions.removeFromWaitingListFailure,
        ),
        tap(({ error }) => (error ? this.toasts.failure(error) : this.toasts.error('AGENDA_FULL'))),
      ),
    { dispatch: false },
  );

  ngrxOnInitEffects(): Action {
    return AgendaActions.fetchPersonalAgenda();
  }

  private change(
    send: (appName: string, sessionId: number) => Observable<ScheduleChange>,
    succeed: (places: ReturnType<typeof toPlaces>) => Action,
    fail: (refusal: { error: HttpErrorResponse; sessionId: number }) => Action,
  ): (changes: Observable<{ session: Session }>) => Observable<Action> {
    return mergeMap(({ session }) =>
      this.write(session, send, (change) => succeed(toPlaces(session, change)), fail),
    );
  }

  /** In turn, because the answer "fully booked" goes on to the waiting list. */
  private write(
    session: Session,
    send: (appName: string, sessionId: number) => Observable<ScheduleChange>,
    succeed: (change: ScheduleChange) => Action,
    fail: (refusal: { error: HttpErrorResponse; sessionId: number }) => Action,
  ): Observable<Action> {
    const { id: sessionId } = session;
    return this.writes.inTurn(
      scheduleWriteKey(sessionId),
      this.request(
        (appName) => send(appName, sessionId),
        succeed,
        ({ error }) => fail({ error, sessionId }),
      ),
    );
  }
}

const toPlaces = (
  { id }: Session,
  { remaining_places, capacity }: Pick<Session, 'remaining_places' | 'capacity'>,
) => ({
  sessionId: id,
  remainingPlaces: remaining_places,
  capacity,
});
