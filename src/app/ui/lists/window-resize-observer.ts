/**
 * Stands in where the browser has no resize observer: measures the observed elements when they are added and
 * whenever the window changes its size.
 */
export class WindowResizeObserver implements ResizeObserver {
  /**
   * The observed elements, each with the size last noted for it as text, such as "300 200".
   */
  private readonly sizes = new Map<Element, string>();
  /**
   * Kept as one function, because the listener can be removed only by the same reference that was
   * added.
   */
  private readonly measureAll = () => this.report([...this.sizes.keys()]);

  constructor(private readonly callback: ResizeObserverCallback) {}

  observe(element: Element): void {
    // Only the first element adds the window's listener, and `unobserve` removes it with the last
    // one.
    if (!this.sizes.size) {
      window.addEventListener('resize', this.measureAll);
    }
    this.sizes.set(element, '');
    // The callback runs after the caller's own code has finished, as it may rely on what is set up
    // after `observe`. An element that is unobserved by then is skipped.
    queueMicrotask(() => this.report([element]));
  }

  unobserve(element: Element): void {
    this.sizes.delete(element);
    if (!this.sizes.size) {
      window.removeEventListener('resize', this.measureAll);
    }
  }

  disconnect(): void {
    // By way of `unobserve`, so that the last element takes the window's listener along.
    [...this.sizes.keys()].forEach((element) => this.unobserve(element));
  }

  /**
   * Calls back once for all elements that have changed, and not at all when none has.
   */
  private report(elements: Element[]): void {
    const entries = elements.filter((element) => this.hasChanged(element)).map(measure);
    if (entries.length) {
      this.callback(entries, this);
    }
  }

  /**
   * Also notes the new size, so a second call without a change in between answers false.
   */
  private hasChanged(element: Element): boolean {
    const { width, height } = element.getBoundingClientRect();
    const size = `${width} ${height}`;
    if (!this.sizes.has(element) || this.sizes.get(element) === size) {
      return false;
    }
    this.sizes.set(element, size);
    return true;
  }
}

/**
 * Works out the content box from the outer one: 300 pixels wide with 10 of padding and 1 of border
 * on either side leave 300 - 20 - 2 = 278. As with the browser's own observer, the rectangle
 * starts at the padding, not at the element's place on the page.
 */
function measure(target: Element): ResizeObserverEntry {
  const { width, height } = target.getBoundingClientRect();
  const style = getComputedStyle(target);
  // Computed lengths are text such as "10px"; whatever doesn't begin with a number counts as 0.
  const sum = (...lengths: string[]) =>
    lengths.reduce((total, length) => total + (parseFloat(length) || 0), 0);
  const contentRect = new DOMRectReadOnly(
    sum(style.paddingLeft),
    sum(style.paddingTop),
    width - sum(style.paddingLeft, style.paddingRight, style.borderLeftWidth, style.borderRightWidth),
    height - sum(style.paddingTop, style.paddingBottom, style.borderTopWidth, style.borderBottomWidth),
  );
  const contentBoxSize = [{ inlineSize: contentRect.width, blockSize: contentRect.height }];
  return {
    target,
    contentRect,
    contentBoxSize,
    borderBoxSize: [{ inlineSize: width, blockSize: height }],
    devicePixelContentBoxSize: contentBoxSize.map(({ inlineSize, blockSize }) => ({
      inlineSize: inlineSize * devicePixelRatio,
      blockSize: blockSize * devicePixelRatio,
    })),
  };
}
