import { HttpErrorResponse, HttpInterceptorFn } from '@angular/common/http';
import { inject, Injector } from '@angular/core';
import { catchError, concat, EMPTY, ignoreElements, throwError } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { CurrentPersonService } from '@core/store/current-person.service';
import { IS_BACKGROUND } from '../background-request';
import { markAsTold } from '../request-failure';

/** Shows what the server objected to. The caller learns of the failure once the dialog is closed. */
export const ErrorDialogInterceptor: HttpInterceptorFn = (request, next) => {
  // Not injected at once: the dialogs need the texts, and these come with a request that passes here.
  const injector = inject(Injector);
  const isTheirs = inject(CurrentPersonService).remember();

  return next(request).pipe(
    catchError((error: HttpErrorResponse) => {
      const failure = throwError(() => error);
      const [message] = [error.error?.non_field_errors].flat();
      if (!message || request.context.get(IS_BACKGROUND) || !isTheirs()) return failure;
      markAsTold(error);
      const dialog = injector.get(DialogService).showError({ message });
      return concat(
        dialog.pipe(
          ignoreElements(),
          catchError(() => EMPTY),
        ),
        failure,
      );
    }),
  );
};
