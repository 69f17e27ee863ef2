/*
 * Builds an emoji picker in plain script, as the template is empty, and puts it into the host
 * element. The labels are translated once, while the picker is built. Choosing an emoji closes the
 * popover with that emoji as its result, which the service that opened it hands on to its caller.
 */
import { Component, ElementRef, inject, ViewEncapsulation } from '@angular/core';
import data from '@emoji-mart/data';
import { TranslateService } from '@ngx-translate/core';
import { Picker } from 'emoji-mart';
import { injectCloseDialog } from '@core/dialogs/close-dialog';

/**
 * In the order given to the picker. Each id also makes a translation key, so a new one needs its
 * text: "foods" is looked up as EMOJI_FOODS.
 */
const CATEGORIES = ['frequent', 'people', 'nature', 'foods', 'activity', 'places', 'objects'];
/** A screen reader names these in its own language. */
const SKIN_TONES = { 1: '✋', 2: '✋🏻', 3: '✋🏼', 4: '✋🏽', 5: '✋🏾', 6: '✋🏿' };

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
  private readonly translate = inject(TranslateService);

  constructor() {
    const picker = new Picker({
      data,
      set: 'native',
      theme: 'light',
      i18n: this.getLabels(),
      categories: CATEGORIES,
      maxFrequentRows: 1,
      previewPosition: 'none',
      // Together as wide as the picker.
      perLine: 8,
      emojiButtonSize: 40,
      // Passes on only the character itself, not the rest of what the picker tells about the
      // emoji.
      onEmojiSelect: ({ native }: { native: string }) => this.close(native),
    });
    // The picker is a custom element, which its type doesn't tell; hence the cast.
    this.host.append(picker as unknown as HTMLElement);
  }

  private getLabels(): object {
    // "search" is no category to choose from, but the heading over search results is looked up
    // among these labels.
    const categories = [...CATEGORIES, 'search'].map((id) => [
      id,
      this.translate.instant(`EMOJI_${id.toUpperCase()}`),
    ]);
    return {
      rtl: document.dir === 'rtl',
      search: this.translate.instant('SHARED_SEARCH'),
      categories: Object.fromEntries(categories),
      skins: { choose: this.translate.instant('EMOJI_SKIN_TONE'), ...SKIN_TONES },
    };
  }
}
