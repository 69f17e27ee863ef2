import { isTouchDevice } from './focus-trap';
import { BUTTONS, getLabel } from './keep-focus';

/** For taps. */
const SECOND_PRESS_MS = 500;
const SAME_PLACE_PX = 20;

interface Press {
  element: Element;
  /** Of a button. It may be drawn anew between two presses. */
  label?: string;
  row?: string;
}

/**
 * Whoever presses everything twice has closed, answered or opened something with the first press. The second one then
 * hits what has come in its place, and must not press that too. Who goes on pressing "Archive" means the next rows.
 */
export function stopSecondPresses(document: Document): void {
  let last: MouseEvent | undefined;
  let count = 0;
  let former: Press | undefined;
  let isStray = false;
  const handle = (event: MouseEvent): void => {
    if (event.type === 'mousedown') {
      count = last && isNext(event, last) ? count + 1 : 1;
      last = event;
      const press = getPress(event.target as Element);
      isStray = count > 1 && !isMeant(press, former!, count);
      if (!isStray) former = press;
    }
    // The keyboard's clicks have no `detail`.
    if (!isStray || !event.detail) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  for (const type of ['mousedown', 'click', 'dblclick'] as const)
    document.addEventListener(type, handle, { capture: true });
}

/** The system knows what a double click is for the owner of a mouse. Phones count taps their own way, or not at all. */
function isNext(event: MouseEvent, last: MouseEvent): boolean {
  if (!isTouchDevice()) return event.detail > 1;
  const distance = Math.hypot(event.clientX - last.clientX, event.clientY - last.clientY);
  return event.timeStamp - last.timeStamp < SECOND_PRESS_MS && distance < SAME_PLACE_PX;
}

function isMeant({ element, label, row }: Press, former: Press, count: number): boolean {
  // Or the first has missed the button.
  if (element === former.element || (former.label === undefined && former.element.isConnected)) return true;
  return label === former.label && (count > 2 || (label !== undefined && row === former.row));
}

function getPress(target: Element): Press {
  const button = target.closest(BUTTONS);
  if (!button) return { element: target };
  const row = button.closest<HTMLElement>('[data-row]')?.dataset['row'];
  return { element: button, label: getLabel(button), row };
}
