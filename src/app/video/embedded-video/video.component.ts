/*
 * Walks one video through a chain of steps, kept in a signal. Coming into view fetches the video's
 * data, and playing fetches the tokens for the player, which needs a signed-in user. A failure on
 * either way ends in the error step with a text to show. Trying again resumes at the part that is
 * still missing.
 */
import { Component, DestroyRef, inject, input, numberAttribute, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { LoginPromptService } from '@auth/login/login-prompt.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { getFailureText } from '@core/rest/request-failure';
import { injectForOpenApp } from '@core/store/app-request';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { DurationPipe } from '@ui/pipes/duration.pipe';
import { IntersectionObserverDirective } from '@ui/scrolling/intersection-observer.directive';
import { VisibilityState } from '@ui/scrolling/observe-visibility';
import { PlaybackService } from '../playback.service';
import { MuxPlayerComponent } from '../player/mux-player.component';
import { VideoApiService } from '../video-api.service';
import { PlaybackTokens, Video } from '../video.models';

/**
 * A constant object instead of an enum; the type of the same name below is the union of its
 * values, 0 to 5.
 */
const VideoStep = {
  Idle: 0,
  FetchingVideo: 1,
  WaitingForPlay: 2,
  FetchingPlaybackInfo: 3,
  Ready: 4,
  Error: 5,
} as const;
type VideoStep = (typeof VideoStep)[keyof typeof VideoStep];

/** A recording inside a text or a post. It asks for nothing until it is seen, and plays when it is pressed. */
@Component({
  selector: 'ov-video',
  imports: [
    DurationPipe,
    IconComponent,
    IntersectionObserverDirective,
    IonButton,
    LoadingSpinnerComponent,
    MuxPlayerComponent,
    TranslatePipe,
  ],
  templateUrl: './video.component.html',
  styleUrl: './video.component.scss',
  // It may stand in a link, or in a post that opens when it is pressed.
  host: { '(click)': '$event.stopPropagation(); $event.preventDefault()' },
})
export class VideoComponent {
  private readonly api = inject(VideoApiService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly forOpenApp = injectForOpenApp();
  private readonly loginPrompt = inject(LoginPromptService);
  private readonly playback = inject(PlaybackService);

  /**
   * As an attribute in markup the id arrives as text, so "12" becomes 12; what is no number
   * becomes NaN.
   */
  readonly videoid = input(Number.NaN, { transform: numberAttribute });

  /**
   * Undefined until the login state has first been reported, which play treats like being signed
   * out.
   */
  private readonly isAuthenticated = toSignal(inject(AuthenticationFacadeService).isAuthenticated());

  /**
   * Templates see only members of the class, so the constant is handed on here.
   */
  protected readonly Step = VideoStep;
  protected readonly step = signal<VideoStep>(VideoStep.Idle);
  protected readonly video = signal<Video | undefined>(undefined);
  protected readonly tokens = signal<PlaybackTokens | undefined>(undefined);
  /** A translation key, or the server's words. */
  protected readonly error = signal('');

  protected readWhenSeen(visibility: VisibilityState): void {
    // Only the idle step starts a fetch. Scrolling away and back therefore neither repeats it nor
    // retries after an error.
    if (visibility === VisibilityState.Visible && this.step() === VideoStep.Idle) this.read();
  }

  protected play(): void {
    if (!this.isAuthenticated()) {
      // Takes the step back from an error too, when play was reached through tryAgain. Nothing
      // here resumes after the login; play has to be called again.
      this.step.set(VideoStep.WaitingForPlay);
      return this.loginPrompt.showPrompt('VIDEO_LOGIN_TO_WATCH');
    }
    this.step.set(VideoStep.FetchingPlaybackInfo);
    this.playback
      .ofVideo(this.videoid())
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ tokens, error }) => {
        // A refusal arrives as a value without tokens. The one code that has a translation of its
        // own is swapped for its key, and other errors are shown as they come.
        if (!tokens) return this.fail(error === 'NO_PLAYBACK_IDS' ? 'VIDEO_NO_PLAYBACK_IDS' : error);
        this.tokens.set(tokens);
        this.step.set(VideoStep.Ready);
      });
  }

  /**
   * A video that is already there means that only the tokens failed, so just those are asked for
   * again. Otherwise the video is read first and playing follows by itself.
   */
  protected tryAgain(): void {
    if (this.video()) this.play();
    else this.read(() => this.play());
  }

  private read(then?: () => void): void {
    this.step.set(VideoStep.FetchingVideo);
    this.forOpenApp((appName) => this.api.getVideo(appName, this.videoid()))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (video) => {
          this.video.set(video);
          this.step.set(VideoStep.WaitingForPlay);
          // Has to come after the step is set: play moves on to fetching the tokens at once, and
          // the waiting step would otherwise overwrite that.
          then?.();
        },
        error: (error: unknown) => this.fail(getFailureText(error)),
      });
  }

  private fail(error: string): void {
    this.error.set(error);
    this.step.set(VideoStep.Error);
  }
}
