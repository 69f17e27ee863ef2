import { inject, Injectable } from '@angular/core';
import { DateTime } from 'luxon';
import { catchError, concatMap, EMPTY, Observable, switchMap, tap } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { injectForOpenApp } from '@core/store/app-request';
import { RunningWritesService } from '@core/store/running-writes.service';
import { MessageBoxesService } from '@engagement/messages/message-boxes.service';
import { CursorPaginationStore } from '@ui/lists/cursor-pagination.store';
import { CursorPage, CursorQuery } from '@ui/lists/list.models';
import { injectPanelRequest } from '../panel-request';
import { ChatPanelApiService } from './chat-panel-api.service';
import { ChatPanelRealtimeService, RoomEvent } from './chat-panel-realtime.service';
import { ChatLogin, ChatPanelEvent, SessionChatMessage } from './chat-panel.models';

interface ChatPanelState {
  baseUrl: string;
  login?: ChatLogin;
  /** The login was refused, or the connection broke down. */
  failedToConnect?: boolean;
}

/** The messages of one room, for as long as its panel is open. */
@Injectable()
export class ChatPanelStoreService extends CursorPaginationStore<SessionChatMessage, ChatPanelState> {
  private readonly api = inject(ChatPanelApiService);
  private readonly boxes = inject(MessageBoxesService);
  private readonly dialogs = inject(DialogService);
  private readonly forOpenApp = injectForOpenApp();
  private readonly realtime = inject(ChatPanelRealtimeService);
  private readonly request = injectPanelRequest();
  private readonly writes = inject(RunningWritesService);

  readonly login$ = this.select((state) => state.login);
  readonly failedToConnect$ = this.select((state) => !!state.failedToConnect);

  /** Logs in and follows the room; again after a failure. */
  readonly fetchChatLogin = this.effect<void>((attempt$) =>
    attempt$.pipe(
      switchMap(() => {
        const login$ = this.forOpenApp((appName) => this.api.getChatLogin(appName, this.get().baseUrl));
        this.patchState({ failedToConnect: false });
        return login$.pipe(
          tap((login) => this.patchState({ login })),
          switchMap((login) => this.realtime.initialise(login, login$)),
          // What is announced while the newest page is being read comes after it.
          concatMap((event) => this.follow(event)),
          catchError(() => {
            this.patchState({ failedToConnect: true });
            return EMPTY;
          }),
        );
      }),
    ),
  );

  initialise({ baseUrl, initialCursor }: { baseUrl: string; initialCursor?: string }): void {
    this.initialisePagination({ cursor: initialCursor }, { baseUrl });
    this.fetchChatLogin();
  }

  /** Of the box in which messages to the room are written. */
  getSubject(): string {
    return `room-message-${this.get().baseUrl}`;
  }

  /** The message shows when the room announces it, to its writer as to everybody. */
  sendChatMessage(message: string): void {
    const { baseUrl } = this.get();
    const record = { highlighted: false, time: DateTime.now().toISO(), message, uuid: crypto.randomUUID() };
    this.request((appName) =>
      this.boxes.send(this.getSubject(), () => this.api.sendChatMessage(appName, baseUrl, record)),
    ).subscribe();
  }

  openDeleteConfirmation({ uuid }: SessionChatMessage, subject: string): void {
    const deletion$ = this.request((appName) =>
      this.api.deleteChatMessage(appName, this.get().baseUrl, uuid),
    );
    this.dialogs
      .showConfirm({ destructive: true, subject })
      .pipe(switchMap(() => this.writes.once(`room-deletion-${uuid}`, deletion$)))
      .subscribe(() => this.realtime.publishMessage(ChatPanelEvent.DeleteMessage, { messageUuid: uuid }));
  }

  protected fetchPaginationResource({ cursor }: CursorQuery): Observable<CursorPage<SessionChatMessage>> {
    return this.forOpenApp((appName) => this.api.getChatMessages(appName, this.get().baseUrl, cursor));
  }

  protected override getItemId(message: SessionChatMessage): unknown {
    return message.uuid ?? message;
  }

  private follow(event: RoomEvent): Observable<unknown> {
    if (event.kind === 'deleted') this.removeItem(({ uuid }) => uuid === event.uuid);
    // Who is among older messages gets the new ones with the pages that follow.
    if (this.get().resource.at(-1)?.next) return EMPTY;
    if (event.kind === 'written') this.addItems([event.message]);
    return event.kind === 'joined' ? this.readNewest() : EMPTY;
  }

  private readNewest(): Observable<unknown> {
    return this.fetchPaginationResource({}).pipe(
      retryUntilAnswered(),
      tap((page) => this.holdNewest(page)),
      catchError(() => EMPTY),
    );
  }

  /** The older messages stay unless some are missing between them and the newest page. */
  private holdNewest(page: CursorPage<SessionChatMessage>): void {
    const { resource } = this.get();
    const held = resource.flatMap(({ results }) => results);
    const uuids = page.results.map(({ uuid }) => uuid);
    const meeting = held.findIndex(({ uuid }) => uuids.includes(uuid));
    const [older, previous] =
      meeting > 0 ? [held.slice(0, meeting), resource[0].previous] : [[], page.previous];
    const results = [...older, ...page.results];
    this.patchState({ resource: [{ ...page, previous, results }], hasFailed: false });
  }
}
