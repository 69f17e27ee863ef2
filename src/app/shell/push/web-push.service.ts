import { inject, Injectable } from '@angular/core';
import { SwPush } from '@angular/service-worker';
import { EnvironmentService } from '@core/services/environment.service';

/** Push messages of the browser, which its service worker receives. */
@Injectable({ providedIn: 'root' })
export class WebPushService {
  private readonly environment = inject(EnvironmentService);
  private readonly push = inject(SwPush);

  /** The subscription that this browser holds, if any. */
  readonly subscription$ = this.push.subscription;

  /** Whether this browser and this deployment can do it, so that it's worth offering. */
  isAvailable(): boolean {
    const { PWA_ENABLED, WEB_PUSH_PUBLIC_KEY } = this.environment;
    return PWA_ENABLED && !!WEB_PUSH_PUBLIC_KEY && this.push.isEnabled;
  }

  /** The browser asks for permission when it has to. */
  async subscribe(): Promise<PushSubscriptionJSON> {
    if (!this.isAvailable()) throw new Error('Web push is not available.');
    const serverPublicKey = this.environment.WEB_PUSH_PUBLIC_KEY;
    const subscription = await this.push.requestSubscription({ serverPublicKey });
    return subscription.toJSON();
  }

  /** Rejects when there is none. */
  async unsubscribe(): Promise<void> {
    await this.push.unsubscribe();
  }
}
