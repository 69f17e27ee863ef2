import { inject, Injectable } from '@angular/core';
import { CurrentPersonService } from '@core/store/current-person.service';
import { NoteContent } from '@engagement/notes/notes.models';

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
  private readonly currentPerson = inject(CurrentPersonService);

  constructor() {
    this.currentPerson.changed$.subscribe(() => this.notes.clear());
  }

  /** The present person's place for a session or poster: a panel outlives its own by a moment. */
  getKey(contentType: string, objectId: number): string {
    return `${this.currentPerson.getKey()}/${contentType}/${objectId}`;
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
