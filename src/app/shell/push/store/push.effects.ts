import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import {
  catchError,
  defer,
  EMPTY,
  filter,
  map,
  merge,
  mergeMap,
  Observable,
  of,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import {
  AuthenticationActions,
  AuthenticationApiActions,
  AuthInterceptorActions,
} from '@auth/store/authentication.actions';
import { AuthenticationFacadeService } from '@auth/store/authentication-facade.service';
import { AppCoreActions } from '@core/store/app-core.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { CurrentPersonService } from '@core/store/current-person.service';
import { NotificationsApiService } from '@shell/notifications/notifications-api.service';
import { NotificationsActions } from '@shell/notifications/store/notifications.actions';
import { ToastService } from '@ui/frame/toast.service';
import { PushNotificationService } from '../push-notification.service';
import { WebPushService } from '../web-push.service';

/** Phones follow the login; browsers are asked from the person's settings. On both, the messages end with it. */
@Injectable()
export class PushEffects {
  private readonly actions$ = inject(Actions);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly currentPerson = inject(CurrentPersonService);
  private readonly notificationsApi = inject(NotificationsApiService);
  private readonly push = inject(PushNotificationService);
  private readonly toasts = inject(ToastService);
  private readonly webPush = inject(WebPushService);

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

  readonly optOutOfPushNotificationsOnLogout$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthenticationActions.logoutSuccess, AuthInterceptorActions.refreshTokenFailure),
        // Not when a login has merely run out.
        filter((action) => !('error' in action) || action.error?.status === 403),
        concatLatestFrom(() => this.appCore.getAppSettings()),
        mergeMap(([, settings]) =>
          merge(defer(() => this.push.optOut(settings)).pipe(catchError(() => EMPTY)), this.endWebPush()),
        ),
      ),
    { dispatch: false },
  );

  /** Those of a login that has run out go on until somebody else signs in. */
  readonly endOthersWebPush$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          AuthenticationApiActions.getAuthenticatedPersonSuccess,
          AuthenticationApiActions.initialiseAuthenticationSuccess,
        ),
        concatLatestFrom(() => this.authentication.getUser()),
        filter(([, user]) => !!user && this.webPush.isOfSomebodyElse(user.username)),
        mergeMap(() => this.endWebPush()),
      ),
    { dispatch: false },
  );

  readonly requestWebPushPermission$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotificationsActions.requestWebPushPermission),
      concatLatestFrom(() => [this.appCore.getAppName(), this.authentication.getUser()]),
      switchMap(([, appName, user]) =>
        defer(() => this.webPush.subscribe(user?.username)).pipe(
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

  private endWebPush(): Observable<void> {
    return defer(() => this.webPush.unsubscribe()).pipe(catchError(() => EMPTY));
  }
}
