import { afterRenderEffect, WritableSignal } from '@angular/core';

/** Lets a long list show some more in each frame, until it is complete: all at once would keep a phone busy for seconds. */
export function growWithFrames(limit: WritableSignal<number>, getLength: () => number, step: number): void {
  afterRenderEffect((onCleanup) => {
    if (limit() >= getLength()) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const frame = requestAnimationFrame(() => {
      timer = setTimeout(() => limit.update((shown) => shown + step));
    });
    onCleanup(() => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    });
  });
}
