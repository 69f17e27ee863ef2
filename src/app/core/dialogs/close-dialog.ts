import { ElementRef, inject } from '@angular/core';

/** Lets a component close the dialog or popover that it stands in, whatever lies above that by now. */
export function injectCloseDialog<Result = never>(): (result?: Result) => void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  return (result) =>
    void host.closest<HTMLIonModalElement | HTMLIonPopoverElement>('ion-modal, ion-popover')?.dismiss(result);
}
