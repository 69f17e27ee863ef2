import { EnumValue } from '@core/api-model/enum';
import { MfaQrCode } from '@core/login/auth.models';

/** What the login form asks for. */
export const LoginStep = {
  Register: 'register',
  VerifyEmail: 'verifyEmail',
  EnterPasscode: 'enterPasscode',
  CheckEmail: 'checkEmail',
  Login: 'login',
  MfaPromptOptional: 'mfaPromptOptional',
  MfaPromptEmail: 'mfaPromptEmail',
  MfaSetup: 'mfaSetup',
  MfaValidate: 'mfaValidate',
  MfaCalibrate: 'mfaCalibrate',
  MfaEmailValidate: 'mfaEmailValidate',
  AccessDenied: 'accessDenied',
  Loading: 'loading',
} as const;
export type LoginStep = EnumValue<typeof LoginStep>;

/** Held while the login page is open. */
export interface LoginPageState {
  submitting: boolean;
  loginStep: LoginStep;
  passwordVisible: boolean;
  mfaQrCode: MfaQrCode | undefined;
  hasMfaQrFailed: boolean;
  hasHitServerError: boolean;
}

/** Held while the password reset page is open. */
export interface PasswordResetPageState {
  submitting: boolean;
}
