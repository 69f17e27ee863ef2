import { inject, Injectable, OnDestroy, signal } from '@angular/core';
import type { Howl } from 'howler';
import { ToastService } from '@core/notifications/toast.service';
import { DeviceService } from '@core/services/device.service';
import { SoundFactoryService } from '@core/sound/sound-factory.service';

/** Those of the browser's media elements. */
export const AudioPlayerErrorCode = {
  UserFetchAborted: 1,
  NetworkErrorInterupt: 2,
  UnknownDecodingError: 3,
  MediaNotSuitable: 4,
} as const;

const MOST_RELOADS = 4;
const FIRST_WAIT = 500;
const REFRESH_INTERVAL = 1000;

/** The sound of one player. After an error it is loaded anew and goes on where it was, a few times. */
@Injectable()
export class AudioPlaybackService implements OnDestroy {
  private readonly sounds = inject(SoundFactoryService);
  private readonly toasts = inject(ToastService);

  /** There the volume is set by the phone's own buttons alone. */
  readonly volumeDisabled = inject(DeviceService).isIosSafari();
  readonly volume = signal(this.volumeDisabled ? 1 : 0.5);
  /** What the listener has asked for; the sound may still be on its way. */
  readonly isPlaying = signal(false);
  /** Both in seconds. The length is known from the first playing on. */
  readonly position = signal(0);
  readonly duration = signal(0);
  /** It has given up. */
  readonly errorState = signal(false);

  private source = '';
  private sound?: Howl;
  /** The latest loading, until its sound is given up. What earlier ones still report doesn't count. */
  private attempt?: object;
  private hasTried = false;
  private errorRetries = 0;
  private reloadTimer?: ReturnType<typeof setTimeout>;
  private refreshTimer?: ReturnType<typeof setInterval>;

  initialise(source: string): void {
    this.source = source;
  }

  preload(): void {
    if (!this.hasTried) void this.load();
  }

  ngOnDestroy(): void {
    this.release();
  }

  play(): void {
    this.isPlaying.set(true);
    if (this.attempt) this.resume();
    else void this.load();
  }

  pause(): void {
    this.isPlaying.set(false);
    this.hold();
  }

  /** Silences it for as long as the seek knob is held. */
  hold(): void {
    clearInterval(this.refreshTimer);
    if (!this.sound?.playing()) return;
    this.position.set(this.sound.seek());
    this.sound.pause();
  }

  stop(): void {
    this.pause();
    this.position.set(0);
  }

  playFrom(seconds: number): void {
    this.hold();
    this.position.set(seconds);
    this.play();
  }

  setVolume(volume: number): void {
    this.volume.set(volume);
    this.sound?.volume(volume);
  }

  private async load(): Promise<void> {
    this.release();
    this.hasTried = true;
    const attempt = (this.attempt = {});
    const unlessOutdated = (handle: (error: unknown) => void) => (_: number, error?: unknown) => {
      if (this.attempt === attempt) handle(error);
    };
    try {
      const sound = await this.sounds.createHowl({
        src: [this.source],
        // Without a format an address without an extension is refused. The browser finds out the true one.
        format: ['mp3'],
        html5: true,
        volume: this.volume(),
        onload: unlessOutdated(() => this.resume()),
        onplay: unlessOutdated(() => this.follow()),
        onend: unlessOutdated(() => this.stop()),
        onloaderror: unlessOutdated((code) => this.loadError(code)),
        onplayerror: unlessOutdated((error) => this.playbackError(error)),
      });
      if (this.attempt === attempt) this.sound = sound;
      else sound.unload();
    } catch {
      if (this.attempt === attempt) this.reload();
    }
  }

  private resume(): void {
    const { sound } = this;
    if (!this.isPlaying() || sound?.state() !== 'loaded' || sound.playing()) return;
    sound.seek(this.position());
    sound.play();
  }

  private follow(): void {
    if (!this.isPlaying()) return this.hold();
    const sound = this.sound!;
    this.duration.set(sound.duration());
    clearInterval(this.refreshTimer);
    this.refreshTimer = setInterval(() => this.position.set(sound.seek()), REFRESH_INTERVAL);
  }

  private loadError(code: unknown): void {
    switch (code) {
      case AudioPlayerErrorCode.NetworkErrorInterupt:
        return this.reload();
      case AudioPlayerErrorCode.UnknownDecodingError:
        this.toasts.error('AUDIO_DECODING_REFRESH');
        return this.reload();
      case AudioPlayerErrorCode.MediaNotSuitable:
        this.toasts.error('AUDIO_PLAYER_ERROR');
        this.release();
        return this.stop();
    }
  }

  private playbackError(error: unknown): void {
    if (typeof error === 'string') this.toasts.error(error);
    this.reload();
  }

  private reload(): void {
    this.release();
    if (this.errorRetries >= MOST_RELOADS) return this.errorState.set(true);
    this.reloadTimer = setTimeout(() => void this.load(), FIRST_WAIT * 2 ** this.errorRetries++);
  }

  private release(): void {
    clearTimeout(this.reloadTimer);
    clearInterval(this.refreshTimer);
    this.sound?.unload();
    this.sound = this.attempt = undefined;
  }
}
