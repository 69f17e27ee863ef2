/*
 * Connects sign-in, logout and the wish for web push with the services that carry them out.
 * Signing in opts a phone in and ends in an action with the device's id; logging out ends both the
 * phone's and the browser's registration. Web push runs on request: the browser's subscription
 * goes to the server, and the outcome comes back as an action that a toast effect picks up.
 * Failures are caught inside the inner streams, so the effects keep listening.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { catchError, defer, EMPTY, map, merge, mergeMap, of, switchMap, takeUntil, tap } from 'rxjs';
import { AuthenticationActions, AuthenticationApiActions } from '@core/login/store/authentication.actions';
import { NotificationsActions } from '@core/notifications/store/notifications.actions';
import { ToastService } from '@core/notifications/toast.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AppCoreActions } from '@core/store/app-core.actions';
import { CurrentPersonService } from '@core/store/current-person.service';
import { NotificationsApiService } from '@shell/notifications/notifications-api.service';
import { PushNotificationService } from '../push-notification.service';
import { WebPushService } from '../web-push.service';

/** Phones follow the login; browsers are asked from the person's settings. On both, the messages end with it. */
@Injectable()
export class PushEffects {
  private readonly actions$ = inject(Actions);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly currentPerson = inject(CurrentPersonService);
  private readonly notificationsApi = inject(NotificationsApiService);
  private readonly push = inject(PushNotificationService);
  private readonly toasts = inject(ToastService);
  private readonly webPush = inject(WebPushService);

  /**
   * The wait for an id has no time limit of its own, so a change of person must end it; a later
   * sign-in replaces it too. A failure dispatches nothing, whereas a device without push still
   * gets the success action, with an undefined id.
   */
  readonly optInToPushNotificationsOnLogin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        AuthenticationApiActions.getAuthenticatedPersonSuccess,
        AuthenticationApiActions.initialiseAuthenticationSuccess,
      ),
      concatLatestFrom(() => this.appCore.getAppSettings()),
      switchMap(([{ authenticatedPerson }, settings]) =>
        this.push.optIn(settings, authenticatedPerson).pipe(
          catchError(() => EMPTY),
          takeUntil(this.currentPerson.changed$),
        ),
      ),
      map((osUserId) => AppCoreActions.initialisePushNotificationsSuccess({ osUserId })),
    ),
  );

  /**
   * The two run side by side and catch their own errors. A browser that holds no subscription
   * rejects, and that must not keep the phone from being logged out.
   */
  readonly optOutOfPushNotificationsOnLogout$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthenticationActions.logoutSuccess),
        concatLatestFrom(() => this.appCore.getAppSettings()),
        mergeMap(([, settings]) =>
          merge(
            defer(() => this.push.optOut(settings)).pipe(catchError(() => EMPTY)),
            defer(() => this.webPush.unsubscribe()).pipe(catchError(() => EMPTY)),
          ),
        ),
      ),
    { dispatch: false },
  );

  /**
   * Success needs both the browser's subscription and the server's answer. The one catchError
   * covers unavailable push, a refusal and a failed request alike, and since it sits inside the
   * switchMap the person can ask again.
   */
  readonly requestWebPushPermission$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotificationsActions.requestWebPushPermission),
      concatLatestFrom(() => this.appCore.getAppName()),
      switchMap(([, appName]) =>
        defer(() => this.webPush.subscribe()).pipe(
          switchMap((subscription) =>
            this.notificationsApi.requestPushNotifications(appName ?? '', subscription),
          ),
          map(() => NotificationsActions.subscribeToWebPushNotificationSuccess()),
          catchError((error: unknown) =>
            of(NotificationsActions.subscribeToWebPushNotificationFailure({ error })),
          ),
        ),
      ),
    ),
  );

  /**
   * With dispatch left on, the action that tap passes through would be dispatched again without
   * end; the same goes for the failure below.
   */
  readonly requestWebPushPermissionSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(NotificationsActions.subscribeToWebPushNotificationSuccess),
        tap(() => this.toasts.success('WEB_PUSH_REQUEST_SUCCESS')),
      ),
    { dispatch: false },
  );

  readonly requestWebPushPermissionFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(NotificationsActions.subscribeToWebPushNotificationFailure),
        tap(() => this.toasts.error('WEB_PUSH_REQUEST_FAILURE')),
      ),
    { dispatch: false },
  );
}
