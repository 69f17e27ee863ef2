/*
 * Runs as a chain of three effects: a loaded session page starts a wait, the end of the wait asks
 * for the next items, and a response that holds some opens a dialog. The effects hand over through
 * actions alone. The wait and the request are both cut off when the visit ends.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { filter, map, switchMap, takeUntil, tap } from 'rxjs';
import { injectAppRequest } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { NowNextApiService } from '../now-next/now-next-api.service';
import { NowNextDialogService } from '../now-next/now-next-dialog.service';
import { NowNextService } from '../now-next/now-next.service';
import { whenItIs } from '../when-it-is';
import { AgendaApiActions, AgendaSessionActions } from './agenda-session.actions';
import { AgendaSessionFacadeService } from './agenda-session-facade.service';
import { sessionVisitEnds } from './session-visit-ends';

const BEFORE_END_MS = 30_000;
const DAY_MS = 24 * 60 * 60_000;

/** Says what comes next shortly before the session on screen ends. All of it ends with the visit. */
@Injectable()
export class NowNextEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(NowNextApiService);
  private readonly dialog = inject(NowNextDialogService);
  private readonly facade = inject(AgendaSessionFacadeService);
  private readonly nowNext = inject(NowNextService);
  private readonly request = injectAppRequest();

  /**
   * Used inside each `switchMap`, where it ends only the running wait or request. On the outer
   * stream it would end the effect itself after the first visit.
   */
  private readonly endOfVisit$ = this.actions$.pipe(sessionVisitEnds);

  /**
   * For a session that ends at 15:00:00, a page loaded at 14:00 waits until 14:59:30. Loaded at
   * 14:59:45, it goes on at once, and after 15:00:00 it is dropped. Ends further off than a day
   * and 30 seconds are dropped too, as is an end that can't be parsed, since comparing NaN is
   * false.
   */
  readonly awaitEnd$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaApiActions.fetchSessionPageSuccess),
      filter(({ module }) => module.show_whats_next_prompt),
      map(({ session }) => Date.parse(session.end)),
      filter((end) => end >= Date.now() && end - BEFORE_END_MS < Date.now() + DAY_MS),
      switchMap((end) =>
        whenItIs(end - BEFORE_END_MS).pipe(
          map(() => AgendaSessionActions.fetchNowNext()),
          takeUntil(this.endOfVisit$),
        ),
      ),
    ),
  );

  readonly fetchNowNext$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaSessionActions.fetchNowNext),
      map(() => currentValue(this.facade.getSessionModule())),
      filter((module) => module !== undefined),
      switchMap((module) =>
        this.request(
          (appName) => this.api.getNowNext(appName, module.module),
          (response) => AgendaApiActions.fetchNowNextSuccess({ response }),
          AgendaApiActions.fetchNowNextFailure,
        ).pipe(takeUntil(this.endOfVisit$)),
      ),
    ),
  );

  /**
   * Emits lists of items, not actions, hence `dispatch: false`. An empty list opens no dialog.
   */
  readonly offerNextItems$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AgendaApiActions.fetchNowNextSuccess),
        map(({ response }) => this.nowNext.getNextItems(response)),
        filter(({ length }) => length > 0),
        tap((items) => void this.dialog.display(items)),
      ),
    { dispatch: false },
  );
}
