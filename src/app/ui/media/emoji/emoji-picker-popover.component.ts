import { Component, ElementRef, inject, ViewEncapsulation } from '@angular/core';
import data from '@emoji-mart/data';
import { Picker } from 'emoji-mart';
import { injectCloseDialog } from '@ui/frame/close-dialog';

/** Closes with the chosen emoji. */
@Component({
  selector: 'ov-emoji-picker-popover',
  template: '',
  styleUrl: './emoji-picker-popover.component.scss',
  // The styles also reach the popover around the picker.
  encapsulation: ViewEncapsulation.None,
})
export class EmojiPickerPopoverComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly close = injectCloseDialog<string>();

  constructor() {
    const picker = new Picker({
      data,
      set: 'native',
      theme: 'light',
      categories: ['frequent', 'people', 'nature', 'foods', 'activity', 'places', 'objects'],
      maxFrequentRows: 1,
      previewPosition: 'none',
      // Together as wide as the picker.
      perLine: 8,
      emojiButtonSize: 40,
      onEmojiSelect: ({ native }: { native: string }) => this.close(native),
    });
    this.host.append(picker as unknown as HTMLElement);
  }
}
