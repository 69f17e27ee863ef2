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

  it.each([true, false])('busy room with a slow server, for who follows: %s', (isFollowing) => {
    store.noteReader(isFollowing);
    for (let i = 0; i < 300; i++) {
      room.announce(101 + i);
      if (i >= 10) room.stored.push(91 + i);
      wait(300);
      expect(shown).toEqual(count(shown[0], shown.at(-1)!));
    }
    wait(1000);
    expect(shown).toEqual(count(21, 400));
    expect(room.requests).toEqual([]);
  });

  it('a deletion shows at once', () => {
    room.announceDeletion(50);
    expect(shown).not.toContain(50);
  });

  it.each([true, false])('a silence of less than a page, for who follows: %s', (isFollowing) => {
    store.noteReader(isFollowing);
    room.stored.push(...count(101, 110));
    room.stored.splice(room.stored.indexOf(95), 1);
    room.isDown = true;
    room.events$.next({ kind: 'joined' });
    wait(700);
    room.isDown = false;
    room.write(111, 112);
    wait(HALF_MINUTE);
    expect(shown).toEqual(count(21, 112).filter((n) => n !== 95));
  });

  it('a silence of more than a page', () => {
    store.noteReader(false);
    room.stored.push(...count(101, 150));
    room.events$.next({ kind: 'joined' });
    wait(2000);
    room.write(151);
    wait(2000);
    expect(shown).toEqual(count(21, 100));
    store.noteReader(true);
    wait(2000);
    expect(shown).toEqual(count(132, 151));
    room.write(152);
    wait(2000);
    store.prevPage();
    store.prevPage();
    expect(shown).toEqual(count(92, 152));
  });
});
