import { animationFrames, fromEvent, merge, startWith, take, takeUntil } from 'rxjs';

const FRAMES = 60;

/** Whoever does something themselves is moved no more. */
export const readerActs$ = merge(
  ...['keydown', 'pointerdown', 'wheel'].map((type) =>
    fromEvent(document, type, { capture: true, passive: true }),
  ),
);

/**
 * Scrolls for some frames: of the cards above a place, some turn out taller than estimated, and others join their
 * list only then.
 */
export const holdInView = (scroll: () => void) =>
  animationFrames().pipe(startWith(undefined), take(FRAMES), takeUntil(readerActs$)).subscribe(scroll);
