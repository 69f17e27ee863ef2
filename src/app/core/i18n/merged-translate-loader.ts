import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { TranslateLoader } from '@ngx-translate/core';
import { catchError, defer, forkJoin, map, Observable, of, shareReplay } from 'rxjs';
import { retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { environment } from '@core/startup/environment';

/** Set by the production build. */
declare const TEXTS_HASH: string | undefined;

type Dictionary = Record<string, string>;

/** Loads a language's texts and lays them over the English ones, which show wherever a text is missing. */
@Injectable({ providedIn: 'root' })
export class MergedTranslateLoader implements TranslateLoader {
  private readonly http = inject(HttpClient);
  private readonly english$ = defer(() => this.load('en')).pipe(shareReplay(1));

  /** A language without a file of its own shows in English. */
  getTranslation(code: string): Observable<Dictionary> {
    const texts$ = code === 'en' ? of({}) : this.load(code);
    return forkJoin([this.english$, texts$]).pipe(
      map(([english, texts]) => ({ ...english, ...withoutEmpty(texts) })),
    );
  }

  private load(code: string): Observable<Dictionary> {
    const version = typeof TEXTS_HASH === 'string' ? TEXTS_HASH : environment.VERSION;
    return this.http.get<Dictionary>(`./assets/i18n/${encodeURIComponent(code)}.json?cache=${version}`).pipe(
      retryUntilAnswered(),
      catchError(() => of({})),
    );
  }
}

function withoutEmpty(texts: Dictionary): Dictionary {
  return Object.fromEntries(Object.entries(texts).filter(([, text]) => text));
}
