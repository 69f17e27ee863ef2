import { inject, Injectable } from '@angular/core';
import { defer, Observable, switchMap } from 'rxjs';
import { AuthenticatedPerson } from '@auth/auth.models';
import { DialogService } from '@ui/dialogs/dialog.service';
import { NotificationSettings } from './account.models';

@Injectable({ providedIn: 'root' })
export class UserAccountService {
  private readonly dialogs = inject(DialogService);

  /** Gives nothing when the dialog was closed without "Ok". */
  openNotificationSettingsModal(
    loggedInUser: AuthenticatedPerson,
  ): Observable<NotificationSettings | undefined> {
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
