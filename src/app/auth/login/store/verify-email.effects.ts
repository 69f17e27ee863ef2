/*
 * Leads the user on after the server has accepted or refused the verification of an e-mail
 * address. Both outcomes end at the login page; a success shows a message first and may go by way
 * of a logout.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { map, switchMap } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AuthenticationActions, AuthenticationApiActions } from '@core/login/store/authentication.actions';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';

/** How the visit from the link in a verification e-mail ends. */
@Injectable()
export class VerifyEmailEffects {
  private readonly actions$ = inject(Actions);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly dialogs = inject(DialogService);

  /**
   * The user is read only after the dialog has emitted, so the decision rests on the login state
   * at that moment. Comparing with `false` matters: with nobody logged in `user?.valid_email` is
   * undefined, and the route goes directly to the login page without a logout.
   */
  readonly verifyEmailSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationApiActions.verifyEmailAddressSuccess),
      switchMap(() => this.dialogs.showSuccess({ message: 'AUTHENTICATION_VERIFY_EMAIL_SUCCESS' })),
      concatLatestFrom(() => this.authentication.getUser()),
      map(([, user]) =>
        // A login from before the verification would go on asking for it. The logout leads to the login page, too.
        user?.valid_email === false
          ? AuthenticationActions.logout()
          : AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.login] }),
      ),
    ),
  );

  /**
   * Goes to the login page without a dialog of its own.
   */
  readonly verifyEmailFailure$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationApiActions.verifyEmailAddressFailure),
      map(() => AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.login] })),
    ),
  );
}
