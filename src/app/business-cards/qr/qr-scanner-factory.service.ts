/*
 * Wires a scanner's callback to a subscriber; completing that subscriber also runs the teardown
 * with which `QrScannerService` destroys the scanner.
 */
import { Injectable } from '@angular/core';
import type QrScanner from 'qr-scanner';
import { Subscriber } from 'rxjs';
import { ScanEvent } from './scan-event';

@Injectable({ providedIn: 'root' })
export class QrScannerFactoryService {
  /** The first text that the scanner reads ends the channel. */
  createQrScanner(
    Scanner: typeof QrScanner,
    video: HTMLVideoElement,
    channel: Subscriber<ScanEvent>,
  ): QrScanner {
    const deliver = ({ data: text }: QrScanner.ScanResult) => {
      // An empty text is skipped and the scanning goes on.
      if (!text) return;
      channel.next({ state: 'done', text });
      channel.complete();
    };
    return new Scanner(video, deliver, { returnDetailedScanResult: true });
  }
}
