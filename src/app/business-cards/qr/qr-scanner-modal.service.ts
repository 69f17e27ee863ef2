import { inject, Injectable } from '@angular/core';
import { filter, Observable } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { QrScannerModalComponent } from './qr-scanner-modal.component';

@Injectable({ providedIn: 'root' })
export class QrScannerModalService {
  private readonly dialogs = inject(DialogService);

  /** Gives the scanned text, and ends without a value when the scanner is closed. */
  openQrScannerModal(): Observable<string> {
    return this.dialogs.openDialog<string>({ component: QrScannerModalComponent }).pipe(filter(Boolean));
  }
}
