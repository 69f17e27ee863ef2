/*
 * Gives shown notifications their timed dismissal and their sound, and turns a click into
 * follow-up actions. A click goes through the store in steps: it is resolved to the stored
 * notification and reported as actioned, which in turn asks for the dismissal. Removing the toast
 * is left to the reducer.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import { catchError, defer, EMPTY, filter, map, mergeMap, timer } from 'rxjs';
import { AuthenticationFacadeService } from '@auth/store/authentication-facade.service';
import { NotificationPreferenceEnum } from '@core/api-model/person.enums';
import { SoundName } from '@ui/frame/sound-name';
import { NotificationsFacadeService } from './notifications-facade.service';
import { NotificationsActions } from './notifications.actions';

const VOLUME = 0.2;

@Injectable()
export class NotificationsEffects {
  private readonly actions$ = inject(Actions);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly facade = inject(NotificationsFacadeService);
  private readonly injector = inject(Injector);

  /**
   * Timers overlap rather than replace one another: a toast of 5000 ms shown at 0 and one of 2000
   * ms shown at 1000 go at 5000 and 3000. A duration of 0 starts no timer.
   */
  readonly dismissNotifications$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotificationsActions.showNotification),
      filter(({ notification }) => notification.duration > 0),
      mergeMap(({ notification: { id, duration } }) =>
        timer(duration).pipe(map(() => NotificationsActions.dismissNotification({ id }))),
      ),
    ),
  );

  /**
   * Plays while nobody is signed in; a signed-in person must have chosen sound. The inner
   * catchError keeps a failed load or playback from ending the effect.
   */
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
        // The toast may have been dismissed before the click is handled.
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

  /**
   * The sound code loads on demand. By then inject() no longer works, hence the injector.
   */
  private async playAlertSound(): Promise<void> {
    const { SoundService } = await import('@ui/media/sound.service');
    await this.injector.get(SoundService).play(SoundName.incomingAlert, VOLUME);
  }
}
