import { inject, Injectable, signal, untracked } from '@angular/core';
import {
  concat,
  concatMap,
  defer,
  EMPTY,
  finalize,
  ignoreElements,
  merge,
  Observable,
  of,
  ReplaySubject,
  timer,
} from 'rxjs';
import { RequestLoginService } from '@core/login/request-login.service';
import { CurrentPersonService } from './current-person.service';

/** A write counts as running for so long at least, so that a double click counts once. */
export const DOUBLE_CLICK_MS = 500;

/**
 * The writes that are on their way for the present person, by a key that names what they change in the open
 * app: `venue-like-${id}`. They are known here and not in a page, so that a button is still disabled for who
 * leaves and comes back. A write starts when it is subscribed to, and runs to its end even when nobody waits for
 * it any longer. One that still waits when its writer's login ends is never sent.
 *
 *     mergeMap(({ id }) => this.writes.once(likeKey(id), this.request(…)))
 */
@Injectable({ providedIn: 'root' })
export class RunningWritesService {
  private readonly currentPerson = inject(CurrentPersonService);
  private readonly requestLogin = inject(RequestLoginService);

  /** The last write of each key. */
  private readonly running = signal<ReadonlyMap<string, Observable<unknown>>>(new Map());

  /** Reads a signal: templates and `computed` follow it. */
  isRunning(key: string): boolean {
    return this.running().has(this.ofPerson(key));
  }

  /** What follows the prefix in the keys that run: the ids of a list's busy rows. Reads a signal. */
  getRunning(prefix: string): string[] {
    const start = this.ofPerson(prefix);
    return [...this.running().keys()]
      .filter((key) => key.startsWith(start))
      .map((key) => key.slice(start.length));
  }

  /** For what a second press must not repeat: ends without a value while another write of the key runs. */
  once<T>(key: string, write$: Observable<T>): Observable<T> {
    return defer(() => (untracked(() => this.isRunning(key)) ? EMPTY : this.inTurn(key, write$)));
  }

  /** For writes that all count: starts when the earlier ones of the key have ended, well or not. */
  inTurn<T>(key: string, write$: Observable<T>): Observable<T> {
    return defer(() => untracked(() => this.enqueue(this.ofPerson(key), write$)));
  }

  private enqueue<T>(key: string, write$: Observable<T>): Observable<T> {
    const earlier$ = this.running().get(key) ?? EMPTY;
    const outcome$ = new ReplaySubject<T>();
    const ended$ = new ReplaySubject<never>();
    const release = () => {
      if (this.running().get(key) !== ended$) return;
      this.running.update((running) => new Map([...running].filter(([other]) => other !== key)));
    };
    merge(ended$, timer(DOUBLE_CLICK_MS)).subscribe({ complete: release });
    this.running.update((running) => new Map(running).set(key, ended$));
    concat(earlier$.pipe(ignoreElements()), of(undefined))
      .pipe(
        this.requestLogin.forSameWriter(),
        concatMap(() => write$),
        finalize(() => ended$.complete()),
      )
      .subscribe(outcome$);
    return outcome$;
  }

  private ofPerson(key: string): string {
    return `${this.currentPerson.getKey()}/${key}`;
  }
}
