import { afterEveryRender, afterNextRender, Component, DestroyRef, ElementRef, inject } from '@angular/core';
import { ROWS_MOVED } from '@ui/scrolling/reading-place';

/**
 * Cards of different heights in columns without holes. Each child goes to the column that is shortest so far,
 * so the cards are read, and reached by keyboard, in the order in which they were given.
 *
 *     <ov-masonry>
 *       @for (card of cards(); track card.id) { <ov-card [card]="card" /> }
 *     </ov-masonry>
 *
 * There is one column, two from 992 px and three from 1200 px, unless `--ov-masonry-columns` says otherwise.
 */
@Component({
  selector: 'ov-masonry',
  template: '<ng-content />',
  styleUrl: './masonry.component.scss',
})
export class MasonryComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    const sizes = new ResizeObserver(() => {
      this.arrange();
      this.host.dispatchEvent(new Event(ROWS_MOVED, { bubbles: true }));
    });
    const takeCards = () => {
      sizes.disconnect();
      for (const card of this.host.children) sizes.observe(card);
      this.arrange();
    };
    const cards = new MutationObserver(takeCards);
    afterNextRender(() => {
      cards.observe(this.host, { childList: true });
      takeCards();
    });
    // At once, or an endless list would measure itself too short and ask for yet another page.
    afterEveryRender(() => {
      if (cards.takeRecords().length) takeCards();
    });
    inject(DestroyRef).onDestroy(() => [cards, sizes].forEach((observer) => observer.disconnect()));
  }

  /** All cards share the grid's one row, and are pushed down in their columns by their margins. */
  private arrange(): void {
    const style = getComputedStyle(this.host);
    const gap = parseFloat(style.columnGap) || 0;
    const ends = new Array<number>(Number(style.getPropertyValue('--columns')) || 1).fill(0);
    const cards = [...this.host.children] as HTMLElement[];
    // Everything is measured before anything moves: the browser lays the page out once.
    const heights = cards.map((card) => card.offsetHeight);
    cards.forEach((card, index) => {
      const column = ends.indexOf(Math.min(...ends));
      card.style.gridColumn = `min(${column + 1}, var(--columns))`;
      card.style.marginBlockStart = `${ends[column]}px`;
      ends[column] += heights[index] + gap;
    });
  }
}
