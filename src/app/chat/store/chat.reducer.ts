/*
 * Holds conversations, their messages and what the views show, and merges each answer with what is
 * there already. Answers and realtime news may arrive in any order, so the handlers go through a
 * few helpers: `withMessage` and `withChat` put data in, and both let `getLater` decide on the
 * last message. Message ids serve as the order of time throughout.
 */
import { createReducer, on } from '@ngrx/store';
import { ChatConversation, ChatDetail, ChatMessage, ChatPopup, LoadStatus } from '@chat/chat.models';
import { ChatApiActions } from './chat-api.actions';
import { ChatDetailActions, ChatListActions } from './chat-view.actions';
import { ChatActions, ChatPopupActions } from './chat.actions';

type ByChat<T> = Readonly<Partial<Record<number, T>>>;

/**
 * Conversations, messages and details are kept apart, so messages can be held for a conversation
 * that no view shows.
 */
export interface ChatState {
  listStatus: LoadStatus;
  chats: ChatConversation[];
  /** Oldest first, each once. */
  messages: ByChat<ChatMessage[]>;
  details: ByChat<ChatDetail>;
  popup: ChatPopup;
}

const initialState: ChatState = {
  listStatus: 'loading',
  chats: [],
  messages: {},
  details: {},
  popup: { open: false },
};

/**
 * `views` counts the views that show a conversation: two enters give 2, the first leave gives 1,
 * and the second removes the detail. A list answer is merged chat by chat, so conversations that
 * it lacks stay. A failed refresh leaves a loaded list as it is.
 */
export const chatReducer = createReducer(
  initialState,
  on(ChatActions.clearChat, (): ChatState => initialState),

  on(ChatListActions.retry, (state): ChatState => ({ ...state, listStatus: 'loading' })),
  on(ChatApiActions.getChatsSuccess, (state, { chats }): ChatState => ({
    ...chats.reduce(withChat, state),
    listStatus: 'loaded',
  })),
  on(ChatApiActions.getChatsFailure, (state): ChatState =>
    state.listStatus === 'loading' ? { ...state, listStatus: 'failed' } : state,
  ),
  on(ChatApiActions.createChatSuccess, (state, { chat }) => withChat(state, chat)),

  on(ChatDetailActions.enter, (state, { chatId }) =>
    withDetail(state, chatId, (detail) => ({
      status: 'loading',
      ...detail,
      views: (detail?.views ?? 0) + 1,
    })),
  ),
  on(ChatDetailActions.leave, (state, { chatId }) =>
    withDetail(state, chatId, (detail) =>
      detail && detail.views > 1 ? { ...detail, views: detail.views - 1 } : undefined,
    ),
  ),
  on(ChatDetailActions.retry, (state, { chatId }) =>
    withDetail(state, chatId, (detail) => detail && { ...detail, status: 'loading' }),
  ),
  on(ChatApiActions.getChatDetailSuccess, (state, { chat, messages, peer }) => {
    // The answer must be sorted oldest first. With [1, 2] in the answer and [2, 3] held, only 3 is
    // newer, which gives [1, 2, 3]; an empty answer keeps all that is held.
    const last = messages.at(-1);
    // These came while the answer was on its way.
    const newer = (state.messages[chat.id] ?? []).filter(({ id }) => !last || id > last.id);
    const read = {
      ...withChat(state, chat),
      messages: { ...state.messages, [chat.id]: [...messages, ...newer] },
    };
    // If the last view was left meanwhile, there is no detail to update, but the messages are
    // kept.
    return withDetail(read, chat.id, (detail) => detail && { ...detail, status: 'loaded', peer });
  }),
  on(ChatApiActions.getChatDetailFailure, ChatApiActions.getChatDetailInterrupted, (state, { chatId }) =>
    withDetail(state, chatId, (detail) =>
      detail?.status === 'loading' ? { ...detail, status: 'failed' } : detail,
    ),
  ),

  on(
    ChatActions.realtimeNewMessage,
    ChatActions.realtimeChangedMessage,
    ChatApiActions.sendMessageSuccess,
    (state, { message }) => withMessage(state, message),
  ),
  on(ChatApiActions.getInlineRealtimeChatSuccess, (state, { chat, message }) =>
    withMessage(withChat(state, chat), message),
  ),
  on(ChatActions.realtimeDeletedMessage, (state, { message }) => {
    // Stays undefined where no messages are held for the conversation.
    const messages = state.messages[message.chat]?.filter(({ id }) => id !== message.id);
    // With 4 and 5 held and 5 deleted, 4 becomes the last message; deleting 4 leaves 5 in place.
    // With nothing else held it is null until the list, fetched again after a deletion, brings the
    // right one.
    return withLastMessage(
      { ...state, messages: { ...state.messages, [message.chat]: messages } },
      message.chat,
      (last) => (last?.id === message.id ? (messages?.at(-1) ?? null) : last),
    );
  }),
  on(ChatApiActions.markReadSuccess, (state, { chatId, loggedInUserId }) =>
    withLastMessage(state, chatId, (last) => last && withReaders(last, [loggedInUserId])),
  ),

  on(ChatPopupActions.open, (state): ChatState => ({ ...state, popup: { ...state.popup, open: true } })),
  on(ChatPopupActions.close, (state): ChatState => ({ ...state, popup: { ...state.popup, open: false } })),
  on(ChatPopupActions.enterDetail, (state, { chatId }): ChatState => ({
    ...state,
    popup: { ...state.popup, chatId },
  })),
  on(ChatPopupActions.enterList, (state): ChatState => ({ ...state, popup: { open: state.popup.open } })),
);

