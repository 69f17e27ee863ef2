import { inject, Injectable, Injector } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class EmojiPickerPopoverService {
  private readonly injector = inject(Injector);

  /** `event` is the press of the control beside which the picker opens. Gives nothing without a choice. */
  async openEmojiPicker(event: Event): Promise<string | undefined> {
    const [{ PopoverController }, { EmojiPickerPopoverComponent }] = await Promise.all([
      import('@ionic/angular/popover-controller'),
      import('./emoji-picker-popover.component'),
    ]);
    const popover = await this.injector.get(PopoverController).create({
      component: EmojiPickerPopoverComponent,
      event,
      side: 'top',
      alignment: 'center',
      cssClass: 'emoji-picker-popover',
    });
    await popover.present();
    return (await popover.onWillDismiss<string>()).data;
  }
}
