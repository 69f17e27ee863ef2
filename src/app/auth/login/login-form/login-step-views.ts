/*
 * Tells for each login step which fields the form shows and which texts go with them. The form
 * looks up its current step here, enables the controls that are named in the entry and disables
 * the others. The record is keyed by the steps' type, so a new step doesn't compile until it has
 * an entry.
 */
import { LoginStep } from '../login.models';

/**
 * These have to be the names of the form's controls. The form compares them as plain strings and
 * disables each control that it doesn't find in the step's list.
 */
export type LoginField =
  'passcode' | 'email' | 'firstName' | 'lastName' | 'password' | 'confirmPassword' | 'mfaCode' | 'mfaTrust';

export interface LoginStepView {
  /**
   * An empty list disables the whole form, which then can't be invalid, so a prompt can be
   * submitted straight away.
   */
  fields: LoginField[];
  title?: string;
  subtitle?: string;
  /** Without it the step can't be submitted. */
  submitText?: string;
}

/** What the form shows at each step. The first step's title depends on the app. */
export const LOGIN_STEP_VIEWS: Record<LoginStep, LoginStepView> = {
  [LoginStep.CheckEmail]: {
    fields: ['email'],
    submitText: 'AUTHENTICATION_CONFIRM_PASSWORD_RESET_DIALOG',
  },
  [LoginStep.Login]: {
    fields: ['email', 'password'],
    title: 'AUTHENTICATION_WELCOME',
    submitText: 'AUTHENTICATION_LOGIN',
  },
  [LoginStep.Register]: {
    fields: ['email', 'firstName', 'lastName', 'password', 'confirmPassword'],
    title: 'AUTHENTICATION_REGISTER',
    submitText: 'AUTHENTICATION_REGISTER',
  },
  [LoginStep.VerifyEmail]: { fields: ['email'], submitText: 'AUTHENTICATION_SEND_EMAIL_VERIFICATION' },
  [LoginStep.AccessDenied]: { fields: ['email'] },
  [LoginStep.EnterPasscode]: {
    fields: ['passcode'],
    title: 'AUTHENTICATION_PASSCODE',
    subtitle: 'AUTHENTICATION_PASSCODE_REQUIRED',
    submitText: 'AUTHENTICATION_CONFIRM_PASSWORD_RESET_DIALOG',
  },
  [LoginStep.MfaPromptOptional]: {
    fields: [],
    title: 'AUTHENTICATION_MFA_PROMPT_OPTIONAL',
    submitText: 'AUTHENTICATION_MFA_ENABLE',
  },
  [LoginStep.MfaPromptEmail]: {
    fields: [],
    title: 'AUTHENTICATION_MFA_PROMPT_EMAIL',
    submitText: 'AUTHENTICATION_MFA_SEND_EMAIL',
  },
  [LoginStep.MfaSetup]: { fields: [], submitText: 'AUTHENTICATION_NEXT' },
  [LoginStep.MfaCalibrate]: { fields: ['mfaCode'], submitText: 'AUTHENTICATION_NEXT' },
  [LoginStep.MfaValidate]: { fields: ['mfaCode', 'mfaTrust'], submitText: 'AUTHENTICATION_NEXT' },
  [LoginStep.MfaEmailValidate]: { fields: ['mfaCode', 'mfaTrust'], submitText: 'AUTHENTICATION_NEXT' },
  [LoginStep.Loading]: { fields: [] },
};
