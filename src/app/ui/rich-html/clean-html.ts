import createPurifier, { Config } from 'dompurify';
import { embeddableElements } from './embeddable-elements';

const CONFIG: Config & { RETURN_DOM_FRAGMENT: true } = {
  USE_PROFILES: { html: true, svg: true, svgFilters: true },
  ADD_TAGS: ['iframe', 'use'],
  ADD_ATTR: ['options', 'ov-open-module'],
  FORBID_TAGS: ['form'],
  ALLOWED_URI_REGEXP: /^(?:(?:https?|mailto|tel):|[^a-z]|[a-z+.-]+(?:[^a-z+.\-:]|$))/i,
  CUSTOM_ELEMENT_HANDLING: {
    tagNameCheck: (name) => Object.hasOwn(embeddableElements, name),
    attributeNameCheck: (name, element = '') => !!embeddableElements[element]?.attributes?.includes(name),
  },
  FORCE_BODY: true,
  RETURN_DOM_FRAGMENT: true,
};

const purifier = createPurifier(window);

purifier.addHook('uponSanitizeAttribute', (element, attribute) => {
  const { attrName: name, attrValue: value } = attribute;
  if (!/^(src|href|xlink:href)$/.test(name)) return;
  // A drawing may repeat parts of its own, and load none.
  if (value.startsWith('data:') || (element.localName === 'use' && !value.startsWith('#'))) {
    attribute.keepAttr = false;
  }
});

/** Takes everything out of a text that could run, or reach beyond the text's place on the page. */
export function cleanHtml(html: string): DocumentFragment {
  const content = purifier.sanitize(html, CONFIG) ?? new DocumentFragment();
  scopeStyles(content);
  for (const frame of content.querySelectorAll('iframe')) {
    frame.setAttribute(
      'sandbox',
      'allow-forms allow-popups allow-presentation allow-same-origin allow-scripts',
    );
    frame.setAttribute('allow', 'autoplay; encrypted-media; fullscreen; picture-in-picture');
  }
  return document.adoptNode(content);
}

/** Style sheets count for the text only, wherever in it they stand. */
function scopeStyles(content: DocumentFragment): void {
  const styles = [...content.querySelectorAll('style')];
  if (!styles.length) return;
  const sheet = new CSSStyleSheet();
  sheet.replaceSync(styles.map(({ textContent }) => textContent).join('\n'));
  const rules = [...sheet.cssRules].map(({ cssText }) => cssText);
  styles.forEach((style) => style.remove());

  const scoped = document.createElement('style');
  scoped.textContent = `@scope { ${rules.join('\n')} }`;
  content.append(scoped);
}
