import { inject, Pipe, PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import createPurifier from 'dompurify';
import { typedTextToHtml } from '@ui/pipes/typed-text.pipe';

const ANY = /^/;

/** The elements that a message may hold, with their attributes and what those may be. */
const ALLOWED: Record<string, Record<string, RegExp>> = {
  a: { href: ANY },
  b: {},
  div: { class: /^images$/ },
  img: { src: ANY },
  'ov-custom-html-element': { type: /^lightbox-image$/ },
  'ov-tag': { 'data-tagged-ct': ANY, 'data-tagged-id': ANY },
  p: {},
  span: {},
  strong: {},
  ul: {},
};
const FONT_SIZE = /(?:^|;)\s*font-size\s*:\s*(\d+(?:px|em|%))\s*(?:;|$)/i;

const CONFIG = {
  ALLOWED_TAGS: Object.keys(ALLOWED),
  ALLOWED_ATTR: ['style', ...Object.values(ALLOWED).flatMap(Object.keys)],
  RETURN_DOM: true as const,
};

const purifier = createPurifier(window);

purifier.addHook('uponSanitizeAttribute', ({ localName }, attribute) => {
  const { attrName: name, attrValue: value } = attribute;
  if (name === 'style') {
    const size = FONT_SIZE.exec(value)?.[1];
    attribute.keepAttr = !!size;
    // No message may push all others out of sight.
    attribute.attrValue = `font-size:min(${size},3rem)`;
  } else {
    const allowed = ALLOWED[localName] ?? {};
    attribute.keepAttr = Object.hasOwn(allowed, name) && allowed[name].test(value);
  }
});

/** A chat message with nothing in it but what messages may hold, and with its addresses as links. */
@Pipe({ name: 'htmlSanitise' })
export class HtmlSanitisePipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(message: string | null | undefined): string {
    // Most messages are plain text, and a busy room has no time to parse those.
    if (!message || !/[<&]/.test(message)) return typedTextToHtml(message);
    const content = purifier.sanitize(message, CONFIG) as HTMLElement;
    linkAddresses(content);
    for (const image of content.querySelectorAll('img')) image.alt = this.translate.instant('PANELS_PICTURE');
    return content.innerHTML;
  }
}

/** In texts only: the address of a picture is no link. */
function linkAddresses(parent: Element): void {
  for (const node of [...parent.childNodes]) {
    if (node instanceof Element) {
      if (!node.matches('a, ov-tag')) linkAddresses(node);
    } else {
      const linked = document.createElement('template');
      linked.innerHTML = typedTextToHtml(node.textContent);
      node.replaceWith(linked.content);
    }
  }
}
