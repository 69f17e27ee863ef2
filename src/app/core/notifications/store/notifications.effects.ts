/*
 * Gives toasts their behaviour over time. Showing one starts its timer and plays the sound;
 * pressing one becomes an actioned, followed by the toast's own action if it has one, and the
 * actioned in turn becomes a dismissal. Timer and press thus end in the same dismissal, which the
 * reducer answers by removing the toast.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import { filter, map, mergeMap, takeUntil, tap, timer } from 'rxjs';
import { AlertSoundService } from '@core/sound/alert-sound.service';
import { NotificationsFacadeService } from './notifications-facade.service';
import { NotificationsActions } from './notifications.actions';

@Injectable()
export class NotificationsEffects {
  private readonly actions$ = inject(Actions);
  private readonly facade = inject(NotificationsFacadeService);
  private readonly sound = inject(AlertSoundService);

  private readonly dismissals$ = this.actions$.pipe(ofType(NotificationsActions.dismissNotification));

  /**
   * A duration of 0 gets no timer. mergeMap lets the timers of several toasts run side by side. A
   * toast of 6000 ms that is closed at 2000 and shown again at 3000 stays until 9000, since the
   * dismissal ended the first timer.
   */
  readonly dismissNotifications$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotificationsActions.showNotification),
      filter(({ notification }) => notification.duration > 0),
      mergeMap(({ notification: { id, duration } }) =>
        timer(duration).pipe(
          map(() => NotificationsActions.dismissNotification({ id })),
          // Another one with this id has its own time.
          takeUntil(this.dismissals$.pipe(filter((dismissed) => dismissed.id === id))),
        ),
      ),
    ),
  );

  /**
   * Follows the action and not the state, so a toast that is shown again while still on screen
   * sounds again.
   */
  readonly playSoundOnNewNotification$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(NotificationsActions.showNotification),
        filter(({ notification }) => !notification.silent),
        tap(() => this.sound.play()),
      ),
    { dispatch: false },
  );

  readonly handleNotificationClick$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotificationsActions.notificationClicked),
      concatLatestFrom(({ id }) => this.facade.getNotification(id)),
      mergeMap(([, notification]): Action[] => {
        // The toast may have gone between the press and this lookup.
        if (!notification) return [];
        const actioned = NotificationsActions.notificationActioned({ id: notification.id });
        return notification.action ? [actioned, notification.action] : [actioned];
      }),
    ),
  );

  /**
   * The dismissal also stops a timer that is still running for this toast.
   */
  readonly dismissNotificationOnActioned$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotificationsActions.notificationActioned),
      map(({ id }) => NotificationsActions.dismissNotification({ id })),
    ),
  );
}
