import { HttpErrorResponse } from '@angular/common/http';
import { defer, fromEvent, MonoTypeOperatorFunction, race, retry, throwError, timer } from 'rxjs';
import { isToldByHttpLayer } from './request-failure';

const MOST_RETRIES = 5;
const FIRST_PAUSE_MS = 300;
const LONGEST_PAUSE_MS = 60_000;
/** A busy server may take long to say so, each time, while somebody waits. */
const LATEST_RETRY_MS = 8000;

/** Sends a request again while it fails with such a status, with a pause that doubles each time. */
export function retryWithBackoff<T>(
  isWorthRetrying: (status: number) => boolean,
): MonoTypeOperatorFunction<T> {
  return (source$) =>
    defer(() => {
      const end = Date.now() + LATEST_RETRY_MS;
      return source$.pipe(
        retry({
          count: MOST_RETRIES,
          delay: (error: unknown, attempt) =>
            error instanceof HttpErrorResponse &&
            !isToldByHttpLayer(error) &&
            isWorthRetrying(error.status) &&
            Date.now() < end
              ? timer(FIRST_PAUSE_MS * 2 ** (attempt - 1))
              : throwError(() => error),
        }),
      );
    });
}

/** No answer, or a server in trouble: asking again may help, unlike after a refusal. */
export function isPassingTrouble(error: unknown): boolean {
  return (
    error instanceof HttpErrorResponse && (error.status === 0 || error.status === 429 || error.status >= 500)
  );
}

/** For what the client goes on without, but needs: asks less and less often, and at once when the line is back. */
export function retryUntilAnswered<T>(): MonoTypeOperatorFunction<T> {
  return retry({
    delay: (error: unknown, attempt) =>
      isPassingTrouble(error)
        ? race(timer(Math.min(1000 * 2 ** (attempt - 1), LONGEST_PAUSE_MS)), fromEvent(window, 'online'))
        : throwError(() => error),
  });
}
