import { Injectable } from '@angular/core';
import type QrScanner from 'qr-scanner';
import { defer, Observable, of, switchMap } from 'rxjs';

/** A failure to start the camera, a refusal included, is the stream's error. */
export type ScanEvent = { state: 'no-camera' | 'scanning' } | { state: 'done'; text?: string };

/** Reads QR codes with the browser's camera. */
@Injectable({ providedIn: 'root' })
export class QrScannerService {
  /** The camera is on for as long as the stream is subscribed to, at whichever step that ends. */
  scan(video: HTMLVideoElement): Observable<ScanEvent> {
    return defer(async () => {
      const { default: Scanner } = await import('qr-scanner');
      return (await Scanner.hasCamera()) ? Scanner : undefined;
    }).pipe(switchMap((Scanner) => (Scanner ? film(Scanner, video) : of<ScanEvent>({ state: 'no-camera' }))));
  }
}

function film(Scanner: typeof QrScanner, video: HTMLVideoElement): Observable<ScanEvent> {
  return new Observable((subscriber) => {
    const deliver = ({ data: text }: QrScanner.ScanResult) => {
      if (!text) return;
      subscriber.next({ state: 'done', text });
      subscriber.complete();
    };
    const scanner = new Scanner(video, deliver, { returnDetailedScanResult: true });
    scanner.start().then(
      () => subscriber.next({ state: 'scanning' }),
      (error: unknown) => subscriber.error(error),
    );
    return () => scanner.destroy();
  });
}
