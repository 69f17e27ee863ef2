import { HttpErrorResponse } from '@angular/common/http';
import { MonoTypeOperatorFunction, throwError, timeout } from 'rxjs';

const LONGEST_SILENCE_MS = 12_000;
/** For files: the server may have to make one first, and the browser counts a sent one as gone before it is. */
export const LONGEST_FILE_SILENCE_MS = 60_000;

/**
 * A line that hangs is as good as lost, and its request fails in the same way. Each event of the request starts
 * the time anew: one that makes progress may take as long as it needs.
 */
export function failWhenSilent<T>(
  url: string,
  longestSilence = LONGEST_SILENCE_MS,
): MonoTypeOperatorFunction<T> {
  const fail = () => throwError(() => new HttpErrorResponse({ url, status: 0, statusText: 'No answer' }));
  return timeout({ each: longestSilence, with: fail });
}
