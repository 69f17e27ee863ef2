/** Nobody sees a new screen and taps on it as soon as this. */
const DOUBLE_TAP_MS = 350;
/** In pixels: a finger hardly meets the same point twice. */
const SAME_PLACE = 20;

/**
 * The second press of a double click counts for nothing: it would take back what the first one did, do it twice, or
 * meet what has come under the pointer since. What people press quickly on purpose, such as arrows, zoom and players,
 * has `data-every-press` on or around it.
 */
export function ignoreSecondPresses(): void {
  let lastTap: PointerEvent | undefined;
  let isSecondTap = false;
  const listen = <K extends keyof WindowEventMap>(type: K, react: (event: WindowEventMap[K]) => void) =>
    window.addEventListener(type, react, { capture: true });

  // A mouse's clicks are counted by every browser, at the speed that its owner has set; taps are not.
  listen('pointerup', (event) => {
    isSecondTap = !!lastTap && isDoubleTap(lastTap, event);
    lastTap = event.pointerType === 'mouse' ? undefined : event;
  });
  // What is written in between is sent by a press of its own.
  listen('beforeinput', () => (lastTap = undefined));
  listen('click', (event) => {
    // The keyboard's presses have no `detail`.
    const isSecond = event.detail > 1 || (event.detail === 1 && isSecondTap);
    const target = event.target as Element;
    if (!isSecond || target.closest('[data-every-press]')) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    // Phones that don't count taps send no double click either; a map zooms by it.
    if (event.detail === 1) target.dispatchEvent(new MouseEvent('dblclick', event));
  });
}

const isDoubleTap = (first: PointerEvent, second: PointerEvent): boolean =>
  second.timeStamp - first.timeStamp < DOUBLE_TAP_MS &&
  Math.hypot(second.clientX - first.clientX, second.clientY - first.clientY) < SAME_PLACE;
