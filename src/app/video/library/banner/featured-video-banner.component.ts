/*
 * Shows one video large, with its title, short description and metrics over its poster, or its
 * thumbnail where there is no poster. The picture is painted as a background by the gradient
 * directive, so the button carries the accessible label. Pressing it changes nothing in here.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { Video } from '../../video.models';
import { VideoMetricsComponent } from '../card/video-metrics.component';
import { VodActions } from '../store/vod.actions';
import { VodFacadeService } from '../store/vod-facade.service';
import { BannerGradientDirective } from './banner-gradient.directive';

@Component({
  selector: 'ov-featured-video-banner',
  imports: [BannerGradientDirective, IconComponent, TranslatePipe, VideoMetricsComponent],
  template: `
    @let video = featuredVideo();
    <section [ovBannerGradient]="video.poster || video.thumbnail">
      <button
        type="button"
        attr.aria-label="{{ 'VOD_ARIA_SHOW_VIDEO' | translate }}: {{ video.title }}"
        (click)="play()"
      >
        <ov-icon class="ov-play-video-overlay" name="play_circle_filled" />
      </button>
      <h1>{{ video.title }}</h1>
      <p>{{ video.short_description }}</p>
      <ov-video-metrics [video]="video" />
    </section>
  `,
  styleUrl: './featured-video-banner.component.scss',
})
export class FeaturedVideoBannerComponent {
  private readonly facade = inject(VodFacadeService);

  readonly featuredVideo = input.required<Video>();

  /**
   * Only hands the video to the store as an action; the component neither opens a player nor waits
   * for a result.
   */
  protected play(): void {
    this.facade.dispatch(VodActions.playVideo({ video: this.featuredVideo() }));
  }
}
