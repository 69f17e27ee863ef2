import { Pipe, PipeTransform } from '@angular/core';

/** Twice what the boxes for questions, invitations and the like take. */
const SHORT_TEXT = 1000;
/** As long as a field of a profile takes. */
const PROFILE_TEXT = 256;
/** As long as any box of the client takes. What a browser needs may grow with the square of a text's length. */
export const LONG_TEXT = 4000;
const MAX_LINES = 300;
const EMPTY_LINES = /\n([^\S\n]*\n){2,}/g;
/** No letter of any language carries so many. */
const EXCESS_ACCENTS = /(?<=\p{M}{9})\p{M}+/gu;

/** Chinese and Korean ones come from one font. For each of the others, browsers look through all they have. */
const SIGNS = /[^\p{Script=Han}\p{Script=Hangul}]/gu;
const MAX_SIGNS = 500;

/**
 * As much of an attendee's text as is shown, plain or HTML: more than anybody has to say at once, and less than
 * would bring the page of every reader to a standstill.
 */
export function limitAttendeeText(written: string | null | undefined, length = SHORT_TEXT): string {
  const text = cut(written ?? '', length)
    .replace(/\r\n?/g, '\n')
    .replace(EMPTY_LINES, '\n\n')
    .replace(EXCESS_ACCENTS, '');
  const signTooMany = [...new Set(text.match(SIGNS))].at(MAX_SIGNS);
  return keepParts(signTooMany ? cut(text, text.indexOf(signTooMany)) : text, '\n', MAX_LINES);
}

export const limitProfileText = (written: string | null | undefined): string =>
  limitAttendeeText(written, PROFILE_TEXT);

/** The text up to the separator that is one too many. */
export function keepParts(text: string, separator: string, count: number): string {
  return cut(text, text.split(separator, count).join(separator).length);
}

/** Readers see where a text goes on no further. */
export function cut(text: string, length: number): string {
  // Without half of an emoji, or of a sign such as "&nbsp;".
  return text.length > length ? `${text.slice(0, length).replace(/(\p{Cs}|&#?\w{0,8})$/u, '')}…` : text;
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
