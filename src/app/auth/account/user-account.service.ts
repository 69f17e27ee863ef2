/*
 * Opens the notification settings for a person and passes on what the dialog returns. Saving is
 * left to the caller.
 */
import { inject, Injectable } from '@angular/core';
import { defer, Observable, switchMap } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { NotificationSettings } from './account.models';

@Injectable({ providedIn: 'root' })
export class UserAccountService {
  private readonly dialogs = inject(DialogService);

  /** Gives nothing when the dialog was closed without "Ok". */
  openNotificationSettingsModal(
    loggedInUser: AuthenticatedPerson,
  ): Observable<NotificationSettings | undefined> {
    // `defer` puts off the import until somebody subscribes, so the modal's code isn't loaded with
    // the page. The person is handed to the modal as a component property.
    return defer(() => import('./notifications-modal/notifications-modal.component')).pipe(
      switchMap(({ NotificationsModalComponent }) =>
        this.dialogs.openDialog<NotificationSettings>({
          component: NotificationsModalComponent,
          componentProps: { loggedInUser },
        }),
      ),
    );
  }
}
