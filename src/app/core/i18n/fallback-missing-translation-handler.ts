import { inject, Injectable } from '@angular/core';
import {
  MissingTranslationHandler,
  MissingTranslationHandlerParams,
  TranslateParser,
} from '@ngx-translate/core';
import { EnglishTranslations } from './english-translations';

/** The last resort for a text that no dictionary has: the client's built-in English, else the key. */
@Injectable()
export class FallbackMissingTranslationHandler implements MissingTranslationHandler {
  private readonly parser = inject(TranslateParser);

  handle({ key, interpolateParams }: MissingTranslationHandlerParams): string {
    if (Object.hasOwn(EnglishTranslations, key)) {
      return this.parser.interpolate(EnglishTranslations[key], interpolateParams) ?? key;
    }
    return key;
  }
}
