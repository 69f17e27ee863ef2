import { inject, Injectable, Injector } from '@angular/core';

export interface PopoverMenuItem {
  /** A translation key. */
  label: string;
  action: () => void;
  hidden?: boolean;
}

/** A small menu of actions beside the control that opened it. */
@Injectable({ providedIn: 'root' })
export class PopoverMenuService {
  private readonly injector = inject(Injector);

  /** `event` is the click on the control. */
  async openMenu({ event, items }: { event: Event; items: PopoverMenuItem[] }): Promise<void> {
    const [{ PopoverController }, { PopoverMenuComponent }] = await Promise.all([
      import('@ionic/angular/popover-controller'),
      import('./popover-menu/popover-menu.component'),
    ]);
    const popover = await this.injector
      .get(PopoverController)
      .create({ component: PopoverMenuComponent, componentProps: { items }, event, cssClass: 'ov-menu' });
    await popover.present();
  }
}
