import { inject, Injectable } from '@angular/core';
import { DeviceService } from './device.service';
import { StorageKey } from './storage-key';
import { StorageService } from './storage.service';

/** The build in which people choose their event app by its code, and the app that they chose. */
@Injectable({ providedIn: 'root' })
export class ContainerService {
  private readonly storage = inject(StorageService);
  private readonly device = inject(DeviceService);

  readonly containerAppNames = ['container', 'app', 'tolvane'];

  getApp(): string | undefined {
    return this.storage.get<string>(StorageKey.containerApp);
  }

  setApp(appName: string): void {
    this.storage.put(StorageKey.containerApp, appName);
  }

  resetApp(): void {
    this.storage.clear(StorageKey.containerApp);
  }

  isRunningInContainer(appName: string): boolean {
    return this.getApp() === appName;
  }

  /** A native build is a container or isn't, whatever name is asked for. */
  async isContainerApp(appName: string): Promise<boolean> {
    const name = this.device.isNative() ? await this.device.getNativeAppUrl() : appName;
    return this.containerAppNames.includes(name);
  }
}
