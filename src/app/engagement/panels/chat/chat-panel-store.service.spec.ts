import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Store, StoreModule } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { defer, Observable, of, Subject, throwError } from 'rxjs';
import { authenticationFeature } from '@auth/store/authentication.reducer';
import { AppCoreActions } from '@core/store/app-core.actions';
import { appCoreFeature } from '@core/store/app-core.reducer';
import { CursorPage } from '@ui/lists/list.models';
import { ChatPanelApiService } from './chat-panel-api.service';
import { ChatPanelRealtimeService, RoomEvent } from './chat-panel-realtime.service';
import { ChatPanelStoreService } from './chat-panel-store.service';

const SIZE = 20;
const HALF_MINUTE = 30_000;

/** A cursor is the number of the message behind its page, or of the one before it with a plus. */
class Room {
  readonly stored: number[] = [];
  readonly events$ = new Subject<RoomEvent>();
  readonly requests: (string | undefined)[] = [];
  isDown = false;

  readonly getChatMessages = (_: string, __: string, cursor?: string): Observable<CursorPage<unknown>> =>
    defer(() => {
      this.requests.push(cursor);
      if (this.isDown) return throwError(() => new HttpErrorResponse({ status: 500 }));
      const isAhead = cursor?.startsWith('+');
      const beyond = this.stored.filter((number) => {
        return isAhead ? number > Number(cursor) : number < Number(cursor ?? Infinity);
      });
      const page = isAhead ? beyond.slice(0, SIZE) : beyond.slice(-SIZE);
      const previous = isAhead || beyond.length > SIZE ? `?cursor=${page[0]}` : null;
      const hasNext = isAhead ? beyond.length > SIZE : cursor;
      return of({
        results: page.map(toMessage),
        previous,
        next: hasNext ? `?cursor=%2B${page.at(-1)}` : null,
      });
    });

  write(from: number, to = from): void {
    for (let number = from; number <= to; number++) {
      this.stored.push(number);
      this.announce(number);
    }
  }

  announce(number: number): void {
    this.events$.next({ kind: 'written', message: toMessage(number) });
  }

  announceDeletion(number: number): void {
    this.events$.next({ kind: 'deleted', uuid: `${number}` });
  }
}

const toMessage = (number: number) => ({
  uuid: `${number}`,
  author: null,
  time: new Date().toISOString(),
  message: '',
  highlighted: false,
});

const count = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i);

