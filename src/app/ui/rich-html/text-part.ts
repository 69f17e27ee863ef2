import { LONG_TEXT, MAX_LINES, tidyText } from '@ui/pipes/attendee-text.pipe';

const MAX_TAGS = 600;
const MAX_PICTURES = 5;
/** Chinese and Korean ones come from one font. For each of the others, browsers look through all they have. */
const SIGNS = /[^\p{Script=Han}\p{Script=Hangul}]/gu;
const MAX_SIGNS = 500;
/** Text processors write far more about each word than it has letters. */
const MAX_MARKUP = 30_000;

const LETTERS = /(?:<[a-z/!?][^<>]*>)*[^]/gi;
const LINES = /\n|<(?:br|div|h\d|hr|li|p|pre|tr)\b/gi;
const ENDLESS_TAGS = /<[a-z/!?][^<>]{5000,}>?/gi;
const EMPTY_LINES = /((?:<br ?\/?>|<p><\/p>)\s*){3,}/gi;
/** A short paragraph, a tag, a word, an emoji or a sign such as "&nbsp;" that goes on. */
const UNFINISHED =
  /(<p\b(?:(?!<p\b)[^]){0,200}|<[a-z/!?][^<>]*|(?<=[\s>])[^\s<>]{1,200}|\p{Cs}|&#?\w{0,8})$/iu;
const END_TAGS = /^(?:<\/[^<>]*>){0,9}/;
const TAGS = /<(\/?)(?!(?:br|col|hr|img)\b)([a-z][\w-]*)[^<>]*>/gi;

/**
 * Takes from an attendee's text as much as a browser reads and draws at once without a stop. The rest is a text of
 * the same kind.
 */
export function takePart(written: string, hasTags: boolean): [part: string, rest: string] {
  const source = hasTags ? written.replace(ENDLESS_TAGS, '') : written;
  const tidy = tidyText(source.slice(0, MAX_MARKUP));
  const text = hasTags ? tidy.replace(EMPTY_LINES, '$1$1') : tidy;
  const signTooMany = [...new Set(text.match(SIGNS))].at(MAX_SIGNS);
  const end = Math.min(
    findNext(text, hasTags ? LETTERS : /[^]/g, LONG_TEXT),
    findNext(text, LINES, MAX_LINES),
    findNext(text, /</g, MAX_TAGS),
    findNext(text, /<img/gi, MAX_PICTURES),
    signTooMany ? text.indexOf(signTooMany) : text.length,
  );
  if (end === text.length && source.length <= MAX_MARKUP) return [text, ''];

  const beginning = text.slice(0, end) + END_TAGS.exec(text.slice(end))![0];
  const part = text[beginning.length] === '<' ? beginning : beginning.replace(UNFINISHED, '');
  const openTags = hasTags ? getOpenTags(part) : '';
  return [part, openTags + text.slice(part.length) + source.slice(MAX_MARKUP)];
}

/** The place of the one that comes after so many others, or else the text's end. */
function findNext(text: string, pattern: RegExp, count: number): number {
  for (const { index } of text.matchAll(pattern)) if (!count--) return index;
  return text.length;
}

/** What a part leaves open goes on in the next one. */
function getOpenTags(html: string): string {
  const open: { name: string; tag: string }[] = [];
  for (const [tag, isEnd, name] of html.matchAll(TAGS)) {
    if (!isEnd) open.push({ name, tag });
    else if (open.at(-1)?.name === name) open.pop();
  }
  const tags = open.map(({ tag }) => tag).join('');
  // No editor leaves more open, and the next part has to get further than this one.
  return open.length > 20 || tags.length > 2000 ? '' : tags;
}
