/*
 * Turns the choices on the response page into routing actions, back to the challenge, to the
 * module's challenges or home. All of them share the extras that replace the current history
 * entry.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { map } from 'rxjs';
import { ModuleTypePath, RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { ChallengeResponsePageActions } from './gamification.actions';

/** The result page gives up its place in the history: going back to it would only lead forward again. */
const extras = { replaceUrl: true };

@Injectable()
export class GamificationNavigationEffects {
  private readonly actions$ = inject(Actions);

  readonly goToChallengePage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChallengeResponsePageActions.goToChallenge),
      map(({ challengeId }) =>
        AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.challenge, challengeId], extras }),
      ),
    ),
  );

  /**
   * Goes through goToAppModule, whose path begins with the module's id: module 5 gives 5 followed
   * by the challenge segment.
   */
  readonly goToGamificationPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChallengeResponsePageActions.goToChallengeList),
      map(({ moduleId }) =>
        AppRoutingActions.goToAppModule({ urlSegments: [moduleId, ModuleTypePath.challenge], extras }),
      ),
    ),
  );

  /**
   * Without segments the path is that of the app itself.
   */
  readonly goToHome$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChallengeResponsePageActions.goToHome),
      map(() => AppRoutingActions.goToAppPage({ urlSegments: [], extras })),
    ),
  );
}
