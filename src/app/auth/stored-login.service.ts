import { inject, Injectable } from '@angular/core';
import { StorageService } from '@core/services/storage.service';
import { AuthStorageKey } from './auth-storage';
import { UserAuthInfo } from './auth.models';
import { TokenBackupService } from './token-backup.service';

/**
 * The one login that this browser keeps for each app. All tabs share it, so it may have been renewed, ended
 * or replaced by somebody else's since this tab has read it.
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

  /** What another tab has stored for the same person since this login was given out. */
  getNewer(appName: string, login: UserAuthInfo): UserAuthInfo | undefined {
    const stored = this.getOwn(appName, login);
    const isNewer = stored && stored.auth.token !== login.auth.token && stored.auth.iat >= login.auth.iat;
    return isNewer ? stored : undefined;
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

  /** Past the cache, which learns of other tabs a little later. What is no login is removed. */
  private read(key: string): UserAuthInfo | undefined {
    const stored = this.storage.getFromStorage<Partial<UserAuthInfo>>(key);
    if (stored?.auth?.token && stored.meta && stored.user?.username) return stored as UserAuthInfo;
    if (stored !== undefined) this.storage.clear(key);
    return undefined;
  }
}
