import { inject, Injectable } from '@angular/core';
import type QrScanner from 'qr-scanner';
import { defer, Observable, of, switchMap } from 'rxjs';
import { QrScannerFactoryService } from './qr-scanner-factory.service';
import { ScanEvent } from './scan-event';

/** Reads QR codes with the browser's camera. */
@Injectable({ providedIn: 'root' })
export class QrScannerService {
  private readonly factory = inject(QrScannerFactoryService);

  /** The camera is on for as long as the stream is subscribed to, at whichever step that ends. */
  scan(video: HTMLVideoElement): Observable<ScanEvent> {
    return defer(async () => {
      const { default: Scanner } = await import('qr-scanner');
      return (await Scanner.hasCamera()) ? Scanner : undefined;
    }).pipe(
      switchMap((Scanner) => (Scanner ? this.film(Scanner, video) : of<ScanEvent>({ state: 'no-camera' }))),
    );
  }

  private film(Scanner: typeof QrScanner, video: HTMLVideoElement): Observable<ScanEvent> {
    return new Observable((subscriber) => {
      const scanner = this.factory.createQrScanner(Scanner, video, subscriber);
      scanner.start().then(
        () => subscriber.next({ state: 'scanning' }),
        (error: unknown) => subscriber.error(error),
      );
      return () => scanner.destroy();
    });
  }
}
