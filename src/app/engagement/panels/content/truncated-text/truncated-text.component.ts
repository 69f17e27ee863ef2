import { afterRenderEffect, Component, ElementRef, input, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ResizeObserverDirective } from '@ui/scrolling/resize-observer.directive';

/** A text, or whatever is put inside, cut after some lines until somebody wants to see the rest. */
@Component({
  selector: 'ov-truncated-text',
  imports: [ResizeObserverDirective, TranslatePipe],
  template: `
    <span
      #content
      ovResizeObserver
      [class.clamped]="!isExpanded()"
      [style.--lines]="lines()"
      (resize)="measure()"
      >{{ text() }}<ng-content
    /></span>
    @if (isOverflowing()) {
      <button type="button" [attr.aria-expanded]="isExpanded()" (click)="isExpanded.set(!isExpanded())">
        {{ (isExpanded() ? 'TRUNCATED_TEXT_SEE_LESS' : 'TRUNCATED_TEXT_SEE_MORE') | translate }}
      </button>
    }
  `,
  styleUrl: './truncated-text.component.scss',
})
export class TruncatedTextComponent {
  readonly lines = input(2);
  readonly text = input<string | null>();

  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');

  protected readonly isExpanded = signal(false);
  protected readonly isOverflowing = signal(false);

  constructor() {
    // Another text of the same height is no resize.
    afterRenderEffect(() => {
      this.text();
      this.lines();
      this.measure();
    });
  }

  /** An expanded text hides nothing, but can be shortened again. */
  protected measure(): void {
    if (this.isExpanded()) return;
    const { scrollHeight, clientHeight } = this.content().nativeElement;
    this.isOverflowing.set(scrollHeight > clientHeight + 1);
  }
}
