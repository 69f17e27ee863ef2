/*
 * Works out from the store whether somebody may see the open app, and offers the state of the
 * login as observables. Four rules, for login, passcode, email address and second factor, each
 * tell whether their step is still due. They are joined into one answer, and access follows once a
 * signed-in person has been read as well. The service keeps no state of its own: its getters
 * select from the store, its `$` fields pass on actions, and `dispatch` sends them.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Action, createSelector, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { PrivacyEnum } from '@core/api-model/app.enums';
import { selectAppInitialising, selectAppName, selectAppSettings } from '@core/store/app-core.reducer';
import { AuthenticatedPerson, IdentityProvider, UserAuthInfo, UserEmailInfo } from '../auth.models';
import { isMfaDue } from '../is-mfa-due';
import { AuthenticationApiActions } from './authentication.actions';
import { AuthenticationSelectors } from './authentication.reducer';

// The rules for who may see the app. `login.reducer.ts` leads from each that isn't fulfilled to its step on the login
// page. While the app is being opened they aren't known, so each counts as not yet fulfilled.

const selectIsLoginRequired = createSelector(
  selectAppInitialising,
  selectAppSettings,
  AuthenticationSelectors.selectIsAuthenticated,
  (initialising, settings, signedIn) =>
    initialising || (!!settings && settings.privacy !== PrivacyEnum.Public && !signedIn),
);

/**
 * Passcodes are kept by app name, so one that was entered for another app doesn't count here. If
 * the app asks for a passcode but has no name in the store yet, the step stays due.
 */
const selectIsPasscodeRequired = createSelector(
  selectAppInitialising,
  selectAppSettings,
  selectAppName,
  AuthenticationSelectors.selectPasscodeTokens,
  (initialising, settings, appName, tokens) =>
    initialising || (!!settings?.toggle_passcode && !(appName && tokens[appName])),
);

/**
 * Only an explicit `false` holds somebody up. A visitor has no user and passes, and so does a user
 * whose `valid_email` is missing.
 */
const selectIsEmailVerificationRequired = createSelector(
  selectAppInitialising,
  selectAppSettings,
  AuthenticationSelectors.selectUser,
  (initialising, settings, user) =>
    initialising || (!!settings?.email_validation && user?.valid_email === false),
);

/**
 * Unlike the other three rules, this one also holds when there are neither settings nor a login,
 * because missing settings don't count as public.
 */
const selectIsMfaRequired = createSelector(
  selectAppInitialising,
  selectAppSettings,
  AuthenticationSelectors.selectUserAuthInfo,
  AuthenticationSelectors.selectHasDismissedMfa,
  (initialising, settings, info, dismissed) => {
    if (initialising) return true;
    // A visitor has no second factor to show, so a public app lets them pass. Elsewhere the step
    // stays due until there is a login to judge.
    if (!info) return settings?.privacy !== PrivacyEnum.Public;
    // Take a login without a device, where the server demands nothing and the setting is neither
    // `Email` nor `Hide`: the step is due until the prompt is dismissed. If `mfa_required` is set,
    // dismissing it changes nothing.
    return isMfaDue(info.meta, settings?.mfa_security, !!dismissed);
  },
);

/**
 * `includes` compares strictly, so a rule has to yield `true` itself and not just something
 * truthy. A new rule takes effect once its selector is listed here.
 */
const selectHasPassedAllSteps = createSelector(
  selectIsLoginRequired,
  selectIsPasscodeRequired,
  selectIsEmailVerificationRequired,
  selectIsMfaRequired,
  (...required) => !required.includes(true),
);

// A login counts once its person has been read.
const selectHasAppAccess = createSelector(
  selectHasPassedAllSteps,
  AuthenticationSelectors.selectIsAuthenticated,
  AuthenticationSelectors.selectAuthenticatedPerson,
  (hasPassed, signedIn, person) => hasPassed && (!signedIn || !!person),
);

/**
 * For a visitor of a public app this is false, as they have access. If they sign in and a second
 * factor is due, access is lost and it turns true. While the app is being opened the passcode rule
 * holds, which keeps it false.
 */
const selectIsLoginInTheWay = createSelector(
  selectHasAppAccess,
  selectIsPasscodeRequired,
  selectAppSettings,
  (hasAccess, needsPasscode, settings) =>
    !hasAccess && !needsPasscode && settings?.privacy === PrivacyEnum.Public,
);

/**
 * A visitor of a public app has access but no person, and so is left out here.
 */
const selectHasAppAccessAndAuthenticated = createSelector(
  selectHasAppAccess,
  AuthenticationSelectors.selectAuthenticatedPerson,
  (hasAccess, person) => hasAccess && !!person,
);

