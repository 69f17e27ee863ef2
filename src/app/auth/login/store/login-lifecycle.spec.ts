/*
 * Runs the sign-in against the real reducers and effects, from reading a stored login at start-up
 * to ending it on the server. HTTP is answered by hand through the testing controller, while
 * toasts and the time zone are stubbed. openApp brings the store to the point where a login can
 * begin; a test then dispatches actions, answers the requests that follow, and looks at the
 * recorded action types and at what localStorage holds. Requests have to be answered in the order
 * of the flow, since a later one may exist only after an earlier answer.
 */
import { HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { Actions, provideEffects } from '@ngrx/effects';
import { Action, provideStore, Store } from '@ngrx/store';
import { SelectedTimezoneService } from '@core/i18n/selected-timezone.service';
import { AuthenticationActions, AuthInterceptorActions } from '@core/login/store/authentication.actions';
import { authenticationFeature } from '@core/login/store/authentication.reducer';
import { LoginCompletionEffects } from '@core/login/store/login-completion.effects';
import { LoginEndEffects } from '@core/login/store/login-end.effects';
import { LoginRestoreEffects } from '@core/login/store/login-restore.effects';
import { LoginStorageEffects } from '@core/login/store/login-storage.effects';
import { ToastService } from '@core/notifications/toast.service';
import { AppCoreActions, AppCoreApiActions } from '@core/store/app-core.actions';
import { appCoreFeature } from '@core/store/app-core.reducer';
import { AppSettings } from '@core/store/app-settings.models';
import { LoginPageActions } from './login-page.actions';
import { LoginEffects } from './login.effects';
import { loginFeature } from './login.reducer';
import { MfaEffects } from './mfa.effects';

/**
 * The request for the signed-in person. Its answer decides whether a stored login is kept, and it
 * completes a new one.
 */
const PERSON = '/api/apps/demo/edit-profile/';
/**
 * Serves both as the server's answer to a login and as the stored form. Tests vary single parts of
 * it, such as the token, to tell two logins apart.
 */
const login = {
  auth: { token: 'token', refresh_token: 'refresh', exp: 4600, iat: 1000 },
  meta: { mfa_required: false, has_mfa_device: false },
  user: { username: 'ann', valid_email: true },
};

describe('The sign-in', () => {
  let actions: string[];
  let network: HttpTestingController;
  let store: Store;

  beforeEach(() => {
    // Logins are read from localStorage at start-up, so one left behind by an earlier test would
    // change the next.
    localStorage.clear();
    // LoginPageEffects isn't among the effects, so dialogs and the way out of the login page play
    // no part in the expected actions.
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        provideStore({
          [appCoreFeature.name]: appCoreFeature.reducer,
          [authenticationFeature.name]: authenticationFeature.reducer,
          [loginFeature.name]: loginFeature.reducer,
        }),
        provideEffects(
          LoginRestoreEffects,
          LoginStorageEffects,
          LoginEndEffects,
          LoginCompletionEffects,
          LoginEffects,
          MfaEffects,
        ),
        { provide: ToastService, useValue: { error: vi.fn(), notify: vi.fn() } },
        { provide: SelectedTimezoneService, useValue: { setInitialTimezone: vi.fn() } },
      ],
    });
    network = TestBed.inject(HttpTestingController);
    store = TestBed.inject(Store);
    actions = [];
    // Recording begins once the store is set up. A type arrives here after the reducers have
    // handled its action, and payloads are left out.
    TestBed.inject(Actions).subscribe(({ type }: Action) => actions.push(type));
  });

  // Fails a test that leaves a request open, so a request nobody expected shows up even where the
  // test doesn't mention it.
  afterEach(() => network.verify());

  /** Opens the app up to the point where its login is known. */
  async function openApp(
    settings: Partial<AppSettings>,
    answer?: { status: number; body?: object | string },
  ): Promise<void> {
    store.dispatch(AppCoreActions.initialiseApp({ appName: 'demo' }));
    // The app is private unless a test says otherwise, because the spread comes last. The cast
    // covers the settings that are left out.
    const appSettings = {
      url_name: 'demo',
      mfa_security: 'hide',
      privacy: 'private',
      ...settings,
    } as AppSettings;
    store.dispatch(AppCoreApiActions.loadAppSettingsSuccess({ appSettings }));
    // The stored login is read asynchronously, so a request for the person can't be expected
    // before this action has been seen.
    await vi.waitFor(() =>
      expect(actions).toContain(AuthenticationActions.initialisePersistedAuthDataSuccess.type),
    );
    // Drops the start-up actions, so that a test's list begins with what the answer sets off.
    actions.length = 0;
    // Tests with a usable stored login pass an answer, as the person is then asked for. The others
    // have no such request to answer, and the success is dispatched by hand. flush needs a status
    // text along with a custom status.
    if (answer) network.expectOne(PERSON).flush(answer.body ?? { id: 1 }, { statusText: 'Done', ...answer });
    else store.dispatch(AppCoreActions.initialiseAppSuccess());
  }

  // A missing key reads as null, which the toBeNull checks rely on.
  function stored(key: string): unknown {
    return JSON.parse(localStorage.getItem(key) ?? 'null');
  }

  // With 200 the login stays stored. With 403, 404 or 400 it is removed and the app is initialised
  // once more.
  it.each([
    ['taken up again', 200, true, ['[Authentication Api] Initialise Authentication Success']],
    ...[403, 404, 400].map((status): [string, number, boolean, string[]] => [
      `given up when the server answers ${status}`,
      status,
      false,
      ['[Authentication Api] Initialise Authentication Failure', '[App Core] Initialise App'],
    ]),
  ])('from the last visit is %s', async (_, status, isKept, expected) => {
    localStorage.setItem('demo-auth-info', JSON.stringify(login));

    await openApp({}, { status });

    expect(actions).toEqual(expected);
    expect(stored('demo-auth-info')).toEqual(isKept ? login : null);
  });

  // Opens the app twice with the same answer. As a private app it fails and goes to another page;
  // as a public one it sets the login aside and carries on. The stored copy has to survive both.
  it.each([
    { status: 500 },
    // The login page of a Wi-Fi, or a company's filter.
    { status: 200, body: '<html>' },
    { status: 403, body: '<html>' },
  ])('stays for the next visit after the answer %o, which keeps visitors from nothing', async (answer) => {
    localStorage.setItem('demo-auth-info', JSON.stringify(login));

    await openApp({}, answer);
    expect(actions).toEqual(['[App Core] Initialise App Failure', '[Navigation] Go To Page']);
    await openApp({ privacy: 'public' }, answer);
    expect(actions).toEqual([
      '[Authentication] Set Login Aside',
      '[Authentication Api] Initialise Authentication Success',
    ]);
    expect(stored('demo-auth-info')).toEqual(login);
  });

  // An empty object, a bare number, a login without meta and user, and one whose meta is null.
  // openApp gets no answer here, so a request for the person would be caught by the closing
  // verify.
  it.each(['{}', '7', '{"auth":{"token":"token"}}', JSON.stringify({ ...login, meta: null })])(
    'counts %s as none, and removes it',
    async (text) => {
      localStorage.setItem('demo-auth-info', text);
      await openApp({});
      expect(stored('demo-auth-info')).toBeNull();
    },
  );

  // The tab hasn't heard of the other login yet.
  it.each([
    AuthInterceptorActions.refreshTokenSuccess({ basicAuth: { ...login.auth, token: 'new' } }),
    AuthInterceptorActions.refreshTokenFailure({ error: new HttpErrorResponse({ status: 401 }) }),
    AuthenticationActions.logout(),
  ])("leaves somebody else's stored login alone on $type", async (action) => {
    // Storage changes to Bob's login after this tab has taken Ann's into its state, as it would if
    // he had logged in from another tab. An action about Ann's login must then leave storage
    // alone.
    const bobs = { ...login, auth: { token: 'bobs', iat: 2000 }, user: { username: 'bob' } };
    localStorage.setItem('demo-auth-info', JSON.stringify(login));
    await openApp({}, { status: 200 });
    localStorage.setItem('demo-auth-info', JSON.stringify(bobs));

    store.dispatch(action);

    expect(stored('demo-auth-info')).toEqual(bobs);
    // match gives an empty list where no logout was sent, and the loop checks nothing. Where one
    // was sent, it must carry the refresh token held in this tab, not anything from Bob's entry.
    for (const { request } of network.match('/api/auth/logout/')) {
      expect(request.body).toEqual({ refresh_token: 'refresh' });
    }
  });

  it('with a password is stored once the person is known', async () => {
    await openApp({});

    // Pressed again before the form was drawn as busy.
    for (let press = 0; press < 2; press++) {
      // The second press must not send a request of its own, or expectOne would find two and fail.
      // LoginEffects drops it with exhaustMap while the first is running.
      store.dispatch(AuthenticationActions.login({ email: 'Ann@example.org', password: 'secret' }));
    }
    const request = network.expectOne('/api/v2/apps/demo/auth/login/');
    expect(request.request.body).toEqual({ email: 'Ann@example.org', password: 'secret' });
    request.flush(login);
    // A token alone isn't enough to be stored: the request for the person is still open at this
    // point.
    expect(stored('demo-auth-info')).toBeNull();
    network.expectOne(PERSON).flush({ id: 1 });

    expect(actions.at(-1)).toBe(AuthenticationActions.completed.type);
    expect(stored('demo-auth-info')).toMatchObject({ user: login.user });
  });

  it('waits for the passcode and the second factor before it is complete', async () => {
    await openApp({ toggle_passcode: true });

    store.dispatch(AuthenticationActions.login({ email: 'ann@example.org', password: 'secret' }));
    // Two steps are now open, the app's passcode and the second factor. Accepting the passcode
    // must not yet lead to a request for the person, which expectNone checks; the validated code
    // then sets it off.
    network
      .expectOne('/api/v2/apps/demo/auth/login/')
      .flush({ ...login, meta: { mfa_required: true, has_mfa_device: true } });
    store.dispatch(AuthenticationActions.submitPasscode({ passcode: 'OPEN' }));
    network.expectOne('/api/apps/demo/verify-passcode/').flush({});
    network.expectNone(PERSON);
    store.dispatch(AuthenticationActions.mfaValidate({ mfaCode: '123456', mfaTrust: true }));
    network.expectOne('/api/apps/demo/me/mfa-devices/validate-token/').flush({ otp_signature: 'signature' });
    network.expectOne(PERSON).flush({ id: 1 });

    expect(actions.at(-1)).toBe(AuthenticationActions.completed.type);
    expect(stored('passcodeToken')).toEqual({ demo: true });
    expect(stored('demo-otp-signature')).toEqual({ $$_: 'signature' });
  });

  it('ends on this device even when the server does not answer', async () => {
    // This login lies under 'ov-token' instead of the app's own 'demo-auth-info'. It has to be
    // taken up from there, and removed from there at logout.
    localStorage.setItem('ov-token', JSON.stringify(login));
    localStorage.setItem('demo-mfa-dismissed-forever', JSON.stringify({ $$_: true }));
    await openApp({}, { status: 200 });

    store.dispatch(AuthenticationActions.logout());
    const request = network.expectOne('/api/auth/logout/');
    expect(request.request.body).toEqual({ refresh_token: 'refresh' });
    // Checked while the logout request is still open, so the removal can't depend on the server's
    // answer.
    expect(stored('ov-token')).toBeNull();
    request.flush(null, { status: 500, statusText: 'No' });

    expect(actions.slice(-3)).toEqual([
      '[Authentication] Logout Success',
      '[Navigation] Go To App Page',
      '[Navigation History] Forget',
    ]);
    // The dismissed prompt outlives the login. The test didn't set 'anon-token' itself: it was
    // written during the run.
    expect(Object.keys(localStorage).sort()).toEqual(['anon-token', 'demo-mfa-dismissed-forever']);
  });

  it('is off the screen before the server answers, and ends there though its token has run out', async () => {
    localStorage.setItem('demo-auth-info', JSON.stringify(login));
    await openApp({}, { status: 200 });
    // Time is faked only after openApp has finished its own waiting, and is real again before the
    // answers are flushed.
    vi.useFakeTimers();

    store.dispatch(AuthenticationActions.logout());
    // After 3000 ms without an answer the logout must already count as done in the app, while its
    // request is still open.
    vi.advanceTimersByTime(3000);
    vi.useRealTimers();
    expect(actions).toContain(AuthenticationActions.logoutSuccess.type);

    // The 401 leads to a token refresh and then to a second logout request, which must carry the
    // new token in its header and the new refresh token in its body.
    network.expectOne('/api/auth/logout/').flush(null, { status: 401, statusText: 'Expired' });
    network
      .expectOne('/api/apps/demo/refresh-token/')
      .flush({ token: 'new', refresh_token: 'new-refresh', iat: 2000, exp: 5600 });
    const { request } = network.expectOne('/api/auth/logout/');
    expect(request.headers.get('Authorization')).toBe('Token new');
    expect(request.body).toEqual({ refresh_token: 'new-refresh' });
  });

  it('of somebody else ends the one that is held', async () => {
    localStorage.setItem('demo-auth-info', JSON.stringify(login));
    await openApp({}, { status: 200 });
    store.dispatch(AppCoreActions.initialiseAppSuccess());

    store.dispatch(AuthenticationActions.login({ email: 'bob@example.org', password: 'secret' }));
    network.expectOne('/api/v2/apps/demo/auth/login/').flush({
      ...login,
      auth: { ...login.auth, token: 'bobs' },
      user: { username: 'bob', valid_email: true },
    });

    // The login that was held is ended with its own 'token', although 'bobs' has already arrived.
    // Storage is empty in between: the old login is gone, and Bob's waits for the person.
    const { request } = network.expectOne('/api/auth/logout/');
    expect(request.headers.get('Authorization')).toBe('Token token');
    expect(stored('demo-auth-info')).toBeNull();
    network.expectOne(PERSON).flush({ id: 2 });
    expect(stored('demo-auth-info')).toMatchObject({ user: { username: 'bob' } });
  });

  it.each([
    LoginPageActions.leavePage(),
    AuthenticationActions.logout(),
    AppCoreActions.initialiseApp({ appName: 'other' }),
  ])('that is answered after $type is dropped, and ended on the server', async (action) => {
    await openApp({});

    store.dispatch(AuthenticationActions.login({ email: 'ann@example.org', password: 'secret' }));
    store.dispatch(action);
    // Clears the login and the action that gave it up, so the empty list below shows that the late
    // answer set off no action.
    actions.length = 0;
    network.expectOne('/api/v2/apps/demo/auth/login/').flush(login);

    expect(actions).toEqual([]);
    // By answering, the server has handed out a token that nobody will use, so the logout is sent
    // with the token from that late answer.
    const { request } = network.expectOne('/api/auth/logout/');
    expect(request.headers.get('Authorization')).toBe('Token token');
  });
});
