import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { TranslateLoader } from '@ngx-translate/core';
import { catchError, forkJoin, map, Observable, of, shareReplay } from 'rxjs';

type Dictionary = Record<string, string>;

const ENGLISH = 'en';

/** Loads a language's texts and lays them over the English ones, which show wherever a text is missing. */
@Injectable()
export class MergedTranslateLoader implements TranslateLoader {
  private readonly http = inject(HttpClient);

  private readonly english$ = this.load(ENGLISH).pipe(shareReplay(1));

  getTranslation(code: string): Observable<Dictionary> {
    if (code === ENGLISH) return this.english$;
    // One of the two is better than none: a language without a file of its own shows in English.
    return forkJoin(
      [this.english$, this.load(code)].map((texts$) => texts$.pipe(catchError(() => of(undefined)))),
    ).pipe(
      map(([english, texts]) => {
        if (!english && !texts) throw new Error(`No texts for "${code}"`);
        return { ...english, ...withoutEmpty(texts ?? {}) };
      }),
    );
  }

  private load(code: string): Observable<Dictionary> {
    return this.http.get<Dictionary>(`./assets/i18n/${encodeURIComponent(code)}.json?cache=`);
  }
}

function withoutEmpty(texts: Dictionary): Dictionary {
  return Object.fromEntries(Object.entries(texts).filter(([, text]) => text));
}
