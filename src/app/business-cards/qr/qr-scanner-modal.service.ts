import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { filter, Observable } from 'rxjs';
import { DialogService } from '@ui/frame/dialog.service';
import { ToastService } from '@ui/frame/toast.service';
import { BusinessCardProfile } from '../business-cards.models';
import { QrScannerModalComponent } from './qr-scanner-modal.component';

/** How the keys of a page's alerts begin. */
type AlertTexts = 'BUSINESS_CARDS_SCAN' | 'USER_BADGE_CONTACTS';

/** The dialogs of a scan: the scanner, and the alert that tells how it went. */
@Injectable({ providedIn: 'root' })
export class QrScannerModalService {
  private readonly dialogs = inject(DialogService);
  private readonly toasts = inject(ToastService);

  /** Gives the scanned text, and ends without a value when the scanner is closed. */
  openQrScannerModal(): Observable<string> {
    return this.dialogs.openDialog<string>({ component: QrScannerModalComponent }).pipe(filter(Boolean));
  }

  reportSuccess(texts: AlertTexts, { first_name = '', last_name = '' }: BusinessCardProfile): void {
    this.showAlert(`${texts}_SUCCESS_ALERT`, { firstName: first_name, lastName: last_name });
  }

  /** The code is blamed only where the server has looked at it. */
  reportFailure(texts: AlertTexts, error: HttpErrorResponse): void {
    const isRefused = error.status >= 400 && error.status < 500 && error.status !== 429;
    if (isRefused) this.showAlert(`${texts}_FAILURE_ALERT`);
    else this.toasts.failure(error);
  }

  private showAlert(key: string, translateParams?: Record<string, string>): void {
    this.dialogs
      .showNotice({
        title: `${key}_TITLE`,
        message: `${key}_MESSAGE`,
        confirmText: `${key}_DISMISS`,
        translateParams,
      })
      .subscribe();
  }
}
