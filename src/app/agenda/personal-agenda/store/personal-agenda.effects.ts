/*
 * Does the work behind the page's actions: requests, navigation, the download and the change of
 * zone. Entering the page loads the moments with something on, picks the first day and asks for
 * its items through the same action that the page uses later. Expanded details are loaded one
 * session at a time, when asked for. These requests end when the page is left, while the effects
 * themselves live on for the next visit.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { filter, map, mergeMap, switchMap, takeUntil, tap } from 'rxjs';
import { SelectedTimezoneService } from '@core/i18n/selected-timezone.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ApiUrls } from '@core/rest/api-urls';
import { DownloadService } from '@core/rest/download.service';
import { ModuleTypePath, RoutePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { injectAppRequest } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { AgendaApiService } from '../../agenda-api.service';
import { PersonalAgendaApiService } from '../personal-agenda-api.service';
import { PersonalAgendaService } from '../personal-agenda.service';
import { PersonalAgendaFacadeService } from './personal-agenda-facade.service';
import { PersonalAgendaApiActions, PersonalAgendaPageActions } from './personal-agenda.actions';

@Injectable()
export class PersonalAgendaEffects {
  private readonly actions$ = inject(Actions);
  private readonly agendaApi = inject(AgendaApiService);
  private readonly api = inject(PersonalAgendaApiService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly downloads = inject(DownloadService);
  private readonly facade = inject(PersonalAgendaFacadeService);
  private readonly personalAgenda = inject(PersonalAgendaService);
  private readonly request = injectAppRequest();
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly timezones = inject(SelectedTimezoneService);

  /**
   * Used inside the inner streams, never on the outer ones. There it would end the effect for
   * good, and a second visit would load nothing.
   */
  private readonly leavePage$ = this.actions$.pipe(ofType(PersonalAgendaPageActions.leavePage));

  /**
   * Runs only for somebody signed in. Entering again drops the former request in favour of a new
   * one.
   */
  readonly getPersonalAgendaPageData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PersonalAgendaPageActions.enterPage),
      filter(() => currentValue(this.authentication.isAuthenticated())),
      switchMap(() =>
        this.request(
          (appName) => this.api.getSessionDates(appName),
          (dates) => {
            // Two actions in this order: the first stores the moments and the chosen day, the
            // second starts loading that day.
            const initialDate = this.getInitialDate(dates);
            return [
              PersonalAgendaApiActions.getPersonalAgendaPageDataSuccess({ dates, initialDate }),
              PersonalAgendaPageActions.getSessionsForDate({ date: initialDate }),
            ];
          },
          PersonalAgendaApiActions.getPersonalAgendaPageDataFailure,
        ).pipe(takeUntil(this.leavePage$)),
      ),
    ),
  );

  /**
   * Choosing another day cancels the request for the one before. The reducer depends on this, as
   * it files an answer under the day that is chosen when it arrives. For 2030-04-30T22:00:00.000Z
   * in Berlin the span ends at 2030-05-01T21:59:59.000Z.
   */
  readonly getSessionsForDate$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PersonalAgendaPageActions.getSessionsForDate),
      switchMap(({ date }) =>
        this.request(
          (appName) =>
            this.api.getScheduledItems(
              appName,
              date,
              this.personalAgenda.getEndOfDay(date, this.timezones.chosenTimezone()),
            ),
          (sessions) => PersonalAgendaApiActions.getSessionsForDateSuccess({ sessions }),
          PersonalAgendaApiActions.getSessionsForDateFailure,
        ).pipe(takeUntil(this.leavePage$)),
      ),
    ),
  );

  /**
   * Unlike with days, several sessions may load side by side, so mergeMap lets earlier requests go
   * on. A session that isn't in the day's list, or whose details are stored, is filtered out
   * before any request. After a failure nothing is stored, so expanding it once more asks again.
   */
  readonly sessionExpanded$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PersonalAgendaPageActions.sessionExpanded),
      map(({ sessionId }) => this.findUnexpanded(sessionId)),
      filter((session) => !!session),
      mergeMap(({ module_id, id: sessionId }) =>
        this.request(
          (appName) => this.agendaApi.getExpandedSession(appName, module_id, sessionId),
          (expandedSession) =>
            PersonalAgendaApiActions.fetchExpandedSessionSuccess({ expandedSession, sessionId }),
          ({ error }) => PersonalAgendaApiActions.fetchExpandedSessionFailure({ error, sessionId }),
        ).pipe(takeUntil(this.leavePage$)),
      ),
    ),
  );

  /**
   * The app's name is looked up when the action arrives, not when the effect is set up. The stream
   * yields a pair and no action, so it must not be dispatched.
   */
  readonly downloadSessionsIcal$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(PersonalAgendaPageActions.downloadSessionsIcal),
        concatLatestFrom(() => this.appCore.getAppName()),
        tap(([, appName = '']) =>
          this.downloads.download(ApiUrls.fullUrl(appName, '/download-personal-agenda/')),
        ),
      ),
    { dispatch: false },
  );

  /**
   * The address is built from the session's own module, not from the page that one comes from.
   */
  readonly navigateToSession$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PersonalAgendaPageActions.goToSession),
      map(({ moduleId, sessionId }) =>
        AppRoutingActions.goToAppModule({
          urlSegments: [moduleId, ModuleTypePath.agenda, RoutePath.session, sessionId],
        }),
      ),
    ),
  );

  /**
   * Without dispatch: false the same action would be sent again and again, as tap passes it on
   * unchanged.
   */
  readonly updateSelectedTimezone$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(PersonalAgendaPageActions.updateSelectedTimezone),
        tap(({ mode }) => this.timezones.setTimezone(mode)),
      ),
    { dispatch: false },
  );

  /** The day that the address names, or else the one that matters most now. */
  private getInitialDate(dates: string[]): string {
    // The same zone serves the address and the moments. activeDate=2030-05-01 becomes
    // 2030-04-30T22:00:00.000Z in Berlin, whether or not something is on that day. A parameter
    // that is absent, not a single text or unreadable leads to the second choice. That one needs
    // sorted days, hence getDates first. The app's settings must be loaded by now, since their
    // start and end are read.
    const timezone = this.timezones.chosenTimezone();
    const activeDate = currentValue(this.routing.getQueryParam('activeDate'));
    const event = currentValue(this.appCore.getAppSettings())!;
    return (
      (typeof activeDate === 'string' && this.personalAgenda.getDay(activeDate, timezone)) ||
      this.personalAgenda.getInitialDate(this.personalAgenda.getDates(dates, timezone), timezone, event)
    );
  }

  /**
   * Gives undefined in three cases: the page is closed, the details are stored already, or no item
   * of the day has this session.
   */
  private findUnexpanded(sessionId: number) {
    const page = currentValue(this.facade.getPersonalAgendaPageState());
    if (page?.expandedSessions.some(({ id }) => id === sessionId)) return undefined;
    return page?.sessions.find(({ session }) => session?.id === sessionId)?.session;
  }
}
