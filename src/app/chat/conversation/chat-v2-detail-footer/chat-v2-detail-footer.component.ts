/*
 * Holds the controls for writing under a second-generation conversation and reports through send
 * that the message is to go out, leaving the sending itself to its parent.
 */
import { Component, DestroyRef, ElementRef, inject, input, output, viewChild } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { MessageBox } from '@engagement/messages/message-box';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { EmojiPickerPopoverService } from '@ui/media/emoji/emoji-picker-popover.service';
import { MessageFieldDirective } from '@ui/text-areas/message-field.directive';

@Component({
  selector: 'ov-chat-v2-detail-footer',
  imports: [IconComponent, IonButton, IonSpinner, MessageFieldDirective, ReactiveFormsModule, TranslatePipe],
  templateUrl: './chat-v2-detail-footer.component.html',
  styleUrl: './chat-v2-detail-footer.component.scss',
})
export class ChatV2DetailFooterComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly emojiPicker = inject(EmojiPickerPopoverService);

  readonly box = input.required<MessageBox>();
  readonly maxLength = input.required<number>();
  readonly canSend = input.required<boolean>();
  readonly send = output();

  private readonly field = viewChild.required<ElementRef<HTMLElement>>('field');

  /**
   * Waits for the picker and adds what was chosen to the box. An emoji that is then the whole text
   * goes out at once: picking 👍 with an empty box emits send, while with "hi" already there it
   * does not.
   */
  protected async addEmoji(press: Event): Promise<void> {
    const emoji = await this.emojiPicker.openEmojiPicker(press);
    // Nothing was chosen, or the footer went away while the picker was open.
    if (!emoji || this.destroyRef.destroyed) return;
    this.box().addEmoji(emoji);
    if (this.box().text() === emoji) this.send.emit();
    this.field().nativeElement.focus();
  }
}
