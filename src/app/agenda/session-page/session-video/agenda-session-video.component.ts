/*
 * Works out what the template shows for a session: status, stream type, start position, posters
 * and whether the video is hidden. Most of it hangs on `media`, which is derived from the session
 * and the clock. A signal doesn't notice time passing, so the effect in the constructor moves
 * `media` on when a simulive recording starts, and `concludeSimulive` does so at its end. Whether
 * the video is hidden is kept in storage, per app.
 */
import { Component, computed, effect, inject, input, linkedSignal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, Subject } from 'rxjs';
import { Assets } from '@core/services/assets';
import { Breakpoints, BreakpointService } from '@core/services/breakpoint.service';
import { StorageService } from '@core/services/storage.service';
import { AppSettings } from '@core/store/app-settings.models';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { MuxPlayerComponent } from '@video/player/mux-player.component';
import { PopOutService } from '@video/player/pop-out.service';
import { StreamType } from '@video/player/stream-type';
import { PlaybackTokens } from '@video/video.models';
import { FullSession } from '../../agenda.models';
import { AgendaSessionFacadeService } from '../../store/agenda-session-facade.service';
import { AgendaSessionActions } from '../../store/agenda-session.actions';
import { whenItIs } from '../../when-it-is';
import { AgendaSessionVideoControlsComponent } from './controls/agenda-session-video-controls.component';
import {
  chooseMedia,
  determineMuxStreamType,
  determineVideoStatus,
  isSimulive,
  SessionMedia,
  VideoStatus,
} from './session-video-status';

/** The live stream or recording of a session. */
@Component({
  selector: 'ov-agenda-session-video',
  imports: [AgendaSessionVideoControlsComponent, LoadingSpinnerComponent, MuxPlayerComponent, TranslatePipe],
  templateUrl: './agenda-session-video.component.html',
  styleUrl: './agenda-session-video.component.scss',
})
export class AgendaSessionVideoComponent {
  private readonly breakpoints = inject(BreakpointService);
  private readonly facade = inject(AgendaSessionFacadeService);
  private readonly storage = inject(StorageService);
  private readonly popOuts = inject(PopOutService);

  readonly app = input.required<AppSettings>();
  readonly session = input.required<FullSession>();
  readonly playbackTokens = input<PlaybackTokens>();
  /** Why there are no tokens: a translation key or a plain text. */
  readonly playbackError = input<string>();
  /** The address of a stream that needs no tokens. */
  readonly overrideSrc = input<string | null>();
  readonly isMobile = input(false);
  /** Each event pauses the video. */
  readonly pauseVideo = input<Observable<unknown>>();

  protected readonly VideoStatus = VideoStatus;
  protected readonly emptyPoster = Assets.images.liveStreamPoster;
  protected readonly popOut = new Subject<void>();
  /**
   * Counts as a wide screen until the breakpoint service has answered for the first time.
   */
  protected readonly collapseLabels = toSignal(
    this.breakpoints.is(({ width }) => width <= Breakpoints.Large),
    { initialValue: false },
  );

  /**
   * The key names the app and not the session, so hiding the video in one session hides it in the
   * app's others too. The app `expo` gives `expo-session-video-hidden`.
   */
  private readonly hiddenKey = computed(() => `${this.app().url_name}-session-video-hidden`);
  /**
   * Nothing stored means shown. If the key changes, the value is read from storage again.
   */
  protected readonly videoHidden = linkedSignal(() => !!this.storage.get<boolean>(this.hiddenKey()));

  /** As of when the session changed last, or of a turning point of its simulive recording. */
  protected readonly media = linkedSignal(() => describe(this.session()));
  protected readonly isSimuliveOnNow = computed(
    () => isSimulive(this.session()) && this.media().status === VideoStatus.OnNow,
  );
  /**
   * Only a change of `isSimuliveOnNow` computes this anew. Without `untracked`,
   * `secondsSinceStart` would tie it to the session as well, and each update of the session would
   * make the offset jump. Whoever comes at 09:02 to a start at 09:00 gets 120.
   */
  protected readonly simuliveStartTimeOffset = linkedSignal(() =>
    this.isSimuliveOnNow() ? untracked(() => this.secondsSinceStart()) : undefined,
  );

  protected readonly poster = computed(
    () => this.session().video?.poster || this.session().livestream?.poster,
  );
  protected readonly idlePoster = computed(() => {
    const { video, livestream } = this.session();
    return video?.poster || video?.thumbnail || livestream?.poster;
  });
  /**
   * `chooseMedia` returns just one of the two, so the order here decides nothing. The result is
   * null if the session has neither.
   */
  protected readonly content = computed(() => {
    const { video, livestream } = chooseMedia(this.session());
    return video ?? livestream;
  });
  protected readonly canUsePip = computed(
    () => this.popOuts.isSupported && !this.videoHidden() && this.media().status !== VideoStatus.Upcoming,
  );

  constructor() {
    // Runs again whenever the session or `media` changes, and the cleanup ends the earlier wait,
    // so at most one is pending. Once `media` is set to on now, the next run stops at the check.
    effect((onCleanup) => {
      const session = this.session();
      if (!isSimulive(session) || this.media().status !== VideoStatus.Upcoming) return;
      const start = whenItIs(Date.parse(session.start)).subscribe(() => this.media.set(describe(session)));
      onCleanup(() => start.unsubscribe());
    });
  }

  /** Whoever pauses what plays as if it were live misses something. */
  protected catchUp(): void {
    // Moves the offset to where the broadcast is by now: with a start at 10:00, a call at 10:08
    // sets 480. Other videos are left where they were.
    if (this.isSimuliveOnNow()) this.simuliveStartTimeOffset.set(this.secondsSinceStart());
  }

  /** From now on it is a recording like any other. */
  protected concludeSimulive(): void {
    if (!this.isSimuliveOnNow()) return;
    // Set by hand, since the clock may not have passed the recording's full length yet. It holds
    // until the session changes, which derives `media` afresh.
    this.media.set({ status: VideoStatus.Concluded, streamType: StreamType.OnDemand });
    // Has to come after `media.set`: that makes `isSimuliveOnNow` false and so resets the offset
    // to undefined, which would wipe out a 0 set before it.
    this.simuliveStartTimeOffset.set(0);
  }

  protected toggleVideo(): void {
    // The signal changes first, so that storage receives the new value.
    this.videoHidden.update((hidden) => !hidden);
    this.storage.put(this.hiddenKey(), this.videoHidden());
  }

  protected leaveSession(): void {
    this.facade.dispatch(AgendaSessionActions.leaveSession());
  }

  private secondsSinceStart(): number {
    return (Date.now() - Date.parse(this.session().start)) / 1000;
  }
}

/**
 * Both values rest on one reading of the clock, so that the stream type fits the status.
 */
function describe(session: SessionMedia) {
  const status = determineVideoStatus(session, Date.now());
  return { status, streamType: determineMuxStreamType(session, status) };
}
