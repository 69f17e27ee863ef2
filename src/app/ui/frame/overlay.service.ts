import { inject, Injectable, Injector } from '@angular/core';
import type { ModalOptions, PopoverOptions } from '@ionic/angular';

/** Creates what lies above the page, without making the start wait for the code behind it. */
@Injectable({ providedIn: 'root' })
export class OverlayService {
  private readonly injector = inject(Injector);

  async createModal(options: ModalOptions): Promise<HTMLIonModalElement> {
    return (await this.loadControllers()).modals.create(options);
  }

  async createPopover(options: PopoverOptions): Promise<HTMLIonPopoverElement> {
    return (await this.loadControllers()).popovers.create(options);
  }

  /** Closes the modal on top. */
  async dismissModal(result?: unknown): Promise<void> {
    await (await this.loadControllers()).modals.dismiss(result);
  }

  private async loadControllers() {
    const { OverlayControllers } = await import('./overlay-controllers');
    return this.injector.get(OverlayControllers);
  }
}
