/*
 * Fetches a language's JSON dictionary and spreads it over the English one. The English request is
 * shared, so its texts are kept for later languages. Both have to arrive before a merged
 * dictionary is given out.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { TranslateLoader } from '@ngx-translate/core';
import { forkJoin, map, Observable, of, shareReplay } from 'rxjs';
import { environment } from '@core/startup/environment';
import { injectOrEmpty } from '@core/startup/optional-file';

/** Set by the production build. */
declare const TEXTS_HASH: string | undefined;

type Dictionary = Record<string, string>;

/** Loads a language's texts and lays them over the English ones, which show wherever a text is missing. */
@Injectable({ providedIn: 'root' })
export class MergedTranslateLoader implements TranslateLoader {
  private readonly http = inject(HttpClient);
  private readonly orEmpty = injectOrEmpty();
  private readonly english$ = this.load('en').pipe(shareReplay(1));

  getTranslation(code: string): Observable<Dictionary> {
    // English needs no second request: nothing is laid over itself.
    const texts$ = code === 'en' ? of({}) : this.load(code);
    return forkJoin([this.english$, texts$]).pipe(
      map(([english, texts]) => ({ ...english, ...withoutEmpty(texts) })),
    );
  }

  private load(code: string): Observable<Dictionary> {
    // `typeof` doesn't throw where the build has defined no such name, as reading it directly
    // would.
    const version = typeof TEXTS_HASH === 'string' ? TEXTS_HASH : environment.VERSION;
    const url = `./assets/i18n/${encodeURIComponent(code)}.json?cache=${version}`;
    return this.http.get<Dictionary>(url).pipe(this.orEmpty);
  }
}

/**
 * An empty text would otherwise cover the English one: `{ a: '' }` becomes `{}`.
 */
function withoutEmpty(texts: Dictionary): Dictionary {
  return Object.fromEntries(Object.entries(texts).filter(([, text]) => text));
}
