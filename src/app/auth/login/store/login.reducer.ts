/*
 * Holds the state of the login page and of the password reset page, and decides which step the
 * login page shows. Entering a page creates its state and leaving it sets that back to undefined;
 * in between, the actions of the authentication store are merged in as small patches. Two
 * functions at the end choose the step: one from the answer to the e-mail check, the other from a
 * successful login. The reducer only records the step; requests and navigation happen elsewhere,
 * in effects that read this state or listen to the same actions.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { MfaSecurityEnum } from '@core/api-model/app.enums';
import { UserAuthInfo, UserEmailInfo } from '@core/login/auth.models';
import { isMfaDue } from '@core/login/is-mfa-due';
import {
  AuthenticationActions,
  AuthenticationApiActions,
  AuthInterceptorActions,
} from '@core/login/store/authentication.actions';
import { AppSettings } from '@core/store/app-settings.models';
import { isServerFailure } from '../login-failures';
import { LoginPageState, LoginStep, PasswordResetPageState } from '../login.models';
import { LoginPageActions } from './login-page.actions';
import { PasswordResetPageActions } from './password-reset-page.actions';

/**
 * Undefined means that the page is not open. The two parts are independent: entering or leaving
 * one page leaves the other's state as it was.
 */
interface LoginState {
  loginPageState: LoginPageState | undefined;
  passwordResetPageState: PasswordResetPageState | undefined;
}

const initialState: LoginState = { loginPageState: undefined, passwordResetPageState: undefined };

/** What comes after the page was left changes nothing. */
function patchLoginPage(state: LoginState, patch: Partial<LoginPageState>): LoginState {
  // Without a page the same state object is returned, so selectors see no change. If the patch
  // were spread into nothing instead, an answer arriving late would bring back a page state with
  // most of its fields absent.
  return state.loginPageState ? { ...state, loginPageState: { ...state.loginPageState, ...patch } } : state;
}

/**
 * Same rule as `patchLoginPage`: an update that is answered after the page was left doesn't
 * recreate its state.
 */
function patchPasswordResetPage(state: LoginState, patch: Partial<PasswordResetPageState>): LoginState {
  return state.passwordResetPageState
    ? { ...state, passwordResetPageState: { ...state.passwordResetPageState, ...patch } }
    : state;
}

/**
 * An action may be listed in several `on` calls; they run in the order written, each on the result
 * of the one before. `checkEmailAddressSuccess` thus sets the step and then clears `submitting`,
 * and `loginFailure` clears `submitting` and then records whether the server failed. A new request
 * action has to be added to the list that sets `submitting`, and both its outcomes to the list
 * that clears it, or the page stays busy. `logout` sets the flag itself and `logoutSuccess` clears
 * it. Starting a request also resets `hasHitServerError`, so an old failure doesn't outlast the
 * next attempt.
 */
