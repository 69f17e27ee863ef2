/*
 * Keeps the notes of one session or poster in a single state signal, next to the selection and the
 * note that is open in the editor. `initialise` must come first, because the reads, the new notes
 * and the drafts all depend on the subject that it sets. A load fetches the app's notes and
 * filters them here, whereas saves and deletions patch the list with their own outcome and read
 * nothing again. Text being written lives in drafts outside the state, and after a load an unsaved
 * draft brings the editor back.
 */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { mergeMap, Observable, tap } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { ToastService } from '@core/notifications/toast.service';
import { injectForOpenApp } from '@core/store/app-request';
import { DraftsService } from '@core/store/drafts.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { getNewNoteDraft, getNoteDraft, NoteDraft } from '@engagement/notes/note-draft';
import {
  afterSaves,
  backInSight$,
  deletionKey,
  EMAIL_KEY,
  SAVE_KEY,
  toggleId,
  withNote,
} from '@engagement/notes/note-writes';
import { NotesApiService } from '@engagement/notes/notes-api.service';
import { Note, NoteContent } from '@engagement/notes/notes.models';
import { injectPanelRequest } from '../panel-request';

interface NotesPanelState {
  /**
   * True only during a load that has no notes to show yet; a later reread leaves the present list
   * in view.
   */
  initialising: boolean;
  /**
   * Set only if a load fails with nothing to show. A failed reread over an existing list stays
   * silent.
   */
  hasFailed: boolean;
  notes: Note[];
  /**
   * Turns true with the first successful deletion and is not reset here.
   */
  hasDeleted: boolean;
  /** Ids of those chosen for deletion. */
  selectedNotes: number[];
  /** Whether the editor stands in the list's place. */
  showDetail: boolean;
  /** The one in the editor, none while a new note is written; afterwards the one to which the list leads back. */
  currentNote?: Note;
}

/** The user's notes on one session or poster, for as long as their panel is open. */
@Injectable()
export class NotesPanelStoreService {
  private readonly api = inject(NotesApiService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly dialogs = inject(DialogService);
  private readonly drafts = inject(DraftsService);
  /**
   * Reads go through this one, so that their errors reach the subscriber here. Writes go through
   * `request`, which tells the failure in a toast and completes.
   */
  private readonly forOpenApp = injectForOpenApp();
  private readonly request = injectPanelRequest();
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);

  /**
   * Both parts identify the subject: ids are compared together with the type, so a note on
   * something else with the same number is left out.
   */
  private subject!: { object_id: number; content_type: string };

  readonly state = signal<NotesPanelState>({
    initialising: true,
    hasFailed: false,
    notes: [],
    hasDeleted: false,
    selectedNotes: [],
    showDetail: false,
  });

  /** What is written in the editor and not yet saved. */
  readonly draft = computed(() => this.getDraft(this.state().currentNote));

