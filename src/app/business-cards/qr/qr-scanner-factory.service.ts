import { Injectable } from '@angular/core';
import type QrScanner from 'qr-scanner';
import { Subscriber } from 'rxjs';
import { startReader } from './qr-reader';
import { ScanEvent } from './scan-event';

@Injectable({ providedIn: 'root' })
export class QrScannerFactoryService {
  /** The first text that the scanner reads ends the channel. */
  createQrScanner(
    Scanner: typeof QrScanner,
    video: HTMLVideoElement,
    channel: Subscriber<ScanEvent>,
  ): QrScanner {
    const fail = () => {
      channel.next({ state: 'no-reader' });
      channel.complete();
    };
    Scanner.createQrEngine = () => startReader(fail);
    const deliver = ({ data: text }: QrScanner.ScanResult) => {
      if (!text) return;
      channel.next({ state: 'done', text });
      channel.complete();
    };
    return new Scanner(video, deliver, { returnDetailedScanResult: true });
  }
}
