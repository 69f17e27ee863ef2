import { ComponentRef, Directive, effect, ElementRef, inject, Injector, input } from '@angular/core';
import { LinkInterceptorService } from '@core/startup/link-interceptor.service';
import type { Markup, TextAuthor } from './clean-html';
import { HtmlService } from './html.service';

/**
 * Shows an HTML text as the content of its element: `<p [ovCompileHtml]="person.about" writtenBy="attendee"></p>`.
 */
@Directive({
  selector: '[ovCompileHtml]',
  host: {
    class: 'ov-rich-html',
    dir: 'auto',
    '[attr.writtenBy]': 'writtenBy()',
    // What lies around the text may stop the click before it reaches the document.
    '(click)': 'links.interceptHref($event)',
  },
})
export class CompileHtmlDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly htmlService = inject(HtmlService);
  private readonly injector = inject(Injector);
  protected readonly links = inject(LinkInterceptorService);

  readonly html = input<string | null>(undefined, { alias: 'ovCompileHtml' });
  /** What attendees can write is held to less than what organisers can. */
  readonly writtenBy = input<TextAuthor>('organiser');
  readonly markup = input<Markup>();

  constructor() {
    effect((onCleanup) => {
      const html = this.html();
      this.host.replaceChildren();
      if (!html) return;

      const components: ComponentRef<unknown>[] = [];
      let isReplaced = false;
      onCleanup(() => {
        isReplaced = true;
        this.htmlService.destroyComponents(components);
      });
      this.htmlService
        .createContent(html, this.writtenBy(), this.markup())
        .then((content) => {
          if (isReplaced) return;
          components.push(...this.htmlService.embedComponents(content, this.injector));
          this.host.append(content);
        })
        .catch((error: unknown) => {
          console.error(error);
          if (!isReplaced) this.host.textContent = this.getText(html);
        });
    });
  }

  /** What can be read without the code that the text needs. */
  private getText(html: string): string {
    return this.markup() === 'typed'
      ? html
      : new DOMParser().parseFromString(html, 'text/html').body.textContent;
  }
}