/** The same message may come twice, as the answer to its sender and by realtime, and after a later one. */
function withMessage(state: ChatState, message: ChatMessage): ChatState {
  // Taking out the held copy first makes an update replace it and a repeat harmless.
  const others = (state.messages[message.chat] ?? []).filter(({ id }) => id !== message.id);
  const list = [...others, message].sort((a, b) => a.id - b.id);
  return withLastMessage(
    { ...state, messages: { ...state.messages, [message.chat]: list } },
    message.chat,
    (last) => getLater(last, message),
  );
}

/**
 * Adds an unknown conversation at the end. A known one keeps its place and takes the new data,
 * except that its last message can't go back to an earlier one.
 */
function withChat(state: ChatState, chat: ChatConversation): ChatState {
  const held = state.chats.find(({ id }) => id === chat.id);
  if (!held) return { ...state, chats: [...state.chats, chat] };
  const r_last_message = getLater(held.r_last_message, chat.r_last_message);
  return {
    ...state,
    chats: state.chats.map((other) => (other === held ? { ...chat, r_last_message } : other)),
  };
}

/** What came or was read while an answer was on its way stays so. */
function getLater(held: ChatMessage | null, message: ChatMessage | null): ChatMessage | null {
  // With one side null the other wins; with both null the result is null.
  if (!held || !message) return held ?? message;
  // The incoming copy wins in content, but readers known so far are kept, so an older answer can't
  // make a read message unread.
  if (held.id === message.id) return withReaders(message, held.read_by);
  return held.id > message.id ? held : message;
}

/**
 * Joins both lists without duplicates: [2] and [1, 2] give [2, 1].
 */
const withReaders = (message: ChatMessage, readers: number[]): ChatMessage => ({
  ...message,
  read_by: [...new Set([...message.read_by, ...readers])],
});

/**
 * Changes nothing in the list if the conversation isn't in it. `update` gets null where there is
 * no last message.
 */
function withLastMessage(
  state: ChatState,
  chatId: number,
  update: (last: ChatMessage | null) => ChatMessage | null,
): ChatState {
  const chats = state.chats.map((chat) =>
    chat.id === chatId ? { ...chat, r_last_message: update(chat.r_last_message) } : chat,
  );
  return { ...state, chats };
}

/**
 * An `update` that returns undefined leaves the key with no detail, which reads the same as a
 * conversation never entered.
 */
const withDetail = (
  state: ChatState,
  chatId: number,
  update: (detail: ChatDetail | undefined) => ChatDetail | undefined,
): ChatState => ({ ...state, details: { ...state.details, [chatId]: update(state.details[chatId]) } });
