/*
 * Names what can happen around a login and the data that goes with it. The first group holds what
 * pages and services ask for or report, the second what became of the requests to the server, the
 * third how the renewal of a token ended. An action does nothing by itself: reducers and effects
 * that listen for it do the work. `SsoService`, for one, dispatches `ssoExchangeToken`, and the
 * outcome comes as `exchangeAuthTokenSuccess` or `exchangeAuthTokenFailure`.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { AppSettings } from '@core/store/app-settings.models';
import {
  AuthenticatedPerson,
  AuthenticatedPersonPatch,
  BasicAuth,
  IdentityProvider,
  MfaQrCode,
  SsoArrival,
  UserAuthInfo,
  UserEmailInfo,
} from '../auth.models';

/**
 * Carries the whole response error, so a listener can tell failures apart by their `status`.
 * `getAuthenticatedPerson` throws the same class for an answer without a person, which therefore
 * fits in here.
 */
type Failure = { error: HttpErrorResponse };

/**
 * NgRx derives both names from the event: 'Sso Exchange Token' gives the creator
 * `ssoExchangeToken` and the type "[Authentication] Sso Exchange Token". To rename an event is to
 * rename its creator wherever it is used. The data of `ssoExchangeToken` depends on the way back:
 * in a native build it is just the token, while `takeReturnedToken` also yields the arrival and
 * the person to be led on.
 */
export const AuthenticationActions = createActionGroup({
  source: 'Authentication',
  events: {
    Login: props<{ email: string; password: string }>(),
    Logout: emptyProps(),
    'Logout Success': emptyProps(),
    /** A login that isn't complete is given up, without a change of page. */
    'Abandon Login': emptyProps(),
    /** The person goes on as a visitor. The login stays stored, and is taken up again at the next start. */
    'Set Login Aside': emptyProps(),
    /** A login that isn't complete goes on with the step that is due. */
    'Resume Login': props<{ userAuthInfo: UserAuthInfo }>(),
    /** The server asks a login from before for a second factor. */
    'Mfa Became Due': props<{ hasDevice: boolean }>(),
    'Set User Auth Info': props<{ userAuthInfo: UserAuthInfo; app?: string }>(),
    'Check Email Address': props<{ email: string }>(),
    'Refresh Authenticated Person': props<{ appName: string }>(),
    'Refresh Download Token': emptyProps(),
    'Patch Authenticated Person': props<{ patch: AuthenticatedPersonPatch }>(),
    'Set Anonymous Token': props<{ anonymousToken: string }>(),
    'Initialise Persisted Auth Data Success': props<{
      /**
       * Says whose data this is, since logins are stored by app.
       */
      appName: string;
      userAuthInfo?: UserAuthInfo;
      /**
       * The keys are app names, as in the passcode rule, which looks up the open app here.
       */
      passcodeTokens?: Record<string, boolean>;
      anonymousToken?: string;
      /**
       * If this is missing, the prompt counts as not dismissed and may come up again.
       */
      hasDismissedMfa?: boolean;
      otpSignature?: string;
    }>(),
    'Submit Passcode': props<{ passcode: string }>(),
    'Request Reset Password': props<{ email: string }>(),
    'Request Verification Email': props<{ email: string }>(),
    'Register User': props<{ email: string; password: string; firstName: string; lastName: string }>(),
    'Verify Email Address': props<{ token: string }>(),
    'Update Password': props<{ uid: string; token: string; newPassword: string }>(),
    'Get App Identity Providers': emptyProps(),
    /** With a user name, it is the page of somebody whose login has ended, and nobody else is led there. */
    'Set Redirect Url': props<{ redirectUrl?: string; redirectUser?: string }>(),
    'Sso Open Login': props<{ loginUrl: string }>(),
    'Sso Exchange Token': props<{ authToken: string; arrival?: SsoArrival; redirectUser?: string }>(),
    'Sso Has Settled': emptyProps(),
    'Mfa Dismiss Prompt': props<{ askAgain: boolean }>(),
    'Mfa Go To Setup Step': emptyProps(),
    'Mfa Get QR': emptyProps(),
    'Mfa Go To Calibrate Step': emptyProps(),
    'Mfa Go To Validate Step': emptyProps(),
    'Mfa Go To Email Validate Step': emptyProps(),
    'Mfa Validate': props<{ mfaCode: string; mfaTrust: boolean }>(),
    'Mfa Calibrate': props<{ mfaCode: string }>(),
    'Mfa Send Email': emptyProps(),
    'Mfa Set Otp Signature': props<{ otpSignature: string }>(),
    'Get Authenticated Person': emptyProps(),
    'Tos Completed': emptyProps(),
    /** A login flow has ended: the login and the person are in the store. */
    Completed: emptyProps(),
  },
});

