import { Component, ElementRef, inject } from '@angular/core';
import { LinkInterceptorService } from '@core/startup/link-interceptor.service';

/** A link whose click doesn't also press what the text stands in, such as a post of the feed. */
@Component({
  // eslint-disable-next-line @angular-eslint/component-selector
  selector: 'a[ov-html-link]',
  template: '<ng-content />',
  host: { '(click)': 'open($event)' },
})
export class HtmlLinkComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly links = inject(LinkInterceptorService);

  protected open(event: MouseEvent): void {
    const href = this.host.getAttribute('href');
    // A link that leads nowhere is there for what it stands in, such as a link to a module.
    if (!href || href.startsWith('#')) return;
    this.links.interceptHref(event);
    // The browser opens those in new tabs by itself.
    event.stopPropagation();
  }
}
