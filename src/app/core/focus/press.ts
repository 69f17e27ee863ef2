import { focusElement } from './focus-trap';

export const BUTTONS = 'a, button, ion-button, ion-item, [role="button"]';

/** What somebody has last pressed with: "touch", "mouse" or "pen"; nothing after a key. */
let pointer: string | undefined;

for (const type of ['keydown', 'pointerdown'])
  document.addEventListener(type, (event) => (pointer = (event as PointerEvent).pointerType), {
    capture: true,
  });

/** With a finger, a text field that takes the focus by itself has a phone cover half the page with its keyboard. */
export const isByFinger = (): boolean => pointer === 'touch';

/** The view stays where it is, and who uses a pointer sees no ring. */
export const focusInPlace = (element: HTMLElement): void =>
  focusElement(element, { preventScroll: true, focusVisible: pointer ? false : undefined });