/**
 * Most requests end in a pair of success and failure. 'Login Get Token Success' and 'Manual Mfa
 * Calibrate Success' have no failure of their own. A listener that waits for an end has to handle
 * both halves of a pair, or it goes on waiting after an error.
 */
export const AuthenticationApiActions = createActionGroup({
  source: 'Authentication Api',
  events: {
    'Initialise Authentication Success': props<{ authenticatedPerson?: AuthenticatedPerson }>(),
    'Initialise Authentication Failure': props<Failure>(),
    'Login Get Token Success': props<{ appName: string; userAuthInfo: UserAuthInfo }>(),
    'Login Success': props<{
      userAuthInfo: UserAuthInfo;
      /**
       * Together with `userAuthInfo.meta` and the `mfa_security` of the settings, this is all that
       * `isMfaDue` needs, so a listener can judge the second factor from the action alone.
       */
      hasDismissedMfa: boolean;
      appSettings: AppSettings;
      isPasscodeRequired: boolean;
    }>(),
    'Login Failure': props<Failure>(),
    'Refresh Authenticated Person Success': props<{ authenticatedPerson: AuthenticatedPerson }>(),
    'Refresh Authenticated Person Failure': props<Failure>(),
    'Get Download Token Success': props<{ token: string; expires: string }>(),
    'Get Download Token Failure': props<Failure>(),
    'Check Email Address Success': props<{ userEmailInfo: UserEmailInfo }>(),
    'Check Email Address Failure': props<Failure>(),
    'Submit Passcode Success': props<{ appName: string; passcode: string }>(),
    'Submit Passcode Failure': props<Failure>(),
    'Register User Success': props<{ email: string; password: string }>(),
    'Register User Failure': props<Failure>(),
    'Request Reset Password Success': emptyProps(),
    'Request Reset Password Failure': props<Failure>(),
    'Request Verification Email Success': emptyProps(),
    'Request Verification Email Failure': props<Failure>(),
    'Verify Email Address Success': emptyProps(),
    'Verify Email Address Failure': props<Failure>(),
    'Update Password Success': emptyProps(),
    'Update Password Failure': props<Failure>(),
    'Get App Identity Providers Success': props<{ providers: IdentityProvider[] }>(),
    'Get App Identity Providers Failure': props<Failure>(),
    'Exchange Auth Token Success': props<{
      /**
       * The app is named because another one may have been opened while the answer was under way.
       */
      appName: string;
      userAuthInfo: UserAuthInfo;
      /**
       * Present only if the exchange has answered with one, as its response may come without.
       */
      otpSignature?: string;
    }>(),
    'Exchange Auth Token Failure': props<Failure>(),
    'Mfa Get Qr Success': props<{ mfaQrCode: MfaQrCode }>(),
    'Mfa Get Qr Failure': props<Failure>(),
    'Mfa Validate Success': props<{ otpSignature: string }>(),
    'Mfa Validate Failure': props<Failure>(),
    'Mfa Calibrate Success': props<{ otpSignature: string }>(),
    'Mfa Calibrate Failure': props<Failure>(),
    'Manual Mfa Calibrate Success': props<{ otpSignature: string }>(),
    'Mfa Send Email Success': emptyProps(),
    'Mfa Send Email Failure': props<Failure>(),
    'Get Authenticated Person Success': props<{ authenticatedPerson: AuthenticatedPerson }>(),
    'Get Authenticated Person Failure': props<Failure>(),
  },
});

/**
 * A renewal brings a `BasicAuth` without user or `meta`, so it has to be merged into the login
 * that is held and can't replace it. `LoginEndService.end` does the same with `{ ...login.auth,
 * ...renewed }`. As the failure may come without an `error`, check for one before reading its
 * status.
 */
export const AuthInterceptorActions = createActionGroup({
  source: 'Auth Interceptor',
  events: {
    /** The login can't be used any longer. There is no error when another tab has ended or replaced it. */
    'Refresh Token Failure': props<Partial<Failure>>(),
    'Refresh Token Success': props<{ basicAuth: BasicAuth }>(),
  },
});
