/*
 * Records message actions while a request is under way and hands them over with its answer, in the
 * order they came.
 */
import { Actions, ofType } from '@ngrx/effects';
import { defer, finalize, map, Observable } from 'rxjs';
import { MessageChange } from '@chat/chat.models';
import { ChatApiActions } from './chat-api.actions';
import { ChatActions } from './chat.actions';

/** An answer with what has happened to messages since it was asked for. */
export function withChangesMeanwhile<T>(
  actions$: Actions,
  answer$: Observable<T>,
): Observable<T & { changes: MessageChange[] }> {
  // Each subscription gets a list of its own, and listening starts before the request does, so
  // nothing falls in between.
  return defer(() => {
    const changes: MessageChange[] = [];
    const listening = actions$
      .pipe(
        ofType(
          ChatActions.realtimeNewMessage,
          ChatActions.realtimeChangedMessage,
          ChatActions.realtimeDeletedMessage,
          ChatApiActions.sendMessageSuccess,
          ChatApiActions.getInlineRealtimeChatSuccess,
        ),
      )
      .subscribe(({ type, message }) => changes.push({ kind: getKind(type), message }));
    // Copied, as the list may grow until the answer stream ends; finalize stops listening on
    // completion, failure and unsubscribing alike.
    return answer$.pipe(
      map((answer) => ({ ...answer, changes: [...changes] })),
      finalize(() => listening.unsubscribe()),
    );
  });
}

/**
 * Whatever is neither a change nor a deletion counts as add, sent messages and inline chats
 * included.
 */
function getKind(actionType: string): MessageChange['kind'] {
  if (actionType === ChatActions.realtimeChangedMessage.type) return 'replace';
  return actionType === ChatActions.realtimeDeletedMessage.type ? 'remove' : 'add';
}
