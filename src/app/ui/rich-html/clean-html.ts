import { AttendeeMarkup, cleanAttendeeHtml, divideTexts, linkAddresses } from './attendee-html';
import { cleanOrganiserHtml, takeStyles } from './organiser-html';
import { takePart } from './text-part';

export type TextAuthor = 'organiser' | 'attendee';
/** "Typed" texts are plain ones, whose addresses become links; "plain" ones show as they are. */
export type Markup = AttendeeMarkup | 'typed' | 'plain';

export interface CleanText {
  content: DocumentFragment;
  /** What an attendee wrote beyond that, to be cleaned and drawn once somebody wants to read it. */
  rest: string;
  /** To be adopted by the document while the text shows. */
  styles?: CSSStyleSheet;
}

/** Browsers give up on pages that are nested without end. */
const MAX_DEPTH = 100;

/** Takes everything out of a text that could run, or reach beyond the text's place on the page. */
export function cleanHtml(written: string, author: TextAuthor, markup: Markup = 'rich'): CleanText {
  // Most chat messages are plain text, and a busy room has no time to parse those.
  const hasTags = markup !== 'typed' && markup !== 'plain' && /[<&]/.test(written);
  const [text, rest] = author === 'attendee' ? takePart(written, hasTags) : [written, ''];
  const content = new DocumentFragment();
  let styles: CSSStyleSheet | undefined;
  if (hasTags) {
    content.append(author === 'attendee' ? cleanAttendeeHtml(text, markup) : cleanOrganiserHtml(text));
    styles = takeStyles(content);
    flatten(content);
    content.querySelectorAll('table:not(table table)').forEach(letScroll);
  } else {
    content.append(text);
  }
  if (author === 'attendee') {
    if (markup !== 'plain') linkAddresses(content);
    divideTexts(content);
  }
  return { content, rest, styles };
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
