/**
 * Whether a text in the language `code` suits a reader who asks for `tag`. Both are completed first, so that
 * "hr_HR" suits a browser that says "hr", and "zh-hans" one that says "zh-CN". What the code leaves open,
 * such as the country in "en", doesn't matter.
 */
export function languageSuits(code: string, tag: string): boolean {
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
