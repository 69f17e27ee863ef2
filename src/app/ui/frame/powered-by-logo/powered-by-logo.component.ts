import { Component, input } from '@angular/core';
import { ContentShade } from '@core/branding/branding.service';

// The platform's terms ask for the logo. No style sheet of an organiser outweighs these.
const SHOWN =
  'position: static !important; display: block !important; visibility: visible !important; opacity: 1 !important';

@Component({
  selector: 'ov-powered-by-logo',
  template: `
    <img
      alt=""
      width="168"
      height="40"
      style="${SHOWN}"
      [src]="'/assets/images/powered-by/powered-by-' + shade() + '.svg'"
    />
  `,
  styles: 'img { max-inline-size: 100%; block-size: auto }',
  host: { style: SHOWN },
})
export class PoweredByLogoComponent {
  readonly shade = input<ContentShade, ContentShade | undefined>('dark', {
    transform: (shade) => shade ?? 'dark',
  });
}
