import { inject } from '@angular/core';
import {
  catchError,
  concatAll,
  defer,
  find,
  map,
  merge,
  NEVER,
  Observable,
  of,
  OperatorFunction,
  switchMap,
  take,
  takeUntil,
  throwError,
  timer,
} from 'rxjs';
import { isPassingTrouble, retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { WindowToken } from '@core/services/window.token';
import { CurrentPersonService } from './current-person.service';

/** The server may still be at work when the line breaks. */
const TIME_TO_FINISH = 1000;

/** Where a write shows once the server has it. */
export interface Traces<T> {
  isIt: (record: T) => boolean;
  /** What the server has, all at once or page by page: nothing is read beyond the one that is looked for. */
  records$: Observable<T[]>;
  /** The record, if the server has told of it by itself. */
  news$?: Observable<T>;
}

/**
 * For writes that nobody may make twice. One without an answer may have arrived all the same: what the server has
 * tells, as soon as the line is back. Only what isn't there has failed.
 *
 *     this.api.addVenue(appName, name).pipe(
 *       this.orFound({ records$: this.api.getVenues(appName), isIt: (venue) => venue.name === name }),
 *     )
 */
export function injectOrFound(): <A, T>(traces: Traces<T>) => OperatorFunction<A, A | T> {
  const currentPerson = inject(CurrentPersonService);
  const { navigator } = inject(WindowToken);

  return ({ isIt, records$, news$ = NEVER }) =>
    (answer$) =>
      defer(() => {
        const couldLeave = navigator.onLine;
        return answer$.pipe(
          catchError((error: unknown) => {
            if (!couldLeave || !isPassingTrouble(error)) return throwError(() => error);
            const found$ = timer(TIME_TO_FINISH).pipe(
              switchMap(() => records$.pipe(concatAll(), find(isIt))),
              retryUntilAnswered(),
              catchError(() => of(undefined)),
            );
            return merge(news$, found$).pipe(
              take(1),
              map((record) => {
                if (!record) throw error;
                return record;
              }),
              takeUntil(currentPerson.changed$),
            );
          }),
        );
      });
}
