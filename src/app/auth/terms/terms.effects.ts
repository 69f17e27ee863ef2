/*
 * Guards entry to an app with its terms and opens them on request. When a login completes or an
 * app is initialised, the latest access, person and settings are read from the store and passed to
 * TosDialogService. Its answer becomes one of two actions: tosCompleted lets the person go on,
 * logout ends the session. Opening the terms from navigation uses the same dialog but leads to no
 * action.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { catchError, EMPTY, exhaustMap, filter, map, switchMap, takeUntil } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { NavigationActions } from '@core/navigation/store/navigation.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AppCoreActions } from '@core/store/app-core.actions';
import { CurrentPersonService } from '@core/store/current-person.service';
import { TosDialogService } from './tos-dialog.service';

/** Nobody uses an app without having accepted its terms. */
@Injectable()
export class TermsEffects {
  private readonly actions$ = inject(Actions);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly currentPerson = inject(CurrentPersonService);
  private readonly tosDialog = inject(TosDialogService);

  /**
   * Either trigger may come while the person or the app is still absent; that run ends without an
   * action, and the other trigger can start the check again. Errors are caught inside switchMap,
   * because one that reached the outer stream would end it. A change of person also stops the
   * inner stream, so an answer meant for the previous person can't log out the next.
   */
  readonly checkTosAccepted$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.completed, AppCoreActions.initialiseAppSuccess),
      concatLatestFrom(() => [
        this.authentication.hasAppAccess(),
        this.authentication.getAuthenticatedPerson(),
        this.appCore.getAppSettings(),
      ]),
      switchMap(([, hasAppAccess, person, app]) =>
        hasAppAccess && person && app
          ? this.tosDialog.checkAndShowDialog(app, person).pipe(
              catchError(() => EMPTY),
              takeUntil(this.currentPerson.changed$),
            )
          : EMPTY,
      ),
      map((mayUseApp) => (mayUseApp ? AuthenticationActions.tosCompleted() : AuthenticationActions.logout())),
    ),
  );

  /**
   * While the dialog is open, exhaustMap ignores further requests, so a second click doesn't stack
   * another one on top.
   */
  readonly openTerms$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(NavigationActions.openTermsAndConditions),
        concatLatestFrom(() => this.appCore.getAppName()),
        map(([, appName]) => appName),
        filter((appName) => !!appName),
        exhaustMap((appName) => this.tosDialog.showTosDialog(appName!).pipe(catchError(() => EMPTY))),
      ),
    { dispatch: false },
  );
}
