/*
 * Gives components and effects one way into the notes part of the store: selections to read from
 * and `dispatch` to change it. It keeps nothing itself.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { Note } from '../notes.models';
import { NotePageState, NotesListPageState } from './notes.reducer';
import { NotesSelectors } from './notes.selectors';

@Injectable({ providedIn: 'root' })
export class NotesFacadeService {
  private readonly store = inject(Store);

  /**
   * Undefined means that no notes are held, as after a logout; a loaded but empty list is an empty
   * array.
   */
  getAllNotes(): Observable<Note[] | undefined> {
    return this.store.select(NotesSelectors.selectAllNotes);
  }

  getNotesListPageNotes(): Observable<Note[] | undefined> {
    return this.store.select(NotesSelectors.selectNotesListPageNotes);
  }

  getNotesListPageState(): Observable<NotesListPageState | undefined> {
    return this.store.select(NotesSelectors.selectNotesListPageState);
  }

  getNotePageState(): Observable<NotePageState | undefined> {
    return this.store.select(NotesSelectors.selectNotePageState);
  }

  /**
   * Each call builds a selection for that id; an id that is not found gives undefined.
   */
  getNote(noteId: number): Observable<Note | undefined> {
    return this.store.select(NotesSelectors.selectNote(noteId));
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
