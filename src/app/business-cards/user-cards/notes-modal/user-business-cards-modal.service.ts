/*
 * Opens the notes dialog through the app's dialog service and passes the contact on under the name
 * of the modal's required input. The result is typed as unknown, so callers can't build on its
 * content.
 */
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { BusinessCardRequest } from '../user-business-cards.models';
import { UserBusinessCardsNotesModalComponent } from './user-business-cards-notes-modal.component';

@Injectable({ providedIn: 'root' })
export class UserBusinessCardsModalService {
  private readonly dialogs = inject(DialogService);

  openNotesModal(contact: BusinessCardRequest): Observable<unknown> {
    return this.dialogs.openDialog({
      component: UserBusinessCardsNotesModalComponent,
      componentProps: { contact },
    });
  }
}
