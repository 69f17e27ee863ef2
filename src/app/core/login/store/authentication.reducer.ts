/*
 * Holds everything the app knows about the current login, from the tokens to the steps still due.
 * Restored data, answers from the server and the ends of a login all arrive as actions, and
 * effects do the requests and the storage. The held userAuthInfo is the centre: takeLogin replaces
 * it when somebody logs in, patchAuth renews tokens inside it, and the extra selectors derive from
 * it whether anybody is signed in.
 */
import { createFeature, createReducer, createSelector, on } from '@ngrx/store';
import { AppCoreActions } from '@core/store/app-core.actions';
import {
  AuthenticatedPerson,
  BasicAuth,
  IdentityProvider,
  UserAuthInfo,
  UserEmailInfo,
} from '../auth.models';
import {
  AuthenticationActions,
  AuthenticationApiActions,
  AuthInterceptorActions,
} from './authentication.actions';

interface AuthenticationState {
  /** Apps whose passcode was accepted on this device. */
  passcodeTokens: Record<string, boolean>;
  /** Names this browser to the server, as a person's id would, while nobody is signed in. */
  anonymousToken: string | undefined;
  /**
   * The answer to the check of an e-mail address. It goes when a login ends or is abandoned, but
   * stays when an app is initialised.
   */
  userEmailInfo: UserEmailInfo | undefined;
  /** Somebody is signed in exactly while this is held. */
  userAuthInfo: UserAuthInfo | undefined;
  /**
   * The page to return to after the next login. It is set together with redirectUser and holds for
   * that user only, see takeLogin.
   */
  redirectUrl: string | undefined;
  /**
   * The username that redirectUrl belongs to; without one, the page is kept for whoever logs in.
   */
  redirectUser: string | undefined;
  /**
   * Comes later than userAuthInfo, from a request of its own, so it can be undefined while
   * somebody is signed in.
   */
  authenticatedPerson: AuthenticatedPerson | undefined;
  providers: IdentityProvider[];
  /**
   * Undefined counts as not dismissed. A login by an exchanged token sets it to true as well.
   */
  hasDismissedMfa: boolean | undefined;
  /**
   * Outlasts a logout: the actions that end a login leave it in place.
   */
  otpSignature: string | undefined;
  /**
   * Goes from false to true once; no action here sets it back.
   */
  ssoHasSettled: boolean;
}

/**
 * Opening another app doesn't lead back to this state: initialiseApp clears the login and the
 * person, while accepted passcodes and the anonymous token stay.
 */
const initialState: AuthenticationState = {
  passcodeTokens: {},
  anonymousToken: undefined,
  userEmailInfo: undefined,
  userAuthInfo: undefined,
  redirectUrl: undefined,
  redirectUser: undefined,
  authenticatedPerson: undefined,
  providers: [],
  hasDismissedMfa: undefined,
  otpSignature: undefined,
  ssoHasSettled: false,
};

/**
 * Overwrites just the fields that are given: a new download_token with its expiry leaves the
 * refresh_token as it was.
 */
function patchAuth(state: AuthenticationState, auth: Partial<BasicAuth>): AuthenticationState {
  const { userAuthInfo } = state;
  // Without a login the same state object is returned, so a late token answer can't create half a
  // login and no selector sees a change.
  return userAuthInfo
    ? { ...state, userAuthInfo: { ...userAuthInfo, auth: { ...userAuthInfo.auth, ...auth } } }
    : state;
}

/** The former person's record goes, and so does the page from which that person was sent to the login. */
function takeLogin(state: AuthenticationState, userAuthInfo: UserAuthInfo): AuthenticationState {
  const { redirectUrl, redirectUser } = state;
  // With redirectUser "a", a login by "a" keeps the page and a login by "b" drops it. Without a
  // redirectUser, anybody's login keeps it.
  const isTheirs = !redirectUser || redirectUser === userAuthInfo.user.username;
  return {
    ...state,
    userAuthInfo,
    authenticatedPerson: undefined,
    redirectUrl: isTheirs ? redirectUrl : undefined,
  };
}

/**
 * Handlers that change the login in place begin with "state.userAuthInfo &&", so that they leave
 * it undefined when nobody is signed in. Restored passcodes are merged into those already held: {
 * a: true } and a stored { b: true } give both. An initialiseAuthenticationSuccess without a
 * person sets authenticatedPerson to undefined. Unlike takeLogin, setUserAuthInfo keeps the person
 * and the redirect.
 */
