import { createNgModule, EnvironmentInjector, inject, NgModuleRef, Type } from '@angular/core';
import { map, Observable, shareReplay } from 'rxjs';
import { retryImport } from './retry-import';

/**
 * A module, with its store and effects, that the start does without: it is made when somebody first subscribes, and
 * given to everybody who does so later. A route may import it too, as NgRx runs a class of effects only once.
 */
export function lateModule<T>(importModule: () => Promise<Type<T>>): Observable<NgModuleRef<T>> {
  const injector = inject(EnvironmentInjector);
  return retryImport(importModule).pipe(
    map((module) => createNgModule(module, injector)),
    shareReplay(1),
  );
}
