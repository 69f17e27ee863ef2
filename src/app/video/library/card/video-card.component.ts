import { Component, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { DurationPipe } from '@ui/pipes/duration.pipe';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { Video } from '../../video.models';
import { VodActions } from '../store/vod.actions';
import { VodFacadeService } from '../store/vod-facade.service';
import { VideoMetricsComponent } from './video-metrics.component';

@Component({
  selector: 'ov-video-card',
  imports: [DurationPipe, IconComponent, ImageDimensionsPipe, TranslatePipe, VideoMetricsComponent],
  template: `
    <article [style.inline-size.px]="width()">
      <button
        type="button"
        attr.aria-label="{{ 'VOD_ARIA_SHOW_VIDEO' | translate }}: {{ video().title }}"
        (click)="play()"
      >
        @let picture = video().poster || video().thumbnail;
        @if (picture) {
          <img
            class="ov-image-loader"
            loading="lazy"
            [class.loaded]="pictureState() === 'loaded'"
            [alt]="'VOD_VIDEO_CARD_ALT' | translate"
            [src]="picture | imageDimensions: 400"
            (load)="pictureState.set('loaded')"
            (error)="pictureState.set('failed')"
          />
        }
        @if (picture && pictureState() === 'loading') {
          <span class="ov-spinner"></span>
        } @else {
          <ov-icon class="ov-play-video-overlay" name="play_circle_filled" />
        }
      </button>
      <h3>{{ video().title }}</h3>
      <time>{{ video().duration | duration }}</time>
      <ov-video-metrics [video]="video()" />
    </article>
  `,
  styleUrl: './video-card.component.scss',
})
export class VideoCardComponent {
  private readonly facade = inject(VodFacadeService);

  readonly video = input.required<Video>();
  /** In pixels. */
  readonly width = input(150);

  protected readonly pictureState = signal<'loading' | 'loaded' | 'failed'>('loading');

  protected play(): void {
    this.facade.dispatch(VodActions.playVideo({ video: this.video() }));
  }
}
