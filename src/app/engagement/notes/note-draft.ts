import { DraftValue } from '@core/store/drafts.service';
import { Note, NoteContent } from './notes.models';

type Content = Partial<NoteContent>;

/** What is being written in a note, on its page or in a panel. */
export class NoteDraft extends DraftValue<{ content: Content; version: string }> {
  /** Gives back what was written, unless the note has been changed elsewhere since. */
  read(note?: Note): Content | undefined {
    if (this.value()?.version !== getVersion(note)) this.value.set(undefined);
    return this.value()?.content;
  }

  /** Without pictures if they are the note's. What says the same as the note is no draft. */
  keep(content: Content, note?: Note): void {
    const version = getVersion(note);
    const isChanged = !!content.images || getVersion(content) !== version;
    this.value.set(isChanged ? { content, version } : undefined);
  }

  /** What has been written since `sent` builds on the saved note. */
  settle(sent: ReturnType<typeof this.value>, saved: Note): void {
    this.value.update((latest) =>
      latest && latest !== sent ? { ...latest, version: getVersion(saved) } : undefined,
    );
  }
}

/** The subjects of the drafts of a note that exists, and of a new one about a session or poster. */
export const noteSubject = (noteId: number): string => `note-${noteId}`;
export const newNoteSubject = (contentType: string, objectId: number): string =>
  `new-note-${contentType}-${objectId}`;

const getVersion = ({ title, body }: Content = {}): string => JSON.stringify([title ?? '', body ?? '']);
