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

  ngAfterContentInit(): void {
    this.ngControl.valueChanges
      ?.pipe(
        filter((text: string | null): text is string => !!text),
        distinctUntilChanged(),
        throttleTime(PAUSE_MS),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((text) => {
        const replaced = this.chatEmojiService.replaceTextWithEmojis(text);
        if (replaced !== text) this.write(replaced);
      });
  }

  /** Leaves the cursor where it is in the text. */
  private write(text: string): void {
    const field = this.host.matches('input, textarea')
      ? this.host
      : this.host.querySelector('input, textarea');
    if (field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement) {
      const charactersAfter = field.value.length - (field.selectionEnd ?? field.value.length);
      const position = text.length - charactersAfter;
      field.value = text;
      field.setSelectionRange(position, position);
    }
    this.ngControl.control?.setValue(text, { emitEvent: false });
  }
}
