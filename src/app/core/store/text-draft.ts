import { WritableSignal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { DraftsService, DraftValue } from './drafts.service';

type TextDraft = WritableSignal<string | undefined>;

/** What is written in a dialog and the server doesn't have yet, by the key of its write. Reads a signal. */
export function getTextDraft(drafts: DraftsService, key: string): TextDraft {
  return drafts.get(key, () => new DraftValue<string>()).value;
}

/** Lets the field go on with the draft, or else with what is saved. */
export function continueDraft(control: FormControl<string>, draft: TextDraft, saved = ''): void {
  control.setValue(draft() ?? saved);
  control.valueChanges.subscribe((text) => draft.set(text === saved ? undefined : text));
}
