import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import type MuxPlayerElement from '@mux/mux-player';
import { pathSegments } from '@core/routing/path-segments';
import { CurrentPersonService } from '@core/store/current-person.service';

/** A player whose page has gone while its video went on in the picture-in-picture window. */
interface LeftPlayer {
  player: MuxPlayerElement;
  video: string;
  /** The page that it came from. */
  url: string;
}

/** Lets a video outlive its page in the picture-in-picture window, and finds the way back. */
@Injectable({ providedIn: 'root' })
export class PopOutService {
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);

  readonly isSupported = this.document.pictureInPictureEnabled;

  /** The player whose video is in the window. */
  private poppedOut?: MuxPlayerElement;
  private left?: LeftPlayer;
  private returning?: { video: string; time?: number };

  constructor() {
    inject(CurrentPersonService).changed$.subscribe(() => this.end());
  }

  /** A player stops its video when it leaves the document. This one doesn't while the video is popped out. */
  protect(player: MuxPlayerElement): void {
    const media = player.media!;
    const video = media.nativeEl!;
    video.addEventListener('enterpictureinpicture', () => (this.poppedOut = player));
    video.addEventListener('leavepictureinpicture', () => {
      if (this.poppedOut === player) this.poppedOut = undefined;
    });
    const unload = media.unload;
    media.unload = () => {
      if (player.isConnected || this.poppedOut !== player) unload.call(media);
    };
  }

  /** Takes over a player whose component ends. */
  leave(player: MuxPlayerElement, video: string, url: string): void {
    if (this.poppedOut !== player) return;
    const left = { player, video, url };
    this.left = left;
    // Browsers pause what isn't in the document. It keeps a size, by which the quality of the stream is chosen.
    player.inert = true;
    player.style.cssText = 'position: fixed; visibility: hidden; inline-size: 40rem; aspect-ratio: 16 / 9';
    this.document.body.append(player);
    player.media!.nativeEl!.addEventListener(
      'leavepictureinpicture',
      // The browser pauses the video after this event when the window was closed, not sent back.
      () => setTimeout(() => this.comeBack(left)),
      { once: true },
    );
  }

  /** Where a video that comes back to its page goes on. It ends its window if there is still one. */
  resume(video: string): number | undefined {
    if (this.left?.video === video) {
      const time = this.release(this.left);
      this.document.exitPictureInPicture().catch(() => undefined);
      return time;
    }
    const time = this.returning?.video === video ? this.returning.time : undefined;
    this.returning = undefined;
    return time;
  }

  /** The next person on this device sees nothing of it, and its page is still to go. */
  private end(): void {
    if (!this.poppedOut) return;
    if (this.left) this.release(this.left);
    this.poppedOut = undefined;
    this.document.exitPictureInPicture().catch(() => undefined);
  }

  private comeBack(left: LeftPlayer): void {
    if (this.left !== left) return;
    // Another video may have taken the window over.
    const isSentBack = !left.player.paused && !this.document.pictureInPictureElement;
    const time = this.release(left);
    const path = (url: string) => pathSegments(url).join('/');
    if (!isSentBack || path(this.router.url) === path(left.url)) return;
    this.returning = { video: left.video, time };
    void this.router.navigateByUrl(left.url);
  }

  /** Tells where the video stands. Live streams have no end, and are joined where they are. */
  private release({ player }: LeftPlayer): number | undefined {
    const time = player.duration === Infinity ? undefined : player.currentTime;
    this.left = undefined;
    if (this.poppedOut === player) this.poppedOut = undefined;
    player.remove();
    return time;
  }
}
