import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { TranslateLoader } from '@ngx-translate/core';
import {
  catchError,
  forkJoin,
  from,
  map,
  mergeMap,
  MonoTypeOperatorFunction,
  Observable,
  of,
  shareReplay,
  Subject,
  switchMap,
  tap,
  throwError,
  timeout,
  timer,
} from 'rxjs';
import { failWhenSilent } from '@core/rest/fail-when-silent';
import { isPassingTrouble, retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { environment } from '@core/startup/environment';

/** Set by the production build. */
declare const TEXTS_HASH: string | undefined;

type Dictionary = Record<string, string>;

const ENGLISH = 'en';
const FIRST_PAUSE_MS = 1000;
/** A client in English is better than none. */
const PATIENCE_MS = 5000;

/** Loads a language's texts and lays them over the English ones, which show wherever a text is missing. */
@Injectable({ providedIn: 'root' })
export class MergedTranslateLoader implements TranslateLoader {
  private readonly http = inject(HttpClient);

  private readonly files = new Map<string, Observable<Dictionary>>();
  private readonly incomplete = new Subject<string>();

  hasEnglish = false;

  /** The texts of a language that couldn't be had at first: the client went on with what it had. */
  readonly lateTexts$ = this.incomplete.pipe(
    mergeMap((code) =>
      timer(FIRST_PAUSE_MS).pipe(
        switchMap(() => this.loadMerged(code, (file$) => file$.pipe(retryUntilAnswered()))),
        map((texts) => ({ code, texts })),
      ),
    ),
  );

  getTranslation(code: string): Observable<Dictionary> {
    let isComplete = true;
    return this.loadMerged(code, (file$) =>
      file$.pipe(
        tap({
          error: (error: unknown) => {
            if (isComplete && isPassingTrouble(error)) this.incomplete.next(code);
            isComplete &&= !isPassingTrouble(error);
          },
        }),
      ),
    );
  }

  /** One of the two is better than none: a language without a file of its own shows in English. */
  private loadMerged(code: string, watch: MonoTypeOperatorFunction<Dictionary>): Observable<Dictionary> {
    const files = [...new Set([ENGLISH, code])].map((name) =>
      this.load(name).pipe(
        watch,
        catchError(() => of({})),
      ),
    );
    // What people wrote is looked up too, and "constructor" must not find what every object has.
    return forkJoin(files).pipe(
      map(([english, texts = {}]) => Object.assign(Object.create(null), english, withoutEmpty(texts))),
    );
  }

  /** A file that has come is kept; one that has failed is asked for again. */
  private load(code: string): Observable<Dictionary> {
    const version = typeof TEXTS_HASH === 'string' ? TEXTS_HASH : environment.VERSION;
    const url = `./assets/i18n/${encodeURIComponent(code)}.json?cache=${version}`;
    if (!this.files.has(code)) this.files.set(code, this.http.get<Dictionary>(url).pipe(shareReplay(1)));
    const file$ = this.files.get(code)!.pipe(failWhenSilent(url, PATIENCE_MS));
    if (code !== ENGLISH) return file$;
    return file$.pipe(
      catchError((error: unknown) => loadBuiltInEnglish().pipe(catchError(() => throwError(() => error)))),
      tap(() => (this.hasEnglish = true)),
    );
  }
}

/** The same texts as a part of the client's code, for when their file can't be had. */
function loadBuiltInEnglish(): Observable<Dictionary> {
  return from(import('../../../../public/assets/i18n/en.json')).pipe(
    timeout(PATIENCE_MS),
    map((file) => file.default),
  );
}

function withoutEmpty(texts: Dictionary): Dictionary {
  return Object.fromEntries(Object.entries(texts).filter(([, text]) => text));
}
