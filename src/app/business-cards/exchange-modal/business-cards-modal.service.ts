/*
 * Opens the dialog for exchanging a card with one person, handing the person's id and the company
 * flag to its component and the dialog's stream back to the caller.
 */
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { BusinessCardExchangeModalComponent } from './business-card-exchange-modal.component';

@Injectable({ providedIn: 'root' })
export class BusinessCardsModalService {
  private readonly dialogs = inject(DialogService);

  openExchangeBusinessCardModal(personId: number, isCompany?: boolean): Observable<unknown> {
    return this.dialogs.openDialog({
      component: BusinessCardExchangeModalComponent,
      componentProps: { personId, isCompany },
    });
  }
}
