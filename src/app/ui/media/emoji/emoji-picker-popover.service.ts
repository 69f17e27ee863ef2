import { inject, Injectable } from '@angular/core';
import { OverlayService } from '@core/dialogs/overlay.service';

const ROOMY_HEIGHT = 500;

@Injectable({ providedIn: 'root' })
export class EmojiPickerPopoverService {
  private readonly overlays = inject(OverlayService);

  /** `event` is the press of the control beside which the picker opens. Gives nothing without a choice. */
  async openEmojiPicker(event: Event): Promise<string | undefined> {
    const { EmojiPickerPopoverComponent: component } = await import('./emoji-picker-popover.component');
    const popover = await this.overlays.openPopover({
      component,
      // On a phone held sideways there is no room beside anything: it opens in the middle.
      event: innerHeight < ROOMY_HEIGHT ? undefined : event,
      side: 'top',
      alignment: 'center',
      cssClass: 'emoji-picker-popover',
    });
    // Until it has gone, it keeps the focus from the field.
    return (await popover.onDidDismiss<string>()).data;
  }
}
