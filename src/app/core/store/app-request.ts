import { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { Action } from '@ngrx/store';
import { catchError, defer, EMPTY, filter, map, mergeMap, Observable, throwError } from 'rxjs';
import { AppCoreFacadeService } from './app-core-facade.service';
import { CurrentPersonService } from './current-person.service';
import { currentValue } from './current-value';

type ForOpenApp = <T>(send: (appName: string) => Observable<T>) => Observable<T>;

type AppRequest = <T>(
  send: (appName: string) => Observable<T>,
  succeed: (answer: T, appName: string) => Action | Action[],
  fail: (failure: { error: HttpErrorResponse }) => Action | Action[],
) => Observable<Action>;

/**
 * Asks the API on behalf of the app that is open at the call, even if the request waits its turn and leaves
 * later. Once another app has been opened or the person has changed, the stream ends without the answer or the
 * failure.
 *
 *     this.forOpenApp((appName) => this.api.getVenues(appName))
 */
export function injectForOpenApp(): ForOpenApp {
  const appCore = inject(AppCoreFacadeService);
  const currentPerson = inject(CurrentPersonService);

  return (send) => {
    const appName = currentValue(appCore.getAppName());
    if (!appName) return EMPTY;
    const isTheirs = currentPerson.remember();
    return defer(() => send(appName)).pipe(
      filter(isTheirs),
      catchError((error: unknown) => (isTheirs() ? throwError(() => error) : EMPTY)),
    );
  };
}

/**
 * The same for effects, which answer with actions (`[]` for none):
 *
 *     this.request(
 *       (appName) => this.api.getVenues(appName),
 *       (venues) => VenuesApiActions.getVenuesSuccess({ venues }),
 *       VenuesApiActions.getVenuesFailure,
 *     )
 */
export function injectAppRequest(): AppRequest {
  const forOpenApp = injectForOpenApp();

  return (send, succeed, fail) =>
    forOpenApp((appName) => send(appName).pipe(map((answer) => ({ answer, appName })))).pipe(
      mergeMap(({ answer, appName }) => [succeed(answer, appName)].flat()),
      catchError((error: HttpErrorResponse) => [fail({ error })].flat()),
    );
}
