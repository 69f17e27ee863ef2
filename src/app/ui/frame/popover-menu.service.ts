import { inject, Injectable } from '@angular/core';
import { PopoverMenuItem } from './popover-menu/popover-menu-item';
import { PopoverService } from './popover.service';

/** A small menu of actions beside the control that opened it. */
@Injectable({ providedIn: 'root' })
export class PopoverMenuService {
  private readonly popovers = inject(PopoverService);

  /** `event` is the click on the control. */
  async openMenu({ event, items }: { event: Event; items: PopoverMenuItem[] }): Promise<void> {
    const { PopoverMenuComponent: component } = await import('./popover-menu/popover-menu.component');
    await this.popovers.open({ component, componentProps: { items }, event, cssClass: 'ov-menu' });
  }
}
