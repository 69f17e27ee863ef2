import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ResizeObserverDirective } from '@ui/lists/resize-observer.directive';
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

  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');

  private readonly room = signal({ before: 0, after: 0 });
  // Less than a pixel is rounding.
  protected readonly canScrollBackwards = computed(() => this.room().before >= 1);
  protected readonly canScrollForwards = computed(() => this.room().after >= 1);

  constructor() {
    afterNextRender(() => this.measure());
  }

  protected measure(): void {
    const { scrollWidth, clientWidth, scrollLeft } = this.strip().nativeElement;
    const before = Math.abs(scrollLeft);
    this.room.set({ before, after: scrollWidth - clientWidth - before });
  }

  protected scroll(direction: 1 | -1): void {
    const strip = this.strip().nativeElement;
    const isRightToLeft = getComputedStyle(strip).direction === 'rtl';
    strip.scrollBy({ left: SCROLL_AMOUNT * direction * (isRightToLeft ? -1 : 1), behavior: 'smooth' });
  }
}