export const loginFeature = createFeature({
  name: 'login',
  reducer: createReducer(
    initialState,
    on(LoginPageActions.enterPage, (state, { loginStep }): LoginState => ({
      ...state,
      loginPageState: {
        submitting: false,
        loginStep,
        passwordVisible: false,
        mfaQrCode: undefined,
        hasMfaQrFailed: false,
        hasHitServerError: false,
      },
    })),
    on(LoginPageActions.leavePage, (state): LoginState => ({ ...state, loginPageState: undefined })),
    on(
      AuthenticationActions.submitPasscode,
      AuthenticationActions.checkEmailAddress,
      AuthenticationActions.login,
      AuthenticationActions.registerUser,
      AuthenticationActions.requestResetPassword,
      AuthenticationActions.mfaValidate,
      AuthenticationActions.mfaCalibrate,
      (state) => patchLoginPage(state, { submitting: true, hasHitServerError: false }),
    ),
    on(AuthenticationApiActions.checkEmailAddressSuccess, (state, { userEmailInfo }) =>
      patchLoginPage(state, { loginStep: getStepAfterEmailCheck(userEmailInfo) }),
    ),
    on(
      AuthenticationApiActions.submitPasscodeSuccess,
      AuthenticationApiActions.submitPasscodeFailure,
      AuthenticationApiActions.checkEmailAddressSuccess,
      AuthenticationApiActions.checkEmailAddressFailure,
      AuthenticationApiActions.loginSuccess,
      AuthenticationApiActions.loginFailure,
      AuthenticationApiActions.registerUserSuccess,
      AuthenticationApiActions.registerUserFailure,
      AuthenticationApiActions.requestResetPasswordSuccess,
      AuthenticationApiActions.requestResetPasswordFailure,
      AuthenticationApiActions.mfaValidateSuccess,
      AuthenticationApiActions.mfaValidateFailure,
      AuthenticationApiActions.mfaCalibrateSuccess,
      AuthenticationApiActions.mfaCalibrateFailure,
      AuthenticationActions.logoutSuccess,
      (state) => patchLoginPage(state, { submitting: false }),
    ),
    on(
      AuthenticationApiActions.loginFailure,
      AuthenticationApiActions.checkEmailAddressFailure,
      AuthenticationApiActions.registerUserFailure,
      (state, { error }) => patchLoginPage(state, { hasHitServerError: isServerFailure(error) }),
    ),
    // The next person must not see this one's QR code, and can't log in before the logout has been answered: it
    // would end their login too.
    on(AuthenticationActions.logout, (state) =>
      patchLoginPage(state, { loginStep: LoginStep.CheckEmail, mfaQrCode: undefined, submitting: true }),
    ),
    on(AuthInterceptorActions.refreshTokenFailure, AuthenticationActions.abandonLogin, (state) =>
      patchLoginPage(state, { loginStep: LoginStep.CheckEmail, mfaQrCode: undefined }),
    ),
    on(AuthenticationActions.completed, (state) => patchLoginPage(state, { loginStep: LoginStep.Loading })),
    on(AuthenticationApiActions.loginSuccess, (state, login) =>
      patchLoginPage(state, { loginStep: getStepAfterLogin(login) }),
    ),
    // Back from "Loading", which nothing else would end.
    on(AuthenticationApiActions.getAuthenticatedPersonFailure, (state) =>
      patchLoginPage(state, { loginStep: LoginStep.Login }),
    ),
    on(AuthenticationActions.mfaGoToSetupStep, (state) =>
      patchLoginPage(state, { loginStep: LoginStep.MfaSetup }),
    ),
    on(AuthenticationActions.mfaGoToCalibrateStep, (state) =>
      patchLoginPage(state, { loginStep: LoginStep.MfaCalibrate }),
    ),
    on(AuthenticationActions.mfaGoToValidateStep, (state) =>
      patchLoginPage(state, { loginStep: LoginStep.MfaValidate }),
    ),
    on(AuthenticationActions.mfaGoToEmailValidateStep, (state) =>
      patchLoginPage(state, { loginStep: LoginStep.MfaEmailValidate }),
    ),
    on(AuthenticationActions.mfaGetQR, (state) => patchLoginPage(state, { hasMfaQrFailed: false })),
    on(AuthenticationApiActions.mfaGetQrSuccess, (state, { mfaQrCode }) =>
      patchLoginPage(state, { mfaQrCode }),
    ),
    on(AuthenticationApiActions.mfaGetQrFailure, (state) => patchLoginPage(state, { hasMfaQrFailed: true })),
    on(LoginPageActions.togglePasswordVisibility, (state) =>
      patchLoginPage(state, { passwordVisible: !state.loginPageState?.passwordVisible }),
    ),
    on(LoginPageActions.goToLoginStep, (state, { loginStep }) => patchLoginPage(state, { loginStep })),

    on(PasswordResetPageActions.enterPage, (state): LoginState => ({
      ...state,
      passwordResetPageState: { submitting: false },
    })),
    on(PasswordResetPageActions.leavePage, (state): LoginState => ({
      ...state,
      passwordResetPageState: undefined,
    })),
    on(AuthenticationActions.updatePassword, (state) => patchPasswordResetPage(state, { submitting: true })),
    on(
      AuthenticationApiActions.updatePasswordSuccess,
      AuthenticationApiActions.updatePasswordFailure,
      (state) => patchPasswordResetPage(state, { submitting: false }),
    ),
  ),
});

/**
 * An account that can log in takes precedence: `can_register` is looked at only when `can_login`
 * is false. With both false, access is denied.
 */
function getStepAfterEmailCheck({ can_login, can_register, valid_email }: UserEmailInfo): LoginStep {
  // `valid_email` matters only for an account that exists. With `can_login` true and `valid_email`
  // false the step is `VerifyEmail`, before a password is asked for.
  if (can_login) return valid_email ? LoginStep.Login : LoginStep.VerifyEmail;
  return can_register ? LoginStep.Register : LoginStep.AccessDenied;
}

/**
 * The part of the `loginSuccess` payload that the choice of a step depends on. `Pick` keeps the
 * function from relying on other settings.
 */
interface Login {
  userAuthInfo: UserAuthInfo;
  appSettings: Pick<AppSettings, 'mfa_security'>;
  isPasscodeRequired: boolean;
  hasDismissedMfa: boolean;
}

/**
 * The rules in `authentication-facade.service.ts` tell whether the app opens. Here each has its step; a passcode that
 * is still due is asked for after the second factor.
 */
function getStepAfterLogin({
  userAuthInfo: { meta, user },
  appSettings: { mfa_security },
  isPasscodeRequired,
  hasDismissedMfa,
}: Login): LoginStep {
  // Comes before the second factor and the passcode: an unverified address leads here even when a
  // second factor is required and a device exists.
  if (!user.valid_email) return LoginStep.VerifyEmail;
  // When no second factor is due, only the passcode can still hold the login up. With
  // `isPasscodeRequired` true the step is `EnterPasscode`; otherwise it is `Loading`, where the
  // page waits for the app to open.
  if (!isMfaDue(meta, mfa_security, hasDismissedMfa))
    return isPasscodeRequired ? LoginStep.EnterPasscode : LoginStep.Loading;
  // From here on a second factor is due. Somebody with a device already set up only has to enter a
  // code, whatever kind of security the app asks for.
  if (meta.has_mfa_device) return LoginStep.MfaValidate;
  // The prompt that can be dismissed is shown just once the other cases are out of the way. After
  // a dismissal a factor that is still due falls through: `password` with `mfa_required` and a
  // dismissed prompt ends in `MfaSetup`.
  if (mfa_security === MfaSecurityEnum.Password && !hasDismissedMfa) return LoginStep.MfaPromptOptional;
  // What is left has no device. `email` gets its own prompt, as a code by mail needs no setup;
  // `authenticator`, for example, goes to `MfaSetup`, for which `MfaEffects` then fetches the QR
  // code.
  return mfa_security === MfaSecurityEnum.Email ? LoginStep.MfaPromptEmail : LoginStep.MfaSetup;
}
