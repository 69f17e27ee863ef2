/*
 * Wraps the Mux player element, which is loaded on demand, and feeds it from Angular signals. The
 * source is either a given address or the playback id in the tokens, and the address, stream type
 * and metadata are computed from the inputs. Effects set up each new player, move it in time and
 * ask PopOutService where a returning video should go on. On destruction the player is offered to
 * that service, which keeps it if its video is in the picture-in-picture window.
 */
import {
  Component,
  computed,
  CUSTOM_ELEMENTS_SCHEMA,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  OnDestroy,
  output,
  signal,
  Signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import type MuxPlayerElement from '@mux/mux-player';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type MediaTimeRange from 'media-chrome/dist/media-time-range.js';
import { NEVER, Observable, switchMap } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { EnvironmentService } from '@core/services/environment.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { BannerFacadeService } from '@shell/banner/store/banner-facade.service';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { quietenSlider } from '@ui/media/quieten-slider';
import { PlaybackTokens } from '../video.models';
import { PopOutService } from './pop-out.service';
import { StreamType } from './stream-type';

/** Plays one recording or live stream to people who are signed in. */
@Component({
  selector: 'ov-mux-player',
  imports: [IconComponent, IonButton, LoadingSpinnerComponent, TranslatePipe],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  templateUrl: './mux-player.component.html',
  styleUrl: './mux-player.component.scss',
  host: { '[class.no-seeking]': 'hideSeekControls()' },
})
export class MuxPlayerComponent implements OnDestroy {
  private readonly environment = inject(EnvironmentService);
  private readonly popOut = inject(PopOutService);
  private readonly translate = inject(TranslateService);
  /**
   * Read at creation, because on destruction the router may already stand at the next page.
   */
  private readonly url = inject(Router).url;

  readonly playbackTokens = input<PlaybackTokens>();
  /** Played as it is, instead of what the tokens open. */
  readonly overrideSrc = input<string | null>();
  readonly streamType = input<StreamType | undefined>(StreamType.OnDemand);
  readonly poster = input<string | null>();
  readonly contentId = input<number>();
  readonly contentTitle = input<string>();
  /** A recording that is shown as if it were live. */
  readonly isSimulive = input(false);
  readonly autoPlay = input(false);
  readonly loop = input(false);
  /** How it starts; later the sound is the viewer's own affair. */
  readonly muted = input(false);
  /** Where it begins, in seconds. */
  readonly startTime = input<number>();
  /** Each new value moves it there. */
  readonly currentTime = input<number>();
  readonly hideSeekControls = input(false);
  /** Each event asks for the picture-in-picture window. */
  readonly enterPip = input<Observable<unknown>>();
  readonly pause = input<Observable<unknown>>();

  readonly videoLoaded = output();
  readonly videoPlayed = output();
  readonly videoPaused = output();
  readonly videoEnded = output();

  private readonly element = viewChild<ElementRef<MuxPlayerElement>>('player');
  private readonly player = computed(() => this.element()?.nativeElement);

  protected readonly app = toSignal(inject(AppCoreFacadeService).getAppSettings());
  protected readonly user = toSignal(inject(AuthenticationFacadeService).getUser());
  protected readonly allowAnalytics = toSignal(inject(BannerFacadeService).selectAllowAnalytics());
  protected readonly analyticsKey = this.environment.muxDataKey;
  protected readonly library = signal<'loading' | 'ready' | 'failed'>('loading');
  protected readonly showUnmuteButton = signal(false);
  protected readonly isWaiting = signal(false);
  protected readonly resumeTime = signal<number | undefined>(undefined);

  /** New tokens for a video that is loaded already would begin it again. */
  private readonly tokens = linkedSignal<PlaybackTokens | undefined, PlaybackTokens | undefined>({
    source: this.playbackTokens,
    // With "a" loaded, fresh tokens for "a" are ignored and tokens for "b" are taken. If "a"
    // hasn't loaded or has failed, its fresh tokens are taken too. The check is untracked, so a
    // change of player alone doesn't compute this again.
    computation: (tokens, previous) => {
      const isSame = !!tokens && tokens.playback_id === previous?.value?.playback_id;
      return isSame && untracked(() => this.isLoaded()) ? previous!.value : tokens;
    },
  });
  /**
   * Names what is playing, for the pop-out service too. It stays equal when only the tokens are
   * renewed, so the effect that resumes doesn't run again.
   */
  private readonly video = computed(() => this.overrideSrc() || this.tokens()?.playback_id || undefined);

  /**
   * An override wins over the tokens, and without a template there is no address. Both values are
   * encoded: "x/{playback_id}?t={token}" with "a b" and "c/d" gives "x/a%20b?t=c%2Fd". Each
   * placeholder is filled in once.
   */
  protected readonly address = computed(() => {
    const tokens = this.tokens();
    const template = this.environment.VIDEO_STREAM_URL;
    if (this.overrideSrc() || !tokens?.playback_id || !template) return this.overrideSrc() || undefined;
    return template
      .replace('{playback_id}', encodeURIComponent(tokens.playback_id))
      .replace('{token}', encodeURIComponent(tokens.playback_token ?? ''));
  });
  /** For the player's own service, where the deployment names no other. */
  protected readonly hosted = computed(() => (this.address() ? undefined : this.tokens()));
  /** The player finds out by itself how far behind a live stream may be. */
  protected readonly playerStreamType = computed(() =>
    this.streamType() === StreamType.LowLatencyLive ? StreamType.Live : this.streamType(),
  );
  /**
   * Untracked, so it keeps its first value and a later change of the input can't mute the viewer
   * again.
   */
  protected readonly startsMuted = computed(() => untracked(this.muted));
  /**
   * The user name is added only if analytics are allowed. Title "Intro" with id 5 becomes "Intro
   * (5)"; if either is missing, the title stays empty.
   */
  protected readonly metadata = computed(() => {
    const [title, id] = [this.contentTitle(), this.contentId()];
    return {
      ...(this.allowAnalytics() && { viewer_user_id: this.user()?.username }),
      video_series: this.app()?.url_name,
      video_title: title && id ? `${title} (${id})` : '',
      video_id: id?.toString(),
      custom_1: String(this.isSimulive()),
    };
  });

  constructor() {
    void this.loadLibrary();
    effect(() => {
      const player = this.player();
      if (!player) return;
      this.popOut.protect(player);
      quietenTimeLine(player);
    });
    effect(() => turnSpinner(this.player(), this.isWaiting()));
    // Asking has effects: the service forgets the noted time and takes back a player left in the
    // window. It must therefore be asked once per video.
    effect(() => {
      const video = this.video();
      this.resumeTime.set(video ? this.popOut.resume(video) : undefined);
    });
    // Only a new time moves the player. Were the player tracked, a newly made one would jump to an
    // old time.
    effect(() => {
      const time = this.currentTime();
      const player = untracked(this.player);
      if (player && time !== undefined) player.currentTime = time;
    });
    // A browser may refuse the window, for instance without a user's gesture, and the refusal is
    // swallowed.
    this.onEach(this.enterPip, () =>
      this.player()
        ?.media?.requestPictureInPicture?.()
        .catch(() => undefined),
    );
    this.onEach(this.pause, () => this.player()?.pause());
  }

  /**
   * The service takes the player only if its video is popped out; otherwise this does nothing.
   */
  ngOnDestroy(): void {
    const [player, video] = [this.player(), this.video()];
    if (player && video) this.popOut.leave(player, video, this.url);
  }

  protected reportLoaded(): void {
    this.showUnmuteButton.set(!!this.player()?.muted);
    this.videoLoaded.emit();
  }

  protected unmute(): void {
    this.player()!.muted = false;
    this.showUnmuteButton.set(false);
  }

  /**
   * Ready comes last, as the labels have to be set before a player is made, and the casting change
   * needs the element that the import defines. If anything fails on the way, the state is failed,
   * and another call starts over.
   */
  protected async loadLibrary(): Promise<void> {
    this.library.set('loading');
    try {
      const [{ translatePlayer }] = await Promise.all([import('./player-labels'), import('@mux/mux-player')]);
      translatePlayer(document.documentElement.lang, (key) => this.translate.instant(key));
      keepFromCasting();
      this.library.set('ready');
    } catch {
      this.library.set('failed');
    }
  }

  /**
   * Something of the video must be known and no error present. A failed video counts as not
   * loaded, which lets new tokens replace the old ones.
   */
  private isLoaded(): boolean {
    const media = this.player()?.media;
    return !!media && media.readyState > HTMLMediaElement.HAVE_NOTHING && !media.error;
  }

  /**
   * Call it from the constructor only, since both toObservable and takeUntilDestroyed need the
   * injection context. A new source replaces the old one, and without a source nothing happens.
   */
  private onEach(events: Signal<Observable<unknown> | undefined>, act: () => void): void {
    toObservable(events)
      .pipe(
        switchMap((source) => source ?? NEVER),
        takeUntilDestroyed(),
      )
      .subscribe(act);
  }
}

/**
 * The controls lie two shadow roots deep. The result is undefined while any part on the way is
 * missing.
 */
const controlsOf = (player?: MuxPlayerElement) =>
  player?.shadowRoot?.querySelector('media-theme')?.shadowRoot;

/** Where the video stands is said on arrival and when one moves it. */
function quietenTimeLine(player: MuxPlayerElement): void {
  // One listener on the root serves all controls, because focusin bubbles; other targets are
  // passed over.
  controlsOf(player)?.addEventListener('focusin', ({ target }) => {
    const timeLine = target as MediaTimeRange;
    if (timeLine.localName !== 'media-time-range') return;
    const tell = quietenSlider(timeLine.range);
    const tellTime = () => {
      timeLine.mediaCurrentTime = player.currentTime;
      tell();
    };
    // Assigned rather than added, so that each new focus replaces the handler instead of piling up
    // another.
    timeLine.oninput = tellTime;
    // A mouse has moved it before it gets the focus.
    tellTime();
  });
}

/** Unseen, the library's spinner would turn on, and have the page drawn anew sixty times a second. */
function turnSpinner(player: MuxPlayerElement | undefined, turns: boolean): void {
  // Does nothing as long as the spinner isn't there.
  const spinner = controlsOf(player)
    ?.querySelector('media-loading-indicator')
    ?.shadowRoot?.querySelector('svg');
  if (turns) spinner?.unpauseAnimations();
  else spinner?.pauseAnimations();
}

/** Offering to cast would load another vendor's script into the page, whatever people have consented to. */
function keepFromCasting(): void {
  // Set on the prototype, it holds for every such element. The empty setter matters: without one,
  // an assignment in strict code would throw. Being configurable, it can be defined again when
  // loadLibrary runs a second time.
  Object.defineProperty(customElements.get('mux-video')!.prototype, 'disableRemotePlayback', {
    configurable: true,
    get: () => true,
    set: () => undefined,
  });
}
