import { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { catchError, identity, Observable, of } from 'rxjs';
import { retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { DeviceService } from '@core/services/device.service';

/** For a file of the client that may be missing, and then counts as empty. While there is no answer it asks again. */
export function injectOrEmpty(): <T>(file$: Observable<Record<string, T>>) => Observable<Record<string, T>> {
  // In a native app a missing file fails like a lost connection, and would be asked for again for ever.
  const isNative = inject(DeviceService).isNative();
  return (file$) =>
    file$.pipe(
      isNative ? identity : retryUntilAnswered(),
      catchError((error: HttpErrorResponse) => {
        // Many hosts send their start page for a file that isn't there.
        const isThere = error.status === 200 && !error.headers.get('Content-Type')?.includes('html');
        if (isThere) console.error(error.message);
        return of({});
      }),
    );
}
