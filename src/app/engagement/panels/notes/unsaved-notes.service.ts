import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { NoteContent } from '@engagement/notes/notes.models';
import { OWNER_CHANGES } from '@engagement/notes/store/notes.reducer';

export interface UnsavedNote {
  /** None for a new one. */
  noteId?: number;
  content: NoteContent;
}

/**
 * A panel goes with its tab, and when a tablet is turned. What was being written in it waits here, by session
 * or poster, until the panel is opened again.
 */
@Injectable({ providedIn: 'root' })
export class UnsavedNotesService {
  private readonly notes = new Map<string, UnsavedNote>();
  /** Counts the owners: a panel outlives its own by a moment. */
  private owner = 0;

  constructor() {
    inject(Actions)
      .pipe(ofType(...OWNER_CHANGES))
      .subscribe(() => {
        this.owner++;
        this.notes.clear();
      });
  }

  /** The present owner's place for a session or poster. */
  getKey(contentType: string, objectId: number): string {
    return `${this.owner}/${contentType}/${objectId}`;
  }

  keep(key: string, note: UnsavedNote): void {
    this.notes.set(key, note);
  }

  take(key: string): UnsavedNote | undefined {
    const note = this.notes.get(key);
    this.notes.delete(key);
    return note;
  }
}
