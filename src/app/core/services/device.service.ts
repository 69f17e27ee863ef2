import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { StorageKey } from './storage-key';
import { StorageService } from './storage.service';
import { WindowToken } from './window.token';

const MOBILE = /Android|webOS|iPhone|iPad|iPod|BlackBerry|IEMobile|Opera Mini/i;

/** What the client runs on, and which event app a native build was made for. */
@Injectable({ providedIn: 'root' })
export class DeviceService {
  private readonly window = inject(WindowToken);
  private readonly storage = inject(StorageService);

  readonly deviceIdKey = StorageKey.deviceId;

  isMobile(): boolean {
    return MOBILE.test(this.window.navigator.userAgent);
  }

  isNative(): boolean {
    return Capacitor.isNativePlatform();
  }

  isIos(): boolean {
    return Capacitor.getPlatform() === 'ios';
  }

  isWebIos(): boolean {
    return /iPad|iPhone|iPod/.test(this.window.navigator.userAgent) && !('MSStream' in this.window);
  }

  isSafari(): boolean {
    const version = this.window.navigator.appVersion;
    return version.includes('Safari') && !version.includes('Chrome');
  }

  isIosChrome(): boolean {
    return this.isWebIos() && this.window.navigator.userAgent.includes('CriOS');
  }

  isIosSafari(): boolean {
    return this.isWebIos() && this.isSafari() && !this.isIosChrome();
  }

  /** The first segment of the page's path. */
  getWebAppUrl(): string {
    return this.window.location.pathname.split('/')[1] ?? '';
  }

  /** The event app that a native build opens: the third part of its identifier. */
  async getNativeAppUrl(): Promise<string> {
    return (await this.getNativeId())[2]?.toLowerCase() ?? '';
  }

  async getUUID(): Promise<string> {
    if (!this.isNative()) return '';
    const { Device } = await import('@capacitor/device');
    return (await Device.getId()).identifier;
  }

  async getAppName(): Promise<string> {
    return this.isNative() ? this.getNativeAppUrl() : this.getWebAppUrl();
  }

  /** Whose look the container page takes: the second part of a native build's identifier. */
  async getProvider(): Promise<string> {
    return (await this.getNativeId())[1] || 'ovenda';
  }

  /** Gives this device its id, once. Read past the cache, so that two tabs never make two. */
  setDeviceId(): void {
    if (!this.storage.getFromStorage(this.deviceIdKey)) {
      this.storage.setStorageItem(this.deviceIdKey, crypto.randomUUID());
    }
  }

  private async getNativeId(): Promise<string[]> {
    if (!this.isNative()) return [];
    const { App } = await import('@capacitor/app');
    return (await App.getInfo()).id.split('.');
  }
}
