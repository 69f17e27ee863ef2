import createPurifier, { Config } from 'dompurify';
import { find } from 'linkifyjs';
import { OPENED_ADDRESSES } from '@core/rest/outside-link';
import { embeddableElements } from './embeddable-elements';

export type TextAuthor = 'organiser' | 'attendee';
/** A "typed" text is no HTML. */
export type Markup = 'rich' | 'typed';

const ORGANISER_CONFIG: Config & { RETURN_DOM_FRAGMENT: true } = {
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
const ATTENDEE_CONFIG = {
  ...ORGANISER_CONFIG,
  FORBID_TAGS: ['form', 'iframe', 'style', 'svg'],
  FORBID_ATTR: ['id', 'name'],
};

const organiserPurifier = createPurifier(window);
const attendeePurifier = createPurifier(window);
// A drawing of a few lines can repeat its parts until the browser of everybody who sees it stands still.
attendeePurifier.addHook('uponSanitizeAttribute', (_, attribute) => {
  if (/^data:|url\(\W*data:/i.test(attribute.attrValue)) attribute.keepAttr = false;
});

/** The "<" of what is no tag, as in "a<b" or "Ann <ann@example.org>": people write so in their profiles. */
const PLAIN_BRACKET = /<(?!\/?[a-z][\w:-]*(\s*\/?>|\s+[\w:-]+\s*=)|[!?][^<>]*>)/gi;
/** The selectors with which a style sheet means the whole page: "html", ":root" and "body". */
const PAGE_SELECTOR = /(?<![\w.#-])((html|:root)[\s>]+)?(html|:root|body)(?![\w-])(?=[^;{}]*\{)/gi;
/** So many elements may stand within each other. Some hundred crash the browser of everybody who reads them. */
const DEEPEST = 30;
const LINKED_SCHEMES = /^(https?|mailto):/i;

/** Takes everything out of a text that could run. */
export function cleanHtml(written: string, author: TextAuthor, markup: Markup = 'rich'): DocumentFragment {
  const content = new DocumentFragment();
  // Most chat messages are plain text, and a busy room has no time to parse those.
  if (markup === 'typed' || !/[<&]/.test(written)) {
    content.append(written);
  } else {
    const clean =
      author === 'organiser'
        ? organiserPurifier.sanitize(written, ORGANISER_CONFIG)
        : attendeePurifier.sanitize(written.replace(PLAIN_BRACKET, '&lt;'), ATTENDEE_CONFIG);
    content.append(clean ?? '');
    confineStyles(content);
    content.querySelectorAll('table:not(table table)').forEach(letScroll);
  }
  if (author === 'attendee') {
    const tooDeep = content.querySelectorAll('* '.repeat(DEEPEST + 1));
    tooDeep.forEach((element) => element.replaceWith(...element.childNodes));
    linkAddresses(content);
  }
  return content;
}

/** Style sheets count for their text only. What they say of the page is for an element around the text. */
function confineStyles(content: DocumentFragment): void {
  const sheets = content.querySelectorAll('style');
  if (!sheets.length) return;
  // No "div": rules that the text has for its own aren't meant for this one.
  const page = document.createElement('ov-styled-text');
  for (const sheet of sheets) {
    const rules = sheet.textContent.replace(/<!--|-->/g, '').replace(PAGE_SELECTOR, ':where(:scope)');
    sheet.textContent = `@scope { ${rules} }`;
    page.append(sheet);
  }
  page.append(...content.childNodes);
  content.append(page);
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
