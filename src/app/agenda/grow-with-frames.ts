import { afterRenderEffect, WritableSignal } from '@angular/core';
import { nextFrame } from '@ui/frame/next-frame';

/** Lets a long list show some more in each frame, until it is complete: all at once would keep a phone busy for seconds. */
export function growWithFrames(limit: WritableSignal<number>, getLength: () => number, step: number): void {
  afterRenderEffect((onCleanup) => {
    if (limit() >= getLength()) return;
    let isCurrent = true;
    onCleanup(() => (isCurrent = false));
    void nextFrame().then(() => isCurrent && limit.update((shown) => shown + step));
  });
}
