/*
 * Reacts to what happens on the password reset page once the user cancels or the server has
 * answered. Cancelling goes straight to the login page, a success goes there after a message, and
 * a failure only shows a message, so the form stays open for another try.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { map, switchMap } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { AuthenticationApiActions } from '@core/login/store/authentication.actions';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { showFailure } from '../login-failures';
import { PasswordResetPageActions } from './password-reset-page.actions';

/** Both ways out of the password reset page lead to the login. */
@Injectable()
export class PasswordResetEffects {
  private readonly actions$ = inject(Actions);
  private readonly dialogs = inject(DialogService);

  readonly passwordResetCancel$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PasswordResetPageActions.cancelPasswordReset),
      map(() => AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.login] })),
    ),
  );

  /**
   * Nothing follows the message, hence `dispatch: false`: what `showFailure` emits is no action
   * for the store.
   */
  readonly passwordResetFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthenticationApiActions.updatePasswordFailure),
        switchMap(({ error }) => showFailure(this.dialogs, error)),
      ),
    { dispatch: false },
  );

  /**
   * The navigation hangs on the dialog: `map` runs only when `showSuccess` emits.
   */
  readonly passwordResetSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationApiActions.updatePasswordSuccess),
      switchMap(() => this.dialogs.showSuccess({ message: 'AUTHENTICATION_RESET_PASSWORD_SUCCESS' })),
      map(() => AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.login] })),
    ),
  );
}
