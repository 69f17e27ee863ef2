/*
 * Shows the photos and videos of a tweet in rows of two, taking the first variant of a video as
 * its source. An item's basis is half the width less 1px, its share of the 2px gap, and it may
 * grow: of three items, two share a row and the third fills the next.
 */
import { Component, input } from '@angular/core';
import { TweetMedia } from '../social-media.models';

@Component({
  selector: 'ov-tweet-media',
  template: `
    @for (item of media(); track $index) {
      <div>
        @if (item.type === 'photo') {
          <img alt="" loading="lazy" [src]="item.media_url_https" />
        } @else if (item.video_info?.variants?.[0]?.url; as url) {
          <video controls playsinline preload="metadata"><source type="video/mp4" [src]="url" /></video>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 2px;
      overflow: hidden;
      border-radius: var(--ov-radius-small);
    }

    div {
      flex: 1 0 calc(50% - 1px);
      min-inline-size: 0;
    }

    img,
    video {
      display: block;
      inline-size: 100%;
      aspect-ratio: 3 / 2;
      background: var(--ov-soft-background);
    }

    img {
      object-fit: cover;
    }
  `,
})
export class TweetMediaComponent {
  readonly media = input.required<TweetMedia[]>();
}
