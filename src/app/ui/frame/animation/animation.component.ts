import { Component, effect, ElementRef, inject, input } from '@angular/core';
import type { AnimationItem } from 'lottie-web';
import { WindowToken } from '@core/services/window.token';

/**
 * Plays a vector animation of `assets/animations` once. Who asked for less motion sees its last picture.
 */
@Component({
  selector: 'ov-animation',
  template: '',
  styleUrl: './animation.component.scss',
  host: { 'aria-hidden': 'true' },
})
export class AnimationComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly window = inject(WindowToken);

  /** The file's name without its ending. */
  readonly name = input.required<string>();

  constructor() {
    effect((onCleanup) => {
      const path = `/assets/animations/${this.name()}.json`;
      let animation: AnimationItem | undefined;
      let isGone = false;
      onCleanup(() => {
        isGone = true;
        animation?.destroy();
      });

      import('lottie-web/build/player/lottie_light')
        .then(({ default: player }) => {
          if (isGone) return;
          const isStill = this.window.matchMedia('(prefers-reduced-motion: reduce)').matches;
          animation = player.loadAnimation({
            container: this.host,
            path,
            renderer: 'svg',
            loop: false,
            autoplay: !isStill,
          });
          if (isStill) {
            animation.addEventListener('DOMLoaded', () =>
              animation?.goToAndStop(animation.totalFrames - 1, true),
            );
          }
        })
        // A page without its decoration is still a page.
        .catch(() => undefined);
    });
  }
}
