import { Directive, output } from '@angular/core';
import { TextEmojisDirective } from '@ui/media/emoji/text-emojis.directive';
import { GrowingTextAreaDirective } from './growing-text-area.directive';

/** What Safari gives for the key code of every key that belongs to a word in the making. */
const COMPOSING = 229;

/** The text area that messages are written in: it grows with its text, and Enter sends. */
@Directive({
  selector: 'textarea[ovMessageField]',
  hostDirectives: [GrowingTextAreaDirective, TextEmojisDirective],
  host: {
    rows: '1',
    autocapitalize: 'sentences',
    enterkeyhint: 'send',
    '(keydown.enter)': 'send($any($event))',
  },
})
export class MessageFieldDirective {
  readonly ovMessageFieldSend = output();

  protected send(event: KeyboardEvent): void {
    // In Japanese or Chinese, Enter first chooses among the words that are offered.
    if (event.isComposing || event.keyCode === COMPOSING) return;
    event.preventDefault();
    this.ovMessageFieldSend.emit();
  }
}
