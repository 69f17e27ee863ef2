import { createEnvironmentInjector, EnvironmentInjector, inject, Injectable } from '@angular/core';
import { AngularDelegate, ConfigToken } from '@ionic/angular/common';
import { ModalController } from '@ionic/angular/modal-controller';
import { PopoverController } from '@ionic/angular/popover-controller';

/** What opens the UI kit's dialogs and popovers. Only to be had from the `OverlayService`, which loads it. */
@Injectable({ providedIn: 'root' })
export class OverlayControllers {
  private readonly injector = createEnvironmentInjector(
    [
      { provide: ConfigToken, useValue: { useSetInputAPI: true } },
      AngularDelegate,
      ModalController,
      PopoverController,
    ],
    inject(EnvironmentInjector),
  );

  readonly modals = this.injector.get(ModalController);
  readonly popovers = this.injector.get(PopoverController);
}
