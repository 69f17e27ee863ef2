import { defer, fromEvent, Observable, of, retry, switchMap, take } from 'rxjs';

const RETRY_MS = 5000;

/**
 * For code that no press has asked for: a lost connection must not take it away for good. Firefox never asks again
 * for a file that it once failed to get, so the first try waits for a connection too.
 */
export function retryImport<T>(importCode: () => Promise<T>): Observable<T> {
  return defer(() => (canFetch() ? of(true) : fromEvent(window, 'online'))).pipe(
    take(1),
    switchMap(importCode),
    retry({ delay: RETRY_MS }),
  );
}

/** A service worker has the files itself. */
const canFetch = (): boolean => navigator.onLine || !!navigator.serviceWorker?.controller;
