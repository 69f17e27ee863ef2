import { inject, Injectable } from '@angular/core';
import type { ClientOptions, ConnectionState, RealtimeChannel, RealtimeClient } from 'ably';
import { BehaviorSubject, distinctUntilChanged, filter, firstValueFrom, Observable, Subject } from 'rxjs';
import { FirstPageService } from '@core/startup/first-page.service';
import { RealtimeClientFactoryService } from './realtime-client-factory.service';
import { RealtimeTokenApiService } from './realtime-token-api.service';
import { RealtimeMessage } from './realtime.models';

const CHANGES = ['create', 'update', 'delete', 'sent'];

const LOSSES: Partial<Record<ConnectionState, string>> = {
  disconnected: 'The realtime connection was lost; trying to reconnect.',
  suspended: 'No realtime connection for two minutes; it is suspended.',
  closed: 'The realtime connection was closed.',
};

/**
 * The one connection to the platform's messaging service. It listens on the app's public channel, the user's
 * private one and that of the module on screen, and merges what arrives into one stream, which outlives
 * the connection.
 */
@Injectable({ providedIn: 'root' })
export class RealtimeMessagingService {
  private readonly clientFactory = inject(RealtimeClientFactoryService);
  private readonly firstPage = inject(FirstPageService);
  private readonly tokenApi = inject(RealtimeTokenApiService);

  private client?: RealtimeClient;
  private readonly channels = new Map<string, RealtimeChannel>();
  private privateChannel?: string;
  private moduleChannel?: string;
  private readonly messages = new Subject<RealtimeMessage>();
  private readonly connected = new BehaviorSubject(false);

  readonly connected$ = this.connected.pipe(distinctUntilChanged());

  /**
   * Closes the present connection and opens a new one, after the first page. Emits when it is up, and fails
   * when it can't be opened or breaks down for good. Whoever unsubscribes earlier gives the attempt up.
   */
  initialise(appName: string, clientId: string): Observable<void> {
    return new Observable((subscriber) => {
      this.disconnect();
      let client: RealtimeClient | undefined;

      const open = async () => {
        await this.firstPage.shown;
        if (subscriber.closed) return;
        const { token } = await firstValueFrom(this.tokenApi.getAblyToken(appName));
        if (subscriber.closed) return;
        client = await this.clientFactory.createAblyClient({
          token,
          clientId,
          authCallback: this.renewToken(appName),
        });
        if (subscriber.closed) return client.close();

        client.connection.on(({ current, reason }) => {
          // Another connection has taken this one's place.
          if (subscriber.closed) return;
          this.connected.next(current === 'connected');
          if (current === 'connected' && client !== this.client) {
            this.client = client;
            subscriber.next();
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

      return () => {
        if (client !== this.client) client?.close();
      };
    });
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

  /**
   * The messages of every attached channel with one of these names: resources ("livestream" stands for its
   * create, update, delete and sent events) or, with `exactNames`, events. All of them without names.
   */
  getMessageStream(names?: readonly string[], exactNames = false): Observable<RealtimeMessage> {
    if (!names) return this.messages.asObservable();
    const wanted = new Set(
      exactNames ? names : names.flatMap((name) => CHANGES.map((change) => `${name}.${change}`)),
    );
    return this.messages.pipe(filter(({ name }) => wanted.has(name ?? '')));
  }

  private renewToken(appName: string): ClientOptions['authCallback'] {
    return (_, done) => {
      this.tokenApi.getAblyToken(appName).subscribe({
        next: ({ token }) => done(null, token),
        error: ({ message }: Error) => done(message, null),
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
      channel
        .subscribe((message) => this.messages.next(message))
        .catch((error: unknown) => console.warn(`Channel ${name} could not be attached.`, error));
    }
    return true;
  }

  private leave(name: string): void {
    const channel = this.channels.get(name);
    if (!channel) return;
    this.channels.delete(name);
    channel.unsubscribe();
    // A connection that is down or closing has nothing left to detach from.
    channel.detach().catch(() => undefined);
  }
}
