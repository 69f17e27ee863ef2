import { inject, Injectable } from '@angular/core';
import {
  MissingTranslationHandler,
  MissingTranslationHandlerParams,
  TranslateParser,
} from '@ngx-translate/core';
import { EnglishTranslations } from './english-translations';
import { MergedTranslateLoader } from './merged-translate-loader';

/** The last resort for a text that no dictionary has: the client's built-in English, else the key. */
@Injectable()
export class FallbackMissingTranslationHandler implements MissingTranslationHandler {
  private readonly parser = inject(TranslateParser);
  private readonly loader = inject(MergedTranslateLoader);

  handle({ key, interpolateParams }: MissingTranslationHandlerParams): string {
    if (Object.hasOwn(EnglishTranslations, key)) {
      return this.parser.interpolate(EnglishTranslations[key], interpolateParams) ?? key;
    }
    return this.loader.hasEnglish ? key : toWords(key);
  }
}

/** "SESSION_CHAT_SEND" says "Session chat send", for as long as its text can't be had. */
function toWords(key: string): string {
  if (!/^[A-Z\d]+(_[A-Z\d]+)+$/.test(key)) return key;
  return key[0] + key.slice(1).toLowerCase().replaceAll('_', ' ');
}
