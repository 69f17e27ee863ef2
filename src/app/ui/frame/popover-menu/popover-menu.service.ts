import { inject, Injectable } from '@angular/core';
import { OverlayService } from '@core/dialogs/overlay.service';
import { PopoverMenuItem } from './popover-menu-item';

interface PopoverMenuOptions {
  /** The click on the control. */
  event: Event;
  items: PopoverMenuItem[];
  /** A class of its own. */
  cssClass?: string;
}

/** A small menu of actions beside the control that opened it. */
@Injectable({ providedIn: 'root' })
export class PopoverMenuService {
  private readonly overlays = inject(OverlayService);

  async openMenu({ event, items, cssClass = '' }: PopoverMenuOptions): Promise<void> {
    const { PopoverMenuComponent: component } = await import('./popover-menu.component');
    await this.overlays.openPopover({
      component,
      componentProps: { items },
      event,
      cssClass: `ov-menu ${cssClass}`,
    });
  }
}
