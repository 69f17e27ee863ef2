import createPurifier, { Config } from 'dompurify';
import { find } from 'linkifyjs';
import { isApiUrl } from '@core/rest/api-urls';
import { toAttendeePicture } from '@ui/pipes/attendee-picture.pipe';
import { cut, keepParts } from '@ui/pipes/attendee-text.pipe';

/** "Words" have no pictures; a "message" is what the box of a chat room writes. */
export type AttendeeMarkup = 'rich' | 'words' | 'message';

/** Nobody needs more, and they cost every reader time. */
const MAX_TAGS = 600;
const MAX_PICTURES = 10;
const MAX_SPAN = 20;
const EMPTY_LINES = /((?:<br ?\/?>|<p><\/p>)\s*){3,}/gi;

/** What is left of a tag at the end of a text that was cut. */
const UNFINISHED = /(<[a-z/][^<>]*)?…$/i;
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
  const html = keepParts(written.replace(EMPTY_LINES, '$1$1'), '<', MAX_TAGS)
    .replace(FORMATTING, '$1ov-')
    // Within a table it would show above it.
    .replace(UNFINISHED, '</table>…');
  const content =
    purifier.sanitize(html, markup === 'message' ? MESSAGE_CONFIG : CONFIG) ?? new DocumentFragment();
  content.querySelectorAll(RENAMED.join()).forEach(giveBackName);
  limitPictures(content, markup === 'words' ? 0 : MAX_PICTURES);
  return content;
}

/** Every reader's browser asks for them, so that one text could send thousands of requests to the platform. */
function limitPictures(content: DocumentFragment, count: number): void {
  const pictures = [...content.querySelectorAll('img')];
  const allowed = pictures.filter((picture) => mayLoad(picture.getAttribute('src'))).slice(0, count);
  for (const picture of pictures) if (!allowed.includes(picture)) picture.remove();
}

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

/** Ends it after so many characters. Those of its tags don't count. */
export function cutTexts(content: DocumentFragment, length: number): void {
  const texts = document.createTreeWalker(content, NodeFilter.SHOW_TEXT);
  let left = length;
  while (left >= 0 && texts.nextNode()) {
    const text = texts.currentNode as Text;
    left -= text.length;
    if (left >= 0) continue;
    text.data = cut(text.data, left + text.length);
    const rest = document.createRange();
    rest.setStartAfter(text);
    rest.setEndAfter(content.lastChild!);
    rest.deleteContents();
  }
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
