import { afterEveryRender, Directive, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { animationFrameScheduler, auditTime, distinctUntilChanged, map } from 'rxjs';
import { ElementSizeService } from '@ui/scrolling/element-size.service';

/** Lets a text area grow from its `rows` to its `max-block-size`, as its text needs. */
@Directive({ selector: 'textarea[ovGrowingTextArea]', host: { style: 'resize: none' } })
export class GrowingTextAreaDirective {
  private readonly field = inject<ElementRef<HTMLTextAreaElement>>(ElementRef).nativeElement;
  private fittedText?: string;

  constructor() {
    afterEveryRender({
      read: () => {
        if (this.field.value !== this.fittedText) this.fit();
      },
    });
    inject(ElementSizeService)
      .observe(this.field)
      .pipe(
        map(({ contentRect }) => contentRect.width),
        distinctUntilChanged(),
        auditTime(0, animationFrameScheduler),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.fit());
  }

  private fit(): void {
    const { field } = this;
    // Out of sight it has no height that could be kept.
    if (!field.clientWidth) return;
    this.fittedText = field.value;
    // The margin keeps the page as long as it is, or the browser would scroll it.
    const marginBlockEnd = `${field.offsetHeight}px`;
    Object.assign(field.style, { blockSize: 'auto', overflow: 'hidden', marginBlockEnd });
    const blockSize = `${field.scrollHeight + field.offsetHeight - field.clientHeight}px`;
    Object.assign(field.style, { blockSize, overflow: '', marginBlockEnd: '' });
  }
}
