import { cleanAttendeeHtml, linkAddresses } from './attendee-html';
import { cleanOrganiserHtml } from './organiser-html';

export type TextAuthor = 'organiser' | 'attendee';

/** Browsers give up on pages that are nested without end. */
const MAX_DEPTH = 100;
/** Nobody reads what an attendee has written beyond that, and the page would stand still for it. */
const MAX_LENGTH = 100_000;

/** Takes everything out of a text that could run, or reach beyond the text's place on the page. */
export function cleanHtml(written: string, author: TextAuthor, hasPictures = true): DocumentFragment {
  const html = author === 'attendee' ? written.slice(0, MAX_LENGTH) : written;
  const content = new DocumentFragment();
  // Most chat messages are plain text, and a busy room has no time to parse those.
  if (!/[<&]/.test(html)) {
    content.append(html);
  } else {
    const cleaned = author === 'attendee' ? cleanAttendeeHtml(html) : cleanOrganiserHtml(html);
    // Before anything can load.
    if (!hasPictures) cleaned.querySelectorAll('img').forEach((image) => image.remove());
    content.append(cleaned);
    flatten(content);
    content.querySelectorAll('table:not(table table)').forEach(letScroll);
  }
  if (author === 'attendee') linkAddresses(content);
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
