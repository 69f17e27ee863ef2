import { limitAttendeeText, LONG_TEXT } from '@ui/pipes/attendee-text.pipe';
import { AttendeeMarkup, cleanAttendeeHtml, cutTexts, divideTexts, linkAddresses } from './attendee-html';
import { cleanOrganiserHtml } from './organiser-html';

export type TextAuthor = 'organiser' | 'attendee';
/** "Typed" texts are plain ones, whose addresses become links; "plain" ones show as they are. */
export type Markup = AttendeeMarkup | 'typed' | 'plain';

/** Browsers give up on pages that are nested without end. */
const MAX_DEPTH = 100;
/** A few signed addresses of pictures are longer than what is said about them. */
const LONG_MARKUP = 10_000;

/** Takes everything out of a text that could run, or reach beyond the text's place on the page. */
export function cleanHtml(written: string, author: TextAuthor, markup: Markup = 'rich'): DocumentFragment {
  const text = author === 'attendee' ? limitAttendeeText(written, LONG_MARKUP) : written;
  const content = new DocumentFragment();
  // Most chat messages are plain text, and a busy room has no time to parse those.
  if (markup === 'typed' || markup === 'plain' || !/[<&]/.test(text)) {
    content.append(text);
  } else {
    content.append(author === 'attendee' ? cleanAttendeeHtml(text, markup) : cleanOrganiserHtml(text));
    flatten(content);
    content.querySelectorAll('table:not(table table)').forEach(letScroll);
  }
  if (author === 'attendee') {
    cutTexts(content, LONG_TEXT);
    if (markup !== 'plain') linkAddresses(content);
    divideTexts(content);
  }
  return content;
}

/** What lies too deep shows as text. */
function flatten(parent: ParentNode, depth = 1): void {
  for (const element of [...parent.children]) {
    if (depth < MAX_DEPTH) flatten(element, depth + 1);
    else element.replaceChildren(element.textContent);
  }
}

/** A table may be wider than a phone, and the text around it stays in sight. */
function letScroll(table: Element): void {
  const frame = document.createElement('div');
  frame.className = 'ov-wide';
  table.replaceWith(frame);
  frame.append(table);
}
