import { HttpErrorResponse } from '@angular/common/http';
import { catchError, EMPTY, Observable } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { getFailureText, isToldByHttpLayer } from '@core/rest/request-failure';

/** No answer, or the server's own trouble: what was entered may well be right. */
export function isServerFailure({ status }: HttpErrorResponse): boolean {
  return status === 0 || status >= 500;
}

/** Tells why a request of a login page failed, unless that has been told. */
export function showFailure(dialogs: DialogService, error: HttpErrorResponse): Observable<unknown> {
  if (isToldByHttpLayer(error)) return EMPTY;
  return dialogs.showError({ message: getFailureText(error) }).pipe(catchError(() => EMPTY));
}
