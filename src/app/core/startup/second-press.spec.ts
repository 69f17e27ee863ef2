import { ignoreSecondPresses } from './second-press';

describe('ignoreSecondPresses', () => {
  let pressed: EventTarget[];
  let now = 0;

  beforeAll(() => {
    document.body.innerHTML = `
      <button>book</button>
      <span data-every-press><button>next</button></span>
      <label>agree <input type="checkbox" /></label>`;
    document.body.addEventListener('click', ({ target }) => pressed.push(target!));
    ignoreSecondPresses();
  });

  beforeEach(() => {
    pressed = [];
    now += 10_000;
  });

  function press(selector: string, init: PointerEventInit): void {
    now += 200;
    for (const type of ['pointerup', 'click']) {
      const event = new PointerEvent(type, { bubbles: true, cancelable: true, detail: 1, ...init });
      Object.defineProperty(event, 'timeStamp', { value: now });
      document.querySelector(selector)!.dispatchEvent(event);
    }
  }

  const mouse = { pointerType: 'mouse' };
  const touch = { pointerType: 'touch' };
  const tapAt = (clientX: number) => ({ ...touch, clientX });

  it.each([
    ['a double click', 'button', [mouse, { ...mouse, detail: 2 }], 1],
    ['two clicks of their own', 'button', [mouse, mouse], 2],
    ['a double tap that the browser counts as two', 'button', [tapAt(50), tapAt(60)], 1],
    ['taps at two places', 'button', [tapAt(50), tapAt(90)], 2],
    [
      'a double click where every press counts',
      '[data-every-press] button',
      [mouse, { ...mouse, detail: 2 }],
      2,
    ],
    ['the keyboard', 'button', [{ detail: 0 }, { detail: 0 }], 2],
    // The browser clicks the box for its label.
    ['a tap on a label', 'label', [touch], 2],
  ])('takes %s for the right number of presses', (_, selector, presses, expected) => {
    for (const init of presses) press(selector, init);

    expect(pressed).toHaveLength(expected);
  });

  it('tells of a double tap where the browser does not', () => {
    const doubleClicked = vi.fn<(event: MouseEvent) => void>();
    document.body.addEventListener('dblclick', doubleClicked, { once: true });
    press('button', tapAt(50));
    press('button', tapAt(60));

    expect(doubleClicked.mock.calls).toEqual([[expect.objectContaining({ clientX: 60 })]]);
  });

  it('lets somebody send what was written since the last tap', () => {
    press('button', touch);
    document.body.dispatchEvent(new Event('beforeinput', { bubbles: true }));
    press('button', touch);

    expect(pressed).toHaveLength(2);
  });
});
