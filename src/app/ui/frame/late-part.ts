import { Signal, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { filter, switchMap, take } from 'rxjs';
import { retryImport } from '@core/startup/retry-import';

/**
 * Loads the code of a part of the screen once it is wanted, and tells when it is there: `@defer (when …)`.
 * By itself such a block tries only once, and a lost connection would take its part away for good.
 */
export function latePart(isWanted: Signal<boolean>, importCode: () => Promise<unknown>): Signal<boolean> {
  const isLoaded = signal(false);
  toObservable(isWanted)
    .pipe(
      filter(Boolean),
      take(1),
      switchMap(() => retryImport(importCode)),
      takeUntilDestroyed(),
    )
    .subscribe(() => isLoaded.set(true));
  return isLoaded.asReadonly();
}
