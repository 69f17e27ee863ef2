/*
 * Links three steps through actions: a loaded session page starts a timer, its end asks for a
 * request, and the response is turned into items to offer. Because each step begins at an action,
 * it can also be set off without the one before it. The end of the visit cancels a waiting timer
 * or a running request.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, filter, map, of, switchMap, takeUntil, timer } from 'rxjs';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { AgendaApiActions, AgendaSessionActions } from '../store/agenda-session.actions';
import { AgendaSessionFacadeService } from '../store/agenda-session-facade.service';
import { sessionVisitEnds } from '../store/session-visit-ends';
import { NowNextApiService } from './now-next-api.service';
import { NowNextDialogService } from './now-next-dialog.service';
import { NowNextService } from './now-next.service';

const BEFORE_END_MS = 30_000;
const DAY_MS = 24 * 60 * 60_000;

/** Says what comes next shortly before the session on screen ends. All of it ends with the visit. */
@Injectable()
export class NowNextEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(NowNextApiService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly dialog = inject(NowNextDialogService);
  private readonly facade = inject(AgendaSessionFacadeService);
  private readonly nowNext = inject(NowNextService);

  private readonly endOfVisit$ = this.actions$.pipe(sessionVisitEnds);

  /**
   * A session that ends in 10 minutes gives a wait of 570,000 ms. One that ends in 10 seconds
   * gives -20,000, which is raised to 0 and fires at once. Below -30,000 the session is already
   * over and is dropped, as is an end that lies further off than the limit of a day. An unreadable
   * date gives NaN, fails both comparisons and is dropped too. Another page replaces the timer of
   * the one before.
   */
  readonly awaitEnd$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaApiActions.fetchSessionPageSuccess),
      filter(({ module }) => module.show_whats_next_prompt),
      map(({ session }) => Date.parse(session.end) - BEFORE_END_MS - Date.now()),
      filter((wait) => wait < DAY_MS && wait >= -BEFORE_END_MS),
      switchMap((wait) =>
        timer(Math.max(0, wait)).pipe(
          map(() => AgendaSessionActions.fetchNowNext()),
          takeUntil(this.endOfVisit$),
        ),
      ),
    ),
  );

  /**
   * The module is read when the action arrives, and without one no request is made. Errors are
   * caught inside the inner stream: caught outside, the first failure would end the effect's own
   * stream.
   */
  readonly fetchNowNext$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaSessionActions.fetchNowNext),
      map(() => currentValue(this.facade.getSessionModule())),
      filter((module) => module !== undefined),
      switchMap((module) =>
        this.api.getNowNext(currentValue(this.appCore.getAppName()) ?? '', module!.module).pipe(
          map((response) => AgendaApiActions.fetchNowNextSuccess({ response })),
          catchError((error) => of(AgendaApiActions.fetchNowNextFailure({ error }))),
          takeUntil(this.endOfVisit$),
        ),
      ),
    ),
  );

  /**
   * A response with nothing to offer stops at the filter. What comes out is not an action, so it
   * must not be dispatched.
   */
  readonly offerNextItems$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AgendaApiActions.fetchNowNextSuccess),
        map(({ response }) => this.nowNext.getNextItems(response)),
        filter(({ length }) => length > 0),
        switchMap((items) => this.dialog.display(items).pipe(takeUntil(this.endOfVisit$))),
      ),
    { dispatch: false },
  );
}
