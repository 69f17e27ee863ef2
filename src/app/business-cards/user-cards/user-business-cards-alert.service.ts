/*
 * Tells the user how adding a contact turned out. A successful scan opens a notice with the
 * contact's name, an accepted request is read out by the live announcer, and a failed scan leads
 * to a notice or a toast depending on the error. The page effects call these methods when the
 * outcome actions arrive.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { DialogService } from '@core/dialogs/dialog.service';
import { ToastService } from '@core/notifications/toast.service';
import { TranslatedLiveAnnouncerService } from '@core/notifications/translated-live-announcer.service';
import { isCodeRefused } from '../qr/code-refusal';
import { BusinessCardRequest } from './user-business-cards.models';

const ADDED = 'BUSINESS_CARDS_SCAN_SUCCESS_ALERT_MESSAGE';

/**
 * Fills the same message for both the notice and the announcement.
 */
const getNames = ({ card }: BusinessCardRequest) => ({
  firstName: card.profile.first_name,
  lastName: card.profile.last_name,
});

/** Tells of new contacts, and of codes that are none. */
@Injectable({ providedIn: 'root' })
export class UserBusinessCardsAlertService {
  private readonly announcer = inject(TranslatedLiveAnnouncerService);
  private readonly dialogs = inject(DialogService);
  private readonly toasts = inject(ToastService);

  openProcessScanResultSuccessAlert(contact: BusinessCardRequest): void {
    this.dialogs
      .showNotice({
        title: 'BUSINESS_CARDS_SCAN_SUCCESS_ALERT_TITLE',
        message: ADDED,
        confirmText: 'BUSINESS_CARDS_SCAN_SUCCESS_ALERT_DISMISS',
        translateParams: getNames(contact),
      })
      .subscribe();
  }

  /** On screen the card itself shows it. */
  announceContact(contact: BusinessCardRequest): void {
    // The result isn't waited for, which void makes plain.
    void this.announcer.announce(ADDED, { translateParams: getNames(contact) });
  }

  openProcessScanResultFailureAlert(error: HttpErrorResponse): void {
    // A refused code gets the notice about scanning, and other errors go to the usual toast.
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
