/*
 * Runs the login reducer through short action sequences and checks the page state that comes out,
 * with no store or server involved. `reduce` opens the page before the given actions, because the
 * reducer drops patches while the page state is undefined. `logIn` turns a few flags into a
 * successful login, so a table row names only what differs from a verified user without a second
 * factor.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { UserAuthInfo } from '@core/login/auth.models';
import { AuthenticationActions, AuthenticationApiActions } from '@core/login/store/authentication.actions';
import { AppSettings } from '@core/store/app-settings.models';
import { LoginStep } from '../login.models';
import { LoginPageActions } from './login-page.actions';
import { loginFeature } from './login.reducer';

type Action = Parameters<typeof loginFeature.reducer>[1];

/**
 * Starting from undefined makes the reducer fall back to its own initial state, so no case
 * inherits anything from another.
 */
function reduce(...actions: Action[]) {
  const opened = LoginPageActions.enterPage({ loginStep: LoginStep.CheckEmail });
  return [opened, ...actions].reduce(loginFeature.reducer, undefined)!.loginPageState;
}

interface Login {
  security?: AppSettings['mfa_security'];
  required?: boolean;
  device?: boolean;
  dismissed?: boolean;
  passcode?: boolean;
  verified?: boolean;
}

const logIn = ({ security = 'hide', required, device, dismissed, passcode, verified = true }: Login) =>
  AuthenticationApiActions.loginSuccess({
    userAuthInfo: {
      meta: { mfa_required: !!required, has_mfa_device: !!device },
      user: { username: '', valid_email: verified },
    } as UserAuthInfo,
    appSettings: { mfa_security: security } as AppSettings,
    hasDismissedMfa: !!dismissed,
    isPasscodeRequired: !!passcode,
  });

describe('the login page', () => {
  // Each row pairs the expected step with the flags that lead to it. The row with a device and a
  // passcode shows the order: the second factor is asked for first.
  it.each<[LoginStep, Login]>([
    ['loading', {}],
    ['enterPasscode', { passcode: true }],
    ['mfaValidate', { required: true, device: true, passcode: true }],
    ['loading', { security: 'authenticator', device: true }],
    ['mfaPromptOptional', { security: 'password' }],
    ['loading', { security: 'password', dismissed: true }],
    ['mfaPromptEmail', { security: 'email', required: true }],
    ['loading', { security: 'email' }],
    ['mfaSetup', { security: 'authenticator', required: true, dismissed: true }],
    // Access would be refused, and nothing else would show.
    ['mfaSetup', { security: 'authenticator' }],
    ['mfaSetup', { security: 'password', required: true, dismissed: true }],
    ['verifyEmail', { security: 'authenticator', required: true, device: true, verified: false }],
  ])('shows "%s" after the login %o', (step, login) => {
    expect(reduce(logIn(login))?.loginStep).toBe(step);
  });

  it.each([
    [0, true],
    [503, true],
    [400, false],
  ])('takes status %i for a failing server: %s', (status, isServerError) => {
    // Status 0 is what Angular's HttpClient reports when no response arrived, so it counts as a
    // server failure like 503, while 400 is an answer to the input.
    const failure = AuthenticationApiActions.loginFailure({ error: new HttpErrorResponse({ status }) });
    const login = AuthenticationActions.login({ email: '', password: '' });
    // The `login` before the failure sets `submitting` to true, so the expected false proves that
    // the failure ended it.
    expect(reduce(login, failure)).toMatchObject({ submitting: false, hasHitServerError: isServerError });
  });

  it('forgets a login that ends after the page was left', () => {
    expect(reduce(LoginPageActions.leavePage(), logIn({}))).toBeUndefined();
  });
});
