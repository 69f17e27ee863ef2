/*
 * Declares the chat actions for opening a conversation, for realtime news and for the popup.
 */
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { ChatMessage } from '@chat/chat.models';

/**
 * `Open Chat` names a person, since there may be no conversation with an id yet.
 */
export const ChatActions = createActionGroup({
  source: 'Chat',
  events: {
    'Open Chat': props<{ personId: number }>(),
    'Realtime New Message': props<{ message: ChatMessage }>(),
    'Realtime Changed Message': props<{ message: ChatMessage }>(),
    'Realtime Deleted Message': props<{ message: ChatMessage }>(),
    /** There may be changes that nobody heard of. */
    'Realtime Missed Messages': emptyProps(),
    'Clear Chat': emptyProps(),
  },
});

/**
 * `Enter Detail` picks the conversation without showing the popup; `Open` shows it on whatever was
 * picked.
 */
export const ChatPopupActions = createActionGroup({
  source: 'Chat Popup',
  events: {
    'Enter List': emptyProps(),
    'Enter Detail': props<{ chatId: number }>(),
    Open: emptyProps(),
    Close: emptyProps(),
  },
});