describe('ChatPanelStoreService', () => {
  let room: Room;
  let store: ChatPanelStoreService;
  let shown: number[];

  const wait = (milliseconds: number) => vi.advanceTimersByTime(milliseconds);

  beforeEach(() => {
    vi.useFakeTimers();
    // Each reader asks at a moment of their own.
    vi.spyOn(Math, 'random').mockReturnValue(0.5);
    room = new Room();
    const login = { token: '', channel: '', is_moderator: false };
    TestBed.configureTestingModule({
      imports: [
        StoreModule.forRoot({
          appCore: appCoreFeature.reducer,
          authentication: authenticationFeature.reducer,
        }),
      ],
      providers: [
        ChatPanelStoreService,
        provideTranslateService(),
        {
          provide: ChatPanelApiService,
          useValue: { getChatMessages: room.getChatMessages, getChatLogin: () => of(login) },
        },
        { provide: ChatPanelRealtimeService, useValue: { initialise: () => room.events$ } },
      ],
    });
    TestBed.inject(Store).dispatch(AppCoreActions.initialiseApp({ appName: 'summit' }));

    room.stored.push(...count(1, 100));
    store = TestBed.inject(ChatPanelStoreService);
    store.initialise({ baseUrl: 'room/' });
    store.items$.subscribe((messages) => (shown = messages.map(({ uuid }) => Number(uuid))));
    for (let i = 0; i < 3; i++) store.prevPage();
    room.requests.length = 0;
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it.each([true, false])(
    'one request takes away a flood that the server never had, for who follows: %s',
    (isFollowing) => {
      store.noteReader(isFollowing);
      room.write(101);
      for (let number = 1000; number < 2000; number++) room.announce(number);
      room.write(102);
      wait(1000);
      expect(shown).toHaveLength(1082);

      wait(HALF_MINUTE);
      expect(shown).toEqual(count(isFollowing ? 83 : 21, 102));
      wait(10 * HALF_MINUTE);
      expect(room.requests).toEqual([undefined]);
    },
  );

  it.each([true, false])(
    'a busy room loses nothing but what the server never had, for who follows: %s',
    (isFollowing) => {
      store.noteReader(isFollowing);
      const getReal = () => shown.filter((number) => number < 1000);
      for (let i = 0; i < 300; i++) {
        room.announce(101 + i);
        // The server takes three seconds to store it.
        if (i >= 10) room.stored.push(91 + i);
        if (i % 100 === 50) room.announce(1000 + i);
        room.isDown = i < 100;
        wait(300);
        expect(getReal()).toEqual(count(shown[0], getReal().at(-1)!));
      }
      wait(1000);
      expect(getReal().at(-1)).toBe(400);
      expect(room.requests.length).toBeLessThanOrEqual(4);

      room.stored.push(...count(391, 400));
      wait(isFollowing ? HALF_MINUTE : 20 * HALF_MINUTE);
      expect(shown).toEqual(count(shown[0], 400));
    },
  );

  it('who has scrolled up in a room with a message a second is soon rid of a forged one as well', () => {
    for (let forgedAt = 60; forgedAt < 90; forgedAt++) {
      room.stored.splice(0, Infinity, ...count(1, 100));
      store.initialise({ baseUrl: 'room/' });
      for (let second = 0; second <= forgedAt + 70; second++) {
        if (second === forgedAt) room.announce(1000);
        if (second === forgedAt + 3) {
          store.noteReader(false);
          store.prevPage();
        }
        room.write(101 + second);
        wait(1000);
      }
      expect(shown, `forged after ${forgedAt} s`).not.toContain(1000);
    }
  });

  it('who reads above stays there after missing more than a page, and finds it on the way down', () => {
    store.initialise({ baseUrl: 'room/' });
    store.noteReader(false);
    room.write(101, 130);
    room.stored.push(...count(131, 180));
    room.events$.next({ kind: 'joined' });
    room.write(181);
    wait(2000);
    expect(shown).toEqual(count(81, 140));

    for (let i = 0; i < 4; i++) store.nextPage();
    expect(shown).toEqual(count(81, 181));
    room.write(182);
    expect(shown.at(-1)).toBe(182);

    wait(HALF_MINUTE);
    room.stored.push(...count(183, 230));
    room.events$.next({ kind: 'joined' });
    wait(1000);
    expect(shown).not.toContain(230);
    store.noteReader(true);
    store.catchUp();
    room.write(231);
    wait(2000);
    expect(shown).toEqual(count(shown[0], 231));
  });

  it.each([true, false])(
    'a failed request leaves nothing out that was missed, for who follows: %s',
    (isFollowing) => {
      store.noteReader(isFollowing);
      room.stored.push(...count(101, 105));
      room.isDown = true;
      room.events$.next({ kind: 'joined' });
      room.isDown = false;
      room.write(106, 130);
      wait(HALF_MINUTE);
      expect(shown).toEqual(count(shown[0], 130));
    },
  );

  it.each([
    { deleted: 50, cursor: '61', first: 21 },
    { deleted: 21, cursor: '41', first: 20 },
  ])(
    'the deletion of $deleted counts if the server says so, asked about the very page',
    ({ deleted, cursor, first }) => {
      store.noteReader(false);
      room.stored.splice(room.stored.indexOf(deleted), 1);
      for (const number of [deleted, deleted + 1, 7000]) room.announceDeletion(number);
      wait(10 * HALF_MINUTE);

      expect(shown).toEqual(count(first, 100).filter((number) => number !== deleted));
      expect(room.requests).toEqual([cursor]);
    },
  );
});
