/*
 * Listens before the typed "@" reaches the field, remembers the text on both sides of the caret
 * and waits for a choice. The field is then rebuilt from these parts, and the form control and the
 * list of tags follow.
 */
import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { NgControl } from '@angular/forms';
import { TaggableInputBaseDirective } from './taggable-input-base.directive';
import { getWrittenNames } from './tagged-person';
import { TaggingService } from './tagging.service';

/** Opens the search for people when a word is begun with "@", and writes the chosen name into the field. */
@Directive({ selector: '[ovTaggableInput]', host: { '(beforeinput)': 'offerPeople($event)' } })
export class TaggableInputDirective extends TaggableInputBaseDirective {
  private readonly destroyRef = inject(DestroyRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly ngControl = inject(NgControl);
  private readonly tagging = inject(TaggingService);

  private isChoosing = false;

  protected async offerPeople(event: InputEvent): Promise<void> {
    if (event.data !== '@' || this.isChoosing) return;
    // Must be read before the wait, as the path is empty once the event has been dispatched.
    const field = event.composedPath()[0] as HTMLInputElement | HTMLTextAreaElement;
    const before = field.value.slice(0, field.selectionStart ?? undefined);
    const after = field.value.slice(field.selectionEnd ?? before.length);
    if (before && !before.endsWith(' ')) return;

    this.isChoosing = true;
    const person = await this.tagging
      .openTaggingList({ target: this.host.parentElement })
      .finally(() => (this.isChoosing = false));
    if (this.destroyRef.destroyed) return;
    field.focus();
    if (!person) return;

    const upToCaret = `${before}@${getWrittenNames(person).join(' ')}`;
    field.value = upToCaret + after;
    this.ngControl.control?.setValue(field.value);
    // Comes after both writes, since setting the value moves the caret.
    field.setSelectionRange(upToCaret.length, upToCaret.length);
    this.addTag(person);
  }
}
