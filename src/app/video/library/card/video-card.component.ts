/*
 * Shows a video as a card of a given width, with picture, title, duration and metrics, and
 * dispatches a play action when its button is pressed. The picture is the poster or else the
 * thumbnail, and a failed load sets it to null. That choice is worked out again when the video
 * changes, so a new video gets a fresh try.
 */
import { Component, inject, input, linkedSignal, signal } from '@angular/core';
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
        @if (picture(); as url) {
          <img
            class="ov-image-loader"
            loading="lazy"
            [class.loaded]="showImage()"
            [alt]="'VOD_VIDEO_CARD_ALT' | translate"
            [src]="url | imageDimensions: 400"
            (load)="showImage.set(true)"
            (error)="picture.set(null)"
          />
        }
        @if (picture() && !showImage()) {
          <!-- Hundreds that nobody sees would keep a slow phone busy. -->
          @defer (on viewport) {
            <span class="ov-spinner"></span>
          } @placeholder {
            <span></span>
          }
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

  /** Where it can't be loaded, there is none. */
  protected readonly picture = linkedSignal(() => this.video().poster || this.video().thumbnail);
  /**
   * Turned on by the image's load event. While there is a picture and this is false, a spinner
   * takes the place of the play icon; with no picture, or once it has failed, the icon shows
   * straight away.
   */
  protected readonly showImage = signal(false);

  /**
   * Reads the input at the moment of the press, so the action carries the video that the card
   * shows then.
   */
  protected play(): void {
    this.facade.dispatch(VodActions.playVideo({ video: this.video() }));
  }
}
