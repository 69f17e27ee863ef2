/** The event of a list that moves its rows so late in a frame that no resize observer hears of it in time. */
export const ROWS_MOVED = 'ovRowsMoved';

/** Noted in case the first row in sight goes. */
const NOTED_ROWS = 3;

/**
 * Keeps the first row in sight where it is while rows above it come, go or grow. Browsers do that only in
 * part: some not at all, and none at the very top, which is where a reader waits for the page above.
 */
export class ReadingPlace {
  private noted: { row: HTMLElement; top: number }[] = [];
  private last?: { row: HTMLElement; room: number };
  private scrollTop = 0;

  constructor(
    private readonly list: HTMLElement,
    private readonly scroller: HTMLElement,
  ) {}

  get firstRowInSight(): HTMLElement | undefined {
    return this.noted[0]?.row;
  }

  getRows(): NodeListOf<HTMLElement> {
    return this.list.querySelectorAll('[data-row]');
  }

  note(hasScrolled: boolean): void {
    this.scrollTop = this.scroller.scrollTop;
    // That is so in most frames of a scroll, and every look at the layout costs a slow phone time.
    if (hasScrolled && this.isStillAtTopEdge()) return;
    const rows = this.getRows();
    if (rows.length) this.scroller.style.overflowAnchor = 'none';
    let [first, end] = [0, rows.length];
    while (first < end) {
      const middle = (first + end) >> 1;
      if (this.getEnd(rows[middle]) > this.scrollTop) end = middle;
      else first = middle + 1;
    }
    // A row that has just come in above the reader's may still grow, and must not push that one down.
    const former = hasScrolled ? -1 : [...rows].indexOf(this.noted[0]?.row);
    if (former > first && this.getTop(rows[former]) < this.scrollTop + this.scroller.clientHeight)
      first = former;
    this.noted = Array.from({ length: Math.min(NOTED_ROWS, rows.length - first) }, (_, i) => {
      const row = rows[first + i];
      return { row, top: this.getTop(row) };
    });
    const last = rows.item(rows.length - 1);
    this.last = last && { row: last, room: this.scroller.scrollHeight - this.getEnd(last) };
  }

  forget(): void {
    this.noted = [];
  }

  restore(): void {
    const noted = this.noted.find(({ row }) => row.offsetParent);
    const shift = noted ? this.getTop(noted.row) - noted.top : 0;
    if (!shift) return;
    const { scrollTop, scrollHeight, clientHeight } = this.scroller;
    // When rows go, the list can for a moment end above the reader's place. The browser then pushes the view up by
    // itself, and the shift has to be counted from where it was before.
    const [end, firstEnd] = [scrollHeight, this.getShortestLength()].map(
      (length) => length - clientHeight + 1,
    );
    const wasPushed = this.scrollTop > end || (this.scrollTop > firstEnd && scrollTop <= firstEnd);
    this.scroller.scrollTo({ top: (wasPushed ? this.scrollTop : scrollTop) + shift, behavior: 'instant' });
  }

  /** With the former rows gone, and the new ones below not yet in. */
  private getShortestLength(): number {
    const { last, scroller } = this;
    return last?.row.offsetParent ? this.getEnd(last.row) + last.room : scroller.scrollHeight;
  }

  private isStillAtTopEdge(): boolean {
    const noted = this.noted.at(0);
    if (!noted || noted.top > this.scrollTop) return false;
    return noted.top + noted.row.offsetHeight > this.scrollTop && this.getTop(noted.row) === noted.top;
  }

  private getEnd(row: HTMLElement): number {
    return this.getTop(row) + row.offsetHeight;
  }

  /** By the layout, so that neither scrolling nor an animation counts. */
  private getTop(row: HTMLElement): number {
    let [top, element]: [number, Element | null] = [0, row];
    for (; element instanceof HTMLElement && element !== this.list; element = element.offsetParent) {
      // A list that isn't positioned is passed over.
      if (!this.list.contains(element)) return top - this.list.offsetTop;
      top += element.offsetTop;
    }
    return top;
  }
}
