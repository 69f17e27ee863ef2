/** Noted in case the first row in sight goes. */
const NOTED_ROWS = 3;

/**
 * Keeps the first row in sight where it is while rows above it come, go or grow. Browsers do that only in
 * part: some not at all, and none at the very top, which is where a reader waits for the page above.
 */
export class ReadingPlace {
  private noted: { row: HTMLElement; top: number }[] = [];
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
    const rows = this.getRows();
    if (rows.length) this.scroller.style.overflowAnchor = 'none';
    this.scrollTop = this.scroller.scrollTop;
    let [first, end] = [0, rows.length];
    while (first < end) {
      const middle = (first + end) >> 1;
      if (this.getTop(rows[middle]) + rows[middle].offsetHeight > this.scrollTop) end = middle;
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
  }

  forget(): void {
    this.noted = [];
  }

  restore(): void {
    const noted = this.noted.find(({ row }) => row.offsetParent);
    const shift = noted ? this.getTop(noted.row) - noted.top : 0;
    if (!shift) return;
    const { scrollTop, scrollHeight, clientHeight } = this.scroller;
    // A list that got shorter has pushed the view up already.
    const wasPushed = scrollTop < this.scrollTop && scrollTop + clientHeight >= scrollHeight - 1;
    this.scroller.scrollTo({ top: (wasPushed ? this.scrollTop : scrollTop) + shift, behavior: 'instant' });
  }

  /** By the layout, so that neither scrolling nor an animation counts. */
  private getTop(row: HTMLElement): number {
    return getPageTop(row) - getPageTop(this.list);
  }
}

function getPageTop(element: HTMLElement | null): number {
  return element ? element.offsetTop + getPageTop(element.offsetParent as HTMLElement | null) : 0;
}
