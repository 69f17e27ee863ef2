import { inject, Injectable } from '@angular/core';
import { Observable, switchMap } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { ModalIds } from '@core/dialogs/modal-ids';
import { retryImport } from '@core/startup/retry-import';
import { Alert } from './alerts.models';

/** Alerts that open as a dialog over whatever page somebody is on. */
@Injectable({ providedIn: 'root' })
export class AlertsService {
  private readonly dialogs = inject(DialogService);

  /** Ends when the dialog has been closed. Whoever unsubscribes before that closes it. */
  showAlertModalDialog(alert: Alert): Observable<unknown> {
    return retryImport(() => import('./alert-popup-modal/alert-popup-modal.component')).pipe(
      switchMap(({ AlertPopupModalComponent }) =>
        this.dialogs.openDialog({
          component: AlertPopupModalComponent,
          componentProps: { alert },
          id: ModalIds.PopupAlertModal,
          staysOpen: true,
          backdropDismiss: false,
        }),
      ),
    );
  }

  filterExpiredAlerts(alerts: Alert[] | null | undefined): Alert[] {
    return (alerts ?? []).filter((alert) => !this.hasAlertExpired(alert));
  }

  hasAlertExpired({ end }: Alert): boolean {
    return !!end && Date.parse(end) < Date.now();
  }
}
