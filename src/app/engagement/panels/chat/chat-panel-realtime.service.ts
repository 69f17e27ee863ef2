import { inject, Injectable } from '@angular/core';
import type { ClientOptions, RealtimeChannel, RealtimeClient } from 'ably';
import { Observable, of } from 'rxjs';
import { parseMessage } from '@core/realtime/parse-message';
import { RealtimeClientFactoryService } from '@core/realtime/realtime-client-factory.service';
import { CurrentPersonService } from '@core/store/current-person.service';
import { ChatLogin, ChatPanelEvent, SessionChatMessage } from './chat-panel.models';
import { isChatMessage } from './is-chat-message';

export type RoomEvent =
  /** The channel is heard from now on; what was said before may be missing. */
  { kind: 'joined' } | { kind: 'written'; message: SessionChatMessage } | { kind: 'deleted'; uuid: string };

/** The connection of the open chat panel, apart from the app's. */
@Injectable({ providedIn: 'root' })
export class ChatPanelRealtimeService {
  private readonly clientFactory = inject(RealtimeClientFactoryService);

  /** Each goes on listening to the window, so the next panel opens it again. */
  private closedClients: RealtimeClient[] = [];
  private channel?: RealtimeChannel;

  constructor() {
    // A client belongs to whoever it was first opened for.
    inject(CurrentPersonService).changed$.subscribe(() => (this.closedClients = []));
  }

  /** The connection lasts as long as the subscription, and fails when it can't be opened or kept. */
  initialise(login: ChatLogin, renewal$: Observable<ChatLogin>): Observable<RoomEvent> {
    return new Observable((subscriber) => {
      const fail = () => subscriber.error(new Error('Failed to connect'));

      let login$ = of(login);
      const authCallback: ClientOptions['authCallback'] = (_, done) => {
        login$.subscribe({
          next: ({ token }) => done(null, token),
          error: ({ message }: Error) => {
            done(message, null);
            fail();
          },
        });
        login$ = renewal$;
      };

      const join = async () => {
        const client =
          this.closedClients.pop() ??
          (await this.clientFactory.createAblyClient({ authCallback, autoConnect: false }));
        // Runs at once if the panel has gone while the client's code was loading.
        subscriber.add(() => this.close(client, login.channel));
        if (subscriber.closed) return;
        client.connection.on('failed', fail);
        await client.auth.authorize(undefined, { authCallback });
        if (subscriber.closed) return;

        const channel = (this.channel = client.channels.get(login.channel));
        channel.on('failed', fail);
        channel.on(['attached', 'update'], ({ resumed }) => resumed || subscriber.next({ kind: 'joined' }));
        await channel.subscribe((event) =>
          parseMessage<SessionChatMessage & { messageUuid: string }>(event).subscribe((record) => {
            if (event.name === ChatPanelEvent.NewMessage && isChatMessage(record))
              subscriber.next({ kind: 'written', message: record });
            if (event.name === ChatPanelEvent.DeleteMessage)
              subscriber.next({ kind: 'deleted', uuid: record.messageUuid });
          }),
        );
      };
      join().catch(fail);
    });
  }

  publishMessage(name: string, data: unknown): void {
    this.channel
      ?.publish(name, JSON.stringify(data))
      .catch((error: unknown) => console.warn(`The room could not be told of ${name}.`, error));
  }

  private close(client: RealtimeClient, channel: string): void {
    client.connection.off();
    if (client.connection.state !== 'failed') {
      client.connection.once('closed', () => {
        client.channels.release(channel);
        this.closedClients.push(client);
      });
    }
    client.close();
  }
}
