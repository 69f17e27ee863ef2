import { ComponentRef, Directive, effect, ElementRef, inject, Injector, input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { LinkInterceptorService } from '@core/startup/link-interceptor.service';
import { limitAttendeeText, LONG_TEXT } from '@ui/pipes/attendee-text.pipe';
import type { Markup, TextAuthor } from './clean-html';
import { HtmlService } from './html.service';

/**
 * Shows an HTML text as the content of its element: `<p [ovCompileHtml]="person.about" writtenBy="attendee"></p>`.
 * Of what attendees wrote it draws as much as every browser can at once, and the rest on a press.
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
  private readonly translate = inject(TranslateService);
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
      let adopted: CSSStyleSheet | undefined;
      onCleanup(() => {
        isReplaced = true;
        this.htmlService.destroyComponents(components);
        document.adoptedStyleSheets = document.adoptedStyleSheets.filter((sheet) => sheet !== adopted);
      });
      const draw = async (written: string, place: HTMLElement): Promise<void> => {
        const { content, rest, styles } = await this.htmlService.createContent(
          written,
          this.writtenBy(),
          this.markup(),
        );
        if (isReplaced) return;
        if (styles) document.adoptedStyleSheets.push((adopted = styles));
        components.push(...this.htmlService.embedComponents(content, this.injector));
        if (rest) content.append(this.createMoreButton((next) => draw(rest, next)));
        // Otherwise browsers look through all of the text again at each of its parts.
        place.removeAttribute('dir');
        place.append(content);
        // What follows runs as the text's first words do, whatever it begins with itself.
        place.dir = place === this.host ? 'auto' : getComputedStyle(this.host).direction;
      };
      draw(html, this.host).catch((error: unknown) => {
        console.error(error);
        if (!isReplaced) this.host.textContent = this.getText(html);
      });
    });
  }

  private createMoreButton(drawRest: (place: HTMLElement) => Promise<void>): HTMLElement {
    const button = document.createElement('button');
    button.type = 'button';
    button.className = 'ov-see-more';
    button.textContent = this.translate.instant('TRUNCATED_TEXT_SEE_MORE');
    button.addEventListener('click', async (event) => {
      // What the text stands in, such as a post that opens, isn't meant.
      event.stopPropagation();
      button.disabled = true;
      // A block of its own: browsers needn't lay out again what stands before it.
      const place = document.createElement('div');
      try {
        await drawRest(place);
      } catch (error) {
        console.error(error);
        button.disabled = false;
        return;
      }
      // Keyboards and screen readers go on from here.
      place.tabIndex = -1;
      place.style.outline = 'none';
      button.replaceWith(place);
      place.focus({ preventScroll: true });
      this.host.style.maxBlockSize = 'none';
    });
    return button;
  }

  /** What can be read without the code that the text needs. */
  private getText(html: string): string {
    const isPlain = this.markup() === 'typed' || this.markup() === 'plain';
    const text = isPlain ? html : new DOMParser().parseFromString(html, 'text/html').body.textContent;
    return this.writtenBy() === 'attendee' ? limitAttendeeText(text, LONG_TEXT) : text;
  }
}
