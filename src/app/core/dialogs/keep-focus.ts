import { focusElement, getFocusTargets } from './focus-trap';

const OVERLAYS = 'ion-modal, ion-popover, ion-alert, ion-action-sheet, ov-notifications';

/**
 * Browsers let go of the keyboard when its element is removed, moved or disabled, and the next Tab begins at the top
 * of the page. Here it comes back to the element as soon as that can have it; once that has gone, it goes to what is
 * marked with `cdkFocusInitial` in its place, else to its neighbour. Who sets the focus at once is not disturbed.
 */
export function keepFocus(document: Document): void {
  let focused: HTMLElement | undefined;
  /** All that has had it, the latest first. */
  let former: HTMLElement[] = [];
  // Browsers keep it where the element stood, whatever is removed around it.
  const place = document.createRange();
  /** What had it last in the page, while a menu, dialog or toast lies above. */
  let below: HTMLElement | undefined;
  const placeBelow = document.createRange();
  const isLost = (): boolean => !document.activeElement || document.activeElement === document.body;

  const hold = (element: HTMLElement): void => {
    focused = element;
    place.selectNode(element);
    former = [element, ...former.filter((other) => other !== element && other.isConnected)];
    if (element.closest(OVERLAYS)) return;
    below = element;
    placeBelow.selectNode(element);
  };
  const moveOn = (gone: Element): void => {
    if (!place.startContainer.contains(document.querySelector('main')))
      return focusNeighbour(place, gone, below);
    // The menu has deleted the row that it was opened from.
    if (below && !below.isConnected) return focusNeighbour(placeBelow, below);
    // A dialog, which gives the keyboard back itself, unless it was opened from a menu that has gone too.
    const before = former.find((element) => element.isConnected);
    if (!before) return;
    hold(before);
    focusElement(before);
  };

  document.addEventListener('focusin', ({ target }) => hold(target as HTMLElement));
  document.addEventListener('focusout', ({ target }) =>
    setTimeout(() => {
      // Somebody pressed beside it, or a script let go of it on purpose.
      if (target === focused && isLost() && focused?.matches(':not([disabled])') && focused.isConnected)
        focused = undefined;
    }),
  );
  new MutationObserver((changes) => {
    if (!focused || !isLost()) return;
    const element = focused;
    if (!element.isConnected) setTimeout(() => isLost() && element === focused && moveOn(element));
    else if (changes.some((change) => concerns(change, element))) focusElement(element);
  }).observe(document.body, { childList: true, subtree: true, attributeFilter: ['disabled'] });
}

function concerns({ type, target, removedNodes }: MutationRecord, element: HTMLElement): boolean {
  return type === 'attributes'
    ? target === element
    : [...removedNodes].some((node) => node.contains(element));
}

/** Where nothing is left around it, it goes back to `before`, else to the top of the page. */
function focusNeighbour(place: Range, focused: Element, before?: HTMLElement): void {
  const { startContainer, startOffset } = place;
  const gone = focused.getRootNode() as Element;
  let region = startContainer instanceof Element ? startContainer : startContainer.parentElement;
  const former = [...startContainer.childNodes]
    .slice(0, startOffset)
    .filter((node) => node instanceof Element)
    .at(-1);
  const main = document.querySelector('main');
  for (; region && !region.contains(main); region = region.parentElement) {
    // A text field would have a phone cover half the page with its keyboard.
    const targets = getFocusTargets(region).filter((target) => !target.matches(':read-write'));
    const neighbour =
      region.querySelector<HTMLElement>('[cdkFocusInitial]') ??
      targets.find((target) => place.comparePoint(target, 0) > 0) ??
      // The last row leaves it to the one before; what stood below a list, to the first one in sight.
      targets.find((target) => former?.tagName === gone.tagName && former.contains(target)) ??
      targets.find((target) => target.getBoundingClientRect().top >= main!.getBoundingClientRect().top);
    if (neighbour) return focusElement(neighbour);
    // Whatever is loading there takes it.
    if (region.querySelector('ov-loading-spinner')) return;
  }
  const fallback = before?.isConnected ? before : main;
  if (fallback) focusElement(fallback);
}
