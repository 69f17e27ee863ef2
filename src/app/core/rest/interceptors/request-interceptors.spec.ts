/*
 * Sends requests through the whole list of interceptors in its real order, with a mocked network,
 * store, toast and dialog. `send` starts a request and notes the status of its failure, `fail`
 * answers the one that is open, and the tests compare headers, attempts and reactions. Time is
 * faked, so pauses and limits pass only when a test advances them.
 */
import { HttpClient, HttpEventType, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideMockActions } from '@ngrx/effects/testing';
import { provideMockStore, MockStore } from '@ngrx/store/testing';
import { EMPTY, of } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { AuthInterceptorActions } from '@core/login/store/authentication.actions';
import { authenticationFeature } from '@core/login/store/authentication.reducer';
import { ToastService } from '@core/notifications/toast.service';
import { navigationHistoryFeature } from '@core/routing/navigation-history/store/navigation-history.reducer';
import { AppCoreActions } from '@core/store/app-core.actions';
import { selectAppName, selectAppSettings, selectOneSignalUserId } from '@core/store/app-core.reducer';
import { AppSettings } from '@core/store/app-settings.models';
import { requestInterceptors } from './request-interceptors';

/**
 * The expected values in the header test follow this order.
 */
const OWN_HEADERS = ['Accept-Language', 'X-OV-Device-ID', 'X-ONESIGNAL-USER-ID', 'X-OV-APP-ENTRY-POINT'];

