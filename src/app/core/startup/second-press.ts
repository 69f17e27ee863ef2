/** People need as long to see what has come under their finger. */
const SEEING_MS = 700;
/** And longer to see that a button in its old place now takes back what it did. */
const READING_MS = 1000;
/** Nobody presses twice on purpose as quickly as this. */
const DOUBLE_PRESS_MS = 350;
/** In pixels: a finger hardly meets the same point twice. */
const SAME_PLACE = 20;
const LOOK_EVERY_MS = 100;
/** The answer that moves a list may take a while. */
const WATCH_MS = 5000;
const CONTROLS = 'a, button, label, ion-checkbox, .ion-activatable';

/** Where the last press was. */
interface Place {
  x: number;
  y: number;
  pressed: Element;
  pressedAt: number;
  /** Whether it is one of those that people press quickly. */
  isQuick: boolean;
  /** Whose row it was in. */
  list?: Element | null;
  /** What lies there now, and since when if it isn't what was pressed. */
  shown: Element;
  changedAt?: number;
  /** When it was last disabled or enabled: since the press it has done something, and may now do another thing. */
  busyAt: number;
}

/**
 * A press counts for nothing if it is the second one of a double click, which would take back what the first one did,
 * or if it meets what has come there only a moment ago: the next row of a list, a page, a dialog, or another use of the
 * same button, which was busy with the first press.
 *
 * What people press quickly on purpose has `data-every-press` on or around it: arrows, zoom and players, and what takes
 * rows away that are easily brought back. Of these, a double click still takes one.
 */
export function ignoreSecondPresses(): void {
  let press: PointerEvent | undefined;
  let place: Place | undefined;
  let watch = 0;
  const busy = new MutationObserver(() => place && (place.busyAt = performance.now()));

  const listen = <K extends keyof WindowEventMap>(type: K, react: (event: WindowEventMap[K]) => void) =>
    window.addEventListener(type, react, { capture: true, passive: type === 'wheel' });
  const forget = () => {
    clearInterval(watch);
    busy.disconnect();
    place = undefined;
  };
  const look = () => {
    const now = performance.now();
    if (!place || now - place.pressedAt > WATCH_MS) return forget();
    const shown = findControl(document.elementFromPoint(place.x, place.y));
    if (shown === place.pressed) place.changedAt = undefined;
    // A disabled button lets the look through to what lies around it.
    else if (shown && !shown.contains(place.shown)) place.changedAt = now;
    else return;
    place.shown = shown;
  };

  listen('pointerdown', (event) => {
    press = event;
    look();
    if (place && !isNear(event, place) && !hasMovedWith(event, place)) forget();
  });
  // The focus stays, and with it a phone's keyboard. A disabled button hears of the first only, and the second alone
  // tells a double click.
  for (const type of ['pointerdown', 'mousedown'] as const) {
    listen(type, (event) => {
      if (press && place?.pressed.matches(CONTROLS) && !counts(event, press, place)) event.preventDefault();
    });
  }
  // Who scrolls brings other things there on purpose, and what is written in between is sent by a press of its own.
  for (const type of ['pointercancel', 'wheel', 'beforeinput'] as const) listen(type, forget);

  listen('click', (event) => {
    // The keyboard's and screen readers' presses have no `detail`. The box of a pressed label is clicked by the browser.
    if (!event.detail || !press) return;
    look();
    const { clientX: x, clientY: y, timeStamp: pressedAt } = press;
    if (place && !counts(event, press, place)) {
      event.preventDefault();
      event.stopImmediatePropagation();
      // Phones that don't count taps send no double click either; a map zooms by it.
      if (event.detail === 1) event.target!.dispatchEvent(new MouseEvent('dblclick', event));
      place.pressedAt = pressedAt;
    } else if ((event.target as Element).matches(':read-write')) {
      // The second one selects a word, also in a field whose label lies around it.
      forget();
    } else {
      forget();
      const pressed = findControl(event.target)!;
      const list = findRow(pressed)?.parentElement;
      place = {
        x,
        y,
        pressed,
        pressedAt,
        isQuick: isQuick(pressed),
        list,
        shown: pressed,
        busyAt: -Infinity,
      };
      // Likes and ticks are taken back as quickly as they were given.
      if (pressed.matches('button:not([aria-pressed]), ion-button'))
        busy.observe(pressed, { attributeFilter: ['disabled', 'aria-disabled'] });
      watch = window.setInterval(look, LOOK_EVERY_MS);
    }
    press = undefined;
  });
}

const findControl = (target: EventTarget | null) => {
  const element = target as Element | null;
  return element?.closest(CONTROLS) ?? element;
};

const isQuick = (control: Element): boolean => !!control.closest('[data-every-press]');

const isNear = ({ clientX, clientY }: MouseEvent, { x, y }: Place): boolean =>
  Math.hypot(clientX - x, clientY - y) < SAME_PLACE;

const findRow = (element: Element) => element.closest('[data-row]');

/** Where a row of a list has given way to another one, those below have moved too. */
function hasMovedWith({ target }: Event, { pressed, list, shown }: Place): boolean {
  const [row, present] = [target as Element, shown].map(findRow);
  if (!list || row?.parentElement !== list || present?.parentElement !== list) return false;
  return (
    present !== findRow(pressed) && !(present.compareDocumentPosition(row) & Node.DOCUMENT_POSITION_PRECEDING)
  );
}

function counts(event: MouseEvent, { timeStamp }: Event, place: Place): boolean {
  const control = findControl(event.target)!;
  const isDouble = isNear(event, place) && timeStamp - place.pressedAt < DOUBLE_PRESS_MS;
  if (place.changedAt !== undefined)
    return !isDouble && ((place.isQuick && isQuick(control)) || timeStamp - place.changedAt >= SEEING_MS);
  // What lies around a disabled button gets its presses.
  if ((place.pressed as HTMLButtonElement).disabled && control.contains(place.pressed)) return false;
  if (isQuick(control) || control !== place.pressed) return true;
  return !isDouble && event.detail < 2 && timeStamp - place.busyAt >= READING_MS;
}
