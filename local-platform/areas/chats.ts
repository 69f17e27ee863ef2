/*
 * Serves chats and their messages to the two people in them. Chats and messages are separate
 * arrays, joined by the chat id on a message. Reading, writing and marking as read all start from
 * the caller's own chats within the current app, so other chats aren't found. New messages are
 * stored first and then published to the private channels of the peers.
 */
import { find, forbidden, invalid, nextId, shape } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import { privateChannel } from '../logins.ts';
import type { Chat, ChatMessage } from '../seed/chats.ts';
import { publicProfile } from './people.ts';

/** Conversations between two people. */
export function chats({ app, data, publish }: Platform): void {
  const mine = ({ app: { url_name }, me }: Call<unknown>) =>
    data.chats.filter((chat) => chat.app === url_name && chat.peers.includes(me.id));
  const asked = (call: Call<unknown>) => find(mine(call), call.params['id']);
  const messagesOf = ({ id }: Chat) => data.chatMessages.filter(({ chat }) => chat === id);
  // The order follows data.people, not the order of the ids in the chat.
  const peersOf = ({ peers }: Chat) => data.people.filter(({ id }) => peers.includes(id));
  const show = (call: Call<unknown>, chat: Chat) =>
    shape(
      call,
      { ...chat, r_last_message: messagesOf(chat).at(-1) ?? null },
      { peers: () => peersOf(chat).map((person) => publicProfile(data, person)) },
    );

  app.get('/chats/', (call) => mine(call).map((chat) => show(call, chat)));
  app.get('/chats/:id/', (call) => show(call, asked(call)));
  app.get('/chats/:id/messages/', (call) => messagesOf(asked(call)));

  app.post<Chat>('/chats/', (call) => {
    // The client may list itself among the peers; the first id that isn't the caller's is taken.
    const peer = find(
      data.people,
      call.body.peers?.find((id) => id !== call.me.id),
    );
    if (!call.app.can_chat || !peer.chat_enabled) throw forbidden('This person does not chat.');
    // An existing chat with this person is returned again, so two people don't get a second one in
    // the same app.
    let chat = mine(call).find(({ peers }) => peers.includes(peer.id));
    if (!chat) {
      chat = { id: nextId(data.chats), app: call.app.url_name, peers: [peer.id, call.me.id] };
      data.chats.push(chat);
    }
    return show(call, chat);
  });

  app.post<ChatMessage>('/chats/:id/messages/', (call) => {
    const chat = asked(call);
    const { text } = call.body;
    if (!text) throw invalid({ text: 'This field may not be blank.' });
    const message: ChatMessage = {
      id: nextId(data.chatMessages),
      chat: chat.id,
      sender: call.me.id,
      text,
      created: new Date().toISOString(),
      read_by: [call.me.id],
      inline_chat: false,
    };
    data.chatMessages.push(message);
    // The sender's own channel gets the event as well, which reaches other devices that listen to
    // it.
    for (const peer of chat.peers) publish(privateChannel(chat.app, peer), 'chatmessage.create', message);
    return message;
  });

  app.post('/chats/:id/mark-read/', (call) => {
    for (const { read_by } of messagesOf(asked(call))) {
      // The check keeps a person from being listed twice when a chat is marked again.
      if (!read_by.includes(call.me.id)) read_by.push(call.me.id);
    }
  });
}
