/*
 * Shows either a strip in the session's cover colour or its cover image, as cover_toggle says. Any
 * other value shows nothing, and so does the image setting without an image.
 */
import { Component, input } from '@angular/core';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { FullSession } from '../../agenda.models';

/** The picture or colour above a session with nothing to watch. */
@Component({
  selector: 'ov-session-cover',
  imports: [ImageDimensionsPipe],
  template: `
    @switch (session().cover_toggle) {
      @case ('cover_colour') {
        <div [style.background-color]="session().cover_colour"></div>
      }
      @case ('cover_image') {
        @if (session().cover_image; as image) {
          <img alt="" [src]="image | imageDimensions: 1800 : 600" />
        }
      }
    }
  `,
  styles: `
    :host {
      display: block;
      inline-size: 100%;
      max-inline-size: 1600px;
      margin-inline: auto;
    }

    div {
      block-size: 56px;
    }

    img {
      display: block;
      inline-size: 100%;
      aspect-ratio: 3;
      object-fit: cover;
    }
  `,
})
export class SessionCoverComponent {
  /**
   * The pipe gets 1800 and 600 for the image, the same ratio of 3 that the styles keep.
   */
  readonly session = input.required<FullSession>();
}
