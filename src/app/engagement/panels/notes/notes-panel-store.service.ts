import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { mergeMap, Observable, tap } from 'rxjs';
import { RunningWritesService } from '@core/store/running-writes.service';
import { afterSaves, deletionKey, SAVE_KEY, toggleId, withNote } from '@engagement/notes/note-writes';
import { NotesApiService } from '@engagement/notes/notes-api.service';
import { Note, NoteContent } from '@engagement/notes/notes.models';
import { DialogService } from '@ui/frame/dialog.service';
import { ToastService } from '@ui/frame/toast.service';
import { injectPanelRequest } from '../panel-request';
import { UnsavedNotesService } from './unsaved-notes.service';

const EMAIL_KEY = 'notes-email';

/** The user's notes on one session or poster, for as long as their panel is open. */
@Injectable()
export class NotesPanelStoreService {
  private readonly api = inject(NotesApiService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly dialogs = inject(DialogService);
  private readonly request = injectPanelRequest();
  private readonly toasts = inject(ToastService);
  private readonly unsavedNotes = inject(UnsavedNotesService);
  private readonly writes = inject(RunningWritesService);

  private subject!: Pick<Note, 'object_id' | 'content_type'>;
  private unsavedKey!: string;

  readonly status = signal<'initialising' | 'failed' | 'loaded'>('initialising');
  readonly notes = signal<Note[]>([]);
  readonly selectedNotes = signal<number[]>([]);
  /** Whether the editor stands in the list's place. */
  readonly showDetail = signal(false);
  /** None while a new note is written. */
  readonly currentNote = signal<Note | undefined>(undefined);
  /** What the editor begins with in place of the note's own content. */
  readonly unsavedContent = signal<NoteContent | undefined>(undefined);

  initialise(sessionId: number, noteType: string): void {
    this.subject = { object_id: sessionId, content_type: noteType };
    this.unsavedKey = this.unsavedNotes.getKey(noteType, sessionId);
    this.fetchNotes();
  }

  fetchNotes(): void {
    const { object_id, content_type } = this.subject;
    this.status.set('initialising');
    afterSaves(
      this.writes,
      this.request((appName) => this.api.getNotes(appName)),
    )
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (notes) => {
          this.notes.set(
            notes.filter((note) => note.object_id === object_id && note.content_type === content_type),
          );
          this.status.set('loaded');
          this.reopenUnsaved();
        },
        complete: () => this.status.update((status) => (status === 'loaded' ? status : 'failed')),
      });
  }

  isSaving(): boolean {
    return this.writes.isRunning(SAVE_KEY);
  }

  isEmailing(): boolean {
    return this.writes.isRunning(EMAIL_KEY);
  }

  /** Without a note, a new one. */
  editNote(note?: Note, unsavedContent?: NoteContent): void {
    this.unsavedContent.set(unsavedContent);
    this.currentNote.set(note);
    this.showDetail.set(true);
  }

  clearNote(): void {
    this.currentNote.set(undefined);
    this.showDetail.set(false);
  }

  /** For an editor that goes without having been closed. */
  keepUnsaved(content: NoteContent): void {
    const noteId = this.currentNote()?.id;
    const saved = this.notes().find(({ id }) => id === noteId);
    if (this.showDetail() && !(saved && isSameContent(saved, content))) {
      this.unsavedNotes.keep(this.unsavedKey, { noteId, content });
    }
  }

  /** Saves the note that is in the editor, and ends without a value if that fails. */
  saveNote(content: NoteContent): Observable<Note> {
    const edited = this.currentNote();
    const save$ = this.request((appName) => {
      if (!edited) return this.api.createNote(appName, { ...content, ...this.subject });
      const newest = this.notes().find(({ id }) => id === edited.id) ?? edited;
      return this.api.updateNote(appName, { ...newest, ...content });
    });
    return this.writes.inTurn(
      SAVE_KEY,
      save$.pipe(tap((saved) => this.notes.update((notes) => withNote(notes, saved)))),
    );
  }

  saveProgress(content: NoteContent): void {
    this.saveNote(content).subscribe(({ title }) =>
      this.toasts.success('NOTES_PANEL_AUTOSAVE_TOAST', {
        title: 'NOTES_PANEL_AUTOSAVE_TOAST_TITLE',
        translateParams: { title },
      }),
    );
  }

  selectNote(noteId: number): void {
    this.selectedNotes.update((ids) => toggleId(ids, noteId));
  }

  /** After a confirmation; each note leaves the list as its own deletion succeeds. */
  deleteNotes(noteIds: number[]): void {
    this.dialogs
      .showConfirm({ destructive: true })
      .pipe(
        mergeMap(() => noteIds),
        mergeMap((id) =>
          this.writes
            .once(
              deletionKey(id),
              this.request((appName) => this.api.deleteNote(appName, id)),
            )
            .pipe(tap(() => this.drop(id))),
        ),
      )
      .subscribe();
  }

  emailNotes(): void {
    this.writes
      .once(
        EMAIL_KEY,
        this.request((appName) => this.api.emailNotes(appName)),
      )
      .subscribe(() => this.toasts.success('NOTES_PANEL_EMAIL_NOTES_SUCCESS'));
  }

  private reopenUnsaved(): void {
    const unsaved = this.showDetail() ? undefined : this.unsavedNotes.take(this.unsavedKey);
    if (!unsaved) return;
    const note = this.notes().find(({ id }) => id === unsaved.noteId);
    // Unless it has been deleted meanwhile.
    if (note?.id === unsaved.noteId) this.editNote(note, unsaved.content);
  }

  private drop(noteId: number): void {
    this.notes.update((notes) => notes.filter(({ id }) => id !== noteId));
    this.selectedNotes.update((ids) => ids.filter((id) => id !== noteId));
    if (this.currentNote()?.id === noteId) this.clearNote();
  }
}

function isSameContent(a: NoteContent, b: NoteContent): boolean {
  const write = ({ title, body, images }: NoteContent) => JSON.stringify([title, body ?? '', images ?? []]);
  return write(a) === write(b);
}
