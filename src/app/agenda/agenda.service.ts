/*
 * Asks for confirmation before a session is added to or removed from a schedule or a waiting list.
 * The public methods differ in their translation key alone and share one way of opening the
 * dialog.
 */
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';

/** Questions before a change of one's schedule. Each gives true on "Yes", and ends without a value otherwise. */
@Injectable({ providedIn: 'root' })
export class AgendaService {
  private readonly dialogs = inject(DialogService);

  openConfirmAddToSchedule(): Observable<true> {
    return this.ask('AGENDA_SESSION_SCHEDULE_DIALOG_ADD');
  }

  openConfirmRemoveFromSchedule(): Observable<true> {
    return this.ask('AGENDA_SESSION_SCHEDULE_DIALOG_REMOVE');
  }

  openConfirmAddToWaitingList(): Observable<true> {
    return this.ask('AGENDA_SESSION_WAITING_LIST_DIALOG_ADD');
  }

  openConfirmRemoveFromWaitingList(): Observable<true> {
    return this.ask('AGENDA_SESSION_WAITING_LIST_DIALOG_REMOVE');
  }

  /**
   * The heading's key is derived from the message's: AGENDA_SESSION_SCHEDULE_DIALOG_ADD gets its
   * title from AGENDA_SESSION_SCHEDULE_DIALOG_ADD_HEADER. A new question therefore needs both
   * translations.
   */
  private ask(message: string): Observable<true> {
    return this.dialogs.showConfirm({
      title: `${message}_HEADER`,
      message,
      confirmText: 'AGENDA_SESSION_DIALOG_YES_BUTTON',
      cancelText: 'AGENDA_SESSION_DIALOG_NO_BUTTON',
    });
  }
}