describe('requestInterceptors', () => {
  const toast = { error: vi.fn() };
  // Emits and completes at once, like a dialog closed immediately, so the failure behind it
  // reaches the caller without a wait.
  const dialog = { showError: vi.fn(() => of({})) };
  let http: HttpClient;
  let network: HttpTestingController;
  let store: MockStore;
  let status: number | undefined;

  beforeEach(() => {
    vi.useFakeTimers();
    vi.clearAllMocks();
    localStorage.clear();
    // The storage service keeps a plain value wrapped under `$$_`.
    localStorage.setItem('device-id', JSON.stringify({ $$_: 'phone-1' }));
    // Nobody is signed in, and the empty history leaves no page to go back to, which is why a
    // refused read leads home.
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors(requestInterceptors)),
        provideHttpClientTesting(),
        provideMockActions(EMPTY),
        provideMockStore({
          selectors: [
            { selector: selectAppName, value: 'demo' },
            { selector: selectAppSettings, value: { url_name: 'demo', language: 'de' } as AppSettings },
            { selector: selectOneSignalUserId, value: 'push-1' },
            { selector: authenticationFeature.selectUserAuthInfo, value: undefined },
            { selector: navigationHistoryFeature.selectHistory, value: [] },
          ],
        }),
        { provide: ToastService, useValue: toast },
        { provide: DialogService, useValue: dialog },
      ],
    });
    http = TestBed.inject(HttpClient);
    network = TestBed.inject(HttpTestingController);
    store = TestBed.inject(MockStore);
    vi.spyOn(store, 'dispatch');
    // Stays undefined as long as no failure has reached the caller.
    status = undefined;
  });

  afterEach(() => {
    // Fails the test if a request is still unanswered that it didn't expect, so one retry too many
    // is noticed here.
    network.verify();
    vi.useRealTimers();
  });

  function send(method: string, url: string): void {
    http.request(method, url).subscribe({ error: (error) => (status = error.status) });
  }

  const post = (url: string) => send('POST', url);

  // `expectOne` throws unless exactly one such request is open. The default body is an object, so
  // a 403 counts as the platform's own refusal, and it holds no `non_field_errors`, so no dialog
  // opens.
  function fail(url: string, status: number, body: object | string = { detail: 'No.' }): void {
    network.expectOne(url).flush(body, { status, statusText: 'No' });
  }

  // null means that the header is absent. A login carries language and device but neither push id
  // nor entry point, and another site learns nothing.
  it.each([
    ['/api/apps/demo/modules/', ['de', 'phone-1', 'push-1', 'demo']],
    ['/api/v2/apps/demo/auth/login/', ['de', 'phone-1', null, null]],
    ['https://elsewhere.example/api/', [null, null, null, null]],
  ])('identifies the device and the app to %s as far as that may know them', (url, expected) => {
    post(url);

    const { headers } = network.expectOne(url).request;
    expect(OWN_HEADERS.map((name) => headers.get(name))).toEqual(expected);
  });

  // The portal's entry is stored bare, the container's wrapped under `$$_`. With neither, the
  // entry point would be the app's own name.
  it.each([
    ['portal-config of the app', 'demo-portal-config', { target: 'demo', portal: 'fair' }, 'fair'],
    ['app chosen in the container', 'ov-container-new', { $$_: 'demo' }, 'container'],
  ])('names the way into the app by the %s', (_, key, value, entryPoint) => {
    localStorage.setItem(key, JSON.stringify(value));

    post('/api/me/');

    expect(network.expectOne('/api/me/').request.headers.get('X-OV-APP-ENTRY-POINT')).toBe(entryPoint);
  });

  // Six is the first attempt and five retries. A 500 is repeated only on login routes, a 503 on
  // the others too.
  it.each([
    ['/api/v2/apps/demo/auth/login/', 500, 6],
    ['/api/apps/demo/check-email/', 502, 6],
    ['/api/apps/demo/modules/', 500, 1],
    ['/api/apps/demo/modules/', 503, 6],
  ])('sends a request to %s that fails with %d %d times', async (url, failure, times) => {
    post(url);
    for (let attempt = 0; attempt < times; attempt++) {
      expect(status).toBeUndefined();
      fail(url, failure);
      // Exactly the pause before the next attempt: 300, 600, 1200, 2400, then 4800 ms. The last
      // one starts after 4500 ms, still within the 8 s in which a retry may be scheduled. After
      // the final failure the clock moves on as well, so that a seventh request would show up.
      await vi.advanceTimersByTimeAsync(300 * 2 ** attempt);
    }

    expect(status).toBe(failure);
  });

  it.each(['/api/apps/demo/notes/', '/api/v2/apps/demo/auth/login/'])(
    'gives up on %s after 12 s of silence, and does not send it again',
    async (url) => {
      post(url);
      const sent = network.expectOne(url);
      await vi.advanceTimersByTimeAsync(10_000);
      // Progress starts the 12 s anew: 11 s later the request is still alive, though 21 s have
      // passed in all, and 2 s more exceed the limit.
      sent.event({ type: HttpEventType.DownloadProgress, loaded: 1 });
      await vi.advanceTimersByTimeAsync(11_000);
      expect(status).toBeUndefined();
      await vi.advanceTimersByTimeAsync(2000);

      // Status 0 is worth a retry on login routes, but the time limit lies outside that retry and
      // cancels it too. The 1 s left after the limit would be enough for a new attempt to appear.
      expect([status, sent.cancelled]).toEqual([0, true]);
    },
  );

  // A 429 is normally sent again. The dialog marks this error as told, which stops the outer
  // retry, so one answer settles it. Only the first of several objections is shown.
  it("shows the server's objection before the failure reaches the caller", () => {
    post('/api/me/');
    fail('/api/me/', 429, { non_field_errors: ['Wrong password.', 'Try again.'] });

    expect(dialog.showError).toHaveBeenCalledWith({ message: 'Wrong password.' });
    expect(status).toBe(429);
  });

  // A refused read shows a toast and goes home, a refused write only shows the toast. A refused
  // token refresh ends the login if it concerns the open app 'demo', but not for 'left'. Refused
  // entry to a portal app and a 403 from another site cause no reaction; the caller gets the
  // status in each case.
  it.each([
    ['GET', '/api/apps/demo/sessions/1/', ['UNAVAILABLE_RESOURCE'], [AppCoreActions.navigateHome()]],
    ['POST', '/api/apps/demo/feedposts/1/comments/', ['UNAVAILABLE_RESOURCE'], []],
    [
      'POST',
      '/api/apps/demo/refresh-token/',
      ['UNAUTHORISED_TOAST_MESSAGE'],
      [
        AuthInterceptorActions.refreshTokenFailure({ error: expect.anything() }),
        AppCoreActions.initialiseApp({ appName: 'demo' }),
      ],
    ],
    ['POST', '/api/apps/left/refresh-token/', [], []],
    ['POST', '/api/apps/demo/portal/apps/7/authorize/', [], []],
    ['GET', 'https://elsewhere.example/file', [], []],
  ])('reacts to a 403 of %s %s', (method, url, toasts, actions) => {
    send(method, url);
    fail(url, 403);

    expect(toast.error.mock.calls.flat()).toEqual(toasts);
    expect(vi.mocked(store.dispatch).mock.calls.flat()).toEqual(actions);
    expect(status).toBe(403);
  });

  it('tells nobody of a refusal that comes once another event or person is there', () => {
    post('/api/apps/demo/sessions/1/');
    // The request went out while 'demo' was open. The new app name takes effect with
    // `refreshState`, before the answer arrives.
    store.overrideSelector(selectAppName, 'fair');
    store.refreshState();
    // This body would open the dialog and the status would raise the toast, so one answer puts
    // both interceptors to the test.
    fail('/api/apps/demo/sessions/1/', 403, { non_field_errors: ['Not for you.'] });

    for (const reaction of [toast.error, dialog.showError, store.dispatch]) {
      expect(reaction).not.toHaveBeenCalled();
    }
    expect(status).toBe(403);
  });
});
