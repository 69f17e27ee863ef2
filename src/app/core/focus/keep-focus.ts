import { focusElement, getFocusTargets, isTouchDevice } from './focus-trap';

export const BUTTONS = 'a, button, ion-button, ion-item, [role="button"]';
export const DIALOGS = 'ion-modal, ion-popover, ion-alert, ion-action-sheet';
const LAYERS = `${DIALOGS}, ov-notifications`;
/** Screen readers are silent about a focus that comes straight from an element that has gone. */
export const HEARD_AS_LOST_MS = 100;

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
      if (isThere && isTouchDevice() && held.element.matches(':read-write')) return;
      const target = isThere ? held.element : findNeighbour(held, main);
      if (target) {
        // It may be disabled for now.
        hold(target);
        return focusElement(target, { preventScroll: true });
      }
      layers.delete(layer);
    }
    focusElement(main, { preventScroll: true });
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
    else if (changes.some((change) => concerns(change, element)))
      focusElement(element, { preventScroll: true });
  }).observe(document.body, { childList: true, subtree: true, attributeFilter: ['disabled'] });
}

function concerns({ type, target, removedNodes }: MutationRecord, element: HTMLElement): boolean {
  return type === 'attributes'
    ? target === element
    : [...removedNodes].some((node) => node.contains(element));
}

/** What takes the keyboard where an element has gone; nothing where the page or the dialog has been emptied. */
export function findNeighbour({ element, place }: Held, main: Element): HTMLElement | undefined {
  const { startContainer } = place;
  let region = startContainer instanceof Element ? startContainer : startContainer.parentElement;
  const isAfter = (other: Element): boolean => place.comparePoint(other, 0) > 0;
  const rows = [...(region?.children ?? [])];
  const row = rows.find(isAfter) ?? rows.at(-1);
  // A second press must not do something else.
  const sameButton = row && getTargets(row).find((target) => getLabel(target) === getLabel(element));
  if (sameButton) return sameButton;
  for (; region && !region.contains(main); region = region.parentElement) {
    const targets = getTargets(region);
    const neighbour =
      region.querySelector<HTMLElement>('[cdkFocusInitial]') ??
      targets.find(isAfter) ??
      targets.at(-1) ??
      // It leaves it to what it has loaded.
      region.querySelector<HTMLElement>('ov-loading-spinner');
    if (neighbour) return neighbour;
  }
  return undefined;
}

/** A text field would have a phone cover half the page with its keyboard. */
export const getTargets = (region: Element): HTMLElement[] =>
  getFocusTargets(region).filter((target) => !target.matches(':read-write'));

/** The name of its icon counts only where there is no text: it changes while a button is busy. */
export function getLabel({ ariaLabel, childNodes, textContent }: Element): string {
  const texts = [...childNodes]
    .filter(({ nodeName }) => nodeName !== 'OV-ICON')
    .map((node) => node.textContent);
  return (ariaLabel ?? texts.join('').trim()) || textContent;
}
