/*
 * Turns actions of the survey lists into work outside the store: loading a module's list and
 * opening a chosen survey. A load ends in a success or failure action for the reducer, while a
 * selection ends either in a routing action or in an error dialog. Both streams use switchMap, so
 * a newer action unsubscribes from what the previous one of that stream still had running.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { forkJoin, ignoreElements, of, switchMap, tap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { DialogService } from '@core/dialogs/dialog.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { SurveysApiService } from '@engagement/polls/surveys-api.service';
import { injectPageLoad } from '@ui/lists/list-page/list-page';
import { PersonalSurveysListPageActions, SurveysApiActions, SurveysListPageActions } from './surveys.actions';

@Injectable()
export class SurveysListPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly api = inject(SurveysApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly dialogs = inject(DialogService);
  private readonly history = inject(NavigationHistoryService);
  private readonly load = injectPageLoad(SurveysListPageActions.leavePage);

  /**
   * The three requests run together and forkJoin emits once all have completed, so a single
   * failing request fails the load. That holds for the survey module too, although its result is
   * not passed on to the success action.
   */
  readonly loadSurveysListPageData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SurveysListPageActions.enterPage, SurveysListPageActions.refreshPageData),
      switchMap((action) =>
        this.load(
          action,
          (appName) =>
            forkJoin([
              this.api.getPollGroupsForModule(appName, action.surveyModuleId),
              this.api.getPollResponses(appName),
              this.api.getSurveyModule(appName, action.surveyModuleId),
            ]),
          ([pollGroups, pollResponses]) =>
            SurveysApiActions.getSurveysListPageDataSuccess({ pollGroups, pollResponses }),
          SurveysApiActions.getSurveysListPageDataFailure,
        ),
      ),
    ),
  );

  /** From the personal list as well. */
  readonly navigateToSurvey$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SurveysListPageActions.selectSurvey, PersonalSurveysListPageActions.selectSurvey),
      tap(({ pollGroup }) =>
        this.analytics.emit(this.analyticsOptions.clickItem('poll_list_item', pollGroup.id)),
      ),
      concatLatestFrom(() => this.authentication.isAuthenticated()),
      switchMap(([{ pollGroup }, isAuthenticated]) => {
        // The click has been reported to analytics by now, so a refused selection counts as well.
        // A group with login_required true and nobody logged in stops here; with login_required
        // false the login state does not matter.
        if (pollGroup.login_required && !isAuthenticated) {
          // What this effect emits is dispatched as an action, so the dialog's own emissions must
          // be dropped.
          return this.dialogs.showError({ message: 'SURVEY_MUST_LOGIN' }).pipe(ignoreElements());
        }
        // However short the stay, the survey leads back here.
        this.history.stamp();
        // Routing is requested by action and comes after the stamp, because the history has to be
        // marked while the list is still the current page.
        return of(AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.poll, pollGroup.id] }));
      }),
    ),
  );
}
