/*
 * Runs the chat rooms of sessions and submissions, with the same four routes for both. A room is
 * named by kind and id, such as session:12. That name selects the stored messages and, behind the
 * app's name, forms the realtime channel. The login route gives a token and the channel, and a
 * posted message is stored before it is published there.
 */
import { randomUUID } from 'node:crypto';
import { cursorPage, find, forbidden, invalid, unauthorised } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import { secret } from '../logins.ts';
import type { RoomMessage } from '../seed/session-chat.ts';
import { publicProfile } from './people.ts';

const BASE_PATHS = {
  session: '/modules/:module/agenda/sessions/:id/',
  submission: '/modules/:module/abstracts/submissions/:id/',
};

/** The public chat rooms of sessions and posters. */
export function sessionChat({ app, data, publish }: Platform): void {
  // The moderator mark sits on the account, so it holds in every room.
  const isModerator = ({ me }: Call<unknown>) =>
    data.accounts.some(({ person, moderator }) => person === me.id && moderator);
  const shown = ({ uuid, author, time, message }: RoomMessage) => ({
    uuid,
    author: publicProfile(data, find(data.people, author)),
    time,
    message,
    highlighted: false,
  });

  // The kind is part of the room's name, which keeps session 7 and submission 7 apart.
  for (const [kind, base] of Object.entries(BASE_PATHS)) {
    const roomOf = (call: Call<unknown>) => `${kind}:${call.id()}`;
    const channelOf = (call: Call<unknown>) => `${call.app.url_name}:chat:${roomOf(call)}`;
    const messagesOf = (call: Call<unknown>) => data.roomMessages.filter(({ room }) => room === roomOf(call));

    app.post(`${base}chat-login/`, (call) => {
      const token = secret();
      data.realtimeTokens.push({ token, app: call.app.url_name, person: call.me.id });
      return { token, channel: channelOf(call), is_moderator: isModerator(call) };
    });

    app.get(`${base}chat-messages/cursor/`, (call) => {
      if (!call.person) throw unauthorised();
      // The latest stored message comes first. Reversing does not disturb the stored order,
      // because messagesOf returns a new array.
      const page = cursorPage(call, messagesOf(call).reverse());
      return { ...page, results: page.results.map(shown) };
    });

    app.post<RoomMessage>(`${base}chat-messages/`, (call) => {
      // A client may send its own uuid and time; they are filled in only when absent.
      const { message, uuid = randomUUID(), time = new Date().toISOString() } = call.body;
      if (!message) throw invalid({ message: 'This field may not be blank.' });
      // The author is taken from the login, whatever the body says.
      const stored = { room: roomOf(call), uuid, author: call.me.id, time, message };
      data.roomMessages.push(stored);
      publish(channelOf(call), 'NewMessage', shown(stored));
      call.reply.code(201);
      return shown(stored);
    });

    // The client that deleted a message tells the room itself.
    app.delete(`${base}chat-messages/:uuid/`, (call) => {
      // Only messages of this room are searched, so a uuid from another room is not found.
      const message = find(messagesOf(call), call.params['uuid'], 'uuid');
      if (message.author !== call.me.id && !isModerator(call)) throw forbidden();
      data.roomMessages.splice(data.roomMessages.indexOf(message), 1);
    });
  }
}
