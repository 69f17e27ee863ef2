/*
 * Keeps open conversations loaded, marks them read and sends what is written in them. An enter
 * action starts a stream that fetches the conversation now, on a retry and after missed realtime
 * messages, and that ends when the detail leaves the store. Successful fetches and new messages
 * can lead to markLatestRead, which another effect turns into a request. NgRx runs reducers before
 * effects, so the helpers that read the facade see the state with the current action already in
 * it.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import {
  EMPTY,
  filter,
  forkJoin,
  identity,
  map,
  merge,
  mergeMap,
  Observable,
  of,
  startWith,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { ChatApiService } from '@chat/chat-api.service';
import { ChatConversation, getPeer, isUnread } from '@chat/chat.models';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ToastService } from '@core/notifications/toast.service';
import { inBackground } from '@core/rest/background-request';
import { retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { injectAppRequest } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { refreshMap } from '@core/store/stream-operators';
import { MessageBoxesService } from '@engagement/messages/message-boxes.service';
import { PeopleApiService } from '@people/people-api.service';
import { Person } from '@people/people.models';
import { ChatApiActions } from './chat-api.actions';
import { ChatFacadeService } from './chat-facade.service';
import { ChatDetailActions, messagesTo } from './chat-view.actions';
import { ChatActions } from './chat.actions';

const NOT_THERE = [404, 403];

/** Reads and writes the conversations that are on screen, each by itself. */
@Injectable()
export class ChatDetailEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(ChatApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly boxes = inject(MessageBoxesService);
  private readonly facade = inject(ChatFacadeService);
  private readonly peopleApi = inject(PeopleApiService);
  private readonly request = injectAppRequest();
  private readonly toasts = inject(ToastService);

  /**
   * mergeMap, as a page and the popup can show different conversations at once; switchMap would
   * stop following the first.
   */
  readonly fetchChatDetailData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChatDetailActions.enter),
      mergeMap(({ chatId }) => this.follow(chatId)),
    ),
  );

  /**
   * A realtime message has no chat beside it and names its conversation inside the message. For
   * person 7, a loaded conversation whose last message lacks 7 in read_by leads to markLatestRead;
   * once 7 is in there, nothing follows.
   */
  readonly markShownMessagesRead$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        ChatApiActions.getChatDetailSuccess,
        ChatApiActions.getInlineRealtimeChatSuccess,
        ChatActions.realtimeNewMessage,
      ),
      map((action) => ('chat' in action ? action.chat.id : action.message.chat)),
      filter((chatId) => this.isShown(chatId) && !this.isRead(chatId)),
      map((chatId) => ChatDetailActions.markLatestRead({ chatId })),
    ),
  );

  /**
   * Sends nothing while nobody is signed in, as the success action needs the reader's id.
   */
  readonly markRead$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChatDetailActions.markLatestRead),
      concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
      mergeMap(([{ chatId }, me]) =>
        me
          ? this.request(
              (appName) => this.api.markRead(appName, chatId),
              () => ChatApiActions.markReadSuccess({ chatId, loggedInUserId: me.id }),
              ChatApiActions.markReadFailure,
            )
          : EMPTY,
      ),
    ),
  );

  /**
   * The action brings only the id; the text comes from the message box kept under
   * messagesTo(chatId).
   */
  readonly sendMessage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChatDetailActions.sendMessage),
      mergeMap(({ chatId }) =>
        this.request(
          (appName) =>
            this.boxes.send(messagesTo(chatId), ({ text }) => this.api.sendMessage(appName, chatId, text)),
          (message) => ChatApiActions.sendMessageSuccess({ message }),
          ChatApiActions.sendMessageFailure,
        ),
      ),
    ),
  );

  /**
   * Without dispatch: false, the failure would be dispatched again and come back here without end.
   */
  readonly tellOfFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ChatApiActions.sendMessageFailure),
        tap(({ error }) => this.toasts.failure(error, 'CHAT_SEND_FAILED')),
      ),
    { dispatch: false },
  );

  /** Until its last view has gone. */
  private follow(chatId: number): Observable<Action> {
    const retries$ = this.actions$.pipe(
      ofType(ChatDetailActions.retry),
      filter((retry) => retry.chatId === chatId),
    );
    // startWith makes the first fetch. takeUntil subscribes to the detail before anything else, so
    // with no detail in the store nothing is fetched; standing last, it also drops a fetch under
    // way.
    return merge(this.actions$.pipe(ofType(ChatActions.realtimeMissedMessages)), retries$).pipe(
      startWith(undefined),
      refreshMap(() => this.fetchDetail(chatId)),
      takeUntil(this.facade.getDetail(chatId).pipe(filter((detail) => !detail))),
    );
  }

  /**
   * Only a refetch of a loaded conversation goes through retryUntilAnswered; a first load passes
   * its error straight on. There, a 404 gives getChatDetailFailure and a 500
   * getChatDetailInterrupted. Once the conversation is loaded, a 404 counts as interrupted too, so
   * what is on screen does not give way to the "404" page.
   */
  private fetchDetail(chatId: number): Observable<Action> {
    return this.request(
      (appName) =>
        forkJoin([
          this.api.getChat(appName, chatId).pipe(switchMap((chat) => this.withPeer(appName, chat))),
          this.api.getMessages(appName, chatId),
        ]).pipe(this.isShown(chatId) ? retryUntilAnswered() : identity),
      ([conversation, messages]) => ChatApiActions.getChatDetailSuccess({ ...conversation, messages }),
      ({ error }) =>
        NOT_THERE.includes(error.status) && !this.isShown(chatId)
          ? ChatApiActions.getChatDetailFailure({ chatId, error })
          : ChatApiActions.getChatDetailInterrupted({ chatId, error }),
    );
  }

  private withPeer(
    appName: string,
    chat: ChatConversation,
  ): Observable<{ chat: ChatConversation; peer: Person | undefined }> {
    // forkJoin gives no result if one of its sources ends empty, so a missing peer still has to
    // yield a value.
    const peer = getPeer(chat, this.getMyId());
    return peer
      ? this.peopleApi
          .getPerson(appName, peer.id, inBackground())
          .pipe(map((person) => ({ chat, peer: person })))
      : of({ chat, peer: undefined });
  }

  /**
   * Also false when the chat, its last message or the signed-in person is unknown.
   */
  private isRead(chatId: number): boolean {
    const chat = currentValue(this.facade.getChats()).find(({ id }) => id === chatId);
    const myId = this.getMyId();
    return !!myId && !!chat?.r_last_message && !isUnread(chat, myId);
  }

  /**
   * A conversation that is still loading or has failed does not count, even though a view has
   * entered it.
   */
  private isShown(chatId: number): boolean {
    return currentValue(this.facade.getDetail(chatId))?.status === 'loaded';
  }

  private getMyId(): number | undefined {
    return currentValue(this.authentication.getAuthenticatedPerson())?.id;
  }
}
