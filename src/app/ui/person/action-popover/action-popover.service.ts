/*
 * Opens a popover whose controller and content are loaded only when one is asked for.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { ActionPopoverType } from './action-popover-type';

@Injectable({ providedIn: 'root' })
export class ActionPopoverService {
  private readonly injector = inject(Injector);

  /** Opens beside the element that `event` was meant for. */
  async display(actionType: ActionPopoverType, actionContent: string, event: Event): Promise<void> {
    const [{ PopoverController }, { ActionPopoverComponent }] = await Promise.all([
      import('@ionic/angular/popover-controller'),
      import('./action-popover.component'),
    ]);
    // The controller's class is known only after the import, and `inject` no longer works after an
    // `await`, so the stored injector looks it up.
    const popover = await this.injector.get(PopoverController).create({
      component: ActionPopoverComponent,
      componentProps: { actionType, actionContent },
      event,
      cssClass: 'action-popover',
    });
    await popover.present();
  }
}
