import { concat, EMPTY, filter, fromEvent, Observable } from 'rxjs';
import { RunningWritesService } from '@core/store/running-writes.service';
import { Note } from './notes.models';

/** A save sends the whole note, so saves take turns, whichever page or panel makes them. */
export const SAVE_KEY = 'note-save';

export const EMAIL_KEY = 'notes-email';

export const deletionKey = (id: number) => `note-deletion-${id}`;

/** Who leaves while a note is being saved and comes back must not be given its old text to go on with. */
export function afterSaves<T>(writes: RunningWritesService, read$: Observable<T>): Observable<T> {
  return concat(writes.inTurn(SAVE_KEY, EMPTY), read$);
}

/** Somebody may have written on another device meanwhile: notes are announced by no message. */
export const backInSight$ = fromEvent(document, 'visibilitychange').pipe(filter(() => !document.hidden));

/** The list with the saved note in its place, or at the end. */
export function withNote(notes: Note[], saved: Note): Note[] {
  return notes.some(({ id }) => id === saved.id)
    ? notes.map((note) => (note.id === saved.id ? saved : note))
    : [...notes, saved];
}

export function toggleId(ids: readonly number[], id: number): number[] {
  return ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id];
}
