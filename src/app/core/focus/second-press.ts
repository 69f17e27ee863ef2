import { BUTTONS, getLabel } from './keep-focus';

/**
 * Whoever presses everything twice has closed, answered or opened something with the first press. The second one then
 * hits what has come in its place, and must not press that too.
 */
export function stopSecondPresses(document: Document): void {
  let pressed: { button?: Element | null; name?: string } = {};
  const stop = (event: MouseEvent): void => {
    const button = (event.target as Element).closest(BUTTONS);
    // The same button may have been drawn anew.
    const name = button
      ? `${button.closest('[data-row]')?.getAttribute('data-row')} ${getLabel(button)}`
      : '';
    if (event.detail > 1 && button !== pressed.button && name !== pressed.name) {
      event.preventDefault();
      event.stopImmediatePropagation();
    } else if (event.type === 'click') pressed = { button, name };
  };
  // The first of the two would take the focus.
  for (const type of ['mousedown', 'click'] as const)
    document.addEventListener(type, stop, { capture: true });
}
