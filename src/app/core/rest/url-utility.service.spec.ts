/*
 * Checks where `UrlUtilityService` sends an address by putting a recorder at its four exits: the
 * window, the two methods of the download service and the store. Each recorder writes one line
 * into the shared `opened` list, beginning with the way taken, such as `download` or `inside`. The
 * tests call the service and compare the whole list, so an opening too many fails just like a
 * wrong one. Setup must empty the list and fill in the hosts before each test.
 */
import { TestBed } from '@angular/core/testing';
import { provideMockStore, MockStore } from '@ngrx/store/testing';
import { DeviceService } from '@core/services/device.service';
import { WindowToken } from '@core/services/window.token';
import { environment } from '@core/startup/environment';
import { selectAppSettings } from '@core/store/app-core.reducer';
import { AppSettings } from '@core/store/app-settings.models';
import { DownloadService } from './download.service';
import { UrlUtilityService } from './url-utility.service';

describe('UrlUtilityService', () => {
  // Constant because the stubs keep pushing into this very array; `beforeEach` empties it in
  // place.
  const opened: string[] = [];
  let service: UrlUtilityService;
  let store: MockStore;

  beforeEach(() => {
    opened.length = 0;
    // Three different hosts, so that a result shows which rule has matched: the platform's, the
    // meeting server's, and `events.example`, on which the page itself runs.
    Object.assign(environment, {
      API_URL: 'https://events.example/api/',
      PLATFORM_HOST: 'web.example',
      MEETING_HOST: 'meet.example',
    });
    // Relative addresses are resolved against `baseURI`, while `location` decides what counts as
    // the client's own host.
    const page = {
      location: { protocol: 'https:', host: 'events.example' },
      document: { baseURI: 'https://events.example/' },
      open: (url: string, target: string, features: string) => opened.push(`${target} ${url} ${features}`),
    };
    TestBed.configureTestingModule({
      providers: [
        provideMockStore(),
        { provide: WindowToken, useValue: page },
        { provide: DeviceService, useValue: { isSafari: () => false, isIos: () => false } },
        {
          provide: DownloadService,
          useValue: {
            download: (url: string) => opened.push(`download ${url}`),
            open: (url: string) => opened.push(`outside ${url}`),
          },
        },
      ],
    });
    store = TestBed.inject(MockStore);
    // The domain ends in a slash on purpose: it has to be stripped before `congress.example` can
    // match the host of a link.
    store.overrideSelector(selectAppSettings, {
      url_name: 'demo',
      custom_domains: ['congress.example/'],
    } as AppSettings);
    service = TestBed.inject(UrlUtilityService);
    // Nothing reaches the store; the action's contents are noted instead. The path begins with an
    // empty segment, so joining `['', 'demo', 'login']` gives `/demo/login`.
    vi.spyOn(store, 'dispatch').mockImplementation(((action: {
      urlSegments: string[];
      extras: { queryParams: object };
    }) =>
      opened.push(
        `inside ${action.urlSegments.join('/')} ${JSON.stringify(action.extras.queryParams)}`,
      )) as never);
  });

  // The environment is one object for the whole module, so what a test writes into it would
  // outlast that test.
  afterEach(() => Object.assign(environment, { API_URL: '/api/', PLATFORM_HOST: '', MEETING_HOST: '' }));

  // Pairs that differ in one point mark the borders: `demo2` is not the app `demo`,
  // `WEB.example/Demo` matches despite its capitals, and `//elsewhere.example/demo` is no path of
  // the client although it begins with a slash. The login token disappears on the client's own
  // hosts, even when the link opens outside, and stays on others.
  it.each([
    ['', []],
    ['javascript:alert(1)', []],
    ['data:text/html,hello', []],
    ['file:///etc/hosts', []],
    ['sms:+4930', ['outside sms:+4930']],
    ['/other/caf%C3%A9?day=1&day=2', ['inside /other/café {"day":["1","2"]}']],
    ['https://events.example/demo/modules/7/agenda', ['inside /demo/modules/7/agenda {}']],
    ['/other?sso_token=mine&day=1', ['inside /other {"day":["1"]}']],
    ['https://web.example/other?sso_token=mine', ['outside https://web.example/other']],
    ['https://elsewhere.example/?sso_token=1', ['outside https://elsewhere.example/?sso_token=1']],
    ['https://WEB.example/Demo', ['inside /Demo {}']],
    ['https://congress.example/demo/login', ['inside /demo/login {}']],
    ['https://events.example/demo2/login', ['outside https://events.example/demo2/login']],
    ['https://elsewhere.example/demo/login', ['outside https://elsewhere.example/demo/login']],
    ['//elsewhere.example/demo', ['outside https://elsewhere.example/demo']],
    ['elsewhere.example/page', ['outside https://elsewhere.example/page']],
    ['/api/apps/demo/report/', ['download https://events.example/api/apps/demo/report/']],
    ['https://meet.example/demo/1', ['_system https://meet.example/demo/1 noopener']],
    ['mailto:ann@example.org', ['_system mailto:ann@example.org noopener']],
  ])('opens "%s" where it belongs', (url, expected) => {
    service.open(url);

    // An empty list means that the address was refused and no exit was used.
    expect(opened).toEqual(expected);
  });

  it('dials a number without its blanks and brackets', () => {
    service.openPhoneNumber('+49 (30) 12-34');

    expect(opened).toEqual(['outside tel:+49301234']);
  });

  it('takes only paths for its own before an app is open', () => {
    // Without settings there is no app name to compare a full address with.
    store.overrideSelector(selectAppSettings, undefined);
    // Makes the mock store emit again, so that the new selector result arrives.
    store.refreshState();

    service.open('https://events.example/demo/login');
    service.open('/demo/login');

    expect(opened).toEqual(['outside https://events.example/demo/login', 'inside /demo/login {}']);
  });
});
