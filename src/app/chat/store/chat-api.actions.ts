/*
 * Declares the outcomes of the chat requests; ChatDetailEffects dispatches those for detail,
 * sending and marking read, and itself reacts to some of them.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, props } from '@ngrx/store';
import { ChatConversation, ChatMessage } from '@chat/chat.models';
import { Person } from '@people/people.models';

interface Failure {
  error: HttpErrorResponse;
}

/**
 * Event names become camel-case creators, and the source becomes part of the type: getChatsSuccess
 * has the type "[Chat Api] Get Chats Success".
 */
export const ChatApiActions = createActionGroup({
  source: 'Chat Api',
  events: {
    'Get Chats Success': props<{ chats: ChatConversation[] }>(),
    'Get Chats Failure': props<Failure>(),
    'Get Chat Detail Success': props<{
      chat: ChatConversation;
      messages: ChatMessage[];
      /**
       * Undefined where getPeer finds nobody but the signed-in person; the key has to be given all
       * the same.
       */
      peer: Person | undefined;
    }>(),
    /** There is no such conversation for this person: the "404" page opens. */
    'Get Chat Detail Failure': props<Failure & { chatId: number }>(),
    /** Asking again may help. */
    'Get Chat Detail Interrupted': props<Failure & { chatId: number }>(),
    'Send Message Success': props<{ message: ChatMessage }>(),
    'Send Message Failure': props<Failure>(),
    'Mark Read Success': props<{ chatId: number; loggedInUserId: number }>(),
    'Mark Read Failure': props<Failure>(),
    'Get Inline Realtime Chat Success': props<{ chat: ChatConversation; message: ChatMessage }>(),
    'Get Inline Realtime Chat Failure': props<Failure>(),
    'Create Chat Success': props<{ chat: ChatConversation }>(),
    'Create Chat Failure': props<Failure>(),
  },
});
