import { inject, Injectable } from '@angular/core';
import { DateTime } from 'luxon';
import {
  buffer,
  catchError,
  concatAll,
  concatMap,
  connect,
  EMPTY,
  Observable,
  switchMap,
  takeWhile,
  tap,
  throttleTime,
  timeout,
  toArray,
} from 'rxjs';
import { retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { injectForOpenApp } from '@core/store/app-request';
import { RunningWritesService } from '@core/store/running-writes.service';
import { Message } from '@engagement/messages/message-box';
import { MessageBoxesService } from '@engagement/messages/message-boxes.service';
import { DialogService } from '@ui/frame/dialog.service';
import { ToastService } from '@ui/frame/toast.service';
import { CursorPaginationStore } from '@ui/lists/cursor-pagination.store';
import { CursorPage, CursorQuery } from '@ui/lists/list.models';
import { refreshMap } from '@ui/lists/stream-operators';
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

/** A message in a quiet room shows at once; those that follow within this time are drawn together. */
const BATCH_TIME = 600;
/** New messages wait for the missed ones, but not for longer. */
const CATCH_UP_TIME = 5000;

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
          concatAll(),
          concatMap((event) => this.apply(event)),
          catchError(() => {
            this.patchState({ failedToConnect: true });
            return EMPTY;
          }),
        );
      }),
    ),
  );

  /**
   * Everybody in the room can announce a deletion, so the server is asked which messages have gone. Those that
   * are announced meanwhile are asked about together.
   */
  private readonly checkDeletion = this.effect<string>((uuid$) => {
    let announced: string[] = [];
    return uuid$.pipe(
      tap((uuid) => announced.push(uuid)),
      refreshMap(() => {
        const held = this.getHeld();
        const doubted = held.filter((uuid) => announced.includes(uuid));
        announced = [];
        if (!doubted.length) return EMPTY;
        return this.readBackBeyond(doubted[0], held).pipe(
          concatAll(),
          toArray(),
          retryUntilAnswered(),
          tap((messages) => {
            const stored = messages.map(({ uuid }) => uuid);
            this.popChatMessages(doubted.filter((uuid) => !stored.includes(uuid)));
          }),
          catchError(() => EMPTY),
        );
      }),
    );
  });

  initialise({ baseUrl, initialCursor }: { baseUrl: string; initialCursor?: string }): void {
    this.initialisePagination({ cursor: initialCursor }, { baseUrl });
    this.fetchChatLogin();
  }

  /** Of the box in which messages to the room are written. */
  getSubject(): string {
    return `room-message-${this.get().baseUrl}`;
  }

  /** The message shows when the room announces it, to its writer as to everybody. */
  sendChatMessage(toHtml: (message: Message) => string): void {
    const { baseUrl } = this.get();
    const time = DateTime.now().toISO();
    this.boxes
      .send(this.getSubject(), (written, settle) => {
        const record = { highlighted: false, time, message: toHtml(written), uuid: written.id };
        const traces = {
          isIt: ({ uuid }: SessionChatMessage) => uuid === written.id,
          records$: this.readBackTo(this.getHeld()),
          news$: this.items$.pipe(concatAll()),
        };
        return this.request((appName) =>
          this.api.sendChatMessage(appName, baseUrl, record).pipe(settle(traces)),
        );
      })
      .subscribe();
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

  private apply(event: RoomEvent): Observable<unknown> {
    // Who is among older messages gets the new ones with the pages that follow.
    const isAtNewest = !this.get().resource.at(-1)?.next;
    if (event.kind === 'deleted') this.checkDeletion(event.uuid);
    if (event.kind === 'written' && isAtNewest) this.addItem({ item: event.message, position: 'end' });
    return event.kind === 'joined' && isAtNewest ? this.catchUp() : EMPTY;
  }

  /** Reads what was written or deleted while the channel wasn't heard: after the first page was read, or offline. */
  private catchUp(): Observable<unknown> {
    return this.getPage().pipe(
      timeout(CATCH_UP_TIME),
      tap((page) => {
        const held = this.getHeld();
        const joint = page.previous ? held.indexOf(page.results[0]?.uuid) : 0;
        if (this.get().resource.length && joint < 0) return this.setResource([page]);
        this.popChatMessages(held.slice(joint));
        for (const item of page.results) this.addItem({ item, position: 'end' });
      }),
      catchError(() => EMPTY),
    );
  }

  /** What the server has now, from the newest message back to one of the known. */
  private readBackTo(known: string[]): Observable<SessionChatMessage[]> {
    return this.readOn('top', (cursor) => this.getPage(cursor)).pipe(
      takeWhile((messages) => !messages.some(({ uuid }) => known.includes(uuid)), true),
    );
  }

  /** The same until a held message has been met, or its place has been passed. */
  private readBackBeyond(doubted: string, held: string[]): Observable<SessionChatMessage[]> {
    const later = held.slice(held.indexOf(doubted) + 1);
    let hasMetLater = !later.length;
    return this.readOn('top', (cursor) => this.getPage(cursor)).pipe(
      takeWhile((messages) => {
        const uuids = messages.map(({ uuid }) => uuid);
        const hasLater = uuids.some((uuid) => later.includes(uuid));
        const isPassed = hasMetLater && !hasLater;
        hasMetLater ||= hasLater;
        return !uuids.includes(doubted) && !isPassed;
      }, true),
    );
  }

  private getHeld(): string[] {
    return this.get().resource.flatMap(({ results }) => results.map(({ uuid }) => uuid));
  }

  private popChatMessages(uuids: string[]): void {
    this.removeItem(({ uuid }) => uuids.includes(uuid));
  }
}
