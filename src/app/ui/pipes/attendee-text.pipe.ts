import { Pipe, PipeTransform } from '@angular/core';

/** Twice what the boxes for questions, invitations and the like take. */
const SHORT_TEXT = 1000;
/** As long as a field of a profile takes. */
const PROFILE_TEXT = 256;
/** What a browser needs for a text may grow with the square of its length. */
export const LONG_TEXT = 4000;
export const MAX_LINES = 150;
const EMPTY_LINES = /\n([^\S\n]*\n){2,}/g;
/** No letter of any language carries so many. */
const EXCESS_ACCENTS = /(?<=\p{M}{9})\p{M}+/gu;

/** An attendee's text without what says nothing, and would cost every reader's browser time. */
export function tidyText(written: string): string {
  return written.replace(/\r\n?/g, '\n').replace(EMPTY_LINES, '\n\n').replace(EXCESS_ACCENTS, '');
}

/** The beginning of an attendee's text, for lines and lists. What is to be read to its end is `ovCompileHtml`'s. */
export function limitAttendeeText(written: string | null | undefined, length = SHORT_TEXT): string {
  const beginning = tidyText((written ?? '').slice(0, length));
  const text = beginning.split('\n', MAX_LINES).join('\n');
  const isWhole = text === beginning && (written ?? '').length <= length;
  // Without half of an emoji, or of a sign such as "&nbsp;".
  return isWhole ? text : `${text.replace(/(\p{Cs}|&#?\w{0,8})$/u, '')}…`;
}

export const limitProfileText = (written: string | null | undefined): string =>
  limitAttendeeText(written, PROFILE_TEXT);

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
