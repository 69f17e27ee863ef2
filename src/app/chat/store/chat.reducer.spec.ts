/*
 * Checks that the reducer ends in the right state when answers and realtime news overtake or
 * repeat each other. Each case is a list of actions that `after` replays from the initial state,
 * all about the one conversation 7.
 */
import { Action } from '@ngrx/store';
import { ChatConversation, ChatMessage, isUnread } from '@chat/chat.models';
import { ChatApiActions } from './chat-api.actions';
import { ChatActions } from './chat.actions';
import { chatReducer } from './chat.reducer';

const ME = 1;
const chatId = 7;

/**
 * Sent by person 2 and read by nobody, so it starts out unread for `ME`. A higher id also gets a
 * later time.
 */
const message = (id: number): ChatMessage => ({
  id,
  chat: chatId,
  sender: 2,
  text: '',
  created: new Date(id * 1000).toISOString(),
  read_by: [],
});
const chat = (last: number): ChatConversation => ({ id: chatId, peers: [], r_last_message: message(last) });

const listed = (last: number) => ChatApiActions.getChatsSuccess({ chats: [chat(last)] });
/**
 * Needs at least one id, oldest first, since the last one becomes the last message of the
 * conversation.
 */
const fetched = (ids: number[]) =>
  ChatApiActions.getChatDetailSuccess({
    chat: chat(ids.at(-1)!),
    messages: ids.map(message),
    peer: undefined,
  });
const received = (id: number) => ChatActions.realtimeNewMessage({ message: message(id) });
const sent = (id: number) => ChatApiActions.sendMessageSuccess({ message: message(id) });
const unlisted = (id: number) =>
  ChatApiActions.getInlineRealtimeChatSuccess({ chat: chat(id), message: message(id) });
const read = ChatApiActions.markReadSuccess({ chatId, loggedInUserId: ME });

/**
 * No handler knows the type 'start', so the inner call returns the initial state.
 */
const after = (actions: Action[]) => actions.reduce(chatReducer, chatReducer(undefined, { type: 'start' }));

describe('chatReducer', () => {
  it.each<[string, Action[], number[]]>([
    ['both copies of a message', [fetched([1]), received(2), sent(2)], [1, 2]],
    ['an answer that a later message overtook', [fetched([1]), received(3), sent(2)], [1, 2, 3]],
    ['a message during the load', [unlisted(2), fetched([1])], [1, 2]],
    ['a message during the load of the list', [fetched([1]), received(2), listed(1)], [1, 2]],
    [
      'the change of a message that never came',
      [fetched([1]), ChatActions.realtimeChangedMessage({ message: message(2) })],
      [1, 2],
    ],
    ['two messages of a new conversation', [unlisted(2), unlisted(1)], [1, 2]],
  ])('keeps order after %s', (_, actions, ids) => {
    // In the third case message 2 is held when the answer [1] arrives; 2 is greater than 1, so it
    // is kept behind it.
    const { chats, messages } = after(actions);

    expect(messages[chatId]?.map(({ id }) => id)).toEqual(ids);
    // Comparing with a list of one also proves that the conversation wasn't added twice.
    expect(chats.map(({ r_last_message }) => r_last_message?.id)).toEqual([ids.at(-1)]);
  });

  it.each<[string, Action[], boolean]>([
    ['a list that is older than the reading', [listed(1), read, listed(1)], false],
    ['a second copy of what was read', [listed(1), read, received(1)], false],
    ['a message after the reading', [listed(1), read, received(2)], true],
  ])('knows what is unread after %s', (_, actions, expected) => {
    // In the second case the copy of message 1 has no readers, yet `ME` stays among them, because
    // readers of the same message are merged.
    expect(isUnread(after(actions).chats[0], ME)).toBe(expected);
  });
});
