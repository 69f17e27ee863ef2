import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType, OnInitEffects } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { catchError, map, mergeMap, Observable, of, switchMap, tap } from 'rxjs';
import { AuthenticationFacadeService } from '@auth/store/authentication-facade.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { ToastService } from '@ui/frame/toast.service';
import { AgendaApiService } from '../agenda-api.service';
import { ScheduleChange, ScheduleToggleResult, Session } from '../agenda.models';
import { AgendaService } from '../agenda.service';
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
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly toasts = inject(ToastService);

  readonly fetchPersonalAgenda$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaActions.fetchPersonalAgenda),
      switchMap(() => this.authentication.getAuthenticatedPerson()),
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
        this.api.addSessionToSchedule(this.appName, session.id).pipe(
          map((change) => {
            if (change.subscription_message !== ScheduleToggleResult.FullyBooked) {
              return AgendaActions.addToScheduleSuccess(toPlaces(session, change));
            }
            return waitingListEnabled
              ? AgendaActions.addToWaitingList({ session })
              : AgendaActions.addToScheduleFailure(toPlaces(session, change));
          }),
          catchError((error) => of(AgendaActions.addToScheduleFailure({ error, sessionId: session.id }))),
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

  /** The last place was taken since the session was loaded. Refused requests are told by the HTTP layer. */
  readonly tellThatFull$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AgendaActions.addToScheduleFailure),
        tap(({ error }) => {
          if (!error) this.toasts.error('AGENDA_FULL');
        }),
      ),
    { dispatch: false },
  );

  private get appName(): string {
    return currentValue(this.appCore.getAppName()) ?? '';
  }

  ngrxOnInitEffects(): Action {
    return AgendaActions.fetchPersonalAgenda();
  }

  private change(
    send: (appName: string, sessionId: number) => Observable<ScheduleChange>,
    succeed: (places: ReturnType<typeof toPlaces>) => Action,
    fail: (refusal: { error: HttpErrorResponse; sessionId: number }) => Action,
  ): (changes: Observable<{ session: Session }>) => Observable<Action> {
    return mergeMap(({ session }) =>
      send(this.appName, session.id).pipe(
        map((change) => succeed(toPlaces(session, change))),
        catchError((error) => of(fail({ error, sessionId: session.id }))),
      ),
    );
  }
}

const toPlaces = ({ id }: Session, { remaining_places, capacity }: ScheduleChange) => ({
  sessionId: id,
  remainingPlaces: remaining_places,
  capacity,
});
