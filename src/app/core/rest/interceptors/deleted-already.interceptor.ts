import { HttpErrorResponse, HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { catchError, of, throwError } from 'rxjs';
import { isFromPlatform } from '../request-failure';

/** What the server doesn't have is deleted: by an attempt whose answer was lost, in another tab, or by somebody else. */
export const DeletedAlreadyInterceptor: HttpInterceptorFn = (request, next) =>
  request.method === 'DELETE'
    ? next(request).pipe(
        catchError((error: HttpErrorResponse) =>
          error.status === 404 && isFromPlatform(error)
            ? of(new HttpResponse({ status: 204, url: request.url }))
            : throwError(() => error),
        ),
      )
    : next(request);
