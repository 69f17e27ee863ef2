import { inject, Injectable } from '@angular/core';
import type { RealtimeChannel, RealtimeClient } from 'ably';
import { Observable } from 'rxjs';
import { parseMessage } from '@core/realtime/parse-message';
import { RealtimeClientFactoryService } from '@core/realtime/realtime-client-factory.service';
import { ChatLogin, ChatPanelEvent, SessionChatMessage } from './chat-panel.models';
import { isChatMessage } from './is-chat-message';

export type RoomEvent =
  /** The channel is heard from now on; what was said before may be missing. */
  { kind: 'joined' } | { kind: 'written'; message: SessionChatMessage } | { kind: 'deleted'; uuid: string };

/** The connection of one chat panel, apart from the app's. Each panel provides its own. */
@Injectable()
export class ChatPanelRealtimeService {
  private readonly clientFactory = inject(RealtimeClientFactoryService);

  private channel?: RealtimeChannel;

  /** The connection lasts as long as the subscription, and fails when it can't be opened or kept. */
  initialise({ token, channel: name }: ChatLogin, renewal$: Observable<ChatLogin>): Observable<RoomEvent> {
    return new Observable((subscriber) => {
      const fail = () => subscriber.error(new Error('Failed to connect'));

      const listen = async (client: RealtimeClient) => {
        // Runs at once if the panel has gone while the client's code was loading.
        subscriber.add(() => client.close());
        if (subscriber.closed) return;
        client.connection.on('failed', fail);
        const channel = (this.channel = client.channels.get(name));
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

      this.clientFactory
        .createAblyClient({
          token,
          authCallback: (_, done) =>
            renewal$.subscribe({
              next: (login) => done(null, login.token),
              error: ({ message }: Error) => {
                done(message, null);
                fail();
              },
            }),
        })
        .then(listen)
        .catch(fail);
    });
  }

  publishMessage(name: string, data: unknown): void {
    this.channel
      ?.publish(name, JSON.stringify(data))
      .catch((error: unknown) => console.warn(`The room could not be told of ${name}.`, error));
  }
}
