/*
 * Connects the rich text editor with the list of people. The event comes before the "@" is in the
 * document, so offerPeople notes the position, waits for the choice, and only then writes the name
 * behind the "@" and records the person as a tag.
 */
import { Directive, inject, input, OnInit } from '@angular/core';
import { TaggableInputBaseDirective } from '@engagement/mentions/taggable-input-base.directive';
import { getWrittenNames, TaggedPerson } from '@engagement/mentions/tagged-person';
import { TaggingService } from '@engagement/mentions/tagging.service';
import { RichTextEditorComponent } from '@ui/rich-text-editor/rich-text-editor.component';

/** Opens the search for people when a word is begun with "@", and writes the chosen name into the editor. */
@Directive({
  selector: 'ov-rich-text-editor[ovRichTextTaggableInput]',
  host: { '(beforeinput)': 'offerPeople($event)' },
})
export class RichTextTaggableInputDirective extends TaggableInputBaseDirective implements OnInit {
  private readonly editor = inject(RichTextEditorComponent).editor;
  private readonly tagging = inject(TaggingService);

  /** Who is mentioned in the text that the editor starts with. */
  readonly existingTags = input<TaggedPerson[]>([]);

  /**
   * True while the list is open, so a further "@" doesn't open a second one. It is reset even if
   * the list fails.
   */
  private isChoosing = false;

  ngOnInit(): void {
    // Inputs are set by now, though not in the constructor. The copy keeps the parent's array
    // separate.
    this.tags = [...this.existingTags()];
  }

  protected async offerPeople({ data }: InputEvent): Promise<void> {
    const editor = this.editor();
    if (data !== '@' || !editor || this.isChoosing) return;
    const { $from, from } = editor.state.selection;
    // At the start of a paragraph there is no node before the cursor, which counts as a space. So
    // "Hi @" opens the list, and "me@" doesn't.
    if (!($from.nodeBefore?.text ?? ' ').endsWith(' ')) return;

    const { node } = editor.view.domAtPos(from);
    this.isChoosing = true;
    const person = await this.tagging
      .openTaggingList({ target: node instanceof Element ? node : node.parentElement })
      .finally(() => (this.isChoosing = false));
    // The editor may have gone while the list was open.
    if (editor.isDestroyed) return;

    // The "@" has been written at `from` meanwhile: if that was 5, the name belongs at 6.
    editor.commands.setTextSelection(from + 1);
    if (person) {
      editor.view.dispatch(editor.state.tr.insertText(getWrittenNames(person).join(' ')));
      this.addTag(person);
    }
    editor.view.focus();
  }
}
