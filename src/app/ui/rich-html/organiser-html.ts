import createPurifier, { Config } from 'dompurify';
import { OPENED_ADDRESSES } from '@core/rest/outside-link';
import { embeddableElements } from './embeddable-elements';

const CONFIG: Config & { RETURN_DOM_FRAGMENT: true } = {
  USE_PROFILES: { html: true, svg: true, svgFilters: true },
  ADD_TAGS: ['iframe', 'use'],
  ADD_ATTR: ['options', 'ov-open-module'],
  FORBID_TAGS: ['form'],
  // They lift a part of the text above the whole client.
  FORBID_ATTR: ['popover', 'popovertarget', 'popovertargetaction', 'command', 'commandfor', 'interestfor'],
  ALLOWED_URI_REGEXP: OPENED_ADDRESSES,
  CUSTOM_ELEMENT_HANDLING: {
    tagNameCheck: (name) => Object.hasOwn(embeddableElements, name),
    attributeNameCheck: (name, element = '') => !!embeddableElements[element]?.attributes?.includes(name),
  },
  FORCE_BODY: true,
  RETURN_DOM_FRAGMENT: true,
};

/** More repeated parts take a browser too long to draw. */
const MAX_REPEATS = 1000;

/** Drawings for a background, or what hides the sheet from browsers of the last century. */
const TAGS_IN_STYLES = /<!--|<(?=[/\w!])/g;

const purifier = createPurifier(window);

purifier.addHook('beforeSanitizeElements', (node) => {
  // A sheet with tags in it would be taken away.
  if (node.nodeName !== 'STYLE') return;
  node.textContent = node.textContent!.replace(TAGS_IN_STYLES, (sign) => (sign === '<' ? '\\3c ' : ''));
});
purifier.addHook('uponSanitizeAttribute', (element, attribute) => {
  const { attrName: name, attrValue: value } = attribute;
  if (!/^(src|href|xlink:href)$/.test(name)) return;
  const isPicture = /^(img|image)$/.test(element.localName) && /^data:image\//i.test(value);
  if (/^data:/i.test(value) && !isPicture) attribute.keepAttr = false;
  // A drawing may repeat parts of its own, and load none.
  if (element.localName === 'use' && !value.startsWith('#')) attribute.keepAttr = false;
});

/** Organisers may put in nearly everything that keeps its place on the page. */
export function cleanOrganiserHtml(html: string): DocumentFragment {
  const content = purifier.sanitize(html, CONFIG) ?? new DocumentFragment();
  if (repeatsTooMuch(content)) content.querySelectorAll('use').forEach((use) => use.remove());
  for (const frame of content.querySelectorAll('iframe')) {
    // A page of the client's own origin would have the reader's login. A PDF can't use it, and shows in no sandbox.
    if (!isHarmlessFrame(frame.getAttribute('src'))) {
      frame.setAttribute('sandbox', 'allow-forms allow-popups allow-presentation allow-scripts');
    }
    frame.setAttribute('allow', 'autoplay; encrypted-media; fullscreen; picture-in-picture');
  }
  return content;
}

/** Parts of a drawing can repeat others that do so too: ten by ten, a few lines grow beyond every bound. */
function repeatsTooMuch(content: DocumentFragment): boolean {
  let repeats = 0;
  const visit = (element: Element): void => {
    if (repeats > MAX_REPEATS) return;
    if (element.localName === 'use') {
      repeats++;
      const address = element.getAttribute('href') ?? element.getAttribute('xlink:href');
      const part = address && content.getElementById(address.slice(1));
      if (part) visit(part);
    }
    for (const child of element.children) visit(child);
  };
  for (const element of content.children) visit(element);
  return repeats > MAX_REPEATS;
}

function isHarmlessFrame(address: string | null): boolean {
  if (!address || !URL.canParse(address, document.baseURI)) return false;
  const { origin, pathname } = new URL(address, document.baseURI);
  return origin !== location.origin || /\.pdf$/i.test(pathname);
}

/** Of a list of selectors: strings and escaped signs, brackets, and the commas between with the page's own elements. */
const SELECTOR_SIGNS =
  /\\.|"(?:\\.|[^"\\])*"|[([]|[)\]]|,(?: (?:html|:root)(?: >)?(?= body\b))?(?: (?:html|body|:root|:scope)(?![\w\\-]))?/gi;

let styledTexts = 0;

/**
 * Style sheets count for the text only, wherever in it they stand. What they say of the page is for a block of its
 * own around the text, as the element that shows the text is its fence. The document has to adopt the sheet: written
 * out as text, rules with variables would lose some of their values.
 */
export function takeStyles(content: DocumentFragment): CSSStyleSheet | undefined {
  const styles = [...content.querySelectorAll('style')];
  if (!styles.length) return undefined;
  const scope = document.createElement('div');
  scope.className = `ov-styled-${++styledTexts}`;
  const sheet = new CSSStyleSheet();
  sheet.replaceSync(styles.map(({ textContent }) => textContent).join('\n'));
  confineRules(sheet, scope.className);
  styles.forEach((style) => style.remove());
  scope.append(...content.childNodes);
  content.append(scope);
  return sheet;
}

function confineRules(parent: CSSStyleSheet | CSSGroupingRule, name: string): void {
  const scope = `:where(.${name})`;
  for (const [index, rule] of [...[...parent.cssRules].entries()].reverse()) {
    if (rule instanceof CSSStyleRule) {
      rule.selectorText = confineSelectors(rule.selectorText, scope);
      const { animationName } = rule.style;
      if (animationName) rule.style.animationName = animationName.replace(/[^\s,]+/g, `${name}-$&`);
    }
    if (rule instanceof CSSKeyframesRule) rule.name = `${name}-${rule.name}`;
    if (!mayStay(rule, scope)) parent.deleteRule(index);
    else if ('cssRules' in rule) confineRules(rule as CSSGroupingRule, name);
  }
}

const HARMLESS_RULES = [CSSConditionRule, CSSKeyframesRule, CSSNamespaceRule];

function mayStay(rule: CSSRule, scope: string): boolean {
  // A selector that can't be changed stays as it was.
  if (rule instanceof CSSStyleRule) return rule.selectorText.includes(scope);
  // Names of properties, fonts and layers count for the whole document, wherever they are declared.
  return !rule.cssText.startsWith('@') || HARMLESS_RULES.some((type) => rule instanceof type);
}

/** As `@scope` would, which the browsers of 2023 don't know. */
function confineSelectors(list: string, scope: string): string {
  let depth = 0;
  const confined = `, ${list}`.replace(SELECTOR_SIGNS, (sign) => {
    if ('(['.includes(sign)) depth++;
    if (')]'.includes(sign)) depth--;
    return sign.startsWith(',') && !depth ? `,${scope}` : sign;
  });
  return confined.slice(1);
}
