import { inject, Injectable } from '@angular/core';
import { SwPush } from '@angular/service-worker';
import { EnvironmentService } from '@core/services/environment.service';
import { StorageService } from '@core/services/storage.service';

/** Whose messages this browser gets. */
const OWNER_KEY = 'web-push-user';

/** Push messages of the browser, which its service worker receives. */
@Injectable({ providedIn: 'root' })
export class WebPushService {
  private readonly environment = inject(EnvironmentService);
  private readonly push = inject(SwPush);
  private readonly storage = inject(StorageService);

  /** The subscription that this browser holds, if any. */
  readonly subscription$ = this.push.subscription;

  /** Whether this browser and this deployment can do it, so that it's worth offering. */
  isAvailable(): boolean {
    const { PWA_ENABLED, WEB_PUSH_PUBLIC_KEY } = this.environment;
    return PWA_ENABLED && !!WEB_PUSH_PUBLIC_KEY && this.push.isEnabled;
  }

  /** The browser asks for permission when it has to. */
  async subscribe(username: string | undefined): Promise<PushSubscriptionJSON> {
    if (!this.isAvailable()) throw new Error('Web push is not available.');
    const serverPublicKey = this.environment.WEB_PUSH_PUBLIC_KEY;
    const subscription = await this.push.requestSubscription({ serverPublicKey });
    this.storage.put(OWNER_KEY, username);
    return subscription.toJSON();
  }

  /** Rejects when there is none. */
  async unsubscribe(): Promise<void> {
    this.storage.clear(OWNER_KEY);
    await this.push.unsubscribe();
  }

  isOfSomebodyElse(username: string): boolean {
    const owner = this.storage.get<string>(OWNER_KEY);
    return !!owner && owner !== username;
  }
}
