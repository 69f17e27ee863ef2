import { inject } from '@angular/core';
import { ActivatedRoute, Params } from '@angular/router';
import { distinctUntilChanged, map, Observable } from 'rxjs';

/** An id of the address; `NaN` where there is none, which no record has. */
export function readRouteId(params: Params, name: string): number {
  return Number.parseInt(params[name], 10);
}

/** An id in the address of the page: at once, and again when the page moves on to another one. */
export function injectRouteId(name: string): Observable<number> {
  return inject(ActivatedRoute).params.pipe(
    map((params) => readRouteId(params, name)),
    distinctUntilChanged(Object.is),
  );
}
