import { isDevMode } from '@angular/core';
import {
  concatMap,
  debounceTime,
  defer,
  distinctUntilChanged,
  EMPTY,
  filter,
  ignoreElements,
  map,
  merge,
  MonoTypeOperatorFunction,
  Observable,
  OperatorFunction,
  tap,
  timer,
} from 'rxjs';

export function filterNil<T>(): OperatorFunction<T, NonNullable<T>> {
  return filter((value): value is NonNullable<T> => value != null);
}

const RELOAD_PAUSE_MS = 1000;

/**
 * For reloads that messages ask for: there is one a second at most, which finishes, and all that were asked for
 * meanwhile become one more. With `switchMap`, a busy room would never see an answer.
 */
export function refreshMap<T, R>(
  reload: (value: T) => Observable<R>,
  pause = RELOAD_PAUSE_MS,
): OperatorFunction<T, R> {
  return (source$) =>
    defer(() => {
      let newest = 0;
      return source$.pipe(
        map((value) => ({ value, number: ++newest })),
        concatMap(({ value, number }) =>
          number === newest ? merge(reload(value), timer(pause).pipe(ignoreElements())) : EMPTY,
        ),
      );
    });
}

/** Writes to the console what passes: values only in development, errors and completions always. */
export function debugLog<T>(label: string): MonoTypeOperatorFunction<T> {
  const style = (background: string) =>
    `color: #fff; padding: 3px; font-size: 9px; background: ${background}`;
  return tap({
    next: (value) => {
      if (isDevMode()) console.log(`%c[${label}: Next]`, style('#00796b'), value);
    },
    error: (error: unknown) => console.log(`%c[${label}: Error]`, style('#c62828'), error),
    complete: () => console.log(`%c[${label}]: Complete`, style('#283593')),
  });
}

/** The last value once the stream is quiet, unless its content equals that of the value passed before. */
export function debounceDistinct<T>(milliseconds = 100): MonoTypeOperatorFunction<T> {
  return (source$) => source$.pipe(debounceTime(milliseconds), distinctUntilChanged<T>(isEqual));
}

export function isEqual(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) {
    return true;
  }
  if (typeof a !== 'object' || typeof b !== 'object' || !a || !b) {
    return false;
  }
  if (Object.getPrototypeOf(a) !== Object.getPrototypeOf(b)) {
    return false;
  }
  if (a instanceof Date) {
    return a.getTime() === (b as Date).getTime();
  }
  const keys = Object.keys(a);
  return (
    keys.length === Object.keys(b).length &&
    keys.every((key) => Object.hasOwn(b, key) && isEqual(a[key as keyof typeof a], b[key as keyof typeof b]))
  );
}