  initialise(sessionId: number, noteType: string): void {
    // Set before the first fetch, which reads it at once.
    this.subject = { object_id: sessionId, content_type: noteType };
    this.fetchNotes();
    backInSight$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => this.fetchNotes());
  }

  fetchNotes(): void {
    const { object_id, content_type } = this.subject;
    this.patch({ initialising: !this.state().notes.length, hasFailed: false });
    afterSaves(
      this.writes,
      this.forOpenApp((appName) => this.api.getNotes(appName)),
    )
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (all) => {
          const notes = all.filter(
            (note) => note.object_id === object_id && note.content_type === content_type,
          );
          // Read on arrival and not when the request was sent, as another note may have been
          // opened meanwhile. The open note is swapped for its fresh copy, or kept as it is if the
          // answer lacks it.
          const { currentNote } = this.state();
          this.patch({
            initialising: false,
            notes,
            currentNote: notes.find(({ id }) => id === currentNote?.id) ?? currentNote,
          });
          // Needs the patch above, since it looks for drafts among the notes in the state.
          this.reopenDraft();
        },
        // The argument is built before the patch applies, so `hasFailed` still sees the old
        // `initialising`.
        error: () => this.patch({ initialising: false, hasFailed: this.state().initialising }),
      });
  }

  isEmailing(): boolean {
    return this.writes.isRunning(EMAIL_KEY);
  }

  /** Without a note, a new one. */
  editNote(note?: Note): void {
    this.patch({ currentNote: note, showDetail: true });
  }

  /** Back to the list, and there to the note. */
  clearNote(note = this.state().currentNote): void {
    // The default also applies to an explicit undefined, so the current note can't be cleared this
    // way.
    this.patch({ currentNote: note, showDetail: false });
  }

  /** Saves what is written in the editor, and ends without a value if that fails. */
  saveNote(content: NoteContent): Observable<Note> {
    // Note and draft are taken at the call, so that opening another note during the request
    // doesn't redirect the save.
    const { currentNote } = this.state();
    const draft = this.draft();
    const save$ = this.request((appName) =>
      currentNote
        ? this.api.updateNote(appName, { ...currentNote, ...content })
        : this.api.createNote(appName, { ...content, ...this.subject }),
    );
    return this.writes.inTurn(
      SAVE_KEY,
      save$.pipe(
        tap((saved) => {
          // Whoever writes on meanwhile has a newer one.
          if (draft.value() === content) draft.value.set(undefined);
          this.hold(saved);
        }),
      ),
    );
  }

  /**
   * Not bound to the panel's destruction, so closing the panel doesn't unsubscribe from a running
   * save.
   */
  saveProgress(content: NoteContent): void {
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
    const titles = this.state().notes.flatMap(({ id, title }) => (noteIds.includes(id) ? [title] : []));
    // The confirmation becomes one emission for each id, and the deletions run side by side. A
    // failed one ends empty and so doesn't stop the rest.
    this.dialogs
      .showConfirm({ destructive: true, subject: titles.join(', ') })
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
    // The undefined stands for a new note and comes first, so its draft wins over those of
    // existing notes. This is also why the next line tests the length: the first entry may itself
    // be undefined.
    const begun = [undefined, ...notes].filter((note) => this.getDraft(note).value());
    if (begun.length && !showDetail) this.editNote(begun[0]);
  }

  /**
   * A new note has no id yet, so its draft is kept by type and object: each session or poster has
   * its own.
   */
  private getDraft(note: Note | undefined): NoteDraft {
    const { object_id, content_type } = this.subject;
    return note ? getNoteDraft(this.drafts, note.id) : getNewNoteDraft(this.drafts, content_type, object_id);
  }

  private hold(saved: Note): void {
    const { notes, currentNote } = this.state();
    this.patch({
      notes: withNote(notes, saved),
      currentNote: currentNote?.id === saved.id ? saved : currentNote,
    });
  }

  private drop(noteId: number): void {
    const { notes, selectedNotes, currentNote, showDetail } = this.state();
    getNoteDraft(this.drafts, noteId).value.set(undefined);
    const left = notes.filter(({ id }) => id !== noteId);
    this.patch({
      notes: left,
      hasDeleted: true,
      selectedNotes: selectedNotes.filter((id) => id !== noteId),
    });
    // Somebody may be writing in another one.
    if (showDetail && currentNote?.id !== noteId) return;
    // The old index of the removed note is where its successor now stands. From ids 4, 7, 9,
    // dropping 7 gives index 1 and leads to 9; dropping 9 gives index 2, past the end, and falls
    // back to 7. An empty list gives undefined.
    const next = left[notes.findIndex(({ id }) => id === noteId)] ?? left.at(-1);
    this.patch({ currentNote: next, showDetail: false });
  }

  /**
   * Merges shallowly. A key given as undefined still overwrites, which is how `editNote()` empties
   * `currentNote`.
   */
  private patch(changes: Partial<NotesPanelState>): void {
    this.state.update((state) => ({ ...state, ...changes }));
  }
}
