/*
 * Sets up the translation library with the app's own loader, parser and handler for missing texts.
 */
import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import {
  provideMissingTranslationHandler,
  provideTranslateParser,
  provideTranslateService,
  TranslateLoader,
} from '@ngx-translate/core';
import { FallbackMissingTranslationHandler } from './fallback-missing-translation-handler';
import { MergedTranslateLoader } from './merged-translate-loader';
import { TextParser } from './text-parser';

export function provideLanguages(): EnvironmentProviders {
  // `useExisting` hands the library the root's loader; with `useClass` there would be a second
  // one, with an English request of its own.
  return makeEnvironmentProviders([
    provideTranslateService({
      loader: { provide: TranslateLoader, useExisting: MergedTranslateLoader },
      parser: provideTranslateParser(TextParser),
      missingTranslationHandler: provideMissingTranslationHandler(FallbackMissingTranslationHandler),
    }),
  ]);
}
