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
    // New tabs, copies and bookmarks take the address from the link itself.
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
    const anchor = this.getAnchorElement(event);
    const href = getHref(anchor);
    // Only the browser can save a file that was made in the page.
    if (!anchor || href?.startsWith('blob:')) return;

    event.stopPropagation();
    event.preventDefault();
    if (href && !href.startsWith('#')) this.urls.open(href);
  }

  private removeLogin(event: Event): void {
    const anchor = this.getAnchorElement(event);
    const href = getHref(anchor);
    if (href) anchor?.setAttribute('href', this.urls.withoutLogin(href));
  }

  /** Drawings and image maps have links too, and some of the UI kit's components have one inside. */
  getAnchorElement(event: Event): Element | undefined {
    return event
      .composedPath()
      .find((node): node is Element => node instanceof Element && node.matches('a, area'));
  }
}

function getHref(anchor: Element | undefined): string | null | undefined {
  return anchor?.getAttribute('href') ?? anchor?.getAttribute('xlink:href');
}
