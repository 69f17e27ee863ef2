/*
 * Turns a text into a single SVG path, loading the `qrcode` library only when a code is to be
 * drawn. Each new input goes through `draw`, and the template shows the drawing, or the bare text
 * where drawing failed.
 */
import { Component, input } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { from } from 'rxjs';
import { retryable } from '@ui/frame/load-failure/retryable';

/**
 * The modules lie row by row in one array, and each dark one becomes a closed unit square. With
 * size 21, index 45 is column 3 of row 2, hence `M3 2h1v1h-1z`.
 */
async function draw(text: string): Promise<{ viewBox: string; path: string }> {
  const { default: QrCode } = await import('qrcode');
  const { data, size } = QrCode.create(text, { errorCorrectionLevel: 'H' }).modules;
  const squares = Array.from(data, (isDark, i) =>
    isDark ? `M${i % size} ${Math.floor(i / size)}h1v1h-1z` : '',
  );
  return { viewBox: `0 0 ${size} ${size}`, path: squares.join('') };
}

/** One's own QR code, sharp at any size. Scanners need white around it, which the caller gives. */
@Component({
  selector: 'ov-qr',
  imports: [TranslatePipe],
  template: `
    @if (code().value; as drawn) {
      <svg role="img" [attr.aria-label]="'USER_BADGE_QR_CODE' | translate" [attr.viewBox]="drawn.viewBox">
        <path shape-rendering="crispEdges" [attr.d]="drawn.path" />
      </svg>
    } @else if (code().hasFailed) {
      <!-- It can still be read out at the door. -->
      {{ data() }}
    }
  `,
  styles: `
    :host {
      display: grid;
      align-items: center;
      aspect-ratio: 1;
      color: #000;
      text-align: center;
      overflow-wrap: anywhere;
    }
  `,
})
export class QrComponent {
  readonly data = input.required<string>();

  protected readonly code = retryable(toObservable(this.data), (text) => from(draw(text))).state;
}
