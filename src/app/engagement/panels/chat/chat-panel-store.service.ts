import { inject, Injectable } from '@angular/core';
import { DateTime } from 'luxon';
import {
  buffer,
  catchError,
  concatAll,
  concatMap,
  connect,
  delay,
  EMPTY,
  exhaustMap,
  expand,
  filter,
  map,
  Observable,
  of,
  skip,
  switchMap,
  takeWhile,
  tap,
  throttleTime,
  timer,
  toArray,
} from 'rxjs';
import { injectForOpenApp } from '@core/store/app-request';
import { RunningWritesService } from '@core/store/running-writes.service';
import { Message } from '@engagement/messages/message-box';
import { MessageBoxesService } from '@engagement/messages/message-boxes.service';
import { DialogService } from '@ui/frame/dialog.service';
import { ToastService } from '@ui/frame/toast.service';
import { CursorPaginationStore } from '@ui/lists/cursor-pagination.store';
import { CursorPage, CursorQuery } from '@ui/lists/list.models';
import { injectPanelRequest } from '../panel-request';
import { ChatPanelApiService } from './chat-panel-api.service';
import { ChatPanelRealtimeService, RoomEvent } from './chat-panel-realtime.service';
import { ChatLogin, ChatPanelEvent, SessionChatMessage } from './chat-panel.models';
import { findStart, HeldMessage, isDoubted, Place, putInPlace } from './held-messages';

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
/** A busy server may take so long until what it has announced is on its pages. */
const STORING_TIME = 10_000;
/** All who are in a room ask the server within this time, one after the other. */
const SPREAD = 20_000;
const CHECK_PERIOD = 30_000;

/** The messages of one room, for as long as its panel is open. */
@Injectable()
export class ChatPanelStoreService extends CursorPaginationStore<HeldMessage, ChatPanelState> {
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

  readonly noteReader = this.updater<boolean>((state, isFollowing) => ({ ...state, isFollowing }));

  private readonly readAnew = this.effect<Place>((place$) =>
    place$.pipe(
      concatMap((place) => {
        const address = place.before ?? place.after;
        const askedAt = Date.now();
        const isLate = ({ announcedAt = 0, uuid }: HeldMessage) =>
          announcedAt > askedAt - STORING_TIME && !this.saidToBeDeleted.has(uuid);
        return this.getPage(this.getCursorFromUrl(address)).pipe(
          // By then the room has announced here what is on the page.
          delay(BATCH_TIME),
          concatMap((page) => (address ? of(page) : this.joinToHeld(page, isLate))),
          tap((page) => {
            const { isFollowing, resource } = this.get();
            this.patchState({ hasFailed: false });
            const reading = { ...place, isFollowing, isBehind: this.isBehind, isLate };
            if (page) this.setResource(putInPlace(page, resource, reading));
            if (!address) this.isBehind = false;
          }),
          catchError(() => {
            if (place.isCatchUp) this.isBehind = true;
            this.checkAnnounced(0);
            return EMPTY;
          }),
        );
      }),
    ),
  );

  /**
   * Everybody in the room can announce anything there, so the server is asked: by each reader at another moment, and
   * with one request in half a minute, however much was announced.
   */
  private readonly checkAnnounced = this.effect<number>((pause$) =>
    pause$.pipe(
      exhaustMap((pause) =>
        timer(pause + Math.random() * SPREAD, CHECK_PERIOD).pipe(
          map(() => this.findDoubted()),
          takeWhile((place) => !!place),
          tap((place) => this.readAnew(place)),
        ),
      ),
    ),
  );

