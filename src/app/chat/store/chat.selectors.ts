import { createSelector } from '@ngrx/store';
import { ChatConversation, ChatDetail, ChatMessage, isUnread, LoadStatus } from '@chat/chat.models';
import { AuthenticationSelectors } from '@core/login/store/authentication.reducer';
import type { ChatState } from './chat.reducer';

export const CHAT_FEATURE = 'chat';

const NONE: never[] = [];

/** The slice is loaded after the start (`ChatStartEffects`); until then all read an empty one. */
const selectChat = (root: { [CHAT_FEATURE]?: ChatState }) => root[CHAT_FEATURE];

const chats = createSelector(selectChat, (chat): ChatConversation[] => chat?.chats ?? NONE);

export const ChatSelectors = {
  isStoreLoaded: createSelector(selectChat, (chat) => !!chat),
  chats,
  /** Counts conversations, not messages. */
  badgeNumber: createSelector(
    selectChat,
    AuthenticationSelectors.selectAuthenticatedPerson,
    // What comes in a conversation that is on screen is read at once.
    (held, me) =>
      held && me
        ? held.chats.filter((chat) => held.details[chat.id]?.status !== 'loaded' && isUnread(chat, me.id))
            .length
        : 0,
  ),
  listStatus: createSelector(selectChat, (chat): LoadStatus => chat?.listStatus ?? 'loading'),
  /** Nothing while no view shows the conversation. */
  detail: (chatId: number) =>
    createSelector(selectChat, (chat): ChatDetail | undefined => chat?.details[chatId]),
  messages: (chatId: number) =>
    createSelector(selectChat, (chat): ChatMessage[] => chat?.messages[chatId] ?? NONE),
  popupOpen: createSelector(selectChat, (chat) => !!chat?.popup.open),
  /** Nothing while the popup shows the list. */
  popupChatId: createSelector(selectChat, (chat) => chat?.popup.chatId),
};
