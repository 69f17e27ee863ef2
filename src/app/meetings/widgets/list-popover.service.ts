/*
 * Opens ListPopoverComponent through the overlay service, placed by the event that asked for it.
 */
import { inject, Injectable } from '@angular/core';
import { OverlayService } from '@core/dialogs/overlay.service';
import { ListPopoverComponent, ListPopoverOption } from './list-popover.component';

/** Shows a few rows beside what was clicked. */
@Injectable({ providedIn: 'root' })
export class ListPopoverService {
  private readonly overlays = inject(OverlayService);

  display(options: ListPopoverOption[], event: Event): void {
    // The key in componentProps has to match the component's options input. Nobody waits for the
    // popover: display returns at once.
    void this.overlays.openPopover({
      component: ListPopoverComponent,
      componentProps: { options },
      event,
      cssClass: 'ov-menu list-popover',
    });
  }
}
