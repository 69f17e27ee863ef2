/*
 * Shows hints for the elements that are registered with it, from listeners on the document. An
 * event is traced to the nearest registered host; a resting mouse opens its hint after a delay,
 * keyboard focus and certain presses at once. Whatever opens or ends a hint goes through the same
 * hiding step, which also stops a pending delay. The hint is then measured and placed beside its
 * host, within the window.
 */
import { Injectable } from '@angular/core';

const GAP = 8;
/** For how long the pointer has to rest, so that one that only passes opens nothing. */
const REST_MS = 500;

export type TooltipSide = 'above' | 'below' | 'end';

interface TooltipOwner {
  ovTooltip(): string | null | undefined;
  tooltipSide(): TooltipSide;
  tooltipClass(): string;
  tooltipOnPress(): boolean;
}

/** Shows one hint at a time. It listens for the whole page: a long list has thousands of elements with a hint. */
@Injectable({ providedIn: 'root' })
export class TooltipService {
  private readonly owners = new Map<EventTarget, TooltipOwner>();
  private hovered?: HTMLElement;
  private rest?: ReturnType<typeof setTimeout>;
  private shown?: { host: HTMLElement; tooltip: HTMLElement };

  constructor() {
    const hide = () => this.hide();
    document.addEventListener('pointerover', (event) =>
      this.hover(event.pointerType === 'mouse' ? this.findHost(event) : undefined),
    );
    document.addEventListener('pointerout', ({ relatedTarget }) => {
      // Without a related target the pointer has left the page, and no pointerover follows that
      // would end the hover.
      if (!relatedTarget) this.hover(undefined);
    });
    document.addEventListener('focusin', (event) => {
      const host = this.findHost(event);
      const shown = ':focus-visible, .ion-focused';
      if (host?.matches(shown) || host?.querySelector(shown)) this.show(host);
    });
    document.addEventListener('focusout', hide);
    document.addEventListener('click', (event) => this.press(event), { capture: true });
    document.addEventListener('keydown', ({ key }) => key === 'Escape' && hide(), { capture: true });
  }

  add(host: HTMLElement, owner: TooltipOwner): void {
    this.owners.set(host, owner);
  }

  remove(host: HTMLElement): void {
    this.owners.delete(host);
    if (this.shown?.host === host) this.hide();
  }

  private findHost(event: Event): HTMLElement | undefined {
    // The path runs from the innermost element outwards, so of two nested hosts the inner one
    // wins.
    return event.composedPath().find((target) => this.owners.has(target)) as HTMLElement | undefined;
  }

  private hover(host: HTMLElement | undefined): void {
    // Moving between children of one host fires pointerover again; without this the delay would
    // start anew each time. It also keeps a hint that a press has hidden from coming back before
    // the pointer leaves.
    if (host === this.hovered) return;
    this.hovered = host;
    this.hide();
    if (host) this.rest = setTimeout(() => this.show(host), REST_MS);
  }

  private press(event: Event): void {
    this.hide();
    const host = this.findHost(event);
    if (!host || !this.owners.get(host)?.tooltipOnPress()) return;
    event.stopPropagation();
    this.show(host);
  }

  private hide(): void {
    clearTimeout(this.rest);
    this.shown?.tooltip.remove();
    this.shown = undefined;
  }

  private show(host: HTMLElement): void {
    const owner = this.owners.get(host);
    const text = owner?.ovTooltip();
    // A host that was removed during the delay has no owner any more, so its timer ends here.
    if (!owner || !text || this.shown?.host === host) return;
    this.hide();
    const tooltip = document.createElement('div');
    tooltip.className = `ov-tooltip ${owner.tooltipClass()}`;
    tooltip.setAttribute('aria-hidden', 'true');
    tooltip.textContent = text;
    // As a popover it lies above dialogs too.
    tooltip.popover = 'manual';
    document.body.append(tooltip);
    tooltip.showPopover?.();
    // Only what is laid out has a size, so this comes after appending and showing.
    place(tooltip, host, owner.tooltipSide());
    this.shown = { host, tooltip };
  }
}

function place(tooltip: HTMLElement, element: HTMLElement, side: TooltipSide): void {
  const host = element.getBoundingClientRect();
  const { width, height } = tooltip.getBoundingClientRect();

  let left = host.left + (host.width - width) / 2;
  let top = side === 'below' ? host.bottom + GAP : host.top - height - GAP;
  if (side === 'end') {
    left = getComputedStyle(element).direction === 'rtl' ? host.left - width - GAP : host.right + GAP;
    top = host.top + (host.height - height) / 2;
  } else if (top < GAP) {
    // No room above: a host at 20 with a hint 30 high gives 20 - 30 - 8 = -18, so the hint goes
    // below.
    top = host.bottom + GAP;
  }
  tooltip.style.left = `${clamp(left, window.innerWidth - width)}px`;
  tooltip.style.top = `${clamp(top, window.innerHeight - height)}px`;
}

function clamp(position: number, room: number): number {
  // With 300 of room, 350 becomes 292 and -5 becomes 8. If the hint is larger than the window, the
  // outer max wins and its start stays in view.
  return Math.max(GAP, Math.min(position, room - GAP));
}
