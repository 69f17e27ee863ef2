/*
 * Embeds a map's outside link in a frame that fills the nearest positioned ancestor. The link goes
 * through the URL pipe first, and if that yields nothing truthy, a notice takes the frame's place.
 */
import { Component, input } from '@angular/core';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { SafeUrlPipe } from '@ui/pipes/safe-url.pipe';
import { LocationMap } from '../map.models';

/** A map on a page from outside of the platform. */
@Component({
  selector: 'ov-map-gmap',
  imports: [NoDataComponent, SafeUrlPipe],
  template: `
    @if (map().google_link | safeUrl; as url) {
      <iframe allow="fullscreen" title="{{ map().location_name }}" [src]="url"></iframe>
    } @else {
      <ov-no-data title="IFRAME_NO_LINK" />
    }
  `,
  styles: `
    iframe {
      position: absolute;
      inline-size: 100%;
      block-size: 100%;
      border: 0;
      background: var(--ov-card-background);
    }
  `,
})
export class MapGmapComponent {
  readonly map = input.required<LocationMap>();
}
