/*
 * Measures the window and shares the result among its subscribers. Resize and orientation events
 * are thinned out, the size is read afresh, and only a changed one goes on to the streams derived
 * from it. When the last subscriber leaves, the listeners go too, and the next one starts with a
 * new measurement.
 */
import { inject, Injectable } from '@angular/core';
import {
  auditTime,
  debounceTime,
  defer,
  distinctUntilChanged,
  filter,
  fromEvent,
  map,
  merge,
  Observable,
  shareReplay,
  startWith,
} from 'rxjs';
import { WindowToken } from './window.token';

/** The viewport widths at which layouts change. */
export const Breakpoints = {
  ExtraSmall: 370,
  Small: 576,
  Medium: 768,
  Large: 992,
  ExtraLarge: 1200,
} as const;

export interface ViewportSize {
  width: number;
  height: number;
}

@Injectable({ providedIn: 'root' })
export class BreakpointService {
  private readonly window = inject(WindowToken);

  /** The window's inner size; nothing while the window is hidden or not laid out yet. */
  readonly size: Observable<ViewportSize> = merge(
    fromEvent(this.window, 'resize'),
    fromEvent(this.window, 'orientationchange'),
  ).pipe(
    auditTime(20),
    startWith(undefined),
    map(() => ({ width: this.window.innerWidth, height: this.window.innerHeight })),
    filter(({ width, height }) => width > 0 && height > 0),
    debounceTime(10),
    distinctUntilChanged((a, b) => a.width === b.width && a.height === b.height),
    shareReplay({ bufferSize: 1, refCount: true }),
  );

  /**
   * Has to stand below size, which is() reads while the fields are being set.
   */
  readonly width: Observable<number> = this.is(({ width }) => width);
  readonly height: Observable<number> = this.is(({ height }) => height);

  /**
   * Equal results aren't dropped: going from 800×600 to 800×500 gives the width 800 twice.
   */
  is<T>(predicate: (size: ViewportSize) => T): Observable<T> {
    return this.size.pipe(map(predicate));
  }

  /** For what isn't a width, such as "(orientation: landscape)". */
  matches(query: string): Observable<boolean> {
    // Each subscription asks anew, so it starts with the answer of that moment.
    return defer(() => {
      const media = this.window.matchMedia(query);
      return fromEvent(media, 'change').pipe(
        startWith(undefined),
        map(() => media.matches),
      );
    });
  }
}
