import createPurifier, { Config } from 'dompurify';
import { findAddresses } from '@ui/pipes/typed-text.pipe';

const CONFIG: Config & { RETURN_DOM_FRAGMENT: true } = {
  // prettier-ignore
  ALLOWED_TAGS: [
    'a', 'b', 'blockquote', 'br', 'caption', 'code', 'col', 'colgroup', 'dd', 'del', 'div', 'dl', 'dt', 'em',
    'figcaption', 'figure', 'h1', 'h2', 'h3', 'h4', 'h5', 'h6', 'hr', 'i', 'img', 'ins', 'li', 'mark', 'ol',
    'ov-custom-html-element', 'ov-tag', 'p', 'pre', 's', 'small', 'span', 'strike', 'strong', 'sub', 'sup',
    'table', 'tbody', 'td', 'tfoot', 'th', 'thead', 'tr', 'u', 'ul',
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
  attribute.keepAttr = !!attribute.attrValue && (PICTURES[name] ?? value) === value;
});

/** Attendees get less than an organiser does: formatting, tables, links, mentions and pictures. */
export function cleanAttendeeHtml(html: string): DocumentFragment {
  return purifier.sanitize(html, CONFIG) ?? new DocumentFragment();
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
