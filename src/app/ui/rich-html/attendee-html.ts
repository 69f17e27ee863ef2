import createPurifier, { Config } from 'dompurify';
import { find } from 'linkifyjs';
import { isApiUrl } from '@core/rest/api-urls';
import { toAttendeePicture } from '@ui/media/attendee-picture';

/** "Words" have no pictures; a "message" is what the box of a chat room writes. */
export type AttendeeMarkup = 'rich' | 'words' | 'message';

const MAX_SPAN = 20;

/** Browsers go back over a text at each of its lines, as far as its element reaches. */
const PIECES = /[^]{1,500}(?!\S)|[^]{1,500}/gu;

/**
 * Where these are left open, browsers begin them anew in every paragraph that follows, and a few lines grow beyond
 * every bound. Under another name they are read like all other elements.
 */
const FORMATTING = /(<\/?)(?=(b|big|code|em|font|i|nobr|s|small|strike|strong|tt|u)[\s/>])/gi;
const RENAMED = ['b', 'code', 'em', 'i', 's', 'small', 'strike', 'strong', 'u'].map((name) => `ov-${name}`);

type FragmentConfig = Config & { RETURN_DOM_FRAGMENT: true };

const CONFIG: FragmentConfig = {
  // prettier-ignore
  ALLOWED_TAGS: [
    'a', 'blockquote', 'br', 'caption', 'col', 'colgroup', 'dd', 'del', 'div', 'dl', 'dt', 'figcaption', 'figure',
    'h1', 'h2', 'h3', 'h4', 'h5', 'h6', 'hr', 'img', 'ins', 'li', 'mark', 'ol', 'ov-custom-html-element', 'ov-tag',
    'p', 'pre', 'span', 'sub', 'sup', 'table', 'tbody', 'td', 'tfoot', 'th', 'thead', 'tr', 'ul', ...RENAMED,
  ],
  // prettier-ignore
  ALLOWED_ATTR: [
    'alt', 'class', 'colspan', 'data-tagged-ct', 'data-tagged-id', 'dir', 'href', 'lang', 'rowspan', 'src',
    'start', 'style', 'type', 'width',
  ],
  ALLOW_ARIA_ATTR: false,
  ALLOW_DATA_ATTR: false,
  ALLOWED_URI_REGEXP: /^(?:(?:https?|mailto|tel):|[^a-z]|[a-z+.-]+(?:[^a-z+.\-:]|$))/i,
  FORCE_BODY: true,
  RETURN_DOM_FRAGMENT: true,
};
/** The ten elements of a room's message. */
const MESSAGE_CONFIG: FragmentConfig = {
  ...CONFIG,
  // prettier-ignore
  ALLOWED_TAGS: [
    'a', 'div', 'img', 'ov-b', 'ov-custom-html-element', 'ov-strong', 'ov-tag', 'p', 'span', 'ul',
  ],
  ALLOWED_ATTR: ['class', 'data-tagged-ct', 'data-tagged-id', 'href', 'src', 'style', 'type'],
};

const LINKED_SCHEMES = /^(https?|mailto):/i;

/** The pictures of a chat message, which can be enlarged. */
const PICTURES: Record<string, string> = { class: 'images', type: 'lightbox-image' };
const WORD_STYLES = [
  'background-color',
  'color',
  'font-style',
  'font-weight',
  'text-align',
  'text-decoration',
];

const purifier = createPurifier(window);

purifier.addHook('uponSanitizeAttribute', (element, attribute, { ALLOWED_TAGS }) => {
  const { attrName: name, attrValue: value } = attribute;
  if (name === 'style') {
    const names = ALLOWED_TAGS?.includes('table') ? WORD_STYLES : [];
    attribute.attrValue = getStyles((element as HTMLElement).style, names);
  }
  // A few cells across thousands of columns take a browser as long as thousands of cells.
  if (/^(col|row)span$/.test(name) && !(Number(value) <= MAX_SPAN)) attribute.attrValue = '';
  attribute.keepAttr = !!attribute.attrValue && (PICTURES[name] ?? value) === value;
});

/** Attendees get less than an organiser does: formatting, tables, links, mentions and pictures. */
export function cleanAttendeeHtml(written: string, markup: AttendeeMarkup): DocumentFragment {
  const html = written.replace(FORMATTING, '$1ov-');
  const content =
    purifier.sanitize(html, markup === 'message' ? MESSAGE_CONFIG : CONFIG) ?? new DocumentFragment();
  content.querySelectorAll(RENAMED.join()).forEach(giveBackName);
  for (const picture of content.querySelectorAll('img')) {
    if (markup === 'words' || !mayLoad(picture.getAttribute('src'))) picture.remove();
  }
  return content;
}

/** Every reader's browser would ask the platform. */
function mayLoad(address: string | null): boolean {
  return !!toAttendeePicture(address) && !isApiUrl(address!);
}

function giveBackName(renamed: Element): void {
  // Not by the page's own document, where pictures would load.
  const element = renamed.ownerDocument.createElement(renamed.localName.slice('ov-'.length));
  for (const { name, value } of renamed.attributes) element.setAttribute(name, value);
  element.append(...renamed.childNodes);
  renamed.replaceWith(element);
}

/** The addresses in the text, outside of its links and mentions. */
export function linkAddresses(parent: ParentNode): void {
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

/** Draws a long text as several elements, which looks the same. */
export function divideTexts(parent: ParentNode): void {
  for (const node of [...parent.childNodes]) {
    if (node instanceof Element) {
      divideTexts(node);
    } else if (node instanceof Text) {
      const pieces = node.data.match(PIECES) ?? [];
      if (pieces.length > 1) node.replaceWith(...pieces.map(createPiece));
    }
  }
}

function createPiece(text: string): HTMLElement {
  const piece = document.createElement('span');
  piece.textContent = text;
  return piece;
}

function getStyles(style: CSSStyleDeclaration, names: string[]): string {
  const kept = names.map((name) => [name, style.getPropertyValue(name)]);
  // No message may push all others out of sight.
  if (/^\d+(px|em|%)$/.test(style.fontSize)) kept.push(['font-size', `min(${style.fontSize},3rem)`]);
  return kept
    .filter(([, value]) => value)
    .map((declaration) => declaration.join(':'))
    .join(';');
}
