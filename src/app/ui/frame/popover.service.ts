import { inject, Injectable } from '@angular/core';
import type { PopoverOptions } from '@ionic/angular';
import { OverlayService } from './overlay.service';

/** Opens small cards and menus beside what was clicked: `event` of the options is the click. */
@Injectable({ providedIn: 'root' })
export class PopoverService {
  private readonly overlays = inject(OverlayService);

  /** Gives the popover once it is shown. */
  async open(options: PopoverOptions): Promise<HTMLIonPopoverElement> {
    const popover = await this.overlays.createPopover(options);
    await popover.present();
    return popover;
  }
}
