/*
 * Shows one video and lets people like it. The route's id goes out with `enterVideoPage`, the
 * effects read the video, and the reducer's state comes back through `active`. Leaving the page
 * clears that state and ends a request still running.
 */
import { Component, computed, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { injectRouteId } from '@core/routing/route-id';
import { RunningWritesService } from '@core/store/running-writes.service';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { FabButtonComponent } from '@ui/metrics/fab-button.component';
import { MuxPlayerComponent } from '../../player/mux-player.component';
import { Video } from '../../video.models';
import { videoLikeKey, VodActions } from '../store/vod.actions';
import { VodFacadeService } from '../store/vod-facade.service';

@Component({
  selector: 'ov-vod-video-page',
  imports: [FabButtonComponent, LoadingSpinnerComponent, MuxPlayerComponent, PageComponent, TranslatePipe],
  templateUrl: './vod-video-page.component.html',
  styleUrl: './vod-video-page.component.scss',
})
export class VodVideoPageComponent implements OnDestroy {
  private readonly facade = inject(VodFacadeService);
  private readonly writes = inject(RunningWritesService);

  protected readonly active = toSignal(this.facade.getActiveVideo());
  /**
   * True while a like or an unlike of the open video runs, as both are registered under one key;
   * false while no video is open.
   */
  protected readonly isLiking = computed(() => {
    const active = this.active();
    return !!active && this.writes.isRunning(videoLikeKey(active.video.id));
  });

  /**
   * The router can keep this component when just the id changes, so the id is followed as a stream
   * and each new one enters the page again.
   */
  constructor() {
    injectRouteId('videoId')
      .pipe(takeUntilDestroyed())
      .subscribe((videoId) => this.facade.dispatch(VodActions.enterVideoPage({ videoId })));
  }

  ngOnDestroy(): void {
    this.facade.dispatch(VodActions.leaveVideoPage());
  }

  /**
   * Chooses by the video as passed in. The state changes when the server has answered, not at the
   * press.
   */
  protected toggleLiked({ id: videoId, liked }: Video): void {
    this.facade.dispatch(liked ? VodActions.unlikeVideo({ videoId }) : VodActions.likeVideo({ videoId }));
  }
}
