import { getFocusTargets } from './focus-trap';
import { BUTTONS, focusInPlace, isByFinger } from './press';

const DIALOGS = 'ion-modal, ion-popover, ion-alert, ion-action-sheet';
const LAYERS = `${DIALOGS}, ov-notifications`;
/** Screen readers are silent about a focus that comes straight from an element that has gone. */
const HEARD_AS_LOST_MS = 100;

interface Held {
  element: HTMLElement;
  /** Browsers keep it where the element stood, whatever is removed around it. */
  place: Range;
}

/**
 * Browsers let go of the keyboard when its element is removed, moved or disabled, and the next Tab begins at the top
 * of the page. Here it comes back to the element as soon as that can have it; once that has gone, it goes to the same
 * button of the next row, to what is marked with `cdkFocusInitial` in its place, or to its neighbour. Who sets the focus
 * at once is not disturbed.
 */
export function keepFocus(document: Document): void {
  let focused: Held | undefined;
  /** What had it last in the page, and in each menu, dialog or toast above it; the latest last. */
  const layers = new Map<Element | null, Held>();
  /** Safari leaves it to the page when a button is pressed. */
  const isLost = (): boolean => !document.activeElement || document.activeElement.matches('body, main');

  const hold = (element: HTMLElement): void => {
    const layer = element.closest(LAYERS);
    const place = document.createRange();
    place.selectNode(element);
    focused = { element, place };
    layers.delete(layer);
    layers.set(layer, focused);
    for (const former of layers.keys()) if (former && !former.isConnected) layers.delete(former);
  };
  const moveOn = (): void => {
    const main = document.querySelector('main');
    // The next app is opening, or a dialog, which takes it itself.
    const dialogs = document.querySelectorAll(`:is(${DIALOGS}):not(.overlay-hidden)`);
    if (!main || [...dialogs].some((dialog) => !layers.has(dialog))) return;
    for (const [layer, held] of [...layers].reverse()) {
      const isThere = held.element.isConnected;
      if (isThere && isByFinger() && held.element.matches(':read-write')) return;
      const target = isThere ? held.element : findNeighbour(held, main);
      if (target) {
        // It may be disabled for now.
        hold(target);
        return focusInPlace(target);
      }
      layers.delete(layer);
    }
    focusInPlace(main);
  };

  // Safari gives a pressed button no focus.
  document.addEventListener(
    'click',
    ({ target }) => {
      const button = isLost() && (target as Element).closest<HTMLElement>(BUTTONS);
      if (button) hold(button);
    },
    { capture: true },
  );
  document.addEventListener('focusin', ({ target }) => hold(target as HTMLElement));
  document.addEventListener('focusout', ({ target }) =>
    setTimeout(() => {
      // Somebody pressed beside it, or a script let go of it on purpose.
      if (
        target === focused?.element &&
        isLost() &&
        focused.element.matches(':not([disabled])') &&
        focused.element.isConnected
      )
        focused = undefined;
    }),
  );
  new MutationObserver((changes) => {
    if (!focused || !isLost()) return;
    const { element } = focused;
    if (!element.isConnected)
      setTimeout(() => isLost() && element === focused?.element && moveOn(), HEARD_AS_LOST_MS);
    else if (changes.some((change) => concerns(change, element))) focusInPlace(element);
  }).observe(document.body, { childList: true, subtree: true, attributeFilter: ['disabled'] });
}

function concerns({ type, target, removedNodes }: MutationRecord, element: HTMLElement): boolean {
  return type === 'attributes'
    ? target === element
    : [...removedNodes].some((node) => node.contains(element));
}

/** The nearest thing around where an element was; none where the page or the dialog has been emptied. */
function findNeighbour({ element, place }: Held, main: HTMLElement): HTMLElement | undefined {
  const { startContainer, startOffset } = place;
  const gone = element.getRootNode() as Element;
  const siblings = [...startContainer.childNodes];
  const isElement = (node: Node): boolean => node instanceof Element;
  const former = siblings.slice(0, startOffset).filter(isElement).at(-1);
  const row = siblings.slice(startOffset).find(isElement) ?? former;
  let region = startContainer instanceof Element ? startContainer : startContainer.parentElement;
  for (; region && !region.contains(main); region = region.parentElement) {
    // A text field would have a phone cover half the page with its keyboard.
    const targets = getFocusTargets(region).filter((target) => !target.matches(':read-write'));
    const neighbour =
      // The same button of the next row, or of the one before: a second press must not do something else.
      targets.find((target) => row?.contains(target) && getLabel(target) === getLabel(element)) ??
      region.querySelector<HTMLElement>('[cdkFocusInitial]') ??
      targets.find((target) => place.comparePoint(target, 0) > 0) ??
      // The last row leaves it to the one before; what stood below a list, to the first one in sight.
      targets.find((target) => former?.nodeName === gone.nodeName && former.contains(target)) ??
      targets.find((target) => target.getBoundingClientRect().top >= main.getBoundingClientRect().top) ??
      // It leaves it to what it has loaded.
      region.querySelector<HTMLElement>('ov-loading-spinner');
    if (neighbour) return neighbour;
  }
  return undefined;
}

const getLabel = ({ ariaLabel, textContent }: Element): string | null => ariaLabel ?? textContent;