  /** The newest messages couldn't be read, and some may be missing. */
  private isBehind = false;
  /** Since the last check. */
  private saidToBeDeleted = new Set<string>();
  /** By this reader. A page that was asked for before may still have them. */
  private readonly deleted = new Set<string>();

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
        this.deleted.add(uuid);
        this.popChatMessages([uuid]);
        this.realtime.publishMessage(ChatPanelEvent.DeleteMessage, { messageUuid: uuid });
      });
  }

  /** Reads what was written or deleted while the channel wasn't heard, or the reader was among older messages. */
  catchUp(): void {
    this.readAnew({ isCatchUp: true });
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

  protected override getItemId(message: HeldMessage): unknown {
    return message.uuid ?? message;
  }

  private getPage(cursor?: string): Observable<CursorPage<SessionChatMessage>> {
    return this.forOpenApp((appName) => this.api.getChatMessages(appName, this.get().baseUrl, cursor)).pipe(
      map((page) => ({ ...page, results: page.results.filter(({ uuid }) => !this.deleted.has(uuid)) })),
    );
  }

  private apply(events: RoomEvent[]): void {
    const deleted = events.flatMap((event) => (event.kind === 'deleted' ? event.uuid : []));
    if (deleted.length) {
      this.saidToBeDeleted = new Set([...this.saidToBeDeleted, ...deleted]);
      this.checkAnnounced(0);
    }
    // Who is among older messages gets the new ones with the pages that follow.
    if (this.get().resource.at(-1)?.next) return;
    if (events.some(({ kind }) => kind === 'joined')) this.catchUp();
    const announcedAt = Date.now();
    const written = events.flatMap((event) =>
      event.kind === 'written' ? { ...event.message, announcedAt } : [],
    );
    if (written.length) {
      this.addItems(written);
      this.checkAnnounced(STORING_TIME);
    }
  }

  /** Where to read of the first message that the server hasn't been seen to have. */
  private findDoubted(): Place | undefined {
    const deleted = this.saidToBeDeleted;
    this.saidToBeDeleted = new Set();
    this.patchItem({ find: ({ uuid }) => deleted.has(uuid), newItem: { announcedAt: 0 } });
    if (this.isBehind) return { isCatchUp: true };
    const { isFollowing, resource } = this.get();
    const index = resource.findIndex(({ results }) => results.some(isDoubted));
    if (index < 0) return undefined;
    if (!isFollowing) {
      const before = resource[index + 1]?.previous;
      if (before) return { before };
      const after = resource[index - 1]?.next;
      // The newest page has left it in doubt already: by now it stands further back.
      const isOld = resource[index].results.find(isDoubted)!.announcedAt! < Date.now() - CHECK_PERIOD;
      if (after && (isOld || index < resource.length - 1)) return { after };
    }
    return resource.at(-1)?.next ? undefined : {};
  }

  /**
   * Who reads above stays there after missing more than a page, and finds the rest on the way down. The last page held
   * had nothing behind it, so it is read again up to the first message that was missed.
   */
  private joinToHeld(
    page: CursorPage<HeldMessage>,
    isLate: (message: HeldMessage) => boolean,
  ): Observable<CursorPage<HeldMessage> | undefined> {
    const { isFollowing, resource } = this.get();
    const messages = resource.flatMap(({ results }) => results);
    if (isFollowing || !(this.isBehind || findStart(page, messages).isApart)) return of(page);
    if (resource.at(-1)?.next) return of(undefined);
    const held = this.getHeld();
    const [before, last] = [resource.at(-2), resource.at(-1)];
    const readOn = (address?: string | null) =>
      address ? this.getPage(this.getCursorFromUrl(address)) : EMPTY;
    return (before?.next ? of(before) : readOn(last?.previous)).pipe(
      concatMap(({ next }) => readOn(next)),
      expand(({ next, results }) => (held.includes(results.at(-1)?.uuid ?? '') ? readOn(next) : EMPTY)),
      toArray(),
      map((pages) => {
        if (!pages.length) return page;
        const { resource } = this.get();
        this.setResource([...resource.slice(0, -1), ...pages]);
        if (!pages.at(-1)!.next) {
          this.addItems(resource.at(-1)!.results.filter(isLate));
          this.catchUp();
        }
        return undefined;
      }),
    );
  }

  /** What the server has now, from the newest message back to one of the known. */
  private readBackTo(known: string[]): Observable<SessionChatMessage[]> {
    return this.readOn('top', (cursor) => this.getPage(cursor)).pipe(
      takeWhile((messages) => !messages.some(({ uuid }) => known.includes(uuid)), true),
    );
  }

  private getHeld(): string[] {
    return this.get().resource.flatMap(({ results }) => results.map(({ uuid }) => uuid));
  }

  private popChatMessages(uuids: string[]): void {
    this.removeItem(({ uuid }) => uuids.includes(uuid));
  }
}
