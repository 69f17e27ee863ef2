/*
 * Loads what the gamification page shows, and leads from there to its tabs and challenges. The
 * data is read on entry and again after each correct answer, whether to a module's code or to a
 * single challenge. Which module to read comes from the store, not from the action that set off
 * the reading. This works on entry because effects receive an action after the reducers have
 * handled it.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { EMPTY, filter, forkJoin, map, merge, of, switchMap, tap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { NavigationInfo } from '@core/routing/navigation-info';
import { ModuleTypePath, RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectAppRequest } from '@core/store/app-request';
import { CodeResult, getCodeResult } from '../code-result';
import { GamificationApiService } from '../gamification-api.service';
import { GamificationFacadeService } from './gamification-facade.service';
import {
  GamificationApiActions,
  GamificationCompletePageActions,
  GamificationIncompletePageActions,
  GamificationPageActions,
} from './gamification.actions';

@Injectable()
export class GamificationPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly api = inject(GamificationApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly facade = inject(GamificationFacadeService);
  private readonly request = injectAppRequest();

  /**
   * The success actions say only that a response came, so the result has to be checked. A wrong
   * answer changes no progress and costs no reading.
   */
  private readonly solved$ = this.actions$.pipe(
    ofType(GamificationApiActions.submitCodeSuccess, GamificationApiActions.submitChallengeAnswerSuccess),
    filter(({ response }) => getCodeResult(response) === CodeResult.Correct),
  );

  /**
   * A newer trigger drops the reading that is still running, since that one may have been answered
   * before the challenge was solved. The person is read anew each time, so a reload after signing
   * in includes the personal parts.
   */
  readonly getGamificationPageData$ = createEffect(() =>
    merge(this.actions$.pipe(ofType(GamificationPageActions.enterPage)), this.solved$).pipe(
      concatLatestFrom(() => [
        this.facade.getGamificationPageState(),
        this.authentication.getAuthenticatedPerson(),
      ]),
      switchMap(([, page, person]) => {
        // A challenge can be solved while the gamification page is closed, and then there is
        // nothing to refresh.
        if (!page) return EMPTY;
        // All four parts arrive together or the reading fails as a whole. Progress and completions
        // are undefined for a visitor. A failed reload leaves the data already shown in place,
        // because the reducer only adds the failure to it.
        return this.request(
          (appName) =>
            forkJoin({
              challengeModule: this.api.getChallengeModule(appName, page.id),
              challenges: this.api.getChallenges(appName),
              progress: person ? this.api.getGamificationProgress(appName, page.id) : of(undefined),
              challengeCompletions: person
                ? this.api.getChallengeCompletions(appName, person.user)
                : of(undefined),
            }),
          (data) => GamificationApiActions.getGamificationPageDataSuccess({ data }),
          GamificationApiActions.getGamificationPageDataFailure,
        );
      }),
    ),
  );

  /**
   * The tab is the last segment, after the module's id and the challenge segment. The info marks
   * the navigation as a change of tab, and satisfies has the compiler check its shape.
   */
  readonly navigateToTab$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GamificationPageActions.goToTab),
      map(({ moduleId, tabRoute }) =>
        AppRoutingActions.goToAppModule({
          urlSegments: [moduleId, ModuleTypePath.challenge, tabRoute],
          extras: { info: { isTab: true } satisfies NavigationInfo },
        }),
      ),
    ),
  );

  /**
   * One effect serves both lists, as their actions carry the same payload. The click is reported
   * before the routing action is emitted. The moduleId goes into the query, where it remains
   * available to the pages that follow.
   */
  readonly navigateToChallenge$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        GamificationCompletePageActions.selectChallenge,
        GamificationIncompletePageActions.selectChallenge,
      ),
      tap(({ challengeId }) =>
        this.analytics.emit(this.analyticsOptions.clickItem('challenge_list_item', challengeId)),
      ),
      map(({ challengeId, moduleId }) =>
        AppRoutingActions.goToAppPage({
          urlSegments: [RoutePath.challenge, challengeId],
          extras: { queryParams: { moduleId } },
        }),
      ),
    ),
  );
}
