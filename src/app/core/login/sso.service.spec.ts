/*
 * Checks which pages of the in-app browser may hand a token to the app. `SsoService.open` runs
 * against a fake browser and a mock store; the test then plays the browser's events by hand and
 * looks at what was dispatched.
 */
import { TestBed } from '@angular/core/testing';
import { MockStore, provideMockStore } from '@ngrx/store/testing';
import { SsoService } from './sso.service';
import { AuthenticationActions } from './store/authentication.actions';
import { DeviceService } from '@core/services/device.service';
import { environment } from '@core/startup/environment';

/** Stands in for the phone's. */
const { browser, listeners } = vi.hoisted(() => {
  // Holds the latest listener for each event name, so every case replaces those of the case
  // before.
  const listeners: Record<string, (page?: { url: string }) => void> = {};
  const browser = {
    addListener: async (event: string, listener: () => void) => {
      listeners[event] = listener;
      return { remove: async () => undefined };
    },
    close: vi.fn(async () => listeners['browserClosed']()),
    openInWebView: vi.fn(async (_options: { url: string }) => undefined),
  };
  return { browser, listeners };
});
// Vitest moves this call above the imports, so the fake has to come from `vi.hoisted` to exist by
// then.
vi.mock('@capacitor/inappbrowser', () => ({ DefaultWebViewOptions: {}, InAppBrowser: browser }));

describe('SsoService in a native build', () => {
  beforeAll(() => {
    Object.assign(environment, { API_URL: 'https://api.example/api/', SSO_RETURN_HOSTS: ['return.example'] });
  });

  // The environment is one shared object, and the changed values would otherwise stay in it.
  afterAll(() => Object.assign(environment, { API_URL: '/api/', SSO_RETURN_HOSTS: [] }));

  it.each([
    ['from a configured host', 'https://return.example/?token=one-time', 'one-time'],
    ["from the event's own domain", 'https://congress.example/?token=one-time', 'one-time'],
    ['from the API', 'https://api.example/sso/?token=one-time', 'one-time'],
    ['from no other page', 'https://id.example/?token=planted', undefined],
    ['not before there is one', 'https://return.example/form', undefined],
  ])('takes a token %s', async (_, url, authToken) => {
    TestBed.configureTestingModule({
      providers: [
        provideMockStore({
          initialState: { appCore: { appSettings: { custom_domains: ['congress.example/'] } } },
        }),
        { provide: DeviceService, useValue: { isNative: () => true } },
      ],
    });
    const dispatch = vi.spyOn(TestBed.inject(MockStore), 'dispatch');

    await TestBed.inject(SsoService).open('https://id.example/login');
    expect(browser.openInWebView.mock.lastCall?.[0].url).toBe('https://id.example/login');
    listeners['browserPageNavigationCompleted']({ url });
    await vi.waitFor(() => expect(browser.close).toHaveBeenCalledTimes(authToken ? 1 : 0));
    // A found token closes the browser by itself. Otherwise the test closes it, as a person would,
    // to show that nothing is dispatched then either.
    if (!authToken) listeners['browserClosed']();
    // The fake outlives a case, so its calls are cleared for the next count.
    browser.close.mockClear();

    expect(dispatch.mock.calls.flat()).toEqual(
      authToken ? [AuthenticationActions.ssoExchangeToken({ authToken })] : [],
    );
  });
});
