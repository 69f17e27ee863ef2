/*
 * Shows one live stream and keeps two reads going for the id in the route: the stream itself and
 * the tokens to play it. Both go through the same helper, which turns one expected refusal into a
 * way off the page and lets other failures through. While the stream has yet to begin, each
 * realtime change has both read again, until an answer shows that the wait is over.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, Observable, repeat, Subject, takeWhile, tap } from 'rxjs';
import { LoginPromptService } from '@auth/login/login-prompt.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { injectRouteId } from '@core/routing/route-id';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { TitleService } from '@core/routing/title.service';
import { injectForOpenApp } from '@core/store/app-request';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { retryable } from '@ui/frame/load-failure/retryable';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { DateFormatPipe } from '@ui/pipes/date-format.pipe';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';
import { LiveStreamApiService } from '../../live-stream-api.service';
import { MuxPlayerComponent } from '../../player/mux-player.component';
import { PopOutService } from '../../player/pop-out.service';
import { LiveStream, LiveStreamStatus } from '../../video.models';
import { LiveStreamStatusComponent } from '../live-stream-status.component';

/**
 * An idle stream that is complete has ended, so nobody needs to wait for it.
 */
const waits = ({ status, complete }: LiveStream): boolean => status === LiveStreamStatus.Idle && !complete;

@Component({
  selector: 'ov-live-stream-page',
  imports: [
    CompileHtmlDirective,
    ContentScrollbarDirective,
    DateFormatPipe,
    IconComponent,
    ImageDimensionsPipe,
    IonButton,
    IonContent,
    LiveStreamStatusComponent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    MuxPlayerComponent,
    PageComponent,
    TranslatePipe,
  ],
  templateUrl: './live-stream-page.component.html',
  styleUrl: './live-stream-page.component.scss',
})
export class LiveStreamPageComponent {
  private readonly api = inject(LiveStreamApiService);
  private readonly forOpenApp = injectForOpenApp();
  private readonly loginPrompt = inject(LoginPromptService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly titles = inject(TitleService);

  private readonly streamId$ = injectRouteId('streamId');
  protected readonly popOut$ = new Subject<void>();
  protected readonly canPopOut = inject(PopOutService).isSupported;

  /**
   * Each answer completes its request, and repeat then holds off the next one until a livestream
   * message comes. The message renews the tokens first. The first answer that no longer waits is
   * still let through, and then the repeating ends: idle, idle, active gives three values and no
   * fourth request. A stream that isn't found leads to the error page, which replaces this address
   * in the history so that going back doesn't land here again.
   */
  protected readonly stream = this.read(
    (appName, id) =>
      this.api.fetchSingleLiveStream(appName, id).pipe(
        // Who waits for the stream sees it begin.
        repeat({ delay: () => this.realtime.whenChanged('livestream').pipe(tap(() => this.tokens.retry())) }),
        takeWhile(waits, true),
        tap(({ title }) => this.titles.setPageTitle(title)),
      ),
    404,
    () =>
      this.routing.dispatch(
        AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.error404], extras: { replaceUrl: true } }),
      ),
  );
  /**
   * Read apart from the stream, so that either can be retried without the other. A 401 here means
   * that one has to sign in.
   */
  protected readonly tokens = this.read(
    (appName, id) => this.api.fetchPlaybackTokens(appName, id),
    401,
    () => this.loginPrompt.replaceWithLogin(),
  );

  /**
   * False as long as no stream has been read.
   */
  protected readonly isWaiting = computed(() => {
    const stream = this.stream.state().value;
    return !!stream && waits(stream);
  });

  /**
   * Retries both, as either of them may have failed.
   */
  protected readAgain(): void {
    this.stream.retry();
    this.tokens.retry();
  }

  /** Asks for each stream that the page shows. A refusal with that status leads away from the page. */
  private read<T>(send: (appName: string, id: number) => Observable<T>, status: number, leave: () => void) {
    return retryable(this.streamId$, (id) =>
      this.forOpenApp((appName) => send(appName, id)).pipe(
        catchError((error: HttpErrorResponse) => {
          // Thrown on, any other failure reaches retryable.
          if (error.status !== status) throw error;
          leave();
          // Completes without a value or an error, since the page is being left anyway.
          return EMPTY;
        }),
      ),
    );
  }
}
