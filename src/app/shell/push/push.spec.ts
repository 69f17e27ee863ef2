/*
 * Tests the push effects together with the real push services, from a dispatched action to the
 * resulting actions, toasts and requests. The native side is replaced at Capacitor's bridge and
 * the browser side at SwPush, so the code between them runs as it is. Fake timers make the waiting
 * for a device id exact, and each test calls setUp before it dispatches. The recorded actions and
 * reading times are shared variables that setUp starts afresh.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { SwPush } from '@angular/service-worker';
import { Capacitor } from '@capacitor/core';
import { EffectsModule } from '@ngrx/effects';
import { Action, ScannedActionsSubject, Store, StoreModule } from '@ngrx/store';
import { of } from 'rxjs';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { AuthenticationActions, AuthenticationApiActions } from '@core/login/store/authentication.actions';
import { authenticationFeature } from '@core/login/store/authentication.reducer';
import { NotificationsActions } from '@core/notifications/store/notifications.actions';
import { ToastService } from '@core/notifications/toast.service';
import { DeviceService } from '@core/services/device.service';
import { environment } from '@core/startup/environment';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AppCoreActions } from '@core/store/app-core.actions';
import { appCoreFeature } from '@core/store/app-core.reducer';
import { PushModule } from './push.module';

const SIGNED_IN = AuthenticationApiActions.getAuthenticatedPersonSuccess({
  authenticatedPerson: { id: 7 } as AuthenticatedPerson,
});

describe('push messages', () => {
  // Milliseconds after setUp at which the device id was asked for.
  const readings: number[] = [];
  const toast = { success: vi.fn(), error: vi.fn() };
  const requestSubscription = vi.fn();
  const unsubscribe = vi.fn(async () => undefined);
  // The keys are the method names under which the plugin calls its native side; they also make up
  // the header below, so a method missing here is unknown to the bridge.
  const phone = {
    initialize: async () => undefined,
    optInPushSubscription: async () => undefined,
    login: async () => undefined,
    logout: async () => undefined,
    canRequestPermission: async () => ({ canRequest: true }),
    requestPermission: vi.fn(),
    getPushSubscriptionId: vi.fn(),
  };
  let actions: Action[];
  let store: Store;

  // Stands in for the native bridge: the header announces the methods, and nativePromise receives
  // the calls. It is in place before any test makes the service import the plugin.
  beforeAll(() => {
    const methods = Object.keys(phone).map((name) => ({ name, rtype: 'promise' }));
    Object.assign(Capacitor, {
      PluginHeaders: [{ name: 'OneSignalCapacitor', methods }],
      // Arguments of the call are dropped, so these tests don't check which app id or person is
      // passed on.
      nativePromise: (_plugin: string, method: keyof typeof phone) => phone[method](),
    });
  });

  // Needs the fake clock to be running already, as it takes its start from Date.now(). By default
  // the permission is granted and the id never comes.
  function setUp({ isNative = true, granted = true, idAfter = Infinity }): void {
    const start = Date.now();
    // Emptied in place, since the array is a constant that the mock writes to.
    readings.length = 0;
    phone.requestPermission.mockResolvedValue({ permission: granted });
    // With idAfter 7000, the reading at 6000 still gives null and the one at 9000 gives the id.
    phone.getPushSubscriptionId.mockImplementation(async () => {
      readings.push(Date.now() - start);
      return { id: Date.now() - start >= idAfter ? 'this-phone' : null };
    });
    TestBed.configureTestingModule({
      imports: [
        StoreModule.forRoot({
          appCore: appCoreFeature.reducer,
          authentication: authenticationFeature.reducer,
        }),
        EffectsModule.forRoot([]),
        PushModule,
      ],
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: DeviceService, useValue: { isNative: () => isNative } },
        {
          provide: SwPush,
          useValue: { isEnabled: true, subscription: of(null), requestSubscription, unsubscribe },
        },
        { provide: ToastService, useValue: toast },
        {
          provide: AppCoreFacadeService,
          useValue: {
            getAppName: () => of('demo'),
            getAppSettings: () => of({ url_name: 'demo', os_app: 'push-app' }),
          },
        },
      ],
    });
    store = TestBed.inject(Store);
    actions = [];
    // Records what the effects dispatch as well as what the tests do.
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  }

  beforeEach(() => vi.useFakeTimers());
  afterEach(() => {
    vi.useRealTimers();
    // The environment is one object for the whole file; without this the browser test would leave
    // web push switched on.
    Object.assign(environment, { PWA_ENABLED: false, WEB_PUSH_PUBLIC_KEY: '' });
  });

  // An id that is found ends the readings, even though the clock runs on to 20000. After a refusal
  // there is a single reading and no wait. In a browser no app id is found, so the service isn't
  // asked at all, yet the action still goes out without an id.
  it.each([
    { title: 'an id that is there', options: { idAfter: 0 }, expected: ['this-phone'], at: [0] },
    {
      title: 'an id that takes a while',
      options: { idAfter: 7000 },
      expected: ['this-phone'],
      at: [0, 3000, 6000, 9000],
    },
    { title: 'no id after a refusal', options: { granted: false }, expected: [undefined], at: [0] },
    { title: 'no id in a browser', options: { isNative: false }, expected: [undefined], at: [] },
  ])('reads $title', async ({ options, expected, at }) => {
    setUp(options);
    store.dispatch(SIGNED_IN);
    // The plugin is loaded by a dynamic import, which advancing the fake timers alone doesn't wait
    // for.
    await vi.dynamicImportSettled();
    await vi.advanceTimersByTimeAsync(20_000);

    // Keeps undefined ids in the list, so that [undefined] means one action without an id and []
    // would mean no action.
    const ids = actions.flatMap((action) =>
      action.type === AppCoreActions.initialisePushNotificationsSuccess.type
        ? [(action as ReturnType<typeof AppCoreActions.initialisePushNotificationsSuccess>).osUserId]
        : [],
    );
    expect(ids).toEqual(expected);
    expect(readings).toEqual(at);
  });

  it('stops reading when the person logs out', async () => {
    setUp({});
    store.dispatch(SIGNED_IN);
    await vi.dynamicImportSettled();
    // Far enough for the readings at 0 and 3000, but short of the one at 6000, which the logout
    // has to prevent.
    await vi.advanceTimersByTimeAsync(4000);
    store.dispatch(AuthenticationActions.logoutSuccess());
    await vi.advanceTimersByTimeAsync(20_000);
    expect(readings).toEqual([0, 3000]);
  });

  it('registers a browser, and asks again after a refusal', async () => {
    Object.assign(environment, { PWA_ENABLED: true, WEB_PUSH_PUBLIC_KEY: 'key' });
    setUp({ isNative: false });
    // The first request is refused and the second succeeds, which shows that the effect outlives a
    // failure.
    requestSubscription.mockRejectedValueOnce(new Error('refused')).mockResolvedValueOnce({
      toJSON: () => ({ endpoint: 'https://push.example/1', keys: { auth: 'a', p256dh: 'p' } }),
    });

    store.dispatch(NotificationsActions.requestWebPushPermission());
    await vi.advanceTimersByTimeAsync(0);
    expect(toast.error).toHaveBeenCalledWith('WEB_PUSH_REQUEST_FAILURE');

    store.dispatch(NotificationsActions.requestWebPushPermission());
    await vi.advanceTimersByTimeAsync(0);
    const request = TestBed.inject(HttpTestingController).expectOne({ method: 'POST' });
    expect(request.request.body).toEqual({ endpoint: 'https://push.example/1', auth: 'a', p256dh: 'p' });
    // The browser's consent isn't enough: success is announced after the server has answered.
    expect(toast.success).not.toHaveBeenCalled();
    request.flush({});
    expect(toast.success).toHaveBeenCalledWith('WEB_PUSH_REQUEST_SUCCESS');
  });
});
