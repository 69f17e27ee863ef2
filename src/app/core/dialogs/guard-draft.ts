import { afterRenderEffect, ElementRef, inject } from '@angular/core';

/** While the component holds a draft, neither a click beside its dialog nor Escape throws that away. */
export function guardDraft(hasDraft: () => boolean): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  afterRenderEffect(() => {
    const isDismissible = !hasDraft();
    const modal = host.closest('ion-modal');
    if (modal) modal.backdropDismiss = isDismissible;
  });
}
