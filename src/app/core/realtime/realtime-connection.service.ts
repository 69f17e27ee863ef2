import { inject, Injectable } from '@angular/core';
import type { ClientOptions, ConnectionState, RealtimeChannel, RealtimeClient } from 'ably';
import { BehaviorSubject, distinctUntilChanged, firstValueFrom, fromEvent, Observable, Subject } from 'rxjs';
import { isRefusal } from '@core/rest/request-failure';
import { RealtimeClientFactoryService } from './realtime-client-factory.service';
import { RealtimeMessagingService } from './realtime-messaging.service';
import { RealtimeTokenApiService } from './realtime-token-api.service';

const REFUSAL = { name: 'Refusal', code: 40300, statusCode: 403 };

const LOSSES: Partial<Record<ConnectionState, string>> = {
  disconnected: 'The realtime connection was lost; trying to reconnect.',
  suspended: 'No realtime connection for two minutes; it is suspended.',
  closed: 'The realtime connection was closed.',
};

/**
 * The one connection to the platform's messaging service. It listens on the app's public channel, the user's
 * private one and that of the module on screen.
 */
@Injectable({ providedIn: 'root' })
export class RealtimeConnectionService {
  private readonly clientFactory = inject(RealtimeClientFactoryService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly tokenApi = inject(RealtimeTokenApiService);

  private client?: RealtimeClient;
  private readonly channels = new Map<string, RealtimeChannel>();
  private privateChannel?: string;
  private moduleChannel?: string;
  private readonly connected = new BehaviorSubject(false);
  private readonly refusals = new Subject<void>();

  readonly connected$ = this.connected.pipe(distinctUntilChanged());
  /** The login had run out when the token was asked for, so that the token is a visitor's. */
  readonly privateChannelRefused$ = this.refusals.asObservable();

  /**
   * Opens the connection, which lasts as long as the subscription. Emits when it is up, and fails when it
   * can't be opened or breaks down for good.
   */
  initialise(appName: string, clientId: string): Observable<void> {
    return new Observable((subscriber) => {
      let isUp = false;

      const open = async () => {
        const { token } = await firstValueFrom(this.tokenApi.getAblyToken(appName));
        if (subscriber.closed) return;
        const client = await this.clientFactory.createAblyClient({
          token,
          clientId,
          authCallback: this.renewToken(appName),
        });
        if (subscriber.closed) return client.close();

        this.client = client;
        // After the phone has come out of a pocket it would wait for up to half a minute.
        subscriber.add(fromEvent(document, 'visibilitychange').subscribe(() => client.connect()));
        client.connection.on(({ current, reason }) => {
          if (subscriber.closed) return;
          this.connected.next(current === 'connected');
          if (current === 'connected') {
            if (!isUp) subscriber.next();
            isUp = true;
            this.attachRefusedChannels();
          }
          const loss = LOSSES[current];
          if (loss) console.warn(loss);
          if (current === 'failed') {
            const message = `The realtime connection of ${clientId} failed: ${reason?.message ?? ''}`;
            console.error(message);
            subscriber.error(new Error(message));
          }
        });
      };
      open().catch((error: unknown) => subscriber.error(error));

      return () => this.disconnect();
    });
  }

  /** Exchanges the token for one that the present login gets. */
  authorise(): void {
    this.client?.auth
      .authorize()
      .catch((error: unknown) => console.warn('The realtime connection has no new token.', error));
  }

  connectToPublicChannel(name: string): void {
    this.attach(name);
  }

  disconnectFromPublicChannel(name: string): void {
    this.leave(name);
  }

  connectToPrivateChannel(name: string): void {
    if (this.attach(name)) this.privateChannel = name;
  }

  disconnectFromPrivateChannel(): void {
    if (this.privateChannel) this.leave(this.privateChannel);
    this.privateChannel = undefined;
  }

  /** Only one module's channel is attached at a time. */
  connectToModuleChannel(name: string): void {
    if (this.moduleChannel === name) return;
    this.disconnectFromModuleChannel();
    if (this.attach(name)) this.moduleChannel = name;
  }

  disconnectFromModuleChannel(): void {
    if (this.moduleChannel) this.leave(this.moduleChannel);
    this.moduleChannel = undefined;
  }

  disconnect(): void {
    if (!this.client) return;
    for (const name of this.channels.keys()) this.leave(name);
    this.client.close();
    this.client = undefined;
    this.privateChannel = undefined;
    this.moduleChannel = undefined;
    this.connected.next(false);
  }

  channelIsConnected(name: string): boolean {
    return this.channels.has(name);
  }

  private renewToken(appName: string): ClientOptions['authCallback'] {
    return (_, done) => {
      this.tokenApi.getAblyToken(appName).subscribe({
        next: ({ token }) => done(null, token),
        // Only this status ends the library's own attempts.
        error: (error: Error) =>
          done(isRefusal(error) ? { ...REFUSAL, message: error.message } : error.message, null),
      });
    };
  }

  private attach(name: string): boolean {
    if (!this.client) {
      console.error('The realtime client has not been initialised.');
      return false;
    }
    if (!this.channels.has(name)) {
      const channel = this.client.channels.get(name);
      this.channels.set(name, channel);
      channel.on(['attached', 'update'], ({ resumed }) => {
        // A module's page is only being read when its channel is attached.
        if (!resumed && name !== this.moduleChannel) this.realtime.noticeGap();
      });
      channel.on('failed', () => {
        if (name === this.privateChannel) this.refusals.next();
      });
      channel
        .subscribe((message) => this.realtime.receive(message))
        .catch((error: unknown) => warnOfRefusal(name, error));
    }
    return true;
  }

  private attachRefusedChannels(): void {
    for (const [name, channel] of this.channels) {
      if (channel.state === 'failed') channel.attach().catch((error: unknown) => warnOfRefusal(name, error));
    }
  }

  private leave(name: string): void {
    const channel = this.channels.get(name);
    if (!channel) return;
    this.channels.delete(name);
    channel.unsubscribe();
    channel.off();
    // A connection that is down or closing has nothing left to detach from.
    channel.detach().catch(() => undefined);
  }
}

function warnOfRefusal(name: string, error: unknown): void {
  console.warn(`Channel ${name} could not be attached.`, error);
}
