import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { mergeMap, Observable, tap } from 'rxjs';
import { DraftsService } from '@core/store/drafts.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { getNewNoteDraft, getNoteDraft, NoteDraft } from '@engagement/notes/note-draft';
import {
  afterSaves,
  deletionKey,
  EMAIL_KEY,
  SAVE_KEY,
  toggleId,
  withNote,
} from '@engagement/notes/note-writes';
import { NotesApiService } from '@engagement/notes/notes-api.service';
import { Note, WrittenNote } from '@engagement/notes/notes.models';
import { DialogService } from '@ui/frame/dialog.service';
import { ToastService } from '@ui/frame/toast.service';
import { injectPanelRequest } from '../panel-request';

interface NotesPanelState {
  initialising: boolean;
  hasFailed: boolean;
  notes: Note[];
  /** Ids of those chosen for deletion. */
  selectedNotes: number[];
  /** Whether the editor stands in the list's place. */
  showDetail: boolean;
  /** None while a new note is written. */
  currentNote?: Note;
}

/** The user's notes on one session or poster, for as long as their panel is open. */
@Injectable()
export class NotesPanelStoreService {
  private readonly api = inject(NotesApiService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly dialogs = inject(DialogService);
  private readonly drafts = inject(DraftsService);
  private readonly request = injectPanelRequest();
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);

  private subject!: { object_id: number; content_type: string };

  readonly state = signal<NotesPanelState>({
    initialising: true,
    hasFailed: false,
    notes: [],
    selectedNotes: [],
    showDetail: false,
  });

  initialise(sessionId: number, noteType: string): void {
    this.subject = { object_id: sessionId, content_type: noteType };
    this.fetchNotes();
  }

  fetchNotes(): void {
    const { object_id, content_type } = this.subject;
    this.patch({ initialising: true, hasFailed: false });
    afterSaves(
      this.writes,
      this.request((appName) => this.api.getNotes(appName)),
    )
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (notes) => {
          this.patch({
            initialising: false,
            notes: notes.filter((note) => note.object_id === object_id && note.content_type === content_type),
          });
          this.reopenDraft();
        },
        complete: () => this.state().initialising && this.patch({ initialising: false, hasFailed: true }),
      });
  }

  isSaving(): boolean {
    return this.writes.isRunning(SAVE_KEY);
  }

  isEmailing(): boolean {
    return this.writes.isRunning(EMAIL_KEY);
  }

  /** Without a note, a new one. */
  editNote(note?: Note): void {
    this.patch({ currentNote: note, showDetail: true });
  }

  /** Discards what isn't saved. */
  clearNote(): void {
    const { currentNote } = this.state();
    const draft = this.getDraft(currentNote);
    this.hold(draft.newer());
    draft.discard();
    this.patch({ currentNote: undefined, showDetail: false });
  }

  /** That of the note in the editor. Reads a signal. */
  getOpenDraft(): NoteDraft {
    return this.getDraft(this.state().currentNote);
  }

  /** Takes the note in the editor as another device has left it. */
  takeNewer(newer: Note): void {
    this.hold(newer);
    this.patch({ currentNote: newer });
  }

  /** Saves the note that is in the editor, and ends without a value if that fails. */
  saveNote(content: WrittenNote): Observable<Note> {
    const { currentNote: edited } = this.state();
    const draft = this.getDraft(edited);
    const save$ = this.request((appName) =>
      edited
        ? this.api.saveWritten(appName, edited.id, content)
        : this.api
            .createNote(appName, { ...content, images: content.images ?? [], ...this.subject })
            .pipe(tap((saved) => draft.settle(content, saved))),
    );
    return this.writes.inTurn(SAVE_KEY, save$.pipe(tap((saved) => this.hold(saved))));
  }

  saveProgress(content: WrittenNote): void {
    this.saveNote(content).subscribe(({ title }) =>
      this.toasts.success('NOTES_PANEL_AUTOSAVE_TOAST', {
        title: 'NOTES_PANEL_AUTOSAVE_TOAST_TITLE',
        translateParams: { title },
      }),
    );
  }

  selectNote(noteId: number): void {
    this.patch({ selectedNotes: toggleId(this.state().selectedNotes, noteId) });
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

  private reopenDraft(): void {
    const { notes, showDetail } = this.state();
    const begun = [undefined, ...notes].filter((note) => this.getDraft(note).value());
    if (begun.length && !showDetail) this.editNote(begun[0]);
  }

  private getDraft(note: Note | undefined): NoteDraft {
    const { object_id, content_type } = this.subject;
    return note ? getNoteDraft(this.drafts, note.id) : getNewNoteDraft(this.drafts, content_type, object_id);
  }

  private hold(note: Note | undefined): void {
    if (note) this.patch({ notes: withNote(this.state().notes, note) });
  }

  private drop(noteId: number): void {
    const { notes, selectedNotes, currentNote } = this.state();
    this.patch({
      notes: notes.filter(({ id }) => id !== noteId),
      selectedNotes: selectedNotes.filter((id) => id !== noteId),
    });
    if (currentNote?.id === noteId) this.clearNote();
  }

  private patch(changes: Partial<NotesPanelState>): void {
    this.state.update((state) => ({ ...state, ...changes }));
  }
}
