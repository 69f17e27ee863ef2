/*
 * Turns a form control held in a signal into a signal of its value, moving to the new control when
 * another takes its place and giving undefined while there is none.
 */
import { Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { AbstractControl } from '@angular/forms';
import { map, of, startWith, switchMap } from 'rxjs';

/** Follows the value of whichever control the signal holds. */
export function injectControlValue<T>(
  control: Signal<AbstractControl<unknown, T> | undefined>,
): Signal<T | undefined> {
  // valueChanges reports later changes only, so startWith(null) triggers a first read. The emitted
  // value is ignored in favour of getRawValue(), which in a group includes disabled controls.
  return toSignal(
    toObservable(control).pipe(
      switchMap((current) =>
        current
          ? current.valueChanges.pipe(
              startWith(null),
              map((): T => current.getRawValue()),
            )
          : of(undefined),
      ),
    ),
  );
}
