import { LONG_TEXT, MAX_LINES, tidyText } from '@ui/pipes/attendee-text.pipe';

const MAX_TAGS = 600;
const MAX_PICTURES = 5;
/** Chinese and Korean ones come from one font. For each of the others, browsers look through all they have. */
const SIGNS = /[^\p{Script=Han}\p{Script=Hangul}]/gu;
const MAX_SIGNS = 500;
/** Text processors write far more about each word than it has letters. */
const MAX_MARKUP = 30_000;

/** Begins no tag, as in "a<b and c>d" or "Ann <ann@example.org>": who fills in a profile may write so. */
const TYPED_SIGN = /<(?!\/?[a-z][\w:-]*(?:\s*\/?>|\s+\w+\s*>|\s+[\w:-]+\s*=)|[!?][^<>]*>)/gi;

const LETTERS = /(?:<[^<>]*>)*[^]/g;
const LINES = /\n|<(?:br|div|h\d|hr|li|p|pre|tr)\b/gi;
const ENDLESS_TAGS = /<[^<>]{5000,}>?/g;
const EMPTY_LINES = /((?:<br ?\/?>|<p><\/p>)\s*){3,}/gi;
/** A word that goes on, an address between Chinese ones, or an emoji. */
const UNFINISHED_WORD = /((?<=\s)\S{1,200}|(?<![!-~])[!-~]{1,200}|\p{Cs})$/u;
/** A short paragraph, a tag, a word, an address, an emoji or a sign such as "&nbsp;" that goes on. */
const UNFINISHED =
  /(<p\b(?:(?!<p\b)[^]){0,200}|<[^<>]*|(?<=[\s>])[^\s<>]{1,200}|(?<![!-~])[!-;=?-~]{1,200}|\p{Cs}|&#?\w{0,8})$/iu;
const EMPTY_ITEM = /<li\b[^<>]*>$/i;
/** Nothing that anybody could read on a press. */
const BLANK = /^(?:\s|&nbsp;|<(?!img)[^<>]{0,99}>){0,20}$/i;
const END_TAGS = /^(?:<\/[^<>]*>){0,9}/;
const TAGS = /<(\/?)(?!(?:br|col|hr|img)\b)([a-z][\w-]*)[^<>]*>/gi;

/**
 * Takes from an attendee's text as much as a browser reads and draws at once without a stop. The rest is a text of
 * the same kind.
 */
export function takePart(written: string, hasTags: boolean): [part: string, rest: string] {
  const source = hasTags ? written.replace(TYPED_SIGN, '&lt;').replace(ENDLESS_TAGS, '') : written;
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

  const part = hasTags ? endBetweenTags(text, end) : text.slice(0, end).replace(UNFINISHED_WORD, '');
  const rest = text.slice(part.length) + source.slice(MAX_MARKUP);
  if (hasTags ? BLANK.test(rest) : !rest.trim()) return [part, ''];
  return [part, (hasTags ? getOpenTags(part) : '') + rest];
}

function endBetweenTags(html: string, end: number): string {
  const beginning = html.slice(0, end) + END_TAGS.exec(html.slice(end))![0];
  const part = html[beginning.length] === '<' ? beginning : beginning.replace(UNFINISHED, '');
  // A tag that never ends would keep the rest from everybody.
  return part.replace(EMPTY_ITEM, '') || beginning;
}

/** The place of the one that comes after so many others, or else the text's end. */
function findNext(text: string, pattern: RegExp, count: number): number {
  for (const { index } of text.matchAll(pattern)) if (!count--) return index;
  return text.length;
}

/** What a part leaves open goes on in the next one. */
function getOpenTags(html: string): string {
  const open: { name: string; tag: string; items: number }[] = [];
  for (const [tag, isEnd, name] of html.matchAll(TAGS)) {
    const parent = open.at(-1);
    if (!isEnd) {
      if (parent && name === 'li') parent.items++;
      open.push({ name, tag, items: Number(/ start="(\d+)"/.exec(tag)?.[1] ?? 1) - 1 });
    } else if (parent?.name === name) {
      open.pop();
    }
  }
  const tags = open
    .map(({ name, tag, items }, index) => {
      const isWithinItem = index < open.length - 1;
      return name === 'ol' ? `<ol start="${isWithinItem ? items : items + 1}">` : tag;
    })
    .join('');
  // No editor leaves more open, and the next part has to get further than this one.
  return open.length > 20 || tags.length > 2000 ? '' : tags;
}
