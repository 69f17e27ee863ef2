import { EnumValue } from './enum';

export const LanguageEnum = {
  En: 'en',
  Fr: 'fr',
  De: 'de',
  Pl: 'pl',
  Pt: 'pt',
  Es: 'es',
  Ru: 'ru',
  Ar: 'ar',
  Th: 'th',
  Sv: 'sv',
  Ja: 'ja',
  Ko: 'ko',
  ZhHans: 'zh-hans',
  ZhHant: 'zh-hant',
} as const;
export type LanguageEnum = EnumValue<typeof LanguageEnum>;

/** The same codes in another of the API's records. */
export const LanguageCodeEnum = LanguageEnum;
export type LanguageCodeEnum = LanguageEnum;
