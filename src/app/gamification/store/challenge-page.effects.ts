/*
 * Loads the data of a challenge page and reports the view to analytics. Both effects start from
 * the same enterPage action and don't wait for each other. The loading ends in one success or
 * failure action, the report in none.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { forkJoin, of, switchMap, tap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { injectAppRequest } from '@core/store/app-request';
import { GamificationApiService } from '../gamification-api.service';
import { ChallengePageActions, GamificationApiActions } from './gamification.actions';

@Injectable()
export class ChallengePageEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly api = inject(GamificationApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly request = injectAppRequest();

  /**
   * The person is read once, at the moment of entry. switchMap lets go of a running request when
   * another challenge is entered, so the answer for challenge 7 can't arrive after the page has
   * moved on to 9. forkJoin answers when all three parts are complete, and one failing part fails
   * the whole. A visitor gets of(undefined) for the personal parts rather than EMPTY, because
   * forkJoin gives no result when a part completes without a value.
   */
  readonly getChallengePageData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChallengePageActions.enterPage),
      concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
      switchMap(([{ challengeId }, person]) =>
        this.request(
          (appName) =>
            forkJoin({
              challenge: this.api.getChallenge(appName, challengeId),
              challengeAttempts: person ? this.api.getChallengeAttempts(appName) : of(undefined),
              challengeCompletions: person
                ? this.api.getChallengeCompletions(appName, person.user)
                : of(undefined),
            }),
          (data) => GamificationApiActions.getChallengePageDataSuccess({ data }),
          GamificationApiActions.getChallengePageDataFailure,
        ),
      ),
    ),
  );

  /**
   * Without dispatch: false the effect would send enterPage out again and set itself off without
   * end.
   */
  readonly sendViewChallengeAnalytics$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ChallengePageActions.enterPage),
        tap(({ challengeId }) =>
          this.analytics.emit(this.analyticsOptions.viewPage('challenge', challengeId)),
        ),
      ),
    { dispatch: false },
  );
}
