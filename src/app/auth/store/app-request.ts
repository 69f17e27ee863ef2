import { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { Action } from '@ngrx/store';
import { catchError, defer, EMPTY, filter, mergeMap, Observable, of } from 'rxjs';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';

type AppRequest = <T>(
  send: (appName: string) => Observable<T>,
  succeed: (answer: T, appName: string) => Action | Action[],
  fail: (failure: { error: HttpErrorResponse }) => Action,
) => Observable<Action>;

/**
 * For effects that ask the API on behalf of the open app and answer with actions. What is answered after
 * another app has been opened is dropped: it would change that app's login.
 */
export function injectAppRequest(): AppRequest {
  const appCore = inject(AppCoreFacadeService);
  const getAppName = () => currentValue(appCore.getAppName());

  return (send, succeed, fail) =>
    defer(() => {
      const appName = getAppName();
      if (!appName) return EMPTY;
      return send(appName).pipe(
        filter(() => getAppName() === appName),
        mergeMap((answer) => [succeed(answer, appName)].flat()),
        catchError((error: HttpErrorResponse) => (getAppName() === appName ? of(fail({ error })) : EMPTY)),
      );
    });
}
