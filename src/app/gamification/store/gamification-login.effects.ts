/*
 * Leads to the login from the challenge page, the response page and the gamification page, whose
 * goToLogin actions all end in the same prompt.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { tap } from 'rxjs';
import { LoginPromptService } from '@auth/login/login-prompt.service';
import {
  ChallengePageActions,
  ChallengeResponsePageActions,
  GamificationPageActions,
} from './gamification.actions';

@Injectable()
export class GamificationLoginEffects {
  private readonly actions$ = inject(Actions);
  private readonly loginPrompt = inject(LoginPromptService);

  /**
   * The prompt does the navigating itself, so no action follows and dispatch is off.
   */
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
