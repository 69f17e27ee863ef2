/*
 * Drives DownloadService with a fixed clock and mocked neighbours, so a test decides when an
 * answer to a token refresh arrives. The local `download` builds the module with the login a test
 * wants and starts one download. The three subjects are shared by the tests, which push a new
 * token, a failure or a change of person through them and then look at what `open` and the toasts
 * received.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Subject, of } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AuthenticationActions, AuthenticationApiActions } from '@core/login/store/authentication.actions';
import { ToastService } from '@core/notifications/toast.service';
import { DeviceService } from '@core/services/device.service';
import { WindowToken } from '@core/services/window.token';
import { CurrentPersonService } from '@core/store/current-person.service';
import { DownloadService } from './download.service';

describe('DownloadService', () => {
  const now = Date.parse('2030-05-01T10:00:00Z');
  const open = vi.fn();
  const dispatch = vi.fn();
  const toast = { error: vi.fn(), failure: vi.fn() };
  const success$ = new Subject();
  const failure$ = new Subject();
  const changed$ = new Subject<void>();

  beforeEach(() => {
    vi.useFakeTimers({ now });
    vi.clearAllMocks();
  });

  afterEach(() => vi.useRealTimers());

  function download(
    url: string | null,
    auth?: { download_token: string; download_token_expiry: string },
  ): void {
    TestBed.configureTestingModule({
      providers: [
        { provide: WindowToken, useValue: { open } },
        { provide: DeviceService, useValue: { isSafari: () => false, isIos: () => false } },
        { provide: ToastService, useValue: toast },
        { provide: CurrentPersonService, useValue: { changed$ } },
        {
          provide: AuthenticationFacadeService,
          useValue: {
            // Without `auth` this emits undefined, which the service takes as nobody being signed
            // in.
            getUserAuthInfo: () => of(auth && { auth }),
            refreshDownloadTokenSuccess$: success$,
            refreshDownloadTokenFailure$: failure$,
            dispatch,
          },
        },
      ],
    });
    TestBed.inject(DownloadService).download(url);
  }

  // Expires at exactly the fixed time, which still counts as valid; `expired` is one second older
  // and forces a refresh.
  const valid = { download_token: 'a+b', download_token_expiry: '2030-05-01T10:00:00Z' };
  const expired = { ...valid, download_token_expiry: '2030-05-01T09:59:59Z' };

  // The "+" must arrive as %2B, since a server may read a bare plus in a query as a space. The
  // token joins with "?" or, after an existing query, with "&". An address outside the API gets no
  // token, though the login has one.
  it.each([
    ['/api/file/', undefined, '/api/file/'],
    ['/api/file/', valid, '/api/file/?token=a%2Bb'],
    ['/api/file/?day=1', valid, '/api/file/?day=1&token=a%2Bb'],
    ['https://elsewhere.example/file', valid, 'https://elsewhere.example/file'],
  ])('opens %s with the login %o', (url, auth, expected) => {
    download(url, auth);

    expect(open.mock.calls).toEqual([[expected, '_blank', 'noopener']]);
  });

  // The first parses as a URL but has a scheme that `parseLink` refuses; null fails before it is
  // parsed.
  it.each(['javascript:alert(1)', null])('says that %s can not be opened', (url) => {
    download(url);

    expect(toast.error).toHaveBeenCalledOnce();
    expect(open).not.toHaveBeenCalled();
  });

  it('waits for a new token when the old one has expired', () => {
    download('/api/file/', expired);
    // `dispatch` is a mock and answers nothing, so the download stays pending until the test emits
    // on `success$`.
    expect(dispatch).toHaveBeenCalledWith(AuthenticationActions.refreshDownloadToken());
    expect(open).not.toHaveBeenCalled();

    success$.next(AuthenticationApiActions.getDownloadTokenSuccess({ token: 'new', expires: '' }));

    expect(open).toHaveBeenCalledWith('/api/file/?token=new', '_blank', 'noopener');
  });

  it('opens nothing of somebody who has logged out meanwhile', () => {
    download('/api/my-schedule/', expired);

    // Ends the wait, so the token that follows, which belongs to the next login, finds no
    // subscriber.
    changed$.next();
    success$.next(AuthenticationApiActions.getDownloadTokenSuccess({ token: 'of the next', expires: '' }));

    expect(open).not.toHaveBeenCalled();
  });

  it('ends with a message when there is no new token', () => {
    const error = new HttpErrorResponse({ status: 500 });
    download('/api/file/', expired);

    failure$.next(AuthenticationApiActions.getDownloadTokenFailure({ error }));
    // The failure was the one answer the download waited for. A token fetched later for another
    // download must not open this file after all.
    success$.next(AuthenticationApiActions.getDownloadTokenSuccess({ token: 'for another', expires: '' }));

    expect(toast.failure).toHaveBeenCalledWith(error);
    expect(open).not.toHaveBeenCalled();
  });
});
