import { inject, Injectable } from '@angular/core';
import { PopoverMenuItem } from './popover-menu/popover-menu-item';
import { PopoverService } from './popover.service';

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
  private readonly popovers = inject(PopoverService);

  async openMenu({ event, items, cssClass = '' }: PopoverMenuOptions): Promise<void> {
    const { PopoverMenuComponent: component } = await import('./popover-menu/popover-menu.component');
    await this.popovers.open({
      component,
      componentProps: { items },
      event,
      cssClass: `ov-menu ${cssClass}`,
    });
  }
}
