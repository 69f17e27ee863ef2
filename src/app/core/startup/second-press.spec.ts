/*
 * Plays presses against the listeners of `ignoreSecondPresses` under a fake clock and checks which
 * clicks still reach the body. The listeners are installed once, so they and the press they
 * remember are shared by the tests. `press` dispatches the events of one press, the body's click
 * listener collects the targets' ids in `pressed`, and `under` is what the listeners find at the
 * pressed point.
 */
import { ignoreSecondPresses } from './second-press';

describe('ignoreSecondPresses', () => {
  let pressed: string[];
  let keepsFocus: boolean;
  /** What lies where people press. */
  let under: HTMLElement;

  const find = (selector: string) => document.querySelector<HTMLElement>(selector)!;

  beforeAll(() => {
    vi.useFakeTimers();
    // The listeners look here for what lies at the place of the last press, so assigning `under`
    // swaps it without any layout.
    document.elementFromPoint = () => under;
    document.body.innerHTML = `
      <button id="like"><i></i></button>
      <button id="vote" aria-pressed="false"></button>
      <label id="agree">agree <input type="checkbox" /></label>
      <label>note <textarea id="note"></textarea></label>
      <section>
        <article data-row><button id="first"></button></article>
        <article data-row><button id="second"></button></article>
        <article data-row><button id="third"></button></article>
      </section>
      <section data-every-press>
        <article data-row><button id="arrow"></button></article>
        <article data-row><button id="next"></button></article>
      </section>`;
    document.body.addEventListener('click', ({ target }) => pressed.push((target as Element).id));
    ignoreSecondPresses();
  });

  beforeEach(() => {
    pressed = [];
    // Longer than the 5000 ms for which a press is watched, so the running interval drops the
    // previous test's press.
    vi.advanceTimersByTime(60_000);
  });

  afterAll(() => vi.useRealTimers());

  function press(selector: string, init: PointerEventInit = {}): void {
    const target = find(selector);
    keepsFocus = false;
    // The keyboard's press is a click alone, so `keepsFocus` stays false for it.
    const byKeyboard = init.detail === 0;
    for (const type of byKeyboard ? ['click'] : ['pointerdown', 'mousedown', 'click']) {
      const event = new PointerEvent(type, { bubbles: true, cancelable: true, detail: 1, ...init });
      // The rules compare this with `performance.now()`, so it has to come from the fake clock.
      Object.defineProperty(event, 'timeStamp', { value: performance.now() });
      target.dispatchEvent(event);
      if (type === 'mousedown') keepsFocus = event.defaultPrevented;
    }
  }

  it.each([
    ['a double tap', '#like', { pause: 200 }, false],
    ['two presses', '#like', { pause: 400 }, true],
    ['a double click at its owner’s speed', '#like', { pause: 400, detail: 2 }, false],
    ['the keyboard', '#like', { pause: 100, detail: 0 }, true],
    ['presses on an arrow', '#arrow', { pause: 100, detail: 2 }, true],
    // The browser clicks the box for its label.
    ['a double tap on a label', '#agree', { pause: 200 }, false],
    ['a double click on a word', '#note', { pause: 100, detail: 2 }, true],
  ])('decides on the second of %s', (_, selector, { pause, ...init }, counts) => {
    under = find(selector);
    press(selector);
    // Copied, as one press can give two clicks: the label's and its box's.
    const once = [...pressed];
    vi.advanceTimersByTime(pause);
    press(selector, init);

    expect(pressed).toEqual(counts ? [...once, ...once] : once);
    expect(keepsFocus).toBe(!counts);
  });

  // The place is looked at every 100 ms after the press. An answer at 600 is noticed at 700, and a
  // press at 900 comes 200 ms later, short of the 700 needed; an answer at 100 is noticed at 200,
  // which leaves exactly 700. With `clientX` 300 the press is beyond the 20 pixels of the same
  // place, so the order of the rows decides.
  it.each([
    ['the next row, which has just come', '#first', '#second', '#second', { answer: 600, pause: 900 }, false],
    [
      'the next row, which people have seen',
      '#first',
      '#second',
      '#second',
      { answer: 100, pause: 900 },
      true,
    ],
    ['a row below it', '#first', '#second', '#third', { answer: 600, pause: 900, clientX: 300 }, false],
    [
      'a row above it, which has not moved',
      '#second',
      '#third',
      '#first',
      { answer: 600, pause: 900, clientX: 300 },
      true,
    ],
    ['what is pressed in a row on purpose', '#arrow', '#next', '#next', { answer: 300, pause: 450 }, true],
    ['a player, which has just come', '#like', '#arrow', '#arrow', { answer: 300, pause: 450 }, false],
    ['the second of a double click there', '#arrow', '#next', '#next', { answer: 100, pause: 200 }, false],
  ])('decides on %s', (_, first, arriving, second, { answer, pause, ...where }, counts) => {
    under = find(first);
    press(first);
    vi.advanceTimersByTime(answer);
    under = find(arriving);
    vi.advanceTimersByTime(pause - answer);
    press(second, where);

    expect(pressed).toEqual(counts ? [first.slice(1), second.slice(1)] : [first.slice(1)]);
    expect(keepsFocus).toBe(!counts);
  });

  it('tells of a double tap where the browser does not', () => {
    const doubleClicked = vi.fn<(event: MouseEvent) => void>();
    document.body.addEventListener('dblclick', doubleClicked, { once: true });
    under = find('#like');
    press('#like');
    press('#like', { clientX: 10 });

    expect(doubleClicked.mock.calls).toEqual([[expect.objectContaining({ clientX: 10 })]]);
  });

  it('leaves the focus in a field whose button has just been disabled', () => {
    const button = find('#like') as HTMLButtonElement;
    under = button;
    press('#like');
    button.disabled = true;
    // Past the waits of 700 and 1000 ms, so only the disabled state can hold the press back.
    vi.advanceTimersByTime(2000);
    press('#like');
    button.disabled = false;

    expect(keepsFocus).toBe(true);
  });

  it.each([
    ['that has been busy since', '#like', false],
    ['that has been busy since, but steps on', '#arrow', true],
    ['that has been busy since, but is a toggle', '#vote', true],
  ])('decides on a second press of a button %s', async (_, selector, counts) => {
    const button = find(selector) as HTMLButtonElement;
    under = button;
    press(selector);
    button.disabled = true;
    vi.advanceTimersByTime(200);
    button.disabled = false;
    // The mutation observer reports in a microtask; this lets it note the change at 200, before
    // the clock moves on.
    await Promise.resolve();
    vi.advanceTimersByTime(800);
    press(selector);
    expect(pressed).toHaveLength(counts ? 2 : 1);

    // For `#like`, the press at 1000 came 800 ms after the change, short of the 1000 needed; this
    // one, at 1800, comes 1600 after it.
    vi.advanceTimersByTime(800);
    press(selector);
    expect(pressed).toHaveLength(counts ? 3 : 2);
  });

  it('lets somebody send what was written since the last press', () => {
    under = find('#like');
    press('#like');
    // Makes the listeners forget the first press, so the second counts although no time has
    // passed.
    document.body.dispatchEvent(new Event('beforeinput', { bubbles: true }));
    press('#like');

    expect(pressed).toHaveLength(2);
  });
});
