/*
 * Carries out what the account page asks for: it opens dialogs, calls the API and dispatches the
 * actions that follow. Privacy and notification settings take two steps, a dialog whose answer
 * becomes a save action and a save action that becomes a patch of the signed-in person. Requesting
 * and deleting personal data go through the shared request helper, which is given one callback for
 * success and one for failure. Separate effects then report the outcome, and a successful deletion
 * also leads away from the page and signs the person out.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { EMPTY, exhaustMap, filter, map, mergeMap, of, switchMap } from 'rxjs';
import { TosDialogService } from '@auth/terms/tos-dialog.service';
import { DialogService } from '@core/dialogs/dialog.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { injectAppRequest } from '@core/store/app-request';
import { UserAccountApiService } from '../user-account-api.service';
import { UserAccountService } from '../user-account.service';
import { UserAccountActions } from './user-account.actions';

/** The server's word that it can't tell who is asking. */
const UNPROCESSABLE = 422;

@Injectable()
export class UserAccountEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(UserAccountApiService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly dialogs = inject(DialogService);
  private readonly tosDialog = inject(TosDialogService);
  private readonly userAccountService = inject(UserAccountService);
  private readonly request = injectAppRequest();

  /**
   * The app settings and the person are read when the action arrives. If either is missing, EMPTY
   * ends this attempt without an action and the effect goes on listening. While the dialog is
   * open, exhaustMap ignores further requests to open it. A dialog that gives no settings stops at
   * the filter, so nothing is saved.
   */
  readonly openPrivacySettings$ = createEffect(() =>
    this.actions$.pipe(
      ofType(UserAccountActions.openPrivacySettings),
      concatLatestFrom(() => [this.appCore.getAppSettings(), this.authentication.getAuthenticatedPerson()]),
      exhaustMap(([, app, person]) =>
        app && person ? this.tosDialog.showPrivacySettingsDialog(app, person, false) : EMPTY,
      ),
      filter((settings) => !!settings),
      map((settings) => UserAccountActions.savePrivacySettings({ settings })),
    ),
  );

  /**
   * The dialog service turns the settings into a profile patch first, because their own shape is
   * not what gets patched. The authentication store takes over from there.
   */
  readonly savePrivacySettings$ = createEffect(() =>
    this.actions$.pipe(
      ofType(UserAccountActions.savePrivacySettings),
      map(({ settings }) =>
        AuthenticationActions.patchAuthenticatedPerson({
          patch: this.tosDialog.getProfileUpdate(settings),
        }),
      ),
    ),
  );

  /**
   * Follows the pattern of the privacy settings, but needs the person alone. Without one no modal
   * is opened.
   */
  readonly openNotificationSettings$ = createEffect(() =>
    this.actions$.pipe(
      ofType(UserAccountActions.openNotificationSettings),
      concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
      exhaustMap(([, person]) =>
        person ? this.userAccountService.openNotificationSettingsModal(person) : EMPTY,
      ),
      filter((settings) => !!settings),
      map((settings) => UserAccountActions.saveNotificationSettings({ settings })),
    ),
  );

  /**
   * Unlike the privacy settings, these are used as the patch just as the modal gave them, so the
   * fields of the modal's result must be fields of the person.
   */
  readonly saveNotificationSettings$ = createEffect(() =>
    this.actions$.pipe(
      ofType(UserAccountActions.saveNotificationSettings),
      map(({ settings }) => AuthenticationActions.patchAuthenticatedPerson({ patch: settings })),
    ),
  );

  /**
   * The value of the confirmation isn't looked at: whatever showConfirm emits leads to the
   * deletion. This relies on a refused prompt ending without a value.
   */
  readonly openUserDeletionPrompt$ = createEffect(() =>
    this.actions$.pipe(
      ofType(UserAccountActions.openUserDeletionPrompt),
      exhaustMap(() =>
        this.dialogs.showConfirm({
          title: 'USER_PROFILE_GDPR_DELETE_TITLE',
          message: 'USER_PROFILE_GDPR_DELETE_MESSAGE',
          destructive: true,
        }),
      ),
      map(() => UserAccountActions.deleteUserData()),
    ),
  );

  /**
   * While one request is running, exhaustMap drops further clicks, so an impatient person doesn't
   * start several exports. The failure creator is handed over uncalled, for the helper to call
   * with the error.
   */
  readonly requestUserData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(UserAccountActions.requestUserData),
      exhaustMap(() =>
        this.request(
          (appName) => this.api.requestPersonalData(appName),
          () => UserAccountActions.requestUserDataSuccess(),
          UserAccountActions.requestUserDataFailure,
        ),
      ),
    ),
  );

  /**
   * What the dialog emits is not an action, so dispatch is off; otherwise NgRx would try to send
   * it to the store.
   */
  readonly requestUserDataSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(UserAccountActions.requestUserDataSuccess),
        switchMap(() => this.dialogs.showSuccess({ message: 'USER_PROFILE_REQUEST_DATA_SUCCESS' })),
      ),
    { dispatch: false },
  );

  /**
   * The status picks the message: 422 gives the one about the password, while 500, for example,
   * gives the general failure.
   */
  readonly requestUserDataFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(UserAccountActions.requestUserDataFailure),
        switchMap(({ error }) =>
          this.dialogs.showError({
            message:
              error.status === UNPROCESSABLE
                ? 'USER_PROFILE_REQUEST_DATA_INCORRECT_PASSWORD'
                : 'USER_PROFILE_REQUEST_DATA_FAILURE',
          }),
        ),
      ),
    { dispatch: false },
  );

  /**
   * Sends the deletion without asking again, so whoever dispatches this action must have the
   * person's consent already. The prompt above does so once it is confirmed.
   */
  readonly deleteUserData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(UserAccountActions.deleteUserData),
      exhaustMap(() =>
        this.request(
          (appName) => this.api.deletePersonalData(appName),
          () => UserAccountActions.deleteUserDataSuccess(),
          UserAccountActions.deleteUserDataFailure,
        ),
      ),
    ),
  );

  /**
   * The app name is read before the dialog is shown, so the destination is settled while the
   * message is still open. Once the dialog emits, two actions go out in the order given to `of`:
   * first the way to the app's own page, then the logout.
   */
  readonly deleteUserDataSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(UserAccountActions.deleteUserDataSuccess),
      concatLatestFrom(() => this.appCore.getAppName()),
      switchMap(([, appName]) =>
        this.dialogs
          .showSuccess({ message: 'USER_PROFILE_DELETE_DATA_SUCCESS' })
          .pipe(
            mergeMap(() =>
              of(AppRoutingActions.goToPage({ urlSegments: [appName!] }), AuthenticationActions.logout()),
            ),
          ),
      ),
    ),
  );

  /**
   * Shows the error and starts neither navigation nor logout, in contrast to the success.
   */
  readonly deleteUserDataFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(UserAccountActions.deleteUserDataFailure),
        switchMap(() => this.dialogs.showError({ message: 'USER_PROFILE_DELETE_DATA_FAILURE' })),
      ),
    { dispatch: false },
  );
}
