import { Injectable } from '@angular/core';
import { catchError, defer, map, Observable, of, switchMap, throwError } from 'rxjs';
import { ScanEvent } from './scan-event';

/** The code of the error with which the bridge tells that its screen was closed. */
const CANCELLED = 'OS-PLUG-BARC-0006';

/** Reads a QR code with the phone's scanner, which asks for the camera and covers the app by itself. */
@Injectable({ providedIn: 'root' })
export class QrScannerNativeService {
  scan(): Observable<ScanEvent> {
    return defer(() => import('@capacitor/barcode-scanner')).pipe(
      switchMap(({ CapacitorBarcodeScanner, CapacitorBarcodeScannerTypeHint }) =>
        CapacitorBarcodeScanner.scanBarcode({ hint: CapacitorBarcodeScannerTypeHint.QR_CODE }),
      ),
      map(({ ScanResult: text }): ScanEvent => ({ state: 'done', text })),
      catchError((error: { code?: string }) =>
        error.code === CANCELLED ? of<ScanEvent>({ state: 'done' }) : throwError(() => error),
      ),
    );
  }
}
