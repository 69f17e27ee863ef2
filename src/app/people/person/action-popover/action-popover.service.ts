/*
 * Opens the popover for a contact detail. Its component is imported when the first one is asked
 * for, so its code needn't be loaded with the service.
 */
import { inject, Injectable } from '@angular/core';
import { OverlayService } from '@core/dialogs/overlay.service';
import { ActionPopoverType } from './action-popover-type';

@Injectable({ providedIn: 'root' })
export class ActionPopoverService {
  private readonly overlays = inject(OverlayService);

  /** Opens beside the element that `event` was meant for. */
  async display(actionType: ActionPopoverType, actionContent: string, event: Event): Promise<void> {
    const { ActionPopoverComponent: component } = await import('./action-popover.component');
    // These keys have to match the names of the component's inputs, both of which are required.
    const componentProps = { actionType, actionContent };
    await this.overlays.openPopover({ component, componentProps, event, cssClass: 'action-popover' });
  }
}
