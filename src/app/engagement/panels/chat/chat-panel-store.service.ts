import { inject, Injectable } from '@angular/core';
import { DateTime } from 'luxon';
import {
  buffer,
  catchError,
  connect,
  EMPTY,
  filter,
  Observable,
  skip,
  switchMap,
  tap,
  throttleTime,
} from 'rxjs';
import { retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { injectForOpenApp } from '@core/store/app-request';
import { RunningWritesService } from '@core/store/running-writes.service';
import { MessageBoxesService } from '@engagement/messages/message-boxes.service';
import { DialogService } from '@ui/frame/dialog.service';
import { ToastService } from '@ui/frame/toast.service';
import { CursorPaginationStore } from '@ui/lists/cursor-pagination.store';
import { CursorPage, CursorQuery } from '@ui/lists/list.models';
import { refreshMap } from '@core/store/stream-operators';
import { injectPanelRequest } from '../panel-request';
import { ChatPanelApiService } from './chat-panel-api.service';
import { ChatPanelRealtimeService, RoomEvent } from './chat-panel-realtime.service';
import { ChatLogin, ChatPanelEvent, SessionChatMessage } from './chat-panel.models';

interface ChatPanelState {
  baseUrl: string;
  login?: ChatLogin;
  /** The login was refused, or the connection broke down. */
  failedToConnect?: boolean;
  /** Whether the newest messages are in sight, and are to stay so. The list tells. */
  isFollowing: boolean;
}

/** A message in a quiet room shows at once; those that follow within this time are drawn together. */
const BATCH_TIME = 600;

/** The messages of one room, for as long as its panel is open. */
@Injectable()
export class ChatPanelStoreService extends CursorPaginationStore<SessionChatMessage, ChatPanelState> {
  private readonly api = inject(ChatPanelApiService);
  private readonly boxes = inject(MessageBoxesService);
  private readonly dialogs = inject(DialogService);
  private readonly forOpenApp = injectForOpenApp();
  private readonly realtime = inject(ChatPanelRealtimeService);
  private readonly request = injectPanelRequest();
  private readonly toasts = inject(ToastService);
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
          connect((events$) =>
            events$.pipe(
              buffer(events$.pipe(throttleTime(BATCH_TIME, undefined, { leading: true, trailing: true }))),
            ),
          ),
          tap((events) => this.apply(events)),
          catchError(() => {
            this.patchState({ failedToConnect: true });
            return EMPTY;
          }),
        );
      }),
    ),
  );

  /** Reads what was written or deleted while the channel wasn't heard, or the reader was among older messages. */
  readonly catchUp = this.effect<void>((missed$) =>
    missed$.pipe(
      refreshMap(() => {
        const asked = this.getHeld();
        return this.getPage().pipe(
          retryUntilAnswered(),
          tap((page) => this.join(page, asked)),
          catchError(() => EMPTY),
        );
      }),
    ),
  );

  /** More than a page was missed by who reads above. They get it when they are back at the end. */
  private isBehind = false;

  constructor() {
    super();
    // What was announced while the last page was on its way isn't there.
    this.effect(() =>
      this.hasReachedBottom$.pipe(
        skip(1),
        filter(Boolean),
        tap(() => this.catchUp()),
      ),
    )();
  }

  initialise({ baseUrl, initialCursor }: { baseUrl: string; initialCursor?: string }): void {
    this.initialisePagination({ cursor: initialCursor }, { baseUrl, isFollowing: true });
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

  openDeleteConfirmation({ uuid }: SessionChatMessage): void {
    const deletion$ = this.request((appName) =>
      this.api.deleteChatMessage(appName, this.get().baseUrl, uuid),
    );
    this.dialogs
      .showConfirm({ destructive: true })
      .pipe(switchMap(() => this.writes.once(`room-deletion-${uuid}`, deletion$)))
      .subscribe(() => {
        this.popChatMessages([uuid]);
        this.realtime.publishMessage(ChatPanelEvent.DeleteMessage, { messageUuid: uuid });
      });
  }

  noteReader(isFollowing: boolean): void {
    this.patchState({ isFollowing });
    if (isFollowing && this.isBehind) this.catchUp();
  }

  /** What the server has stored takes the place of what anybody has announced under its id. */
  override updateResource(page: CursorPage<SessionChatMessage>): void {
    this.popChatMessages(page.results.map(({ uuid }) => uuid));
    super.updateResource(page);
  }

  protected fetchPaginationResource({ cursor }: CursorQuery): Observable<CursorPage<SessionChatMessage>> {
    return this.getPage(cursor).pipe(
      // Later pages are asked for again and again while their place is in sight.
      tap({ error: (error: unknown) => this.get().resource.length || this.toasts.failure(error) }),
    );
  }

  protected override getItemId(message: SessionChatMessage): unknown {
    return message.uuid ?? message;
  }

  private getPage(cursor?: string): Observable<CursorPage<SessionChatMessage>> {
    return this.forOpenApp((appName) => this.api.getChatMessages(appName, this.get().baseUrl, cursor));
  }

  private apply(events: RoomEvent[]): void {
    this.popChatMessages(events.flatMap((event) => (event.kind === 'deleted' ? event.uuid : [])));
    // Who is among older messages gets the new ones with the pages that follow.
    if (this.isBehind || this.get().resource.at(-1)?.next) return;
    if (events.some(({ kind }) => kind === 'joined')) this.catchUp();
    this.addItems(events.flatMap((event) => (event.kind === 'written' ? event.message : [])));
  }

  /** The newest page takes the place of what was held when it was asked for, as far as it reaches. */
  private join(page: CursorPage<SessionChatMessage>, asked: string[]): void {
    const { isFollowing, resource } = this.get();
    const uuids = page.results.map(({ uuid }) => uuid);
    const held = resource.flatMap(({ results }) => results);
    const meeting = held.findIndex(({ uuid }) => uuids.includes(uuid));
    this.isBehind = meeting < 0 && !!page.previous && !isFollowing;
    if (this.isBehind) return;
    const later = held.filter(({ uuid }) => !uuids.includes(uuid) && !asked.includes(uuid));
    const results = [...held.slice(0, Math.max(0, meeting)), ...page.results, ...later];
    this.setResource([{ ...page, results, previous: meeting > 0 ? resource[0].previous : page.previous }]);
  }

  private getHeld(): string[] {
    return this.get().resource.flatMap(({ results }) => results.map(({ uuid }) => uuid));
  }

  private popChatMessages(uuids: string[]): void {
    this.removeItem(({ uuid }) => uuids.includes(uuid));
  }
}
