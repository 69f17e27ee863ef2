import { defer, fromEvent, Observable, race, retry, timer } from 'rxjs';

const RETRY_MS = 5000;

/** For code that no press has asked for: a lost connection must not take it away for good. */
export function retryImport<T>(importCode: () => Promise<T>): Observable<T> {
  return defer(importCode).pipe(retry({ delay: () => race(fromEvent(window, 'online'), timer(RETRY_MS)) }));
}
