/*
 * Scans with the phone's own scanner in the native app, and elsewhere with the camera picture in
 * the `video` element. Both ways give the same events: `done` closes the dialog, the others become
 * the state, and an error becomes `failed`. The subscription lasts no longer than the component,
 * and the web scanner's camera goes off with it.
 */
import { Component, DestroyRef, ElementRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { DeviceService } from '@core/services/device.service';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { ModalComponent } from '@ui/frame/modal/modal.component';
import { QrScannerNativeService } from './qr-scanner-native.service';
import { QrScannerService } from './qr-scanner.service';

/** Closes with the text of the first QR code that it sees. */
@Component({
  selector: 'ov-qr-scanner-modal',
  imports: [IconComponent, LoadFailureComponent, LoadingSpinnerComponent, ModalComponent, TranslatePipe],
  templateUrl: './qr-scanner-modal.component.html',
  styleUrl: './qr-scanner-modal.component.scss',
})
export class QrScannerModalComponent {
  /**
   * Passed on by hand, because `scan` runs outside an injection context, where
   * `takeUntilDestroyed` can't find it by itself.
   */
  private readonly destroyRef = inject(DestroyRef);
  private readonly device = inject(DeviceService);
  private readonly nativeScanner = inject(QrScannerNativeService);
  private readonly webScanner = inject(QrScannerService);

  private readonly video = viewChild.required<ElementRef<HTMLVideoElement>>('video');

  protected readonly close = injectCloseDialog<string>();
  protected readonly state = signal<'loading' | 'scanning' | 'no-camera' | 'failed'>('loading');

  /** Not earlier: a code that is read while the dialog still opens would close it unheard. */
  ionViewDidEnter(): void {
    this.scan();
  }

  protected scan(): void {
    this.state.set('loading');
    (this.device.isNative() ? this.nativeScanner.scan() : this.webScanner.scan(this.video().nativeElement))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        // A cancelled native scan arrives as `done` without a text: the dialog then closes with
        // undefined, which `QrScannerModalService` filters out.
        next: (event) => (event.state === 'done' ? this.close(event.text) : this.state.set(event.state)),
        error: () => this.state.set('failed'),
      });
  }
}
