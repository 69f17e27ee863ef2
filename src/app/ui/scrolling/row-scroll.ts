import { ElementRef, Signal, signal } from '@angular/core';

/** For the buttons beside a row that scrolls sideways, whichever way its language runs. All lengths are in pixels. */
export class RowScroll {
  /** What is out of sight on either side, as of the last `measure`. */
  readonly room = signal({ before: 0, after: 0 });

  constructor(private readonly row: Signal<ElementRef<HTMLElement> | undefined>) {}

  measure(): void {
    const row = this.row()?.nativeElement;
    if (!row) return;
    const before = Math.abs(row.scrollLeft);
    this.room.set({ before, after: row.scrollWidth - row.clientWidth - before });
  }

  /** Towards the end; a negative distance leads back. */
  scrollBy(distance: number): void {
    const row = this.row()?.nativeElement;
    if (!row) return;
    const isRightToLeft = getComputedStyle(row).direction === 'rtl';
    row.scrollBy({ left: isRightToLeft ? -distance : distance, behavior: 'smooth' });
  }
}
