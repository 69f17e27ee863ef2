import { afterRenderEffect, ElementRef, inject, Signal } from '@angular/core';

/**
 * The button that steps on goes with its question. The component, which needs a `tabindex` of -1, takes over the
 * focus, so that the keyboard and screen readers go on at the top of the next one.
 */
export function focusOnStep(step: Signal<unknown>): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  let isFirst = true;
  afterRenderEffect(() => {
    step();
    const { activeElement, body } = host.ownerDocument;
    if (!isFirst && (activeElement === body || host.contains(activeElement))) {
      host.focus();
      host.firstElementChild?.scrollIntoView({ block: 'nearest' });
    }
    isFirst = false;
  });
}
