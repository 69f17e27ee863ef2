const FOCUSABLE = [
  'a[href]',
  'button:not([disabled])',
  'input:not([disabled], [type="hidden"])',
  'select:not([disabled])',
  'textarea:not([disabled])',
  'iframe',
  '[contenteditable="true"]',
  '[tabindex]',
]
  .map((selector) => `${selector}:not([tabindex^="-"])`)
  .join();

/** Whoever moves with the Tab key needs the frame around what has the focus. Browsers would show others theirs, too. */
let movesWithTab = false;
document.addEventListener('pointerdown', () => (movesWithTab = false), { capture: true });
document.addEventListener('keydown', ({ key }) => (movesWithTab ||= key === 'Tab'), { capture: true });

/**
 * Focuses an element; for a control of the UI kit that takes no focus itself, the native control inside it. A part of
 * the page, such as `main`, can have the focus only while it holds it: else whoever jumps from heading to heading
 * inside it would begin at its top with the next Tab.
 */
export function focusElement(element: HTMLElement, options?: FocusOptions): void {
  const inner = element.matches(FOCUSABLE) ? null : element.shadowRoot?.querySelector<HTMLElement>(FOCUSABLE);
  const target = inner ?? element;
  if (!target.matches(`${FOCUSABLE}, [tabindex]`)) {
    target.tabIndex = -1;
    const letGo = (): void => {
      // Another window has the keyboard for a while.
      if (document.activeElement === target) return;
      target.removeAttribute('tabindex');
      target.removeEventListener('blur', letGo);
    };
    target.addEventListener('blur', letGo);
  }
  target.focus({ focusVisible: movesWithTab || target.matches(':read-write'), ...options });
}

/** Where a text field that takes the focus by itself has the keyboard cover half the page. */
export const isTouchDevice = (): boolean => matchMedia('(pointer: coarse)').matches;

/** What the keyboard can reach inside an element. */
export function getFocusTargets(element: Element): HTMLElement[] {
  return [...element.querySelectorAll<HTMLElement>('*')].filter(
    (target) =>
      // Controls of the UI kit hold their native control in a shadow root.
      (target.matches(FOCUSABLE) || target.shadowRoot?.querySelector(FOCUSABLE)) &&
      (target.checkVisibility?.({ visibilityProperty: true }) ?? true),
  );
}

/**
 * Keeps the keyboard inside an element until `destroy` is called. The CDK's own trap doesn't see into
 * shadow roots, so it would pass over every button of the UI kit.
 */
export class FocusTrap {
  private readonly sentinels: HTMLElement[];

  constructor(private readonly element: HTMLElement) {
    const before = this.createSentinel(() => getFocusTargets(this.element).at(-1));
    const after = this.createSentinel(() => getFocusTargets(this.element)[0]);
    element.before(before);
    element.after(after);
    this.sentinels = [before, after];
  }

  /** Focuses the element marked with `cdkFocusInitial`, or else the first that takes focus. */
  focusInitialElement(): void {
    const marked = this.element.querySelector<HTMLElement>('[cdkFocusInitial]');
    const target = marked ?? getFocusTargets(this.element)[0];
    if (target) focusElement(target);
  }

  /** Whether the keyboard is inside there, or just being sent back from one of the ends. */
  holds(target: Node): boolean {
    return [this.element, ...this.sentinels].some((part) => part.contains(target));
  }

  destroy(): void {
    this.sentinels.forEach((sentinel) => sentinel.remove());
  }

  private createSentinel(getTarget: () => HTMLElement | undefined): HTMLElement {
    const sentinel = document.createElement('div');
    sentinel.tabIndex = 0;
    sentinel.setAttribute('aria-hidden', 'true');
    sentinel.style.cssText = 'position: fixed; inline-size: 0; block-size: 0; outline: none';
    sentinel.addEventListener('focus', () => {
      const target = getTarget();
      if (target) focusElement(target);
    });
    return sentinel;
  }
}
