import { signal } from '@angular/core';
import { DraftsService, DraftValue } from '@core/store/drafts.service';
import { Note, NoteContent, WrittenNote } from './notes.models';

/** Pictures count only where `content` has any to say. */
export function isSame({ title, body, images }: Partial<NoteContent>, note: Partial<NoteContent>): boolean {
  return (
    (title ?? '') === (note.title ?? '') &&
    (body ?? '') === (note.body ?? '') &&
    (!images || images.join() === (note.images ?? []).join())
  );
}

/** What is being written in a note, on its page or in a panel. */
export class NoteDraft extends DraftValue<WrittenNote> {
  /** What the note said when the writer last knew it. */
  private base: Partial<NoteContent> = {};
  /** It may have arrived though its answer was lost. */
  private sent: Partial<NoteContent> = {};
  /** What it says since it was changed on another device, until the writer has chosen between the two texts. */
  readonly newer = signal<Note | undefined>(undefined);

  /** Gives back what was written before. */
  open(note: Note | undefined): WrittenNote | undefined {
    const written = this.value();
    if (!written) this.base = note ?? {};
    else if (note) this.mayReplace(note, written);
    return written;
  }

  /** What says the same as the note is no draft. */
  keep(content: WrittenNote): void {
    this.value.set(isSame(content, this.base) ? undefined : content);
  }

  /** False where the writer would replace what they haven't seen. They are asked then. */
  mayReplace(note: Note, content: WrittenNote): boolean {
    const seen = { ...this.base, images: content.images && (this.base.images ?? []) };
    const isKnown = [seen, this.sent, content].some((known) => isSame(known, note));
    this.newer.set(isKnown ? undefined : note);
    if (isKnown) [this.base, this.sent] = [note, content];
    return isKnown;
  }

  /** What has been written since `sent` builds on the saved note. */
  settle(sent: WrittenNote, saved: Note): void {
    this.base = saved;
    const latest = this.value();
    if (latest && isSame(latest, sent)) this.value.set(undefined);
  }

  /** Ends the question: what was written takes the place of the newer text, or the other way round. */
  choose(isOwnKept: boolean): void {
    this.base = this.newer() ?? this.base;
    this.newer.set(undefined);
    if (!isOwnKept) this.value.set(undefined);
  }

  discard(): void {
    this.value.set(undefined);
    this.newer.set(undefined);
  }
}

/** Reads a signal. */
export function getNoteDraft(drafts: DraftsService, noteId: number): NoteDraft {
  return drafts.get(`note-${noteId}`, () => new NoteDraft());
}

/** That of a new note about a session or poster. Reads a signal. */
export function getNewNoteDraft(drafts: DraftsService, contentType: string, objectId: number): NoteDraft {
  return drafts.get(`new-note-${contentType}-${objectId}`, () => new NoteDraft());
}
