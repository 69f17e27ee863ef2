import { inject, Injectable } from '@angular/core';
import { StorageService } from '@core/services/storage.service';
import { AuthStorageKey } from './auth-storage';
import { UserAuthInfo } from './auth.models';
import { TokenBackupService } from './token-backup.service';

/**
 * The one login that this browser keeps for each app. All tabs share it, so it may have been renewed, ended
 * or replaced by somebody else's since this tab has read it. A portal hands its refresh token on, so several
 * apps may hold one login, each with an access token of its own.
 */
@Injectable({ providedIn: 'root' })
export class StoredLoginService {
  private readonly backup = inject(TokenBackupService);
  private readonly storage = inject(StorageService);

  get(appName: string): UserAuthInfo | undefined {
    return this.read(AuthStorageKey.login(appName)) ?? this.read(AuthStorageKey.legacyLogin);
  }

  /** The stored login, if it is of the same person as this one. */
  getOwn(appName: string, { user }: UserAuthInfo): UserAuthInfo | undefined {
    const stored = this.get(appName);
    return stored?.user.username === user.username ? stored : undefined;
  }

  /** This login, or what has been stored for the same person since it was given out. */
  getNewest(appName: string, login: UserAuthInfo): UserAuthInfo {
    const stored = this.getOwn(appName, login);
    return stored && stored.auth.iat >= login.auth.iat ? stored : login;
  }

  /** The stored logins that are renewed with this token, by app. */
  getHolders(refreshToken: string | undefined): Map<string, UserAuthInfo> {
    const ending = AuthStorageKey.login('');
    const holders = new Map<string, UserAuthInfo>();
    for (const key of this.storage.getKeys().filter((key) => key.endsWith(ending))) {
      const login = this.read(key);
      if (refreshToken && login?.auth.refresh_token === refreshToken) {
        holders.set(key.slice(0, -ending.length), login);
      }
    }
    return holders;
  }

  /** A renewal may use its token up, for every app that holds it. */
  replaceRefreshToken(used: string, refresh_token: string): void {
    for (const [appName, login] of this.getHolders(used)) {
      this.put(appName, { ...login, auth: { ...login.auth, refresh_token } });
    }
  }

  put(appName: string, login: UserAuthInfo): void {
    this.storage.put(AuthStorageKey.login(appName), login);
    void this.backup.save();
  }

  /** Somebody else's login stays. */
  removeOwn(appName: string, login: UserAuthInfo): void {
    if (this.get(appName) && !this.getOwn(appName, login)) return;
    this.storage.clear(AuthStorageKey.legacyLogin);
    this.storage.clear(AuthStorageKey.mfaDismissed(appName));
    this.storage.clear(AuthStorageKey.login(appName));
    void this.backup.clear();
  }

  /** Removes the newest form of a login from every app that holds it, and gives what is left to be ended. */
  removeEverywhere(appName: string, login: UserAuthInfo): UserAuthInfo[] {
    const newest = this.getNewest(appName, login);
    const holders = this.getHolders(newest.auth.refresh_token).set(appName, newest);
    for (const holder of holders.keys()) this.removeOwn(holder, login);
    return [...holders.values()];
  }

  /** Not from the storage's cache, which learns of other tabs a little later. What is no login is removed. */
  private read(key: string): UserAuthInfo | undefined {
    const stored = this.storage.getFromStorage<Partial<UserAuthInfo>>(key);
    if (stored?.auth?.token && stored.meta && stored.user?.username) return stored as UserAuthInfo;
    if (stored !== undefined) this.storage.clear(key);
    return undefined;
  }
}
