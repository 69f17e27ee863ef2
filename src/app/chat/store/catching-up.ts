import { inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { defer, finalize, map, merge, Observable } from 'rxjs';
import { MessageChange } from '@chat/chat.models';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { RealtimeApiActions } from '@core/realtime/realtime.actions';
import { ChatApiActions } from './chat-api.actions';
import { ChatActions } from './chat.actions';

/** Tells when messages arrive again, or for the first time: what was written before has to be asked for. */
export function injectListeningBegins(): Observable<unknown> {
  return merge(
    inject(RealtimeMessagingService).reconnected$,
    inject(Actions).pipe(ofType(RealtimeApiActions.connectedToPrivateChannel)),
  );
}

/** An answer with what has happened to messages since it was asked for. */
export function withChangesMeanwhile<T>(
  actions$: Actions,
  answer$: Observable<T>,
): Observable<T & { changes: MessageChange[] }> {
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
    return answer$.pipe(
      map((answer) => ({ ...answer, changes: [...changes] })),
      finalize(() => listening.unsubscribe()),
    );
  });
}

function getKind(actionType: string): MessageChange['kind'] {
  if (actionType === ChatActions.realtimeChangedMessage.type) return 'replace';
  return actionType === ChatActions.realtimeDeletedMessage.type ? 'remove' : 'add';
}
