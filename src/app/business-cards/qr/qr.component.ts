import { Component, input, resource } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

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
    @if (code.hasValue()) {
      <svg
        role="img"
        [attr.aria-label]="'USER_BADGE_QR_CODE' | translate"
        [attr.viewBox]="code.value().viewBox"
      >
        <path shape-rendering="crispEdges" [attr.d]="code.value().path" />
      </svg>
    } @else if (code.error()) {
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

  protected readonly code = resource({ params: this.data, loader: ({ params }) => draw(params) });
}
