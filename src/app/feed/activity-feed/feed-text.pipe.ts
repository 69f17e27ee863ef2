import { Pipe, PipeTransform } from '@angular/core';
import { typedTextToHtml } from '@ui/pipes/typed-text.pipe';

/** What the editors write. Any other element leaves its text behind. */
const KEPT = 'a,b,blockquote,br,code,div,em,h1,h2,h3,h4,h5,h6,hr,i,li,ol,ov-tag,p,pre,s,strong,u,ul';
const WITHOUT_TEXT = 'iframe,math,noscript,object,script,select,style,svg,template,textarea,title';
const ATTRIBUTES: Record<string, string[]> = {
  a: ['href'],
  ol: ['start'],
  'ov-tag': ['data-tagged-ct', 'data-tagged-id'],
};

/**
 * A post or a comment, for `ovCompileHtml`. Attendees get less than an organiser does: formatting, links and
 * mentions, but no frames, styles or other live elements. Addresses outside of links become links.
 */
@Pipe({ name: 'feedText' })
export class FeedTextPipe implements PipeTransform {
  transform(html: string): string {
    // Nothing loads or runs in a template.
    const template = document.createElement('template');
    template.innerHTML = html;
    keepFormatting(template.content);
    linkAddresses(template.content);
    return template.innerHTML;
  }
}

function keepFormatting(content: DocumentFragment): void {
  for (const element of content.querySelectorAll(WITHOUT_TEXT)) element.remove();
  // The inner ones first: a form's fields can stand in for its own properties.
  for (const element of [...content.querySelectorAll('*')].reverse()) {
    if (!element.matches(KEPT)) element.replaceWith(...element.childNodes);
    for (const name of element.getAttributeNames()) {
      if (!ATTRIBUTES[element.localName]?.includes(name)) element.removeAttribute(name);
    }
  }
}

function linkAddresses(parent: ParentNode): void {
  for (const node of [...parent.childNodes]) {
    if (node instanceof Element) {
      if (!node.matches('a, ov-tag')) linkAddresses(node);
    } else if (node instanceof Text && node.data.trim()) {
      const linked = document.createElement('template');
      linked.innerHTML = typedTextToHtml(node.data);
      node.replaceWith(linked.content);
    }
  }
}
