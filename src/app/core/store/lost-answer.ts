import { inject, InjectionToken, untracked } from '@angular/core';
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
  tap,
  throwError,
  timer,
} from 'rxjs';
import { isPassingTrouble, retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { WindowToken } from '@core/services/window.token';
import { CurrentPersonService } from './current-person.service';

/** The server may still be at work when the line breaks. */
const TIME_TO_FINISH = 1000;

/** How to know the writes that the server may still finish, though they count as failed. */
const UNSETTLED = new InjectionToken('UNSETTLED', {
  factory: () => new Map<string, (record: never) => boolean>(),
});

/** Where a write shows once the server has it. */
export interface Traces<T> {
  /** Names the write and what it says. */
  key: string;
  isIt: (record: T) => boolean;
  /** What the server has, all at once or page by page: nothing is read beyond the one that is looked for. */
  records$: Observable<T[]>;
  /** The record, if the server has told of it by itself. */
  news$?: Observable<T>;
}

/**
 * For writes that nobody may make twice. One without an answer may have arrived all the same: what the server has
 * tells, as soon as the line is back. Only what isn't there has failed. Who tries it again then sends it only if a
 * slow server hasn't got it in the meantime.
 *
 *     this.api.addVenue(appName, name).pipe(
 *       this.orFound({
 *         key: `new-venue-${name}`,
 *         isIt: (venue) => venue.name === name,
 *         records$: this.api.getVenues(appName),
 *       }),
 *     )
 */
export function injectOrFound(): <A, T>(traces: Traces<T>) => OperatorFunction<A, A | T> {
  const currentPerson = inject(CurrentPersonService);
  const { navigator } = inject(WindowToken);
  const unsettled = inject(UNSETTLED);

  return <A, T>({ key, isIt, records$, news$ = NEVER }: Traces<T>): OperatorFunction<A, A | T> =>
    (answer$) =>
      defer(() => {
        const write = `${untracked(() => currentPerson.getKey())}/${key}`;
        const former = unsettled.get(write) as typeof isIt | undefined;
        const test = former ?? isIt;
        const found$ = records$.pipe(
          concatAll(),
          find(test),
          catchError((error: unknown) => (isPassingTrouble(error) ? throwError(() => error) : of(undefined))),
        );

        const attempt$ = defer(() => {
          const couldLeave = navigator.onLine;
          return answer$.pipe(
            catchError((error: unknown) => {
              if (!couldLeave || !isPassingTrouble(error)) return throwError(() => error);
              const soonFound$ = timer(TIME_TO_FINISH).pipe(
                switchMap(() => found$),
                retryUntilAnswered(),
              );
              return merge(news$, soonFound$).pipe(
                take(1),
                map((record) => {
                  if (record) return record;
                  unsettled.set(write, test);
                  throw error;
                }),
                takeUntil(currentPerson.changed$),
              );
            }),
          );
        });

        return (former ? found$ : of(undefined)).pipe(
          switchMap((record) => (record ? of(record) : attempt$)),
          tap(() => unsettled.delete(write)),
        );
      });
}
