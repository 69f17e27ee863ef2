import type { AppSettings } from '@core/store/app-settings.models';

export const DEFAULT_LOCALE = 'en';

/**
 * The app's only language; else the one chosen earlier; else the first of the app's that suits the browser;
 * else the app's first.
 */
export function chooseLanguage(
  { languages }: AppSettings,
  stored: string | undefined,
  browserTags: readonly string[],
): string {
  if (languages.length === 1) return languages[0].language_code;
  if (stored) return stored;
  const suiting = languages.find(({ language_code }) =>
    browserTags.some((tag) => languageSuits(language_code, tag)),
  );
  return (suiting ?? languages[0])?.language_code ?? DEFAULT_LOCALE;
}

/**
 * Whether a text in the language `code` suits a reader who asks for `tag`. Both are completed first, so that
 * "hr_HR" suits a browser that says "hr", and "zh-hans" one that says "zh-CN". What the code leaves open,
 * such as the country in "en", doesn't matter.
 */
function languageSuits(code: string, tag: string): boolean {
  const offered = toLocale(code);
  const wanted = toLocale(tag)?.maximize();
  return (
    !!offered &&
    !!wanted &&
    offered.language === wanted.language &&
    (!offered.script || offered.script === wanted.script) &&
    (!offered.region || offered.region === wanted.region)
  );
}

function toLocale(code: string): Intl.Locale | undefined {
  try {
    return new Intl.Locale(code.replaceAll('_', '-'));
  } catch {
    return undefined;
  }
}
