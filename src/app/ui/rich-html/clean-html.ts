import createPurifier, { Config } from 'dompurify';
import { find } from 'linkifyjs';
import { OPENED_ADDRESSES } from '@core/rest/outside-link';
import { embeddableElements } from './embeddable-elements';

export type TextAuthor = 'organiser' | 'attendee';
/** "Typed" texts are plain ones, whose addresses become links; "plain" ones show as they are. */
export type Markup = 'rich' | 'typed' | 'plain';

const CONFIG: Config & { RETURN_DOM_FRAGMENT: true } = {
  USE_PROFILES: { html: true, svg: true, svgFilters: true },
  ADD_TAGS: ['iframe', 'use'],
  ADD_ATTR: ['allow', 'allowfullscreen', 'options', 'ov-open-module'],
  ALLOWED_URI_REGEXP: OPENED_ADDRESSES,
  CUSTOM_ELEMENT_HANDLING: {
    tagNameCheck: (name) => Object.hasOwn(embeddableElements, name),
    attributeNameCheck: (name, element = '') => !!embeddableElements[element]?.attributes?.includes(name),
  },
  FORCE_BODY: true,
  // Else a style sheet with a drawing in it would be taken away.
  SAFE_FOR_XML: false,
  RETURN_DOM_FRAGMENT: true,
};
/** Attendees change the look of their own text only, show no pages of others in it, and pass for no part of this one. */
const FORBIDDEN: Record<TextAuthor, Config> = {
  attendee: { FORBID_TAGS: ['form', 'iframe', 'style'], FORBID_ATTR: ['id', 'name', 'popover'] },
  organiser: { FORBID_TAGS: ['form'], FORBID_ATTR: ['popover'] },
};
/** Begins no tag, as in "a<b and c>d" or "Ann <ann@example.org>": who fills in a profile may write so. */
const TYPED_SIGN = /<(?!\/?[a-z][\w:-]*(?:\s*\/?>|\s+\w+\s*>|\s+[\w:-]+\s*=)|[!?][^<>]*>)/gi;
const LINKED_SCHEMES = /^(https?|mailto):/i;

const purifier = createPurifier(window);

/** Takes everything out of a text that could run. */
export function cleanHtml(written: string, author: TextAuthor, markup: Markup = 'rich'): DocumentFragment {
  // Most chat messages are plain text, and a busy room has no time to parse those.
  const hasTags = markup === 'rich' && /[<&]/.test(written);
  const text = author === 'attendee' && hasTags ? written.replace(TYPED_SIGN, '&lt;') : written;
  const content = new DocumentFragment();
  content.append(hasTags ? (purifier.sanitize(text, { ...CONFIG, ...FORBIDDEN[author] }) ?? '') : text);
  for (const sheet of content.querySelectorAll('style'))
    sheet.textContent = `@scope { ${sheet.textContent} }`;
  content.querySelectorAll('table:not(table table)').forEach(letScroll);
  if (author === 'attendee' && markup !== 'plain') linkAddresses(content);
  return content;
}

/** A table may be wider than a phone, and the text around it stays in sight. */
function letScroll(table: Element): void {
  const frame = document.createElement('div');
  frame.className = 'ov-wide';
  table.replaceWith(frame);
  frame.append(table);
}

/** The addresses in the text, outside of its links and mentions. */
function linkAddresses(parent: ParentNode): void {
  for (const node of [...parent.childNodes]) {
    if (node instanceof Element) {
      if (!node.matches('a, ov-tag')) linkAddresses(node);
    } else if (node instanceof Text) {
      // From the end, so that the places of the others hold.
      for (const { start, end, href } of find(node.data, { defaultProtocol: 'https' }).reverse()) {
        if (!LINKED_SCHEMES.test(href)) continue;
        const address = node.splitText(start);
        address.splitText(end - start);
        const link = document.createElement('a');
        link.href = href;
        address.replaceWith(link);
        link.append(address);
      }
    }
  }
}
