/*
 * Loads the list of conversations while somebody is signed in, turns realtime news into actions,
 * and leads from a person to a conversation. The effects read the store through the facade and
 * answer with actions for the reducer; `awaited` is the one thing kept here. Opening runs as a
 * chain: `openChat` finds or creates the conversation, `createChatSuccess` becomes `goToChat`, and
 * that opens the popup or the page. News of a deletion or of a gap leads back to a fetch of the
 * whole list.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import {
  distinctUntilChanged,
  EMPTY,
  filter,
  finalize,
  forkJoin,
  identity,
  map,
  mergeMap,
  Observable,
  of,
  skip,
  startWith,
  switchMap,
  take,
  takeUntil,
  tap,
} from 'rxjs';
import { LoginPromptService } from '@auth/login/login-prompt.service';
import { ChatApiService } from '@chat/chat-api.service';
import { ChatPopupService } from '@chat/chat-popup.service';
import { ChatMessage, getPeer } from '@chat/chat.models';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ToastService } from '@core/notifications/toast.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { pathOf } from '@core/routing/path-segments';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { SoundName } from '@core/sound/sound-name';
import { SoundService } from '@core/sound/sound.service';
import { injectAppRequest } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { refreshMap } from '@core/store/stream-operators';
import { PeopleApiService } from '@people/people-api.service';
import { ChatApiActions } from './chat-api.actions';
import { ChatFacadeService } from './chat-facade.service';
import { ChatListActions } from './chat-view.actions';
import { ChatActions, ChatPopupActions } from './chat.actions';

const VOLUME = 0.2;

/** Keeps the list of conversations current, and leads to them. */
@Injectable()
export class ChatEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(ChatApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly facade = inject(ChatFacadeService);
  private readonly loginPrompt = inject(LoginPromptService);
  private readonly peopleApi = inject(PeopleApiService);
  private readonly popup = inject(ChatPopupService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly request = injectAppRequest();
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly sounds = inject(SoundService);
  private readonly toasts = inject(ToastService);

  /** With whom a chat is being opened. */
  private awaited?: number;

  /**
   * Each subscription skips the first path it sees, which counts as the page it started on; a
   * later, different path then means that the page was left.
   */
  private readonly pageLeft$ = this.routing.getUrl().pipe(map(pathOf), distinctUntilChanged(), skip(1));

  /**
   * `startWith` makes the first fetch at sign-in without waiting for an action. The fields
   * injected above must stay above: `whileSignedIn` reads `authentication` as soon as this
   * initialiser runs.
   */
  readonly fetchChats$ = this.whileSignedIn(() =>
    this.actions$.pipe(
      ofType(
        ChatListActions.retry,
        ChatActions.realtimeMissedMessages,
        // Only the server knows which message is the last one after a deletion.
        ChatActions.realtimeDeletedMessage,
      ),
      startWith(undefined),
      refreshMap(() => this.fetchChats()),
    ),
  );

  // Nobody has access while an app is being opened, so this also clears for each app.
  readonly clearChat$ = createEffect(() =>
    this.authentication.hasAppAccessAndAuthenticated().pipe(
      filter((isSignedIn) => !isSignedIn),
      map(() => ChatActions.clearChat()),
    ),
  );

  /**
   * `mergeMap` lets several messages be handled side by side, so the fetch of one unknown
   * conversation isn't cancelled by the next message.
   */
  readonly listenForChatMessages$ = this.whileSignedIn(() =>
    this.realtime.getChanges<ChatMessage>('chatmessage').pipe(
      mergeMap((news) => {
        // A gap carries no record, so it has to be handled before the news is taken apart.
        if (news === 'missed') return of(ChatActions.realtimeMissedMessages());
        const { change, record: message } = news;
        // Comes before the look at the kind of change, so updates and deletions of inline chats
        // are left out too.
        if (message.inline_chat) return EMPTY;
        if (change === 'update') return of(ChatActions.realtimeChangedMessage({ message }));
        if (change === 'delete') return of(ChatActions.realtimeDeletedMessage({ message }));
        return this.receive(message);
      }),
    ),
  );

  readonly playSoundOnNewRealtimeChatMessage$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ChatActions.realtimeNewMessage),
        // The message shows without its sound too.
        tap(() => void this.sounds.play(SoundName.incomingChat, VOLUME).catch(() => undefined)),
      ),
    { dispatch: false },
  );

  /**
   * Waits until the list is no longer 'loading', then searches it. A failed list lets the work go
   * on as well, with the chats held so far. Leaving the page ends the work, so a late answer
   * doesn't pull anybody away from the page they went to.
   */
  readonly createChat$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChatActions.openChat),
      // A second press makes no second chat.
      filter(({ personId }) => personId !== this.awaited),
      concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
      switchMap(([{ personId }, me]) => {
        // Returns before `awaited` is set, so the same press after the prompt isn't taken for a
        // second one.
        if (!me) {
          this.loginPrompt.showPrompt('CHAT_LOGIN_PROMPT');
          return EMPTY;
        }
        // When another person is chosen meanwhile, `switchMap` ends the earlier work before it
        // gets here. Its `finalize` has thus cleared the old id already and can't wipe the new
        // one.
        this.awaited = personId;
        // The list tells whether there is a conversation already.
        return this.facade.getListStatus().pipe(
          filter((status) => status !== 'loading'),
          take(1),
          mergeMap(() => this.findOrCreateChat(personId, me)),
          takeUntil(this.pageLeft$),
          finalize(() => (this.awaited = undefined)),
        );
      }),
    ),
  );

  /**
   * Runs for a conversation that was already held too, since `findOrCreateChat` reports both as
   * `createChatSuccess`.
   */
  readonly navigateToNewChat$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChatApiActions.createChatSuccess),
      map(({ chat }) => ChatListActions.goToChat({ chatId: chat.id })),
    ),
  );

  /**
   * In the popup the conversation is picked before the popup opens, so it doesn't open on the list
   * or on an earlier conversation first.
   */
  readonly navigateToChat$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChatListActions.goToChat),
      concatLatestFrom(() => this.popup.usePopup()),
      mergeMap(([{ chatId }, usePopup]): Action[] =>
        usePopup
          ? [ChatPopupActions.enterDetail({ chatId }), ChatPopupActions.open()]
          : [AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.chat, chatId] })],
      ),
    ),
  );

  readonly tellOfFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ChatApiActions.createChatFailure),
        tap(({ error }) => this.toasts.failure(error, 'CHAT_LOAD_FAILED')),
      ),
    { dispatch: false },
  );

  /**
   * Signing out switches to `EMPTY`, which drops the running work together with its open requests;
   * signing in again calls `work` afresh.
   */
  private whileSignedIn(work: () => Observable<Action>) {
    return createEffect(() =>
      this.authentication
        .hasAppAccessAndAuthenticated()
        .pipe(switchMap((isSignedIn) => (isSignedIn ? work() : EMPTY))),
    );
  }

  /** Where a list is shown already, nobody would see a failure and ask again. */
  private fetchChats(): Observable<Action> {
    // Reducers run before effects, so after `retry` the status is 'loading' again and a failure is
    // reported at once. After a deletion the status is still 'loaded', and the request is repeated
    // instead.
    const isShown = currentValue(this.facade.getListStatus()) === 'loaded';
    return this.request(
      (appName) => this.api.getChats(appName).pipe(isShown ? retryUntilAnswered() : identity),
      (chats) => ChatApiActions.getChatsSuccess({ chats }),
      ChatApiActions.getChatsFailure,
    );
  }

  /**
   * A message names its conversation by id alone. If that id isn't in the list, the conversation
   * is fetched first, and both reach the reducer in one action.
   */
  private receive(message: ChatMessage): Observable<Action> {
    if (currentValue(this.facade.getChats()).some(({ id }) => id === message.chat)) {
      return of(ChatActions.realtimeNewMessage({ message }));
    }
    return this.request(
      (appName) => this.api.getChat(appName, message.chat),
      (chat) => ChatApiActions.getInlineRealtimeChatSuccess({ chat, message }),
      ChatApiActions.getInlineRealtimeChatFailure,
    );
  }

  /**
   * Looks among the held conversations for one whose peer is this person, and asks the server for
   * a new one only if there is none.
   */
  private findOrCreateChat(personId: number, me: AuthenticatedPerson): Observable<Action> {
    const held = currentValue(this.facade.getChats()).find((chat) => getPeer(chat, me.id)?.id === personId);
    if (held) return of(ChatApiActions.createChatSuccess({ chat: held }));
    // `forkJoin` needs both answers: if either request fails, the whole counts as
    // `createChatFailure`. The peers are put in here from the fetched person and `me`, so a later
    // press finds this conversation by its peer.
    return this.request(
      (appName) =>
        forkJoin([
          this.api.createChat(appName, personId, me.id),
          this.peopleApi.getPerson(appName, personId),
        ]),
      ([chat, person]) => ChatApiActions.createChatSuccess({ chat: { ...chat, peers: [person, me] } }),
      ChatApiActions.createChatFailure,
    );
  }
}