/** Who is signed in, and whether they may see the open app. */
@Injectable({ providedIn: 'root' })
export class AuthenticationFacadeService {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);

  /**
   * These streams pass on actions as they happen and replay nothing: whoever subscribes after the
   * action has missed it. The getters below give the present value at once.
   */
  readonly loginSuccess$ = this.actions$.pipe(ofType(AuthenticationApiActions.loginSuccess));
  readonly loginFailure$ = this.actions$.pipe(ofType(AuthenticationApiActions.loginFailure));
  readonly refreshAuthenticatedPersonSuccess$ = this.actions$.pipe(
    ofType(AuthenticationApiActions.refreshAuthenticatedPersonSuccess),
  );
  readonly refreshAuthenticatedPersonFailure$ = this.actions$.pipe(
    ofType(AuthenticationApiActions.refreshAuthenticatedPersonFailure),
  );
  readonly refreshDownloadTokenSuccess$ = this.actions$.pipe(
    ofType(AuthenticationApiActions.getDownloadTokenSuccess),
  );
  readonly refreshDownloadTokenFailure$ = this.actions$.pipe(
    ofType(AuthenticationApiActions.getDownloadTokenFailure),
  );

  /**
   * Emits the present value on subscription, and again when the selected value changes.
   */
  isAuthenticated(): Observable<boolean> {
    return this.store.select(AuthenticationSelectors.selectIsAuthenticated);
  }

  getUserAuthInfo(): Observable<UserAuthInfo | undefined> {
    return this.store.select(AuthenticationSelectors.selectUserAuthInfo);
  }

  getUser(): Observable<UserAuthInfo['user'] | undefined> {
    return this.store.select(AuthenticationSelectors.selectUser);
  }

  getAuthenticatedPerson(): Observable<AuthenticatedPerson | undefined> {
    return this.store.select(AuthenticationSelectors.selectAuthenticatedPerson);
  }

  getAnonymousToken(): Observable<string | undefined> {
    return this.store.select(AuthenticationSelectors.selectAnonymousToken);
  }

  getAnonymousTokenIfUnauthenticated(): Observable<string | undefined> {
    return this.store.select(AuthenticationSelectors.selectAnonymousTokenIfUnauthenticated);
  }

  getPasscodeTokens(): Observable<Record<string, boolean>> {
    return this.store.select(AuthenticationSelectors.selectPasscodeTokens);
  }

  getUserEmailInfo(): Observable<UserEmailInfo | undefined> {
    return this.store.select(AuthenticationSelectors.selectUserEmailInfo);
  }

  getRedirectUrl(): Observable<string | undefined> {
    return this.store.select(AuthenticationSelectors.selectRedirectUrl);
  }

  /** The only person who may be led to the redirect URL. Without one, anybody may. */
  getRedirectUser(): Observable<string | undefined> {
    return this.store.select(AuthenticationSelectors.selectRedirectUser);
  }

  /**
   * `undefined` counts as not dismissed in the rule for the second factor.
   */
  getHasDismissedMfa(): Observable<boolean | undefined> {
    return this.store.select(AuthenticationSelectors.selectHasDismissedMfa);
  }

  getOtpSignature(): Observable<string | undefined> {
    return this.store.select(AuthenticationSelectors.selectOtpSignature);
  }

  selectAppIdentityProviders(): Observable<IdentityProvider[]> {
    return this.store.select(AuthenticationSelectors.selectAppIdentityProviders);
  }

  hasSsoSettled(): Observable<boolean> {
    return this.store.select(AuthenticationSelectors.selectSsoHasSettled);
  }

  isLoginRequired(): Observable<boolean> {
    return this.store.select(selectIsLoginRequired);
  }

  isPasscodeRequired(): Observable<boolean> {
    return this.store.select(selectIsPasscodeRequired);
  }

  isEmailVerificationRequired(): Observable<boolean> {
    return this.store.select(selectIsEmailVerificationRequired);
  }

  /**
   * Also true for somebody who isn't signed in, unless the app is public, so it doesn't prove that
   * there is a login.
   */
  isMfaRequired(): Observable<boolean> {
    return this.store.select(selectIsMfaRequired);
  }

  /** None of the four rules holds. The person may still have to be read. */
  hasPassedAllSteps(): Observable<boolean> {
    return this.store.select(selectHasPassedAllSteps);
  }

  /** Only an unfinished login keeps somebody out of an app that visitors may see. */
  isLoginInTheWay(): Observable<boolean> {
    return this.store.select(selectIsLoginInTheWay);
  }

  /**
   * Visitors can have access too. For somebody signed in it may still be false after
   * `hasPassedAllSteps`, until their person is in the store.
   */
  hasAppAccess(): Observable<boolean> {
    return this.store.select(selectHasAppAccess);
  }

  hasAppAccessAndAuthenticated(): Observable<boolean> {
    return this.store.select(selectHasAppAccessAndAuthenticated);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
