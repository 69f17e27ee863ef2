import { computed, inject, Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { AbstractControl, FormGroupDirective, TouchedChangeEvent } from '@angular/forms';
import { debounce, merge, of, switchMap, timer } from 'rxjs';

/** Who leaves a field by pressing a button below it has hit that by then. A message would have moved it. */
const PRESS_MS = 500;

interface SurroundingControl {
  control: AbstractControl;
  /** Nobody is told so before they have been in the field, or have tried to submit the form. */
  isWrong: boolean;
}

/**
 * A control of the form around a component. The signal changes with everything that happens to the
 * control: its value, its errors, the visit of its field and the form's submission.
 */
export function injectSurroundingControl(getPath: () => (string | undefined)[]): Signal<SurroundingControl> {
  const directive = inject(FormGroupDirective);
  const control = computed(() => {
    const path = getPath().filter((name) => name !== undefined);
    const found = directive.form.get(path);
    if (!found) throw new Error(`The form has no control "${path.join('.')}".`);
    return found;
  });
  const lastEvent = toSignal(
    toObservable(control).pipe(
      switchMap(({ events }) => merge(events, directive.form.events)),
      debounce((event) => (event instanceof TouchedChangeEvent ? timer(PRESS_MS) : of(0))),
    ),
  );
  return computed(() => {
    lastEvent();
    const { invalid, touched } = control();
    return { control: control(), isWrong: invalid && (touched || directive.submitted) };
  });
}
