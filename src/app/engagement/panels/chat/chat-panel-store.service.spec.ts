/*
 * Runs the store against a made-up room whose messages are numbered from 1, with faked time and
 * without a network. The room answers page requests after a delay and announces events at once, so
 * a test decides what happens before an answer by when it calls wait. Each test starts with
 * messages 61 to 100 loaded and the record of requests emptied.
 */
import { TestBed } from '@angular/core/testing';
import { Store, StoreModule } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { defer, delay, Observable, of, Subject } from 'rxjs';
import { authenticationFeature } from '@core/login/store/authentication.reducer';
import { AppCoreActions } from '@core/store/app-core.actions';
import { appCoreFeature } from '@core/store/app-core.reducer';
import { CursorPage } from '@ui/lists/list.models';
import { ChatPanelApiService } from './chat-panel-api.service';
import { ChatPanelRealtimeService, RoomEvent } from './chat-panel-realtime.service';
import { ChatPanelStoreService } from './chat-panel-store.service';

const SIZE = 20;
const ANSWER_TIME = 500;

/** A cursor is the number of the message behind its page. */
class Room {
  /**
   * What the server has. Pushing here directly makes a message that nobody announces, which is how
   * the tests miss some.
   */
  readonly stored: number[] = [];
  readonly events$ = new Subject<RoomEvent>();
  readonly requests: (string | undefined)[] = [];

  readonly getChatMessages = (_: string, __: string, cursor?: string): Observable<CursorPage<unknown>> =>
    defer(() => {
      // Noted on subscription, thanks to defer, so a request that is built but never made doesn't
      // count.
      this.requests.push(cursor);
      // Cursor 81 gives 61 to 80, and 61 as the next cursor; without a cursor the newest 20 come.
      // The page is cut when the request is made, so what is written during the delay isn't in it.
      const older = this.stored.filter((number) => number < Number(cursor ?? Infinity));
      const page = older.slice(-SIZE);
      const previous = older.length > SIZE ? `?cursor=${page[0]}` : null;
      return of({ results: page.map(toMessage), previous, next: null }).pipe(delay(ANSWER_TIME));
    });

  /**
   * Stores and announces each number, both ends included.
   */
  write(from: number, to = from): void {
    for (let number = from; number <= to; number++) {
      this.stored.push(number);
      this.events$.next({ kind: 'written', message: toMessage(number) });
    }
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

  const wait = () => vi.advanceTimersByTime(ANSWER_TIME);

  beforeEach(() => {
    // Has to come before anything that starts a delay, or wait wouldn't move it.
    vi.useFakeTimers();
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
    // The first answer brings 81 to 100, and the page before it 61 to 80.
    wait();
    store.prevPage();
    wait();
    // So that a test sees only the requests it causes itself.
    room.requests.length = 0;
  });

  afterEach(() => vi.useRealTimers());

  it('follows what is written and deleted without a request', () => {
    room.write(101, 200);
    expect(shown).toEqual(count(61, 200));
    room.events$.next({ kind: 'deleted', uuid: '150' });
    expect(shown).toEqual(count(61, 200).filter((number) => number !== 150));
    expect(room.requests).toEqual([]);
  });

  it.each([
    { missed: 10, oldest: 61 },
    // What lies between is unknown, so the list begins anew.
    { missed: 50, oldest: 131 },
  ])('a silence in which $missed messages were missed', ({ missed, oldest }) => {
    const last = 100 + missed;
    room.stored.push(...count(101, last));
    // Deleted during the silence: it is still held by the store and must vanish when the newest
    // page replaces that stretch.
    room.stored.splice(room.stored.indexOf(95), 1);
    room.events$.next({ kind: 'joined' });
    // Announced before the answer to the reading that joined sets off, so it has to wait and be
    // added after that page.
    room.write(last + 1);
    wait();
    room.write(last + 2);
    // With 10 missed, the newest page is 90 to 110 without 95 and meets the held list at 90, so 61
    // to 89 stay. With 50 missed it is 131 to 150 and meets nothing.
    expect(shown).toEqual(count(oldest, last + 2).filter((number) => number !== 95));

    // Shows that the right cursor was kept: the next older page ends just before the oldest
    // message, at 60 or at 130.
    store.prevPage();
    wait();
    expect(shown).toEqual(count(oldest - SIZE, last + 2).filter((number) => number !== 95));
  });
});
