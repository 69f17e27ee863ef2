import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import {
  provideMissingTranslationHandler,
  provideTranslateService,
  TranslateLoader,
} from '@ngx-translate/core';
import { FallbackMissingTranslationHandler } from './fallback-missing-translation-handler';
import { MergedTranslateLoader } from './merged-translate-loader';

export function provideLanguages(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideTranslateService({
      loader: { provide: TranslateLoader, useExisting: MergedTranslateLoader },
      missingTranslationHandler: provideMissingTranslationHandler(FallbackMissingTranslationHandler),
    }),
  ]);
}
