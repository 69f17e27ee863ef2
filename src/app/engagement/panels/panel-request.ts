import { inject } from '@angular/core';
import { catchError, EMPTY, Observable } from 'rxjs';
import { ToastService } from '@core/notifications/toast.service';
import { injectForOpenApp } from '@core/store/app-request';

/** Asks on behalf of the open app. A failure is told in a toast, and the stream ends without a value. */
export function injectPanelRequest(): <T>(send: (appName: string) => Observable<T>) => Observable<T> {
  const forOpenApp = injectForOpenApp();
  const toasts = inject(ToastService);

  return (send) =>
    forOpenApp(send).pipe(
      catchError((error: unknown) => {
        toasts.failure(error);
        return EMPTY;
      }),
    );
}
