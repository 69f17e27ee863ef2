import { randomBytes } from 'node:crypto';
import type { Account, Login } from './seed/accounts.ts';
import type { App } from './seed/apps.ts';
import type { PlatformData } from './seed/index.ts';

const MINUTE = 60_000;

/** What the client stores as the login of one person in one app. */
export interface UserAuthInfo {
  auth: {
    token: string;
    refresh_token: string;
    iat: number;
    exp: number;
    firebase_token: string;
    ably_channel: string;
  };
  meta: { mfa_required: boolean; has_mfa_device: boolean };
  user: { username: string; valid_email: boolean };
}

export const secret = (): string => randomBytes(24).toString('base64url');

/** The realtime channel on which one person hears of calls, meetings, alerts and notifications. */
export const privateChannel = (appName: string, personId: number): string => `${appName}:person:${personId}`;

/** Who came through a portal still listens on the private channel that they had there. */
export function withPortalChannels(data: PlatformData, channel: string): Set<string> {
  const ofPortals = data.logins.flatMap(({ app, person, portal }) =>
    portal && privateChannel(app, person) === channel ? privateChannel(portal, person) : [],
  );
  return new Set([channel, ...ofPortals]);
}

const hasDevice = (data: PlatformData, person: number): boolean =>
  data.mfaDevices.some((device) => device.person === person);

export function needsSecondFactor(data: PlatformData, app: App, person: number): boolean {
  if (app.mfa_security === 'hide') return false;
  return app.mfa_security !== 'password' || hasDevice(data, person);
}

export function openLogin(data: PlatformData, app: App, person: number, secondFactor = false): Login {
  const now = Date.now();
  const login: Login = {
    app: app.url_name,
    person,
    token: secret(),
    refresh_token: secret(),
    issued: now,
    expires: now + 60 * MINUTE,
    firebase_token: secret(),
    second_factor: secondFactor,
  };
  data.logins.push(login);
  return login;
}

/** Buys a new login with a refresh token, which works once. Access tokens live on until they expire. */
export function refreshLogin(data: PlatformData, app: App, refreshToken: unknown): Login | undefined {
  const login = data.logins.find(({ refresh_token }) => refresh_token && refresh_token === refreshToken);
  if (!login) return undefined;
  login.refresh_token = '';
  return openLogin(data, app, login.person, login.second_factor);
}

/** The login behind an "Authorization" header, or behind the short-lived token of a download address. */
export function findLogin(
  data: PlatformData,
  authorization?: string,
  downloadToken?: string | null,
): Login | undefined {
  const now = Date.now();
  if (authorization) {
    return data.logins.find(({ token, expires }) => authorization === `Token ${token}` && expires > now);
  }
  const download = data.downloadTokens.find(({ token, expires }) => token === downloadToken && expires > now);
  return download && data.logins.findLast(({ person }) => person === download.person);
}

export function authFields(login: Login): UserAuthInfo['auth'] {
  return {
    token: login.token,
    refresh_token: login.refresh_token,
    iat: Math.floor(login.issued / 1000),
    exp: Math.floor(login.expires / 1000),
    firebase_token: login.firebase_token,
    ably_channel: privateChannel(login.app, login.person),
  };
}

export function userAuthInfo(data: PlatformData, app: App, account: Account, login: Login): UserAuthInfo {
  return {
    auth: authFields(login),
    meta: {
      mfa_required: !login.second_factor && needsSecondFactor(data, app, account.person),
      has_mfa_device: hasDevice(data, account.person),
    },
    user: { username: account.email, valid_email: account.valid_email },
  };
}
