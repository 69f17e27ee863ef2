import { afterRenderEffect, DOCUMENT, effect, ElementRef, inject, Signal } from '@angular/core';

/** Browsers take the focus from a row that is moved to another place. To be called by the rows' component. */
export function keepFocus(rows: Signal<unknown>): void {
  const document = inject(DOCUMENT);
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  let focused: Element | null = null;

  // This runs before the rows are drawn, and the other one afterwards.
  effect(() => {
    rows();
    focused = host.contains(document.activeElement) ? document.activeElement : null;
  });
  afterRenderEffect(() => {
    rows();
    const isLost = document.activeElement === document.body && focused?.isConnected;
    if (isLost && focused instanceof HTMLElement) focused.focus({ preventScroll: true });
  });
}
