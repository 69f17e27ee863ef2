import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { DeviceService } from '@core/services/device.service';
import { StorageService } from '@core/services/storage.service';
import { AuthStorageKey } from './auth-storage';
import { UserAuthInfo } from './auth.models';

/**
 * Keeps a copy of the login in the phone's own storage, because phones empty a web view's storage when
 * they run short of space. In a browser nothing happens.
 */
@Injectable({ providedIn: 'root' })
export class TokenBackupService {
  private readonly device = inject(DeviceService);
  private readonly storage = inject(StorageService);

  async save(): Promise<void> {
    const phone = await this.loadPlugin();
    const key = await this.getKey();
    const login = this.storage.get<UserAuthInfo>(key);
    if (login) await phone?.Preferences.set({ key, value: JSON.stringify(login) });
  }

  async clear(): Promise<void> {
    const phone = await this.loadPlugin();
    await phone?.Preferences.remove({ key: await this.getKey() });
  }

  /** Brings the copy back when the login is missing or can't be renewed. */
  async load(): Promise<void> {
    const phone = await this.loadPlugin();
    const key = await this.getKey();
    if (!phone || this.storage.get<Partial<UserAuthInfo>>(key)?.auth?.refresh_token) return;
    const { value } = await phone.Preferences.get({ key });
    if (value) this.storage.put(key, JSON.parse(value));
  }

  private async getKey(): Promise<string> {
    return AuthStorageKey.login(await this.device.getAppName());
  }

  /** Gives the module: a promise of the plugin itself would never settle, as that answers to any name, `then` too. */
  private async loadPlugin() {
    if (!this.device.isNative() || !Capacitor.isPluginAvailable('Preferences')) return undefined;
    return import('@capacitor/preferences');
  }
}
