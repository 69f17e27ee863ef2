import { inject, Injectable, Injector } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import {
  AsyncSubject,
  catchError,
  defer,
  EMPTY,
  filter,
  forkJoin,
  map,
  merge,
  mergeMap,
  Observable,
  of,
  switchMap,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { AuthenticationFacadeService } from '@auth/store/authentication-facade.service';
import { NotificationPreferenceEnum } from '@core/api-model/person.enums';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { CurrentPersonService } from '@core/store/current-person.service';
import { AlertsApiService } from '@shell/alerts/alerts-api.service';
import { AlertsActions, AlertsApiActions } from '@shell/alerts/store/alerts.actions';
import { SoundName } from '@ui/frame/sound-name';
import { NotificationsApiService } from '../notifications-api.service';
import { NotificationsFacadeService } from './notifications-facade.service';
import { NotificationsActions } from './notifications.actions';

const VOLUME = 0.2;

@Injectable()
export class NotificationsEffects {
  private readonly actions$ = inject(Actions);
  private readonly alertsApi = inject(AlertsApiService);
  private readonly api = inject(NotificationsApiService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly currentPerson = inject(CurrentPersonService);
  private readonly facade = inject(NotificationsFacadeService);
  private readonly injector = inject(Injector);

  readonly dismissNotifications$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotificationsActions.showNotification),
      filter(({ notification }) => notification.duration > 0),
      mergeMap(({ notification: { id, duration } }) =>
        timer(duration).pipe(map(() => NotificationsActions.dismissNotification({ id }))),
      ),
    ),
  );

  readonly playSoundOnNewNotification$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(NotificationsActions.showNotification),
        filter(({ notification }) => !notification.silent),
        concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
        filter(
          ([, person]) =>
            !person ||
            person.in_app_notification_preference === NotificationPreferenceEnum.soundNotifications,
        ),
        mergeMap(() => defer(() => this.playAlertSound()).pipe(catchError(() => EMPTY))),
      ),
    { dispatch: false },
  );

  readonly handleNotificationClick$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotificationsActions.notificationClicked),
      concatLatestFrom(({ id }) => this.facade.getNotification(id)),
      mergeMap(([, notification]): Action[] => {
        if (!notification) return [];
        const actioned = NotificationsActions.notificationActioned({ id: notification.id });
        return notification.action ? [actioned, notification.action] : [actioned];
      }),
    ),
  );

  readonly dismissNotificationOnActioned$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotificationsActions.notificationActioned),
      map(({ id }) => NotificationsActions.dismissNotification({ id })),
    ),
  );

  readonly runNotificationDeeplink$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotificationsActions.apiDrivenNotificationActioned),
      concatLatestFrom(() => this.appCore.getAppName()),
      switchMap(([{ id, customDeeplink, canMarkAsRead }, appName]) => {
        if (!appName) return EMPTY;
        const link$ = customDeeplink ? of(customDeeplink) : this.getLink(appName, id);
        if (!canMarkAsRead) return link$.pipe(mergeMap(openLink));
        return merge(
          of(AlertsActions.decrementNotificationsBadge()),
          forkJoin([link$, this.markAsRead(appName, id)]).pipe(
            mergeMap(([link]) => openLink(link)),
            catchError(() => EMPTY),
          ),
        );
      }),
    ),
  );

  private getLink(appName: string, id: string): Observable<string | undefined> {
    return this.api.getNotificationDeeplink(appName, id).pipe(
      map(({ deeplink }) => deeplink),
      catchError(() => of(undefined)),
      takeUntil(this.currentPerson.changed$),
    );
  }

  /** Runs to its end also when the next notification is pressed meanwhile. */
  private markAsRead(appName: string, id: string): Observable<unknown> {
    const answer$ = new AsyncSubject<unknown>();
    this.alertsApi
      .markNotificationAsRead(appName, id)
      .pipe(
        tap({
          next: () => this.facade.dispatch(AlertsApiActions.markAsReadSuccess({ id: Number(id) })),
          error: () => this.facade.dispatch(AlertsActions.fetchUnreadNotificationCount()),
        }),
      )
      .subscribe(answer$);
    return answer$;
  }

  private async playAlertSound(): Promise<void> {
    const { SoundService } = await import('@ui/media/sound.service');
    await this.injector.get(SoundService).play(SoundName.incomingAlert, VOLUME);
  }
}

function openLink(link: string | undefined): Action[] {
  if (!link) return [];
  const [path, ...query] = link.split('?');
  const queryParams = Object.fromEntries(new URLSearchParams(query.join('?')));
  return [AppRoutingActions.goToPage({ urlSegments: [path], extras: { queryParams } })];
}