export const authenticationFeature = createFeature({
  name: 'authentication',
  reducer: createReducer(
    initialState,
    // The login of one app must not be used, nor be ended, on behalf of the next one.
    on(AppCoreActions.initialiseApp, (state): AuthenticationState => ({
      ...state,
      userAuthInfo: undefined,
      authenticatedPerson: undefined,
    })),
    on(
      AuthenticationActions.logoutSuccess,
      AuthenticationActions.abandonLogin,
      AuthenticationActions.setLoginAside,
      AuthenticationApiActions.initialiseAuthenticationFailure,
      AuthInterceptorActions.refreshTokenFailure,
      (state): AuthenticationState => ({
        ...state,
        userAuthInfo: undefined,
        authenticatedPerson: undefined,
        userEmailInfo: undefined,
      }),
    ),
    on(AuthenticationActions.setUserAuthInfo, (state, { userAuthInfo }): AuthenticationState => ({
      ...state,
      userAuthInfo,
    })),
    on(AuthenticationApiActions.loginGetTokenSuccess, (state, { userAuthInfo }) =>
      takeLogin(state, userAuthInfo),
    ),
    on(AuthenticationActions.mfaBecameDue, (state, { hasDevice }): AuthenticationState => ({
      ...state,
      userAuthInfo: state.userAuthInfo && {
        ...state.userAuthInfo,
        meta: { mfa_required: true, has_mfa_device: hasDevice },
      },
    })),
    on(AuthenticationActions.setAnonymousToken, (state, { anonymousToken }): AuthenticationState => ({
      ...state,
      anonymousToken,
    })),
    on(AuthenticationActions.initialisePersistedAuthDataSuccess, (state, stored): AuthenticationState => ({
      ...state,
      userAuthInfo: stored.userAuthInfo,
      anonymousToken: stored.anonymousToken,
      hasDismissedMfa: stored.hasDismissedMfa,
      otpSignature: stored.otpSignature,
      passcodeTokens: { ...state.passcodeTokens, ...stored.passcodeTokens },
    })),
    on(AuthenticationActions.setRedirectUrl, (state, { redirectUrl, redirectUser }): AuthenticationState => ({
      ...state,
      redirectUrl,
      redirectUser,
    })),
    on(AuthenticationActions.ssoHasSettled, (state): AuthenticationState => ({
      ...state,
      ssoHasSettled: true,
    })),
    on(AuthenticationActions.mfaDismissPrompt, (state): AuthenticationState => ({
      ...state,
      hasDismissedMfa: true,
    })),
    on(AuthenticationActions.mfaSetOtpSignature, (state, { otpSignature }): AuthenticationState => ({
      ...state,
      otpSignature,
    })),
    on(
      AuthenticationApiActions.initialiseAuthenticationSuccess,
      AuthenticationApiActions.getAuthenticatedPersonSuccess,
      AuthenticationApiActions.refreshAuthenticatedPersonSuccess,
      (state, { authenticatedPerson }): AuthenticationState => ({ ...state, authenticatedPerson }),
    ),
    on(AuthenticationApiActions.getDownloadTokenSuccess, (state, { token, expires }) =>
      patchAuth(state, { download_token: token, download_token_expiry: expires }),
    ),
    on(AuthInterceptorActions.refreshTokenSuccess, (state, { basicAuth }) => patchAuth(state, basicAuth)),
    on(
      AuthenticationApiActions.checkEmailAddressSuccess,
      (state, { userEmailInfo }): AuthenticationState => ({
        ...state,
        userEmailInfo,
      }),
    ),
    on(AuthenticationApiActions.submitPasscodeSuccess, (state, { appName }): AuthenticationState => ({
      ...state,
      passcodeTokens: { ...state.passcodeTokens, [appName]: true },
    })),
    on(
      AuthenticationApiActions.getAppIdentityProvidersSuccess,
      (state, { providers }): AuthenticationState => ({
        ...state,
        providers,
      }),
    ),
    on(
      AuthenticationApiActions.exchangeAuthTokenSuccess,
      (state, { userAuthInfo, otpSignature }): AuthenticationState => ({
        ...takeLogin(state, userAuthInfo),
        otpSignature,
        hasDismissedMfa: true,
      }),
    ),
    on(
      AuthenticationApiActions.mfaValidateSuccess,
      AuthenticationApiActions.mfaCalibrateSuccess,
      AuthenticationApiActions.manualMfaCalibrateSuccess,
      (state, { otpSignature }): AuthenticationState => ({
        ...state,
        otpSignature,
        userAuthInfo: state.userAuthInfo && {
          ...state.userAuthInfo,
          meta: { ...state.userAuthInfo.meta, mfa_required: false, has_mfa_device: true },
        },
      }),
    ),
  ),
  // Being signed in means no more than holding a login: selectIsAuthenticated is true even while
  // mfa_required is set, so it doesn't tell whether all steps are passed. The anonymous token
  // stays in the state during a login and is merely withheld by its selector, so it is there again
  // after the logout.
  extraSelectors: ({ selectUserAuthInfo, selectAnonymousToken, selectProviders }) => ({
    selectUser: createSelector(selectUserAuthInfo, (info) => info?.user),
    selectIsAuthenticated: createSelector(selectUserAuthInfo, (info) => !!info),
    selectAnonymousTokenIfUnauthenticated: createSelector(
      selectUserAuthInfo,
      selectAnonymousToken,
      (info, token) => (info ? undefined : token),
    ),
    selectAppIdentityProviders: selectProviders,
  }),
});

export const AuthenticationSelectors = authenticationFeature;
