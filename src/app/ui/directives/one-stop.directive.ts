import { booleanAttribute, DestroyRef, Directive, effect, ElementRef, inject, input } from '@angular/core';

const KEYS: Record<string, number> = { ArrowUp: -1, ArrowDown: 1, ArrowLeft: -1, ArrowRight: 1 };
const TARGETS = ':is(a[href], button, [tabindex]):not(:disabled, :scope [role="group"]:has(:read-write) *)';

/**
 * Makes a row of people's pictures, or all that can be pressed in a list of messages, one stop of the Tab key. The
 * arrows, Home and End move inside it. They don't where an answer is written: in a text field the arrows are needed for
 * the text, and Tab for the buttons beside it. Such a box is known by the `role="group"` around both.
 */
@Directive({
  selector: '[ovOneStop]',
  host: {
    role: 'toolbar',
    '[attr.aria-hidden]': '!isOpen() || null',
    // Browsers let the Tab key into whatever scrolls.
    '[attr.tabindex]': 'isOpen() ? null : -1',
    '(focusin)': 'stopAt($event)',
    '(keydown)': 'move($event)',
  },
})
export class OneStopDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private targets: HTMLElement[] = [];
  private stop?: HTMLElement;

  /** Off for what the keyboard and screen readers pass over. */
  readonly isOpen = input(true, { alias: 'ovOneStop', transform: booleanAttribute });
  /** Where the Tab key first leads to. */
  readonly startsAtEnd = input(false, { transform: booleanAttribute });

  constructor() {
    effect(() => this.update());
    // Texts get their links late.
    const observer = new MutationObserver(() => this.update());
    observer.observe(this.host, { childList: true, subtree: true, attributeFilter: ['disabled'] });
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }

  protected stopAt({ target }: Event): void {
    this.update(target as HTMLElement);
  }

  protected move(event: KeyboardEvent): void {
    if (event.altKey || event.metaKey) return;
    const { key } = event;
    const isMirrored = /Left|Right/.test(key) && getComputedStyle(this.host).direction === 'rtl';
    const step = isMirrored ? -KEYS[key] : KEYS[key];
    const index = this.targets.indexOf(event.target as HTMLElement);
    if (index < 0) return;
    const place = key === 'Home' ? 0 : key === 'End' ? this.targets.length - 1 : index + step;
    const next = this.targets[place];
    if (!next) return;
    event.preventDefault();
    next.focus();
  }

  private update(focused?: HTMLElement): void {
    const isOpen = this.isOpen();
    const former = this.targets;
    this.targets = [...this.host.querySelectorAll<HTMLElement>(TARGETS)];
    if (focused && this.targets.includes(focused)) this.stop = focused;
    if (this.stop && !this.targets.includes(this.stop)) {
      // Its neighbour takes its place.
      const index = former.indexOf(this.stop);
      const others = [...former.slice(index), ...former.slice(0, index).reverse()];
      this.stop = others.find((target) => this.targets.includes(target));
    }
    const stop = this.stop ?? this.targets.at(this.startsAtEnd() ? -1 : 0);
    for (const target of this.targets) target.tabIndex = isOpen && target === stop ? 0 : -1;
  }
}
