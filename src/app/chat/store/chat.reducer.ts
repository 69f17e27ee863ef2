import { createReducer, on } from '@ngrx/store';
import { ChatConversation, ChatDetail, ChatMessage, ChatPopup, LoadStatus } from '@chat/chat.models';
import { ChatApiActions } from './chat-api.actions';
import { ChatDetailActions, ChatListActions } from './chat-view.actions';
import { ChatActions, ChatPopupActions } from './chat.actions';

type ByChat<T> = Readonly<Partial<Record<number, T>>>;

interface MessageChange {
  kind: 'add' | 'replace' | 'remove';
  message: ChatMessage;
}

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

export const chatReducer = createReducer(
  initialState,
  on(ChatActions.clearChat, (): ChatState => initialState),

  on(ChatListActions.enterListPage, ChatListActions.retry, (state): ChatState =>
    state.listStatus === 'failed' ? { ...state, listStatus: 'loading' } : state,
  ),
  on(ChatApiActions.getChatsSuccess, (state, { chats }): ChatState => ({
    ...withFetched(state, chats),
    listStatus: 'loaded',
  })),
  on(ChatApiActions.getChatsFailure, (state): ChatState =>
    state.listStatus === 'loading' ? { ...state, listStatus: 'failed' } : state,
  ),
  on(ChatApiActions.createChatSuccess, (state, { chat }) => withListed(state, chat)),

  on(ChatDetailActions.enter, (state, { chatId }): ChatState => {
    const detail = state.details[chatId] ?? { views: 0, status: 'loading' };
    return { ...state, details: { ...state.details, [chatId]: { ...detail, views: detail.views + 1 } } };
  }),
  on(ChatDetailActions.leave, (state, { chatId }) =>
    updateDetail(state, chatId, (detail) =>
      detail.views > 1 ? { ...detail, views: detail.views - 1 } : undefined,
    ),
  ),
  on(ChatDetailActions.retry, (state, { chatId }) =>
    updateDetail(state, chatId, (detail) => ({ ...detail, status: 'loading' })),
  ),
  on(ChatApiActions.getChatDetailSuccess, (state, { chat, messages, peer }) => {
    const newer = (state.messages[chat.id] ?? []).filter((held) => isLater(held, messages.at(-1)));
    const fetched = { ...state.messages, [chat.id]: [...messages, ...newer] };
    return updateDetail({ ...withFetched(state, [chat]), messages: fetched }, chat.id, (detail) => ({
      ...detail,
      status: 'loaded',
      peer,
    }));
  }),
  on(ChatApiActions.getChatDetailFailure, ChatApiActions.getChatDetailInterrupted, (state, { chatId }) =>
    updateDetail(state, chatId, (detail) =>
      detail.status === 'loading' ? { ...detail, status: 'failed' } : detail,
    ),
  ),

  on(ChatActions.realtimeNewMessage, ChatApiActions.sendMessageSuccess, (state, { message }) =>
    applyChange(state, { kind: 'add', message }),
  ),
  on(ChatApiActions.getInlineRealtimeChatSuccess, (state, { chat, message }) =>
    applyChange(withListed(state, chat), { kind: 'add', message }),
  ),
  on(ChatActions.realtimeChangedMessage, (state, { message }) =>
    applyChange(state, { kind: 'replace', message }),
  ),
  on(ChatActions.realtimeDeletedMessage, (state, { message }) =>
    applyChange(state, { kind: 'remove', message }),
  ),
  on(ChatApiActions.markReadSuccess, (state, { chatId, messageId, loggedInUserId }) =>
    updateLastMessage(state, chatId, (last) =>
      last && last.id === messageId ? withReaders(last, [loggedInUserId]) : last,
    ),
  ),

  on(ChatPopupActions.open, (state) => withPopup(state, { ...state.popup, open: true })),
  on(ChatPopupActions.close, (state) => withPopup(state, { ...state.popup, open: false })),
  on(ChatPopupActions.enterDetail, (state, { chatId }) => withPopup(state, { ...state.popup, chatId })),
  on(ChatPopupActions.enterList, (state) => withPopup(state, { open: state.popup.open })),
);

/** Applying a change twice does no harm: most come both by HTTP and as a realtime message. */
function applyChange(state: ChatState, change: MessageChange): ChatState {
  const { kind, message } = change;
  const list = changeList(state.messages[message.chat] ?? [], change);
  const messages = { ...state.messages, [message.chat]: list };
  return updateLastMessage({ ...state, messages }, message.chat, (last) => {
    if (last?.id !== message.id)
      return kind === 'remove' || (last && isLater(last, message)) ? last : message;
    if (kind === 'remove') return list.at(-1) ?? null;
    return kind === 'replace' ? withReaders(message, last.read_by) : last;
  });
}

function changeList(list: ChatMessage[], { kind, message }: MessageChange): ChatMessage[] {
  if (kind === 'remove') return list.filter(({ id }) => id !== message.id);
  if (list.some(({ id }) => id === message.id))
    return kind === 'replace' ? list.map((held) => (held.id === message.id ? message : held)) : list;
  let place = list.length;
  while (place > 0 && isLater(list[place - 1], message)) place--;
  return [...list.slice(0, place), message, ...list.slice(place)];
}

const isLater = (a: ChatMessage, b: ChatMessage | null | undefined): boolean =>
  !b || (Date.parse(a.created) - Date.parse(b.created) || a.id - b.id) > 0;

const withReaders = (message: ChatMessage, readers: number[]): ChatMessage => ({
  ...message,
  read_by: [...new Set([...message.read_by, ...readers])],
});

/** What was begun, written or read while the answer was on its way stays so. */
function withFetched(state: ChatState, fetched: ChatConversation[]): ChatState {
  const chats = new Map(state.chats.map((chat) => [chat.id, chat]));
  for (const chat of fetched) {
    const last = chat.r_last_message;
    const held = chats.get(chat.id)?.r_last_message;
    const newest = held && isLater(held, last) ? held : last;
    const r_last_message = newest && newest.id === held?.id ? withReaders(newest, held.read_by) : newest;
    chats.set(chat.id, { ...chat, r_last_message });
  }
  return { ...state, chats: [...chats.values()] };
}

function withListed(state: ChatState, chat: ChatConversation): ChatState {
  return state.chats.some(({ id }) => id === chat.id) ? state : { ...state, chats: [...state.chats, chat] };
}

function updateLastMessage(
  state: ChatState,
  chatId: number,
  update: (last: ChatMessage | null) => ChatMessage | null,
): ChatState {
  const chats = state.chats.map((chat) =>
    chat.id === chatId ? { ...chat, r_last_message: update(chat.r_last_message) } : chat,
  );
  return { ...state, chats };
}

function updateDetail(
  state: ChatState,
  chatId: number,
  update: (detail: ChatDetail) => ChatDetail | undefined,
): ChatState {
  const detail = state.details[chatId];
  const updated = detail && update(detail);
  const details = updated ? { ...state.details, [chatId]: updated } : without(state.details, chatId);
  return { ...state, details };
}

const withPopup = (state: ChatState, popup: ChatPopup): ChatState => ({ ...state, popup });

const without = <T>(values: ByChat<T>, chatId: number): ByChat<T> =>
  Object.fromEntries(Object.entries(values).filter(([id]) => id !== String(chatId)));
