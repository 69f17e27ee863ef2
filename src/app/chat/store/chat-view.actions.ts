import { createActionGroup, emptyProps, props } from '@ngrx/store';

export const ChatDetailActions = createActionGroup({
  source: 'Chat Detail',
  events: {
    Enter: props<{ chatId: number }>(),
    Leave: props<{ chatId: number }>(),
    Retry: props<{ chatId: number }>(),
    'Mark Latest Read': props<{ chatId: number }>(),
    /** What is in the box. */
    'Send Message': props<{ chatId: number }>(),
  },
});

export const ChatListActions = createActionGroup({
  source: 'Chat List',
  events: {
    'Enter List Page': emptyProps(),
    Retry: emptyProps(),
    'Go To Chat': props<{ chatId: number }>(),
    'Leave Page': emptyProps(),
  },
});

/** The subject of the box in which the messages of a conversation are written. */
export const messagesTo = (chatId: number): string => `chat-messages-${chatId}`;
