import { HttpErrorResponse } from '@angular/common/http';
import { catchError, EMPTY, Observable } from 'rxjs';
import { getFailureText, isToldByHttpLayer } from '@core/rest/request-failure';
import { DialogService } from '@ui/frame/dialog.service';

/** It says nothing about what was entered. */
export function isServerFailure({ status }: HttpErrorResponse): boolean {
  return status === 0 || status >= 500;
}

/** Tells why a request of a login page failed, unless that has been told. */
export function showFailure(dialogs: DialogService, error: HttpErrorResponse): Observable<unknown> {
  if (isToldByHttpLayer(error)) return EMPTY;
  return dialogs
    .showError({ message: getFailureText(error, getObjections(error)) })
    .pipe(catchError(() => EMPTY));
}

/** What the server has against single entries: `{ "password": ["This password is too common."] }`. */
function getObjections({ status, error: body }: HttpErrorResponse): string | undefined {
  if (status !== 400 || !body || typeof body !== 'object') return undefined;
  const texts = Object.values(body)
    .flat()
    .filter((text) => typeof text === 'string');
  return [...new Set(texts)].join(' ') || undefined;
}
