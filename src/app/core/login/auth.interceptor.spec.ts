/*
 * Runs the interceptor against a fake network and a real store that holds the login `old` for the
 * app `demo`. The tests send requests, answer them by hand in a chosen order, and look at the
 * tokens sent, at what the callers received or at the login held in the end. Nothing is awaited,
 * so a renewal has to start within the refusal itself; with `navigator.locks` at hand its turn
 * would come later.
 */
import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import { authInterceptor } from './auth.interceptor';
import { UserAuthInfo } from './auth.models';
import { AuthenticationActions } from './store/authentication.actions';
import { authenticationFeature } from './store/authentication.reducer';
import { AppCoreActions } from '@core/store/app-core.actions';
import { appCoreFeature } from '@core/store/app-core.reducer';

const REFRESH = '/api/apps/demo/refresh-token/';
const refused = { status: 401, statusText: 'Unauthorized' };

/**
 * The refresh token is named after the token, `old` giving `old-refresh`, so a request's body
 * tells which login was spent. `exp` lies an hour ahead, in seconds.
 */
function login(token: string, iat = 1000): UserAuthInfo {
  return {
    auth: { token, refresh_token: `${token}-refresh`, exp: Date.now() / 1000 + 3600, iat },
    meta: { mfa_required: false, has_mfa_device: false },
    user: { username: 'ann', valid_email: true },
  };
}

