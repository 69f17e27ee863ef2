import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { map, tap } from 'rxjs';
import { LoginPromptService } from '@auth/login/login-prompt.service';
import { AppRoutingActions } from '@core/routing/app-routing.actions';
import { ModuleTypePath, RoutePath } from '@core/routing/route-paths';
import {
  ChallengePageActions,
  ChallengeResponsePageActions,
  GamificationPageActions,
} from './gamification.actions';

/** The result page gives up its place in the history: going back to it would only lead forward again. */
const extras = { replaceUrl: true };

@Injectable()
export class GamificationNavigationEffects {
  private readonly actions$ = inject(Actions);
  private readonly loginPrompt = inject(LoginPromptService);

  readonly goToChallengePage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChallengeResponsePageActions.goToChallenge),
      map(({ challengeId }) =>
        AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.challenge, challengeId], extras }),
      ),
    ),
  );

  readonly goToGamificationPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChallengeResponsePageActions.goToChallengeList),
      map(({ moduleId }) =>
        AppRoutingActions.goToAppModule({ urlSegments: [moduleId, ModuleTypePath.challenge], extras }),
      ),
    ),
  );

  readonly goToHome$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChallengeResponsePageActions.goToHome),
      map(() => AppRoutingActions.goToAppPage({ urlSegments: [], extras })),
    ),
  );

  readonly navigateToLogin$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          ChallengePageActions.goToLogin,
          ChallengeResponsePageActions.goToLogin,
          GamificationPageActions.goToLogin,
        ),
        tap(() => this.loginPrompt.navigateToLoginWithRedirect()),
      ),
    { dispatch: false },
  );
}
