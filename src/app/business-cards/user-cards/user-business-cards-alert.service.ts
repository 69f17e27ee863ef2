import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { DialogService } from '@core/dialogs/dialog.service';
import { ToastService } from '@core/notifications/toast.service';
import { isCodeRefused } from '../qr/code-refusal';
import { BusinessCardRequest } from './user-business-cards.models';

/** Tells how a scan went. */
@Injectable({ providedIn: 'root' })
export class UserBusinessCardsAlertService {
  private readonly dialogs = inject(DialogService);
  private readonly toasts = inject(ToastService);

  openProcessScanResultSuccessAlert({ card }: BusinessCardRequest): void {
    const { first_name, last_name } = card.profile;
    this.dialogs
      .showNotice({
        title: 'BUSINESS_CARDS_SCAN_SUCCESS_ALERT_TITLE',
        message: 'BUSINESS_CARDS_SCAN_SUCCESS_ALERT_MESSAGE',
        confirmText: 'BUSINESS_CARDS_SCAN_SUCCESS_ALERT_DISMISS',
        translateParams: { firstName: first_name, lastName: last_name },
      })
      .subscribe();
  }

  openProcessScanResultFailureAlert(error: HttpErrorResponse): void {
    if (!isCodeRefused(error)) return this.toasts.failure(error);
    this.dialogs
      .showNotice({
        title: 'BUSINESS_CARDS_SCAN_FAILURE_ALERT_TITLE',
        message: 'BUSINESS_CARDS_SCAN_FAILURE_ALERT_MESSAGE',
        confirmText: 'BUSINESS_CARDS_SCAN_FAILURE_ALERT_DISMISS',
      })
      .subscribe();
  }
}