describe('authInterceptor', () => {
  let http: HttpClient;
  let network: HttpTestingController;
  let store: Store;
  let results: unknown[];

  beforeEach(() => {
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([authInterceptor])),
        provideHttpClientTesting(),
        provideStore({
          [appCoreFeature.name]: appCoreFeature.reducer,
          [authenticationFeature.name]: authenticationFeature.reducer,
        }),
      ],
    });
    http = TestBed.inject(HttpClient);
    network = TestBed.inject(HttpTestingController);
    store = TestBed.inject(Store);
    results = [];
    signIn('demo', login('old'));
  });

  // Fails on a request that the test hasn't expected, which is how a needless renewal shows.
  afterEach(() => network.verify());

  // No effects are provided, so these actions change the store alone; a test that needs a login in
  // `localStorage` puts it there itself.
  function signIn(appName: string, userAuthInfo: UserAuthInfo): void {
    store.dispatch(AppCoreActions.initialiseApp({ appName }));
    store.dispatch(AuthenticationActions.initialisePersistedAuthDataSuccess({ appName, userAuthInfo }));
  }

  function get(url: string): void {
    http
      .get(url)
      .subscribe({ next: (body) => results.push(body), error: ({ status }) => results.push(status) });
  }

  /** The one open request to the address, with the token that it carries. */
  function expectRequest(url: string, token: string | null) {
    const request = network.expectOne(url);
    // For `null` the `&&` yields `null`, which is also what `get` answers for a missing header.
    expect(request.request.headers.get('Authorization')).toBe(token && `Token ${token}`);
    return request;
  }

  function heldToken(): string | undefined {
    return store.selectSignal(authenticationFeature.selectUserAuthInfo)()?.auth.token;
  }

  it.each([
    '/assets/i18n/en.json',
    'https://elsewhere.example/api/me/',
    'https://elsewhere.example/?to=/api/',
  ])('keeps the token from %s', (url) => {
    get(url);
    // Even a 401 goes straight to the caller, since these requests leave the interceptor before
    // its error handling.
    expectRequest(url, null).flush(refused.status, refused);

    expect(results).toEqual([401]);
    expect(heldToken()).toBe('old');
  });

  it('renews the login once for all requests that are refused together', () => {
    const urls = ['/api/a/', '/api/b/', '/api/c/'];
    urls.forEach(get);
    for (const url of urls) expectRequest(url, 'old').flush(null, refused);

    // `expectOne` fails on two matches, so the three refusals must have shared the renewal kept
    // under `old`.
    const refresh = expectRequest(REFRESH, 'old');
    expect(refresh.request.body).toEqual({ refresh_token: 'old-refresh' });
    refresh.flush({ token: 'new', exp: 8200, iat: 4600 });

    for (const url of urls) expectRequest(url, 'new').flush(url);
    expect(results).toEqual(urls);
    expect(heldToken()).toBe('new');
  });

  it('only sends a request again when its refusal arrives after a renewal', () => {
    get('/api/slow/');
    get('/api/fast/');
    expectRequest('/api/fast/', 'old').flush(null, refused);
    expectRequest(REFRESH, 'old').flush({ token: 'new', exp: 8200, iat: 4600 });
    expectRequest('/api/fast/', 'new').flush('fast');

    // The store holds `new` by now, which differs from the refused `old`, so the request is
    // repeated without another renewal.
    expectRequest('/api/slow/', 'old').flush(null, refused);

    expectRequest('/api/slow/', 'new').flush('slow');
    expect(results).toEqual(['fast', 'slow']);
  });

  it.each(['before the renewal', 'during the renewal'])(
    'takes the login that another tab stored %s',
    (when) => {
      const store = () => localStorage.setItem('demo-auth-info', JSON.stringify(login('other-tab', 2000)));
      if (when === 'before the renewal') store();
      get('/api/a/');
      expectRequest('/api/a/', 'old').flush(null, refused);
      if (when === 'during the renewal') {
        store();
        // This refusal makes the interceptor read the stored login again; finding `other-tab`
        // instead of `old`, it takes that and reports no failure.
        expectRequest(REFRESH, 'old').flush(null, refused);
      }

      expectRequest('/api/a/', 'other-tab').flush('a');

      expect(results).toEqual(['a']);
      expect(heldToken()).toBe('other-tab');
    },
  );

  it('renews what another tab has stored, if that has run out too', () => {
    const stale = login('other-tab', 2000);
    // 5600 seconds after the start of 1970 is long past, so only the refresh token of this login
    // is of use.
    localStorage.setItem('demo-auth-info', JSON.stringify({ ...stale, auth: { ...stale.auth, exp: 5600 } }));
    get('/api/a/');
    expectRequest('/api/a/', 'old').flush(null, refused);

    const refresh = expectRequest(REFRESH, 'old');
    expect(refresh.request.body).toEqual({ refresh_token: 'other-tab-refresh' });
    refresh.flush(login('new').auth);
    expectRequest('/api/a/', 'new');
  });

  it.each([
    ['ends the login when its renewal is refused', 401, undefined],
    ['keeps the login when its renewal fails otherwise', 500, 'old'],
  ])('%s', (_, status, token) => {
    get('/api/a/');
    get('/api/b/');
    for (const url of ['/api/a/', '/api/b/']) expectRequest(url, 'old').flush(null, refused);
    expectRequest(REFRESH, 'old').flush(null, { status, statusText: 'No' });

    // Both callers get the renewal's own error, a 500 in the second case, not their first 401.
    expect(results).toEqual([status, status]);
    expect(heldToken()).toBe(token);
  });

  it('does not renew a login in order to end it', () => {
    get('/api/auth/logout/');
    expectRequest('/api/auth/logout/', 'old').flush(null, refused);

    expect(results).toEqual([401]);
  });

  it('ends what is renewed after the logout', () => {
    get('/api/a/');
    expectRequest('/api/a/', 'old').flush(null, refused);
    store.dispatch(AuthenticationActions.logoutSuccess());
    expectRequest(REFRESH, 'old').flush(login('new').auth);

    // Neither the store nor `localStorage` has the login any longer, so the renewed one is ended
    // with its own tokens.
    expect(expectRequest('/api/auth/logout/', 'new').request.body).toEqual({ refresh_token: 'new-refresh' });
  });

  it('keeps the renewed login of an app that was left meanwhile out of the next one', () => {
    // This copy tells leaving an app from signing out: as it still has the refused token, the
    // renewed login replaces it.
    localStorage.setItem('demo-auth-info', JSON.stringify(login('old')));
    get('/api/a/');
    expectRequest('/api/a/', 'old').flush(null, refused);
    signIn('other', login('guest'));
    expectRequest(REFRESH, 'old').flush({ token: 'new', exp: 8200, iat: 4600 });

    // Both logins belong to `ann`, so it is the app's name that keeps `new` out of the store. The
    // caller gets the first refusal.
    expect(results).toEqual([401]);
    expect(heldToken()).toBe('guest');
    expect(JSON.parse(localStorage.getItem('demo-auth-info')!).auth).toMatchObject({
      token: 'new',
      refresh_token: 'old-refresh',
    });
  });
});
