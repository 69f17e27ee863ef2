import { Pipe, PipeTransform } from '@angular/core';

/** Twice what the boxes for questions, invitations and the like take. */
const SHORT_TEXT = 1000;
/** As long as a field of a profile takes. */
const PROFILE_TEXT = 256;
export const LONG_TEXT = 10_000;
const MAX_LINES = 300;
const EMPTY_LINES = /\n([^\S\n]*\n){2,}/g;
/** No letter of any language carries so many. */
const EXCESS_ACCENTS = /(?<=\p{M}{9})\p{M}+/gu;
const RIGHT_TO_LEFT = String.raw`\u0590-\u08ff\ufb1d-\ufefc\u{10800}-\u{10fff}\u{1e800}-\u{1efff}`;
/** Where the direction of the letters turns, or a sign turns it: browsers begin anew at each of these places. */
const TURNS = new RegExp(
  String.raw`(?<=[${RIGHT_TO_LEFT}])(?=[^${RIGHT_TO_LEFT}\p{L}\p{N}]{0,9}(?![${RIGHT_TO_LEFT}])[\p{L}\p{N}])` +
    String.raw`|(?=[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069])`,
  'u',
);
const MAX_TURNS = 1000;
/** More than a long text in Chinese has. For each, browsers look through their fonts. */
const MAX_SIGNS = 2000;

/**
 * As much of an attendee's text as is shown, plain or HTML: more than anybody has to say at once, and less than
 * would bring the page of every reader to a standstill.
 */
export function limitAttendeeText(written: string | null | undefined, length = SHORT_TEXT): string {
  const text = cut(written ?? '', length)
    .replace(/\r\n?/g, '\n')
    .replace(EMPTY_LINES, '\n\n')
    .replace(EXCESS_ACCENTS, '');
  const signTooMany = [...new Set(text)].at(MAX_SIGNS);
  const readable = signTooMany ? cut(text, text.indexOf(signTooMany)) : text;
  return keepParts(keepParts(readable, '\n', MAX_LINES), TURNS, MAX_TURNS);
}

export const limitProfileText = (written: string | null | undefined): string =>
  limitAttendeeText(written, PROFILE_TEXT);

/** The text up to the separator that is one too many. */
export function keepParts(text: string, separator: string | RegExp, count: number): string {
  const kept = text.split(separator, count).join(typeof separator === 'string' ? separator : '');
  return cut(text, kept.length);
}

/** Readers see where a text goes on no further. */
function cut(text: string, length: number): string {
  // Without half of an emoji.
  return text.length > length ? `${text.slice(0, length).replace(/\p{Cs}$/u, '')}…` : text;
}

/** `<p>{{ question.text | attendeeText }}</p>`, for short texts. The longer ones are drawn by `ovCompileHtml`. */
@Pipe({ name: 'attendeeText' })
export class AttendeeTextPipe implements PipeTransform {
  readonly transform = limitAttendeeText;
}

/** `{{ person.job_title | profileText }}`, for whatever stands in one line beside a name. */
@Pipe({ name: 'profileText' })
export class ProfileTextPipe implements PipeTransform {
  readonly transform = limitProfileText;
}
