import { ErrorHandler, inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, map, Observable, of, startWith, Subject, switchMap } from 'rxjs';
import { reportFault } from '@ui/lists/page-requests';

export interface Retryable<T> {
  /** Neither of the two while it loads. */
  readonly state: Signal<{ value?: T; hasFailed?: true }>;
  retry(): void;
}

/** One read that a component shows by itself, anew for each id, with a way to try it again. */
export function retryable<Id, T>(id$: Observable<Id>, read: (id: Id) => Observable<T>): Retryable<T> {
  const errorHandler = inject(ErrorHandler);
  const retry$ = new Subject<void>();
  const state$ = id$.pipe(
    switchMap((id) =>
      retry$.pipe(
        startWith(undefined),
        map(() => id),
      ),
    ),
    switchMap((id) =>
      read(id).pipe(
        map((value) => ({ value })),
        catchError((error: unknown) => {
          reportFault(error, errorHandler);
          return of({ hasFailed: true as const });
        }),
        startWith({}),
      ),
    ),
  );
  return { state: toSignal(state$, { initialValue: {} }), retry: () => retry$.next() };
}
