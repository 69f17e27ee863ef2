import { FormControl } from '@angular/forms';
import { DraftsService, DraftValue } from '@core/store/drafts.service';
import { NoteContent } from './notes.models';

/** What is written in a note and not yet saved, on its page or in a panel. The page saves pictures by themselves. */
export type NoteDraft = DraftValue<Partial<NoteContent>>;

/** Reads a signal. */
export function getNoteDraft(drafts: DraftsService, noteId: number): NoteDraft {
  return drafts.get(`note-${noteId}`, () => new DraftValue());
}

/** That of a new note about a session or poster. Reads a signal. */
export function getNewNoteDraft(drafts: DraftsService, contentType: string, objectId: number): NoteDraft {
  return drafts.get(`new-note-${contentType}-${objectId}`, () => new DraftValue());
}

/** Leaves a field alone that says the same but for blanks at its ends: somebody may be in the middle of a word. */
export function showNoteText(field: FormControl<string>, text: string): void {
  if (field.value.trim() !== text.trim()) field.setValue(text, { emitEvent: false });
}
