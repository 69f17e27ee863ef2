import { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Action, ActionCreator } from '@ngrx/store';
import { finalize, Observable, takeUntil } from 'rxjs';
import { ToastService } from '@core/notifications/toast.service';
import { injectAppRequest } from '@core/store/app-request';
import { Refresh } from './refresh';

/** Of a page whose list is read at once, and searched in the client. */
export interface ListPageState {
  initialising: boolean;
  searchTerm: string;
}

export const enteredListPage: ListPageState = { initialising: true, searchTerm: '' };

/**
 * Reads what a page shows, until the page is left. A pull to refresh ends however the request does, and its
 * failure is told, because the page keeps what it had.
 */
export function injectPageLoad(...leavePage: ActionCreator[]) {
  const left$ = inject(Actions).pipe(ofType(...leavePage));
  const request = injectAppRequest();
  const toasts = inject(ToastService);

  return <T>(
    { getRefresher }: Action & Partial<Refresh>,
    send: (appName: string) => Observable<T>,
    succeed: (answer: T) => Action,
    fail: (failure: { error: HttpErrorResponse }) => Action,
  ): Observable<Action> =>
    request(send, succeed, ({ error }) => {
      if (getRefresher) toasts.failure(error);
      return fail({ error });
    }).pipe(
      takeUntil(left$),
      finalize(() => getRefresher?.().complete()),
    );
}
