import { inject, Injectable } from '@angular/core';
import type { ClientOptions, RealtimeChannel } from 'ably';
import { Observable } from 'rxjs';
import { parseMessage } from '@core/realtime/parse-message';
import { RealtimeClientFactoryService } from '@core/realtime/realtime-client-factory.service';
import { ChatLogin, ChatPanelEvent, SessionChatMessage } from './chat-panel.models';

export type RoomEvent =
  /** The channel is heard from now on; what was said before may be missing. */
  { kind: 'joined' } | { kind: 'written'; message: SessionChatMessage } | { kind: 'deleted'; uuid: string };

/** The connection of the open chat panel, apart from the app's. */
@Injectable({ providedIn: 'root' })
export class ChatPanelRealtimeService {
  private readonly clientFactory = inject(RealtimeClientFactoryService);

  private channel?: RealtimeChannel;

  /** The connection lasts as long as the subscription, and fails when it can't be opened or kept. */
  initialise({ token, channel: name }: ChatLogin, renewal$: Observable<ChatLogin>): Observable<RoomEvent> {
    return new Observable((subscriber) => {
      const fail = () => subscriber.error(new Error('Failed to connect'));

      const authCallback: ClientOptions['authCallback'] = (_, done) => {
        renewal$.subscribe({
          next: (login) => done(null, login.token),
          error: ({ message }: Error) => {
            done(message, null);
            fail();
          },
        });
      };

      const join = async () => {
        const client = await this.clientFactory.createAblyClient({ token, authCallback, autoConnect: false });
        // Runs at once if the panel has gone while the client's code was loading.
        subscriber.add(() => client.close());
        if (subscriber.closed) return;
        client.connection.on('failed', fail);
        client.connect();
        const channel = (this.channel = client.channels.get(name));
        channel.on('failed', fail);
        channel.on(['attached', 'update'], ({ resumed }) => resumed || subscriber.next({ kind: 'joined' }));
        await channel.subscribe((event) =>
          parseMessage<SessionChatMessage & { messageUuid: string }>(event).subscribe((record) => {
            if (event.name === ChatPanelEvent.NewMessage)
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
}
