/*
 * Runs the notification services against a real store and effects, with only the HTTP backend, the
 * app name and the signed-in person replaced. Each test creates toasts through a service, then
 * checks the list in the store, the requests sent or the actions recorded. Time is faked, so
 * toasts run out only when a test advances the clock.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { EffectsModule } from '@ngrx/effects';
import { Action, ScannedActionsSubject, StoreModule } from '@ngrx/store';
import { of } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { InAppNotification } from '@core/notifications/notifications.models';
import { NotificationsService } from '@core/notifications/notifications.service';
import { NotificationsFacadeService } from '@core/notifications/store/notifications-facade.service';
import { NotificationsStoreModule } from '@core/notifications/store/notifications-store.module';
import { NotificationsActions } from '@core/notifications/store/notifications.actions';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { ApiNotification, MeetingEvent } from '@shell/alerts/alerts.models';
import { RealtimeNotificationsService } from '@shell/alerts/realtime-notifications.service';
import { AlertsActions } from '@shell/alerts/store/alerts.actions';
import { RealtimeNotificationsEffects } from '@shell/alerts/store/realtime-notifications.effects';

describe('notifications', () => {
  // Shared by all tests, so it is emptied before each one.
  const actions: Action[] = [];
  let service: NotificationsService;
  let realtime: RealtimeNotificationsService;
  let facade: NotificationsFacadeService;
  let http: HttpTestingController;
  let shown: InAppNotification[];

  beforeEach(() => {
    // Comes before anything is created, so that the timers of the toasts are the fake ones.
    vi.useFakeTimers();
    // `strictStateSerializability` makes the store throw when a function gets into its state. A
    // button's handler that slipped through would fail the tests here.
    TestBed.configureTestingModule({
      imports: [
        StoreModule.forRoot(
          {},
          { runtimeChecks: { strictStateSerializability: true, strictActionImmutability: true } },
        ),
        EffectsModule.forRoot([RealtimeNotificationsEffects]),
        NotificationsStoreModule,
      ],
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: AppCoreFacadeService, useValue: { getAppName: () => of('demo') } },
        { provide: AuthenticationFacadeService, useValue: { getAuthenticatedPerson: () => of(undefined) } },
      ],
    });
    service = TestBed.inject(NotificationsService);
    realtime = TestBed.inject(RealtimeNotificationsService);
    facade = TestBed.inject(NotificationsFacadeService);
    http = TestBed.inject(HttpTestingController);
    facade.getNotifications().subscribe((notifications) => (shown = notifications));
    actions.length = 0;
    // Emits each action after the reducers have handled it and replays none, so those from the
    // store's start aren't recorded.
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  });

  // Fake timers would otherwise outlast the test.
  afterEach(() => vi.useRealTimers());

  const press = ({ id }: InAppNotification) =>
    facade.dispatch(NotificationsActions.notificationClicked({ id }));

  it('removes each toast when its own time is up, and keeps those without one', () => {
    service.createNotification({ id: 'a', message: 'first', silent: true });
    service.createNotification({ id: 'b', message: 'stays', duration: 0, silent: true });
    service.createNotification({ id: 'offline', message: 'for now', silent: true });
    // Frees the id. While a toast with it is on show, the reducer ignores another one.
    service.dismissNotification('offline');
    vi.advanceTimersByTime(5000);
    service.createNotification({ id: 'offline', message: 'again', silent: true });
    service.createNotification({ id: 'c', message: 'later', silent: true });
    // Six seconds have passed in all, and 'a' is gone. The first 'offline', made at the same
    // moment, would have been due now too; its timer must not take away the second, which is only
    // one second old. 'b' has a duration of 0 and stays.
    vi.advanceTimersByTime(1000);
    expect(shown.map(({ id }) => id)).toEqual(['b', 'offline', 'c']);
  });

  it('runs the handler of a button, which the store never sees', () => {
    const handler = vi.fn();
    service.createNotification({
      message: 'a',
      silent: true,
      buttons: [{ text: 'Undo', icon: 'undo', handler }],
    });
    // The button read back from the store has only its text and icon, so the service has to find
    // the handler by itself.
    service.runButton(shown[0].buttons![0]);
    expect(handler).toHaveBeenCalledOnce();
  });

  it('names whoever is known of a meeting, and leaves unknown events out', () => {
    const sender = { first_name: 'Ann', last_name: '' };
    // The empty last name leaves no trailing space after 'Ann', and the missing receiver becomes
    // an empty text, not undefined.
    const toast = realtime.createMeetingApiNotification({ event_type: 'invite_sent', sender });
    expect(toast?.translateParams).toEqual({ senderName: 'Ann', receiverName: '' });
    // The cast gets an event past the type that it doesn't list. The count of 1 below is the
    // invitation alone.
    realtime.createMeetingApiNotification({ event_type: 'moved_to_mars' } as unknown as MeetingEvent);
    expect(shown).toHaveLength(1);
  });

  // Covers the parsing: spaces around the title are to go, each `p` is to become a line, and the
  // image inside the second one must leave only 'Hello'.
  const notification = {
    id: 7,
    message: '<h2> New message </h2><p>From Ann</p><p>Hello<img src="x" onerror="alert(1)"></p>',
  } as ApiNotification;

  it('opens the link that the server knows, and marks the notification as read', () => {
    const toast = realtime.createApiDrivenNotification(notification);
    expect(toast).toMatchObject({
      id: 'notification-7',
      title: 'New message',
      message: ['From Ann', 'Hello'],
    });

    // Sets off both requests below. `expectOne` fails if one is absent or sent twice.
    press(toast);
    http
      .expectOne('/api/apps/demo/me/notifications/7/deeplink/')
      .flush({ deeplink: '/demo/chat/3?tab=1&tab=2' });
    http.expectOne('/api/apps/demo/me/notifications/7/read/').flush({});
    expect(shown).toEqual([]);
    expect(actions).toContainEqual(AlertsActions.decrementNotificationsBadge());
    // Going to the page has to be the last action, after the toast has gone and the badge has been
    // lowered. Of `tab=1&tab=2` the last value counts, hence '2'.
    expect(actions.at(-1)).toEqual(
      AppRoutingActions.goToPage({ urlSegments: ['/demo/chat/3'], extras: { queryParams: { tab: '2' } } }),
    );
  });

  it('opens a link of its own at once', () => {
    press(realtime.createApiDrivenNotification({ ...notification, custom_deeplink: '/demo/feed' }));
    // Fails if a request is still open, so neither the link nor the read mark may have been asked
    // of the server here.
    http.verify();
    expect(actions.at(-1)).toEqual(
      AppRoutingActions.goToPage({ urlSegments: ['/demo/feed'], extras: { queryParams: {} } }),
    );
  });
});
