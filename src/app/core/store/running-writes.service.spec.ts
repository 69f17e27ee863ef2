/*
 * Checks that writes keep running, wait their turn and stay with their writer, using a real store
 * and fake timers. `write` makes requests whose answers the tests hold back: each one that starts
 * leaves its app name and a subject in `sent`, and `answer` or an error on that subject ends it.
 * Values and errors that reach a listener go into `heard` in order of arrival. Every test starts
 * in the app "summit" with "ann" signed in.
 */
import { TestBed } from '@angular/core/testing';
import { Store, StoreModule } from '@ngrx/store';
import { Observable, Subject } from 'rxjs';
import { AuthenticatedPerson, UserAuthInfo } from '@core/login/auth.models';
import { AuthenticationActions, AuthenticationApiActions } from '@core/login/store/authentication.actions';
import { authenticationFeature } from '@core/login/store/authentication.reducer';
import { StoredLoginService } from '@core/login/stored-login.service';
import { AppCoreActions } from './app-core.actions';
import { appCoreFeature } from './app-core.reducer';
import { injectForOpenApp } from './app-request';
import { RunningWritesService } from './running-writes.service';

describe('RunningWritesService', () => {
  let store: Store;
  let writes: RunningWritesService;
  let sent: { appName: string; answer$: Subject<string> }[];
  let heard: unknown[];
  let write: () => Observable<string>;

  const listen = (outcome$: Observable<string>) =>
    outcome$.subscribe({ next: (value) => heard.push(value), error: (error) => heard.push(error) });
  const answer = (index: number) => {
    sent[index].answer$.next(`answer ${index}`);
    sent[index].answer$.complete();
  };
  const open = (appName: string) => store.dispatch(AppCoreActions.initialiseApp({ appName }));
  const signIn = (username: string) => {
    const userAuthInfo = { user: { username }, auth: { token: username }, meta: {} } as UserAuthInfo;
    // The id comes from the length of the name, 3 for "ann" and 6 for "robert", so names of equal
    // length would count as the same id.
    const authenticatedPerson = { id: username.length } as AuthenticatedPerson;
    store.dispatch(AuthenticationApiActions.loginGetTokenSuccess({ appName: 'summit', userAuthInfo }));
    store.dispatch(AuthenticationApiActions.getAuthenticatedPersonSuccess({ authenticatedPerson }));
    TestBed.inject(StoredLoginService).put('summit', userAuthInfo);
  };

  beforeEach(() => {
    vi.useFakeTimers();
    localStorage.clear();
    [sent, heard] = [[], []];
    TestBed.configureTestingModule({
      imports: [
        StoreModule.forRoot({
          appCore: appCoreFeature.reducer,
          authentication: authenticationFeature.reducer,
        }),
      ],
    });
    store = TestBed.inject(Store);
    writes = TestBed.inject(RunningWritesService);
    const forOpenApp = TestBed.runInInjectionContext(injectForOpenApp);
    write = () =>
      forOpenApp((appName) => {
        // Runs when a request starts and not when `write()` is called, so the length of `sent`
        // counts what really went out.
        sent.push({ appName, answer$: new Subject() });
        return sent.at(-1)!.answer$;
      });
    open('summit');
    signIn('ann');
  });

  afterEach(() => vi.useRealTimers());

  it('ignores a second press until the first is answered, and that of a double click, also when its page was left', () => {
    // Leaving the page unsubscribes from the outcome alone; the request below it must still be
    // observed.
    listen(writes.once('like', write())).unsubscribe();
    listen(writes.once('like', write()));
    expect([sent.length, sent[0].answer$.observed, writes.isRunning('like')]).toEqual([1, true, true]);

    answer(0);
    // The answer is there, but only 400 of the 500 ms have passed, so the key is still taken and a
    // third press sends nothing.
    vi.advanceTimersByTime(400);
    listen(writes.once('like', write()));
    expect([sent.length, writes.isRunning('like')]).toEqual([1, true]);

    vi.advanceTimersByTime(100);
    expect(writes.isRunning('like')).toBe(false);
  });

  it('sends writes of one key in turn, past one that fails', () => {
    listen(writes.inTurn('note', write()));
    listen(writes.inTurn('note', write()));
    expect(sent).toHaveLength(1);

    // The failure frees the queue: the second write starts at once and now holds the key itself.
    sent[0].answer$.error('refused');
    expect(writes.isRunning('note')).toBe(true);
    answer(1);
    expect(heard).toEqual(['refused', 'answer 1']);
  });

  it('sends a waiting write to the app that it was meant for, and tells the next app nothing', () => {
    listen(writes.inTurn('note', write()));
    listen(writes.inTurn('note', write()));
    // The key of a write contains more than "note": after the change of app the same name no
    // longer finds the two writes.
    open('fair');
    expect(writes.isRunning('note')).toBe(false);

    answer(0);
    sent[1].answer$.error('refused');
    expect([sent[1].appName, heard]).toEqual(['summit', []]);
  });

  it.each([
    ['a logout', () => store.dispatch(AuthenticationActions.logoutSuccess())],
    ['a login over a held one', () => undefined],
  ])("after %s a waiting write is not sent as the next person's, and holds up none of theirs", (_, leave) => {
    listen(writes.inTurn('note', write()));
    listen(writes.inTurn('note', write()));
    leave();
    signIn('robert');
    expect(writes.isRunning('note')).toBe(false);
    // This one doesn't queue behind the first person's writes, so it is `sent[1]`.
    listen(writes.inTurn('note', write()));

    answer(0);
    answer(1);
    // A third entry would be the waiting write, sent under the wrong login; "answer 0" is missing
    // because its listener's login has ended.
    expect([sent.length, heard]).toEqual([2, ['answer 1']]);
  });
});
