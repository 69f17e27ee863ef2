import { DOCUMENT, inject, Injectable } from '@angular/core';
import { UrlUtilityService } from '@core/rest/url-utility.service';

/** Lets one service decide where every link of the document leads. */
@Injectable({ providedIn: 'root' })
export class LinkInterceptorService {
  private readonly document = inject(DOCUMENT);
  private readonly urls = inject(UrlUtilityService);

  constructor() {
    this.startIntercepting();
  }

  startIntercepting(): void {
    this.document.addEventListener('click', (event) => this.interceptHref(event));
    // New tabs, copies and bookmarks get the address that stands in the link.
    for (const press of ['pointerdown', 'keydown'] as const) {
      this.document.addEventListener(press, (event) => this.removeLogin(event), { capture: true });
    }
  }

  interceptHref(event: MouseEvent): void {
    // Somebody has dealt with the click, or asks the browser for a new tab or window.
    if (
      event.defaultPrevented ||
      event.button ||
      event.ctrlKey ||
      event.metaKey ||
      event.shiftKey ||
      event.altKey
    ) {
      return;
    }
    // The path also leads into the UI kit's components, whose links the event itself doesn't tell of.
    const anchor = this.getAnchorElement(event.composedPath()[0]);
    const href = getHref(anchor);
    // A file made in the page, which only the browser can save.
    if (!anchor || href?.startsWith('blob:')) return;

    event.stopPropagation();
    event.preventDefault();
    if (href && !href.startsWith('#')) this.urls.open(href);
  }

  private removeLogin(event: Event): void {
    const anchor = this.getAnchorElement(event.composedPath()[0]);
    const href = getHref(anchor);
    if (href) anchor?.setAttribute('href', this.urls.withoutLogin(href));
  }

  /** Drawings and image maps have links too. */
  getAnchorElement(target: EventTarget | null): Element | undefined {
    for (
      let node = target;
      node instanceof Node;
      node = node instanceof ShadowRoot ? node.host : node.parentNode
    ) {
      if (node instanceof Element && node.matches('a, area')) return node;
    }
    return undefined;
  }
}

function getHref(anchor: Element | undefined): string | null | undefined {
  return anchor?.getAttribute('href') ?? anchor?.getAttribute('xlink:href');
}
