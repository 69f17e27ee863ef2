import { BUTTONS, getLabel } from './keep-focus';

interface Press {
  element?: Element;
  /** Of a button. It may be drawn anew between two presses. */
  label?: string;
  row?: string;
}

/**
 * Whoever presses everything twice has closed, answered or opened something with the first press. The second one then
 * hits what has come in its place, and must not press that too. Who goes on pressing "Archive" means the next rows.
 */
export function stopSecondPresses(document: Document): void {
  let former: Press = {};
  let isStray = false;
  const handle = (event: MouseEvent): void => {
    if (event.type === 'mousedown') {
      const press = getPress(event.target as Element);
      const isSameButton = press.label === former.label && (event.detail > 2 || isInRowOf(press, former));
      isStray = event.detail > 1 && press.element !== former.element && !isSameButton;
      if (!isStray) former = press;
    }
    // The keyboard's clicks count none.
    if (!isStray || !event.detail) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  for (const type of ['mousedown', 'click', 'dblclick'] as const)
    document.addEventListener(type, handle, { capture: true });
}

function getPress(target: Element): Press {
  const button = target.closest(BUTTONS);
  if (!button) return { element: target };
  const row = button.closest<HTMLElement>('[data-row]')?.dataset['row'];
  return { element: button, label: getLabel(button), row };
}

const isInRowOf = (press: Press, former: Press): boolean =>
  press.label !== undefined && press.row === former.row;
