import { Directive, ElementRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ElementSizeService } from '@ui/lists/element-size.service';

/**
 * Counts the lines of text that fit into its element, for the `-webkit-line-clamp` of the text in it:
 * `var(--ov-lines)`.
 */
@Directive({ selector: '[ovAutoLineClamp]', host: { '[style.--ov-lines]': 'lines()' } })
export class AutoLineClampDirective {
  /** Two until it is measured, as that is right for most and spares them another layout. */
  protected readonly lines = signal(2);

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    inject(ElementSizeService)
      .observe(host)
      .pipe(takeUntilDestroyed())
      .subscribe(({ contentRect }) => {
        const lineHeight = Number.parseFloat(getComputedStyle(host).lineHeight);
        this.lines.set(Math.max(1, Math.floor(contentRect.height / lineHeight) || 0));
      });
  }
}
