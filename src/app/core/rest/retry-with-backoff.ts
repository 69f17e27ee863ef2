import { HttpErrorResponse } from '@angular/common/http';
import { MonoTypeOperatorFunction, retry, throwError, timer } from 'rxjs';

const MOST_RETRIES = 5;
const FIRST_PAUSE_MS = 300;

/** Sends a request again while it fails with such a status, with a pause that doubles each time. */
export function retryWithBackoff<T>(
  isWorthRetrying: (status: number) => boolean,
): MonoTypeOperatorFunction<T> {
  return retry({
    count: MOST_RETRIES,
    delay: (error: unknown, attempt) =>
      error instanceof HttpErrorResponse && isWorthRetrying(error.status)
        ? timer(FIRST_PAUSE_MS * 2 ** (attempt - 1))
        : throwError(() => error),
  });
}
