import { Directive, ElementRef, inject, input, OnDestroy } from '@angular/core';

const GAP = 8;

/**
 * A hint beside its element, for a pointer that rests on it and for the keyboard. It isn't read out: the
 * element needs a name of its own.
 */
@Directive({
  selector: '[ovTooltip]',
  host: {
    '(pointerenter)': 'showForMouse($event)',
    '(focusin)': 'showForKeyboard()',
    '(pointerleave)': 'hide()',
    '(focusout)': 'hide()',
    '(click)': 'hide()',
    '(document:keydown.escape)': 'hide()',
  },
})
export class TooltipDirective implements OnDestroy {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private tooltip?: HTMLElement;

  /** The text itself, translated already; nothing shows without one. */
  readonly ovTooltip = input<string | null>();
  /** "end" is the right side, and the left one in right-to-left languages. */
  readonly tooltipSide = input<'above' | 'below' | 'end'>('above');
  /** An extra class, for a look of its own. */
  readonly tooltipClass = input('');

  ngOnDestroy(): void {
    this.hide();
  }

  protected showForMouse({ pointerType }: PointerEvent): void {
    if (pointerType === 'mouse') this.show();
  }

  protected showForKeyboard(): void {
    if (this.host.matches(':focus-visible, :has(:focus-visible), .ion-focused')) this.show();
  }

  protected hide(): void {
    this.tooltip?.remove();
    this.tooltip = undefined;
  }

  private show(): void {
    const text = this.ovTooltip();
    if (!text || this.tooltip) return;
    this.tooltip = document.createElement('div');
    this.tooltip.className = `ov-tooltip ${this.tooltipClass()}`;
    this.tooltip.setAttribute('aria-hidden', 'true');
    this.tooltip.textContent = text;
    // As a popover it lies above dialogs too.
    this.tooltip.popover = 'manual';
    document.body.append(this.tooltip);
    this.tooltip.showPopover();
    this.place(this.tooltip);
  }

  private place(tooltip: HTMLElement): void {
    const host = this.host.getBoundingClientRect();
    const { width, height } = tooltip.getBoundingClientRect();
    const side = this.tooltipSide();

    let left = host.left + (host.width - width) / 2;
    let top = side === 'below' ? host.bottom + GAP : host.top - height - GAP;
    if (side === 'end') {
      left = getComputedStyle(this.host).direction === 'rtl' ? host.left - width - GAP : host.right + GAP;
      top = host.top + (host.height - height) / 2;
    } else if (top < GAP) {
      top = host.bottom + GAP;
    }
    tooltip.style.left = `${clamp(left, window.innerWidth - width)}px`;
    tooltip.style.top = `${clamp(top, window.innerHeight - height)}px`;
  }
}

function clamp(position: number, room: number): number {
  return Math.max(GAP, Math.min(position, room - GAP));
}
