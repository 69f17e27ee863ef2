/*
 * Listens to the form control of its host and swaps typed emoticons for emoji, in the field and in
 * the control alike. What stood before the cursor is remembered both as typed and as shown, so
 * that a later key can still undo a replacement.
 */
import { AfterContentInit, DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NgControl } from '@angular/forms';
import { distinctUntilChanged, filter, throttleTime } from 'rxjs';
import { ChatEmojiService } from './chat-emoji.service';

const PAUSE_MS = 100;

/** Turns emoticons into emoji while somebody types. */
@Directive({ selector: '[ovTextEmojis]' })
export class TextEmojisDirective implements AfterContentInit {
  private readonly chatEmojiService = inject(ChatEmojiService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly ngControl = inject(NgControl);

  /** An emoticon may turn out to be the beginning of something else: "<3" of "<30". */
  private beforeCursor = { typed: '', shown: '' };

  ngAfterContentInit(): void {
    this.ngControl.valueChanges
      ?.pipe(
        filter((text: string | null): text is string => !!text),
        distinctUntilChanged(),
        throttleTime(PAUSE_MS),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((text) => this.replaceIn(text));
  }

  /** Leaves the cursor where it is in the text. */
  private replaceIn(text: string): void {
    const field = this.findField();
    const cursor = field?.selectionEnd ?? text.length;
    const [before, after] = [text.slice(0, cursor), text.slice(cursor)];
    const { typed, shown } = this.beforeCursor;
    // Puts the typed signs back before replacing anew. After "<3" has become a heart, a typed 0
    // makes "<30" of it again, which is no emoticon and so stays as text.
    const source = shown && before.startsWith(shown) ? typed + before.slice(shown.length) : before;
    const replaced = this.chatEmojiService.replaceTextWithEmojis(source + after);
    // Counted from the end, since replacing changes the length before the cursor: ":-) you" with
    // the cursor at 3 has 4 characters after it, and in the new text of 6 the cursor belongs at 2.
    const position = replaced.length - after.length;
    // Noted even if nothing was replaced now, because the next key is judged against it.
    this.beforeCursor = { typed: source, shown: replaced.slice(0, position) };
    if (replaced === text) return;

    if (field) {
      // The text goes in before the cursor is set, as a new value moves the cursor to the end.
      field.value = replaced;
      field.setSelectionRange(position, position);
    }
    // Without an event, or the replaced text would come back through `valueChanges` as if somebody
    // had typed it.
    this.ngControl.control?.setValue(replaced, { emitEvent: false });
  }

  /**
   * The host is the field itself or an element around it. Without a field the cursor counts as
   * being at the end, and only the control gets the new text.
   */
  private findField(): HTMLInputElement | HTMLTextAreaElement | undefined {
    const field = this.host.matches('input, textarea')
      ? this.host
      : this.host.querySelector('input, textarea');
    return field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement ? field : undefined;
  }
}
