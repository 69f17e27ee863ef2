import { inject, Injectable } from '@angular/core';
import type { OneSignalPlugin } from '@onesignal/capacitor-plugin';
import { defer, exhaustMap, filter, Observable, of, switchMap, take, timer } from 'rxjs';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { ContainerService } from '@core/services/container.service';
import { DeviceService } from '@core/services/device.service';
import { EnvironmentService } from '@core/services/environment.service';
import { AppSettings } from '@core/store/app-settings.models';

const READING_INTERVAL = 3000;

/** Lets the platform reach a phone while the client is closed. */
@Injectable({ providedIn: 'root' })
export class PushNotificationService {
  private readonly container = inject(ContainerService);
  private readonly device = inject(DeviceService);
  private readonly environment = inject(EnvironmentService);

  /**
   * Gives the id under which the push service knows this device, or nothing where there is none. The service
   * may take a while; whoever unsubscribes ends the wait.
   */
  optIn(
    settings: AppSettings | undefined,
    person: AuthenticatedPerson | undefined,
  ): Observable<string | undefined> {
    const appId = this.getAppId(settings);
    if (!appId || !person) return of(undefined);
    return defer(() => this.start(appId)).pipe(
      switchMap(async (push) => ({ push, isAllowed: await this.register(push, person) })),
      switchMap(({ push, isAllowed }) => (isAllowed ? this.waitForId(push) : this.readId(push))),
    );
  }

  async optOut(settings: AppSettings | undefined): Promise<void> {
    const appId = this.getAppId(settings);
    if (appId) await (await this.start(appId)).logout();
  }

  /** Nothing outside of a native app. */
  private getAppId(settings: AppSettings | undefined): string | undefined {
    if (!this.device.isNative()) return undefined;
    return settings && this.container.isRunningInContainer(settings.url_name)
      ? this.environment.CONTAINER_ONESIGNAL_APP_ID
      : settings?.os_app;
  }

  /** Has to be the first call to the service: Android ends the app otherwise. */
  private async start(appId: string): Promise<OneSignalPlugin> {
    const { default: push } = await import('@onesignal/capacitor-plugin');
    await push.initialize(appId);
    return push;
  }

  /** Gives whether the person lets the device show notifications. */
  private async register(push: OneSignalPlugin, person: AuthenticatedPerson): Promise<boolean> {
    await push.User.pushSubscription.optIn();
    await push.login(String(person.id));
    // The system asks each person once only.
    return (await push.Notifications.canRequestPermission())
      ? push.Notifications.requestPermission()
      : push.Notifications.hasPermission();
  }

  private waitForId(push: OneSignalPlugin): Observable<string | undefined> {
    return timer(0, READING_INTERVAL).pipe(
      exhaustMap(() => this.readId(push)),
      filter((id) => !!id),
      take(1),
    );
  }

  private async readId(push: OneSignalPlugin): Promise<string | undefined> {
    return (await push.User.pushSubscription.getIdAsync()) || undefined;
  }
}
