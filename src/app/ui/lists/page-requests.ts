import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler } from '@angular/core';
import { defer, EmptyError, first, Observable } from 'rxjs';

/** Runs a store's fetch so that it ends in exactly one page or in an error, whatever the fetch does. */
export function requestPage<P>(fetch: () => Observable<P>): Observable<P> {
  return defer(fetch).pipe(first());
}

/** Refused requests are shown by the HTTP layer, and an empty answer was meant so; the rest are faults. */
export function reportFault(error: unknown, errorHandler: ErrorHandler): void {
  if (!(error instanceof HttpErrorResponse || error instanceof EmptyError)) {
    errorHandler.handleError(error);
  }
}

export function getRowId(row: unknown): unknown {
  return (row as { id?: unknown } | null)?.id ?? row;
}

/** The rows that are not held yet, each of them once. */
export function getNewRows<T>(rows: T[], held: T[], idOf: (row: T) => unknown): T[] {
  const ids = new Set(held.map(idOf));
  return rows.filter((row) => !ids.has(idOf(row)) && ids.add(idOf(row)));
}
