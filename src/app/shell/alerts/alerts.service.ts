import { inject, Injectable } from '@angular/core';
import { defer, Observable, switchMap } from 'rxjs';
import { Alert } from '@shell/notifications/notifications.models';
import { ModalIds } from '@ui/frame/modal-ids';
import { OverlayService } from '@ui/frame/overlay.service';

/** Alerts that open as a dialog over whatever page somebody is on. */
@Injectable({ providedIn: 'root' })
export class AlertsService {
  private readonly overlays = inject(OverlayService);

  /** Ends when the dialog has been closed. Whoever unsubscribes before that closes it. */
  showAlertModalDialog(alert: Alert): Observable<void> {
    return defer(async () => {
      const { AlertPopupModalComponent } = await import('./alert-popup-modal/alert-popup-modal.component');
      return this.overlays.createModal({
        component: AlertPopupModalComponent,
        componentProps: { alert },
        id: ModalIds.PopupAlertModal,
        staysOpen: true,
        backdropDismiss: false,
      });
    }).pipe(
      switchMap(
        (modal) =>
          new Observable<void>((subscriber) => {
            void modal.present();
            void modal.onDidDismiss().then(() => {
              subscriber.next();
              subscriber.complete();
            });
            return () => void modal.dismiss();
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
