/** Where the sign-in to an event app is kept in this browser. */
export const AuthStorageKey = {
  login: (appName: string): string => `${appName}-auth-info`,
  /** A login of earlier versions, which knew one app only. */
  legacyLogin: 'ov-token',
  /** The offer of a second factor was put off until the next sign-in. */
  mfaDismissed: (appName: string): string => `${appName}-mfa-dismissed`,
  mfaDismissedForever: (appName: string): string => `${appName}-mfa-dismissed-forever`,
  otpSignature: (appName: string): string => `${appName}-otp-signature`,
  /** This browser has gone to an identity provider, and is expected back. */
  ssoDeparture: (appName: string): string => `${appName}-sso-departure`,
  passcodes: 'passcodeToken',
  anonymousToken: 'anon-token',
} as const;
