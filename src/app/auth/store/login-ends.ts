import { ofType } from '@ngrx/effects';
import { AppCoreActions } from '@core/store/app-core.actions';
import { AuthenticationActions, AuthInterceptorActions } from './authentication.actions';

/** From here on, nothing that was asked for the signed-in person counts: `takeUntil(actions$.pipe(loginEnds))`. */
export const loginEnds = ofType(
  AppCoreActions.initialiseApp,
  AuthenticationActions.logout,
  AuthenticationActions.abandonLogin,
  AuthInterceptorActions.refreshTokenFailure,
);
