import createPurifier, { Config } from 'dompurify';
import { findAddresses } from '@ui/pipes/typed-text.pipe';

/**
 * Where these are left open, browsers begin them anew in every paragraph that follows, and a few lines grow beyond
 * every bound. Under another name they are read like all other elements.
 */
const FORMATTING = /(<\/?)(?=(b|big|code|em|font|i|nobr|s|small|strike|strong|tt|u)[\s/>])/gi;
const RENAMED = ['b', 'code', 'em', 'i', 's', 'small', 'strike', 'strong', 'u'].map((name) => `ov-${name}`);

const CONFIG: Config & { RETURN_DOM_FRAGMENT: true } = {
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

purifier.addHook('uponSanitizeAttribute', (element, attribute) => {
  const { attrName: name, attrValue: value } = attribute;
  if (name === 'style') attribute.attrValue = getWordStyles((element as HTMLElement).style);
  // A few cells across thousands of columns take a browser as long as thousands of cells.
  if (/^(col|row)span$/.test(name) && value.length > 2) attribute.attrValue = '';
  attribute.keepAttr = !!attribute.attrValue && (PICTURES[name] ?? value) === value;
});

/** Attendees get less than an organiser does: formatting, tables, links, mentions and pictures. */
export function cleanAttendeeHtml(html: string): DocumentFragment {
  const content = purifier.sanitize(html.replace(FORMATTING, '$1ov-'), CONFIG) ?? new DocumentFragment();
  content.querySelectorAll(RENAMED.join()).forEach(giveBackName);
  return content;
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
      for (const { start, end, href } of findAddresses(node.data).reverse()) {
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

function getWordStyles(style: CSSStyleDeclaration): string {
  const kept = WORD_STYLES.map((name) => [name, style.getPropertyValue(name)]);
  // No message may push all others out of sight.
  if (/^\d+(px|em|%)$/.test(style.fontSize)) kept.push(['font-size', `min(${style.fontSize},3rem)`]);
  return kept
    .filter(([, value]) => value)
    .map((declaration) => declaration.join(':'))
    .join(';');
}
