/*
 * Lets a row of cards be scrolled by steps, and tells whether there is room left on either side.
 * The measurements live in the scroll helper; the two flags are derived from them and follow each
 * new measurement.
 */
import { afterNextRender, Component, computed, ElementRef, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { RowScroll } from '@ui/scrolling/row-scroll';
import { ResizeObserverDirective } from '@ui/scrolling/resize-observer.directive';
import { NowNextCardComponent } from '../now-next-card/now-next-card.component';
import { NowNextItem } from '../now-next.models';

const SCROLL_AMOUNT = 300;

/** Several things to choose from, in a row. */
@Component({
  selector: 'ov-now-next-multi-dialog',
  imports: [IconComponent, NowNextCardComponent, ResizeObserverDirective, TranslatePipe],
  templateUrl: './now-next-multi-dialog.component.html',
  styleUrl: './now-next-multi-dialog.component.scss',
  host: { '[class.beside-collapsed-sidebar]': 'sidebarCollapsed()' },
})
export class NowNextMultiDialogComponent {
  readonly nextItems = input.required<NowNextItem[]>();
  readonly appBanner = input<string | null>();
  readonly sidebarCollapsed = input(false);
  readonly goToItem = output<NowNextItem>();

  /**
   * Found once the view exists. Reading a required query earlier throws, so the helper below gets
   * the signal and not the element.
   */
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');

  protected readonly scrolling = new RowScroll(this.strip);
  // Less than a pixel is rounding.
  protected readonly canScrollBackwards = computed(() => this.scrolling.room().before >= 1);
  protected readonly canScrollForwards = computed(() => this.scrolling.room().after >= 1);

  constructor() {
    // The row has no size before it is rendered, so the first measurement waits for that.
    afterNextRender(() => this.scrolling.measure());
  }

  protected scroll(direction: 1 | -1): void {
    // Backwards is -1 and gives -300, forwards gives 300.
    this.scrolling.scrollBy(SCROLL_AMOUNT * direction);
  }
}
