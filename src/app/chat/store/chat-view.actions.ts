import { createActionGroup, emptyProps, props } from '@ngrx/store';

export const ChatDetailActions = createActionGroup({
  source: 'Chat Detail',
  events: {
    Enter: props<{ chatId: number }>(),
    /** The draft is what stood in the input. */
    Leave: props<{ chatId: number; draft: string }>(),
    Retry: props<{ chatId: number }>(),
    /** The text that waited for a view is in its input now. */
    'Take Draft': props<{ chatId: number }>(),
    'Mark Latest Read': props<{ chatId: number; messageId: number | undefined }>(),
    'Send Message': props<{ chatId: number; text: string }>(),
  },
});

export const ChatListActions = createActionGroup({
  source: 'Chat List',
  events: {
    'Enter List Page': emptyProps(),
    Retry: emptyProps(),
    'Go To Chat': props<{ chatId: number }>(),
  },
});

/** The key under which a conversation's messages wait their turn in the `RunningWritesService`. */
export const sendingTo = (chatId: number): string => `chat-messages-${chatId}`;
