import { Component, input } from '@angular/core';
import { ContentShade } from '@core/services/branding.service';

@Component({
  selector: 'ov-powered-by-logo',
  template: `<img [src]="'/assets/images/powered-by/powered-by-' + shade() + '.svg'" alt="" />`,
  styleUrl: './powered-by-logo.component.scss',
})
export class PoweredByLogoComponent {
  readonly shade = input<ContentShade, ContentShade | undefined>('dark', {
    transform: (shade) => shade ?? 'dark',
  });
}
