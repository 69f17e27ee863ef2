import { inject, Injectable } from '@angular/core';
import { defer, exhaustMap, filter, Observable, of, switchMap, take, timer } from 'rxjs';
import { AuthenticatedPerson } from '@auth/auth.models';
import { ContainerService } from '@core/services/container.service';
import { DeviceService } from '@core/services/device.service';
import { EnvironmentService } from '@core/services/environment.service';
import { AppSettings } from '@core/store/app-settings.models';
import { NativePushToken } from './native-push';

const READING_INTERVAL = 3000;

/** Lets the platform reach a phone while the client is closed. */
@Injectable({ providedIn: 'root' })
export class PushNotificationService {
  private readonly container = inject(ContainerService);
  private readonly device = inject(DeviceService);
  private readonly environment = inject(EnvironmentService);
  private readonly nativePush = inject(NativePushToken);

  /**
   * Gives the id under which the push service knows this device, or nothing where there is none. The service
   * may take a while; whoever unsubscribes ends the wait.
   */
  optIn(
    settings: AppSettings | undefined,
    person: AuthenticatedPerson | undefined,
  ): Observable<string | undefined> {
    const appId = this.getAppId(settings);
    if (!this.device.isNative() || !appId || !person) return of(undefined);
    return defer(() => this.register(appId, person)).pipe(
      switchMap((isAllowed) => (isAllowed ? this.waitForId() : this.readId())),
    );
  }

  async optOut(): Promise<void> {
    if (this.device.isNative()) await this.nativePush.logout();
  }

  private getAppId(settings: AppSettings | undefined): string | undefined {
    return settings && this.container.isRunningInContainer(settings.url_name)
      ? this.environment.CONTAINER_ONESIGNAL_APP_ID
      : settings?.os_app;
  }

  /** Gives whether the person lets the device show notifications. */
  private async register(appId: string, person: AuthenticatedPerson): Promise<boolean> {
    await this.nativePush.initialize({ appId });
    await this.nativePush.optIn();
    await this.nativePush.login({ externalId: String(person.id) });
    const { canRequest } = await this.nativePush.canRequestPermission();
    const { granted } = await (canRequest
      ? this.nativePush.requestPermission()
      : this.nativePush.hasPermission());
    return granted;
  }

  private waitForId(): Observable<string | undefined> {
    return timer(0, READING_INTERVAL).pipe(
      exhaustMap(() => this.readId()),
      filter((id) => !!id),
      take(1),
    );
  }

  private async readId(): Promise<string | undefined> {
    return (await this.nativePush.getSubscriptionId()).id || undefined;
  }
}
