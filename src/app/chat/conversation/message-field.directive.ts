import { CdkTextareaAutosize } from '@angular/cdk/text-field';
import { Directive, inject, output } from '@angular/core';
import { TextEmojisDirective } from '@ui/media/emoji/text-emojis.directive';

/** The text area that messages are written in: it grows with its text, and Enter sends. */
@Directive({
  selector: 'textarea[ovMessageField]',
  hostDirectives: [CdkTextareaAutosize, TextEmojisDirective],
  host: {
    rows: '1',
    autocapitalize: 'sentences',
    enterkeyhint: 'send',
    '(keydown.enter)': 'send($event)',
  },
})
export class MessageFieldDirective {
  readonly ovMessageFieldSend = output();

  constructor() {
    inject(CdkTextareaAutosize).maxRows = 5;
  }

  protected send(event: Event): void {
    // In Japanese or Chinese, Enter first chooses among the words that are offered.
    if (event instanceof KeyboardEvent && event.isComposing) return;
    event.preventDefault();
    this.ovMessageFieldSend.emit();
  }
}
