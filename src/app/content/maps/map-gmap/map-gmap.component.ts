import { Component, computed, input } from '@angular/core';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { SafeUrlPipe } from '@ui/pipes/safe-url.pipe';
import { LocationMap } from '../map.models';

/** A map on a page from outside of the platform. */
@Component({
  selector: 'ov-map-gmap',
  imports: [NoDataComponent, SafeUrlPipe],
  template: `
    @if (url(); as url) {
      <iframe
        allow="fullscreen"
        sandbox="allow-forms allow-popups allow-popups-to-escape-sandbox allow-same-origin allow-scripts"
        [title]="map().location_name"
        [src]="url | safeUrl"
      ></iframe>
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
    }
  `,
})
export class MapGmapComponent {
  readonly map = input.required<LocationMap>();

  protected readonly url = computed(() => /^https?:\/\/.+/i.exec(this.map().google_link?.trim() ?? '')?.[0]);
}
