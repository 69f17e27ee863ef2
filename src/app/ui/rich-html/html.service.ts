import {
  ApplicationRef,
  ComponentRef,
  createComponent,
  EnvironmentInjector,
  inject,
  Injectable,
  Injector,
  reflectComponentType,
  Type,
} from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { cleanHtml } from './clean-html';
import { embeddableElements } from './embeddable-elements';

const EMBEDDABLE = [...Object.keys(embeddableElements), '[ov-open-module]'].join();
const BLOCK = 'article, div, figure, h1, h2, h3, h4, h5, h6, li, p, section';
const PLAIN_LINK = '.ov-svg-link, svg a';

/** Makes the content of a page out of an HTML text, with live components in it. */
@Injectable({ providedIn: 'root' })
export class HtmlService {
  private readonly application = inject(ApplicationRef);
  private readonly translate = inject(TranslateService);

  private clean?: typeof cleanHtml;
  private readonly components = new Map<string, Type<unknown>>();

  /** The cleaned text, once everything that `embedComponents` needs for it is loaded. */
  async createContent(...text: Parameters<typeof cleanHtml>): Promise<DocumentFragment> {
    this.clean ??= (await import('./clean-html')).cleanHtml;
    const content = this.clean(...text);
    // These are buttons, which need a name.
    for (const image of content.querySelectorAll<HTMLImageElement>('ov-custom-html-element img:not([alt])')) {
      image.alt = this.translate.instant('PANELS_PICTURE');
    }
    const names = new Set(this.findEmbeddable(content).map(getName));
    await Promise.all(
      [...names]
        .filter((name) => !this.components.has(name))
        .map(async (name) => this.components.set(name, await embeddableElements[name].load())),
    );
    return content;
  }

  /** The components see the services that `injector` has. Whoever calls this destroys them. */
  embedComponents(content: DocumentFragment, injector: Injector): ComponentRef<unknown>[] {
    // From the inside out, so that what a component shows later is alive too.
    return this.findEmbeddable(content)
      .reverse()
      .map((element) => this.embedElement(element, this.components.get(getName(element))!, injector));
  }

  destroyComponents(components: ComponentRef<unknown>[]): void {
    components.forEach((component) => component.destroy());
  }

  /** Puts the component in the element's place, around its content and with its attributes. */
  private embedElement(
    element: Element,
    type: Type<unknown>,
    elementInjector: Injector,
  ): ComponentRef<unknown> {
    const component = createComponent(type, {
      environmentInjector: elementInjector.get(EnvironmentInjector),
      elementInjector,
      projectableNodes: [[...element.childNodes]],
    });
    if (element.localName !== 'ov-open-module' && element.hasAttribute('ov-open-module')) {
      element.id = element.getAttribute('ov-open-module')!;
    }
    const host: Element = component.location.nativeElement;
    for (const { name, value } of element.attributes) host.setAttribute(name, value);
    if (host.localName === 'ov-open-module') host.setAttribute('data-flow', getFlow(element));
    for (const { templateName } of reflectComponentType(type)!.inputs) {
      const value = element.getAttribute(templateName);
      if (value !== null) component.setInput(templateName, value);
    }
    element.replaceWith(host);
    this.application.attachView(component.hostView);
    return component;
  }

  private findEmbeddable(content: DocumentFragment): Element[] {
    return [...content.querySelectorAll(EMBEDDABLE)].filter((element) => !element.matches(PLAIN_LINK));
  }
}

function getName(element: Element): string {
  return element.hasAttribute('ov-open-module') ? 'ov-open-module' : element.localName;
}

/** How a link to a module stood in the text, as the component's element has no look of its own. */
function getFlow(element: Element): 'block' | 'text' | 'inline' {
  if (element.matches(BLOCK)) return 'block';
  const isWords = (node: Node | null) => node?.nodeType === Node.TEXT_NODE && !!node.textContent?.trim();
  return element.localName === 'a' || isWords(element.previousSibling) || isWords(element.nextSibling)
    ? 'text'
    : 'inline';
}
