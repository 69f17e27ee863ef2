/*
 * Keeps no state of its own: notices, toasts and the menu are handed to shared services, and a
 * deletion leaves as a store action through the facade. The texts are passed on as translation
 * keys, with the person's name as parameters where the message needs it.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { DialogService } from '@core/dialogs/dialog.service';
import { ToastService } from '@core/notifications/toast.service';
import { Person } from '@people/people.models';
import { PopoverMenuService } from '@ui/frame/popover-menu/popover-menu.service';
import { isCodeRefused } from '../qr/code-refusal';
import { UserBadgeContactsFacadeService } from './store/user-badge-contacts-facade.service';
import { UserBadgeContactsPageActions } from './store/user-badge-contacts.actions';

/** Tells how a scan went, and opens the menu of a contact. */
@Injectable({ providedIn: 'root' })
export class UserBadgeContactsService {
  private readonly dialogs = inject(DialogService);
  private readonly facade = inject(UserBadgeContactsFacadeService);
  private readonly menus = inject(PopoverMenuService);
  private readonly toasts = inject(ToastService);

  openAddToContactsSuccessAlert({ first_name, last_name }: Person): void {
    this.dialogs
      .showNotice({
        title: 'USER_BADGE_CONTACTS_SUCCESS_ALERT_TITLE',
        message: 'USER_BADGE_CONTACTS_SUCCESS_ALERT_MESSAGE',
        confirmText: 'USER_BADGE_CONTACTS_SUCCESS_ALERT_DISMISS',
        translateParams: { firstName: first_name, lastName: last_name },
      })
      .subscribe();
  }

  openAddToContactsFailureAlert(error: HttpErrorResponse): void {
    // A refused code gets its own notice and other errors go to the toasts. The early return keeps
    // the two from showing together.
    if (!isCodeRefused(error)) return this.toasts.failure(error);
    this.dialogs
      .showNotice({
        title: 'USER_BADGE_CONTACTS_FAILURE_ALERT_TITLE',
        message: 'USER_BADGE_CONTACTS_FAILURE_ALERT_MESSAGE',
        confirmText: 'USER_BADGE_CONTACTS_FAILURE_ALERT_DISMISS',
      })
      .subscribe();
  }

  openMorePopover(event: Event, { id: personId }: Person): Promise<void> {
    // The id is captured now, but the dispatch waits until the item's action runs, so opening the
    // menu deletes nothing.
    const action = () => this.facade.dispatch(UserBadgeContactsPageActions.deleteContact({ personId }));
    return this.menus.openMenu({
      event,
      items: [{ label: 'USER_BADGE_CONTACTS_CARD_DELETE', icon: 'delete', action }],
      cssClass: 'ov-user-badge-contact-card-popover',
    });
  }
}
