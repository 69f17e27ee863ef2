/*
 * Keeps the alerts, the unread count, the badges, the toasts and the popups in step with the
 * server. Fetched and realtime alerts go into the store; marking one as read goes to the server,
 * and the outcome updates the store, starts a recount and lets the popup queue move on. Reads,
 * listening and the popup queue end when the current person changes. The takeUntil for that sits
 * on inner streams, so the effects themselves live on for the next person.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import {
  catchError,
  concatMap,
  defer,
  EMPTY,
  exhaustMap,
  filter,
  forkJoin,
  map,
  merge,
  mergeMap,
  Observable,
  repeat,
  startWith,
  switchMap,
  take,
  takeUntil,
  tap,
  withLatestFrom,
} from 'rxjs';
import { AlertTypeEnum } from '@core/api-model/alert.enums';
import { isInGroups } from '@core/login/is-in-groups';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ToastService } from '@core/notifications/toast.service';
import { TranslatedLiveAnnouncerService } from '@core/notifications/translated-live-announcer.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { inBackground } from '@core/rest/background-request';
import { retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { WindowToken } from '@core/services/window.token';
import { AlertSoundService } from '@core/sound/alert-sound.service';
import { injectAppRequest } from '@core/store/app-request';
import { CurrentPersonService } from '@core/store/current-person.service';
import { refreshMap } from '@core/store/stream-operators';
import { AlertsApiService } from '../alerts-api.service';
import { Alert, AlertRealtimeEvent } from '../alerts.models';
import { AlertsService } from '../alerts.service';
import { NativeBadgeService } from '../native-badge.service';
import { PwaBadgeService } from '../pwa-badge.service';
import { RealtimeNotificationsService } from '../realtime-notifications.service';
import { AlertsFacadeService } from './alerts-facade.service';
import { AlertsActions, AlertsApiActions } from './alerts.actions';

/** Runs from the moment when the first person has signed in and accepted the terms. */
@Injectable()
export class AlertsEffects {
  /**
   * The injected fields have to stay above the effects. Initialisers run from top to bottom, and
   * createEffect calls its function at once, which already reads actions$ and others.
   */
  private readonly actions$ = inject(Actions);
  private readonly alertsService = inject(AlertsService);
  private readonly announcer = inject(TranslatedLiveAnnouncerService);
  private readonly api = inject(AlertsApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly currentPerson = inject(CurrentPersonService);
  private readonly facade = inject(AlertsFacadeService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly nativeBadge = inject(NativeBadgeService);
  private readonly notifications = inject(RealtimeNotificationsService);
  private readonly pwaBadge = inject(PwaBadgeService);
  private readonly request = injectAppRequest();
  private readonly sound = inject(AlertSoundService);
  private readonly toasts = inject(ToastService);
  private readonly window = inject(WindowToken);

  /** From the first "Fetch Alerts" on: before that the person may still have to accept the terms. */
  readonly listenForAlerts$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AlertsActions.fetchAlerts),
      exhaustMap(() =>
        this.realtime.getEvents<Alert>(AlertRealtimeEvent.Sent).pipe(takeUntil(this.currentPerson.changed$)),
      ),
      concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
      mergeMap(([news, person]): Action[] => {
        // News was lost, so both the alerts and the count are read again. The fetchAlerts sent
        // here doesn't start a second listener, since exhaustMap ignores it while the first is
        // running.
        if (news === 'missed')
          return [AlertsActions.fetchAlerts(), AlertsActions.fetchUnreadNotificationCount()];
        const { record: alert } = news;
        // The person is the one known when the alert arrives. If the group check fails, the empty
        // array makes mergeMap emit no action, and the alert never reaches the store.
        return isInGroups(person, alert.groups) ? [AlertsActions.realtimeNewAlert({ alert })] : [];
      }),
    ),
  );

  /** Alerts of the other types have toasts, which make the sound themselves. */
  readonly playSoundOnNewRealtimeAlert$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AlertsActions.realtimeNewAlert),
        filter(({ alert }) => alert.alert_type === AlertTypeEnum.Popup),
        tap(() => this.sound.play()),
      ),
    { dispatch: false },
  );

  /**
   * A newer fetch cancels the one under way, so an older answer can't arrive last. Archived alerts
   * are dropped before the store, which keeps them out of the popups as well.
   */
  readonly fetchAlerts$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AlertsActions.fetchAlerts),
      switchMap(() =>
        this.read(
          (appName) => this.api.getAlerts(appName),
          (alerts) =>
            AlertsApiActions.fetchAlertsSuccess({ alerts: alerts.filter(({ archived }) => !archived) }),
        ),
      ),
    ),
  );

  /**
   * The answer is always passed on first, and a second fetch follows if the badge moved meanwhile.
   * Say the server answers 4 while an increment comes in: the store is set to 4, and the next
   * answer brings the 5. This repeats until a request passes without such a change.
   */
  readonly fetchInitialNotificationCount$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AlertsActions.fetchUnreadNotificationCount),
      refreshMap(() =>
        this.readCount().pipe(
          withLatestFrom(this.hasCountChanged()),
          // The answer may lack what has changed since it was asked for.
          mergeMap(([outcome, hasChanged]) =>
            hasChanged ? [outcome, AlertsActions.fetchUnreadNotificationCount()] : [outcome],
          ),
        ),
      ),
    ),
  );

  /**
   * Only the server knows whether what was read had been counted: not every alert has a row, and a row may have
   * been read before, elsewhere.
   */
  readonly countAnew$ = createEffect(() =>
    merge(
      this.actions$.pipe(
        ofType(
          AlertsApiActions.markAlertAsReadSuccess,
          AlertsApiActions.markAsReadSuccess,
          AlertsApiActions.archiveSuccess,
          AlertsApiActions.unarchiveSuccess,
        ),
      ),
      this.actions$.pipe(
        ofType(AlertsActions.realtimeNewAlert),
        filter(({ alert }) => alert.alert_type === AlertTypeEnum.Popup),
      ),
    ).pipe(map(() => AlertsActions.fetchUnreadNotificationCount())),
  );

  /** Once a run, when both the alerts and their number have been read. */
  readonly showDigest$ = createEffect(
    () =>
      forkJoin([
        this.actions$.pipe(
          ofType(AlertsApiActions.fetchAlertsSuccess),
          filter(() => !this.window.location.pathname.includes('/alerts')),
          take(1),
        ),
        this.actions$.pipe(ofType(AlertsActions.updateStoredNotificationCount), take(1)),
      ]).pipe(
        concatLatestFrom(() => this.facade.getUnreadAlertCount()),
        filter(([, count]) => count > 0),
        tap(([, count]) => {
          // The count comes from the store after both reads are in, so it includes steps made in
          // between. The forkJoin emits once at most: if the count is zero at that moment, no
          // digest follows later in the run either.
          this.notifications.createAlertsDigestNotification(count);
          // The toast itself comes and goes with menus and dialogs, and isn't read out each time.
          void this.announcer.announce('ALERTS_DIGEST_TITLE', { translateParams: { count } });
        }),
      ),
    { dispatch: false },
  );

  /**
   * The concatMap writes one count at a time, so a slow write of 3 can't finish after the write of
   * 4 and leave the wrong number. The catchError sits on the single write; further out, the first
   * failure would end the updates for good.
   */
  readonly updateBadgeNumber$ = createEffect(
    () =>
      this.facade
        .getBadgeNumber()
        .pipe(
          concatMap((count) =>
            defer(() =>
              Promise.all([this.nativeBadge.setNativeBadge(count), this.pwaBadge.setPwaBadge(count)]),
            ).pipe(catchError(() => EMPTY)),
          ),
        ),
    { dispatch: false },
  );

  /**
   * With mergeMap, alerts marked in quick succession are sent side by side and none is cancelled.
   * The failure carries the alert along with the error, because showPopup looks for its id.
   */
  readonly markRead$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AlertsActions.markAsRead),
      mergeMap(({ alert }) =>
        this.request(
          (appName) => this.api.sendRead(alert.id, appName),
          () => AlertsApiActions.markAlertAsReadSuccess({ alert }),
          ({ error }) => AlertsApiActions.markAsReadFailure({ alert, error }),
        ),
      ),
    ),
  );

  /** One popup after another, the earliest first. */
  readonly showModalAlert$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AlertsApiActions.fetchAlertsSuccess),
        exhaustMap(() =>
          defer(() => this.getNextPopup()).pipe(
            switchMap((alert) => this.showPopup(alert)),
            repeat(),
            takeUntil(this.currentPerson.changed$),
            // The alert is still unread, and comes again after the next fetch.
            catchError(() => EMPTY),
          ),
        ),
      ),
    { dispatch: false },
  );

  /**
   * NgRx finds effects as properties of the instance, so the result of toastOn has to be kept in a
   * field; a bare call would show no toast.
   */
  readonly archiveSuccessToast$ = this.toastOn(AlertsApiActions.archiveSuccess, 'ALERTS_TOAST_ARCHIVED');
  readonly unarchiveSuccessToast$ = this.toastOn(
    AlertsApiActions.unarchiveSuccess,
    'ALERTS_TOAST_UNARCHIVED',
  );
  readonly archiveAllSuccessToast$ = this.toastOn(
    AlertsApiActions.archiveAllSuccess,
    'ALERTS_TOAST_ALL_ARCHIVED',
  );
  readonly markAllReadSuccess$ = this.toastOn(AlertsApiActions.markAllAsReadSuccess, 'ALERTS_TOAST_ALL_READ');

  /** Waits until somebody may see the app, and gives up when that ends. */
  private read<T>(
    send: (appName: string) => Observable<T>,
    onSuccess: (answer: T) => Action,
  ): Observable<Action> {
    // The retries are inside the request, which therefore sees only the final outcome. Standing
    // last, takeUntil covers the wait for access as well as the request, and ends both without an
    // action. The alerts and the count share one failure action, so it doesn't tell which of them
    // failed.
    return this.authentication.hasAppAccessAndAuthenticated().pipe(
      filter((hasAccess) => hasAccess),
      take(1),
      switchMap(() =>
        this.request(
          (appName) => send(appName).pipe(retryUntilAnswered()),
          onSuccess,
          AlertsApiActions.fetchAlertsFailure,
        ),
      ),
      takeUntil(this.currentPerson.changed$),
    );
  }

  /**
   * Only the count of the answer is used, hence the limit of 0.
   */
  private readCount(): Observable<Action> {
    return this.read(
      // Archived entries don't count, read or not.
      (appName) =>
        this.api.getPagedNotifications(
          appName,
          { read: false, archived: false, limit: 0, offset: 0 },
          inBackground(),
        ),
      ({ count }) => AlertsActions.updateStoredNotificationCount({ count }),
    );
  }

  /**
   * Subscribed afresh for each request, so only changes made during that request matter. It has to
   * start with false, because withLatestFrom drops the answer as long as this stream hasn't
   * emitted.
   */
  private hasCountChanged(): Observable<boolean> {
    return this.actions$.pipe(
      ofType(AlertsActions.incrementNotificationsBadge, AlertsActions.decrementNotificationsBadge),
      map(() => true),
      startWith(false),
    );
  }

  /**
   * The list is the latest first, so the last one left after the filter is the earliest: of popups
   * starting at 12, 10 and 9 o'clock, with the last expired, it picks 10. With none left it keeps
   * waiting, so a popup that arrives later in realtime is shown without another fetch. Expiry is
   * checked when the list emits, not while waiting.
   */
  private getNextPopup(): Observable<Alert> {
    return this.facade.getUnreadPopupAlerts().pipe(
      map((alerts) => this.alertsService.filterExpiredAlerts(alerts).at(-1)),
      filter((alert) => !!alert),
      take(1),
    );
  }

  /** Ends once the dialog is closed and the alert marked as read, and fails when it can't be marked. */
  private showPopup(alert: Alert): Observable<unknown> {
    // Other alerts may be marked at the same time, hence the comparison of ids.
    const marked$ = this.actions$.pipe(
      ofType(AlertsApiActions.markAlertAsReadSuccess, AlertsApiActions.markAsReadFailure),
      filter((outcome) => outcome.alert.id === alert.id),
      take(1),
      tap((outcome) => {
        // Throwing ends the popup queue until the next fetch. If the failure merely completed the
        // stream, repeat would pick the same alert, still unread, and open it again at once.
        if ('error' in outcome) throw outcome.error;
      }),
    );
    // Both are subscribed together, so an outcome that arrives while the dialog is open isn't
    // missed. Effects see an action after the reducer has handled it, so the alert is already read
    // in the store when repeat asks for the next one. An error in either half unsubscribes the
    // other, which closes an open dialog.
    return forkJoin([this.alertsService.showAlertModalDialog(alert), marked$]);
  }

  /**
   * The text's key doubles as the toast's id, so repeated toasts of one kind share an id. The
   * stream dispatches nothing; otherwise it would send the action it listens to again, without
   * end.
   */
  private toastOn(action: { type: string }, text: string) {
    return createEffect(
      () =>
        this.actions$.pipe(
          ofType(action.type),
          tap(() => this.toasts.success(text, { id: text })),
        ),
      { dispatch: false },
    );
  }
}
