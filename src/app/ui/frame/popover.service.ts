import { inject, Injectable, Injector } from '@angular/core';
import type { PopoverOptions } from '@ionic/angular';

/** Opens small cards and menus beside what was clicked: `event` of the options is the click. */
@Injectable({ providedIn: 'root' })
export class PopoverService {
  private readonly injector = inject(Injector);

  /** Gives the popover once it is shown. */
  async open(options: PopoverOptions): Promise<HTMLIonPopoverElement> {
    const { PopoverController } = await import('@ionic/angular/popover-controller');
    const popover = await this.injector.get(PopoverController).create(options);
    await popover.present();
    return popover;
  }
}
