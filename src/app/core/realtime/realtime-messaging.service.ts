import { inject, Injectable } from '@angular/core';
import type { ClientOptions, ConnectionState, RealtimeChannel, RealtimeClient } from 'ably';
import {
  BehaviorSubject,
  distinctUntilChanged,
  filter,
  firstValueFrom,
  map,
  mergeMap,
  Observable,
  Subject,
} from 'rxjs';
import { isRefusal } from '@core/rest/request-failure';
import { parseMessage } from './parse-message';
import { RealtimeClientFactoryService } from './realtime-client-factory.service';
import { RealtimeTokenApiService } from './realtime-token-api.service';
import { RealtimeChange, RealtimeChangeKind, RealtimeEvent, RealtimeMessage } from './realtime.models';

const REFUSAL = { name: 'Refusal', code: 40300, statusCode: 403 };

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
  private readonly tokenApi = inject(RealtimeTokenApiService);

  private client?: RealtimeClient;
  private readonly channels = new Map<string, RealtimeChannel>();
  private privateChannel?: string;
  private moduleChannel?: string;
  private readonly messages = new Subject<RealtimeMessage>();
  private readonly connected = new BehaviorSubject(false);
  private readonly reconnected = new Subject<void>();

  readonly connected$ = this.connected.pipe(distinctUntilChanged());
  /** The connection stands again after it was lost. What was sent meanwhile may be missing: read it anew. */
  readonly reconnected$ = this.reconnected.asObservable();

  /**
   * Closes the present connection and opens a new one. Emits when it is up, and fails
   * when it can't be opened or breaks down for good. Whoever unsubscribes earlier gives the attempt up.
   */
  initialise(appName: string, clientId: string): Observable<void> {
    return new Observable((subscriber) => {
      this.disconnect();
      let client: RealtimeClient | undefined;

      const open = async () => {
        const { token } = await firstValueFrom(this.tokenApi.getAblyToken(appName));
        if (subscriber.closed) return;
        client = await this.clientFactory.createAblyClient({
          token,
          clientId,
          authCallback: this.renewToken(appName),
        });
        if (subscriber.closed) return client.close();

        client.connection.on(({ current, previous, reason }) => {
          // Another connection has taken this one's place.
          if (subscriber.closed) return;
          this.connected.next(current === 'connected');
          if (current === 'connected' && client !== this.client) {
            this.client = client;
            subscriber.next();
          } else if (current === 'connected' && previous !== 'connected') {
            this.reconnected.next();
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

  /** What happens to records of these kinds, on every attached channel: "livestream" for "livestream.update". */
  getChanges<T>(...resources: string[]): Observable<RealtimeChange<T>> {
    return this.getEvents<T>(...toChangeNames(resources)).pipe(
      map(({ name, record }) => {
        const dot = name.lastIndexOf('.');
        return { resource: name.slice(0, dot), change: name.slice(dot + 1) as RealtimeChangeKind, record };
      }),
    );
  }

  /** For who reads the records anew, whatever the message holds. */
  whenChanged(...resources: string[]): Observable<unknown> {
    return this.getMessages(toChangeNames(resources));
  }

  /** The messages with exactly these names. Those that can't be read are left out. */
  getEvents<T>(...names: string[]): Observable<RealtimeEvent<T>> {
    return this.getMessages(names).pipe(
      mergeMap((message) =>
        parseMessage<T>(message).pipe(map((record) => ({ name: message.name!, record }))),
      ),
    );
  }

  private getMessages(names: string[]): Observable<RealtimeMessage> {
    return this.messages.pipe(filter(({ name }) => names.includes(name ?? '')));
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

function toChangeNames(resources: string[]): string[] {
  return resources.flatMap((name) => Object.values(RealtimeChangeKind).map((change) => `${name}.${change}`));
}
