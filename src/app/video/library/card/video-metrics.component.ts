/*
 * Shows a video's view and like counts side by side, wrapping where room is short; it reads both
 * straight from the video it is given and takes the icon colour from a custom property that its
 * surroundings define.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CountComponent } from '@ui/metrics/count.component';
import { Video } from '../../video.models';

@Component({
  selector: 'ov-video-metrics',
  imports: [CountComponent, TranslatePipe],
  template: `
    <ov-count icon="visibility" [label]="'VOD_ARIA_VIEW_COUNT' | translate" [count]="video().view_count" />
    <ov-count
      icon="favorite_border"
      [label]="'VOD_ARIA_LIKE_COUNT' | translate"
      [count]="video().like_count"
    />
  `,
  styles: `
    :host {
      --ov-count-icon-color: var(--library-accent);

      display: flex;
      flex-wrap: wrap;
      gap: 0 0.75rem;
    }
  `,
})
export class VideoMetricsComponent {
  readonly video = input.required<Video>();
}
