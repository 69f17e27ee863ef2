import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable, switchMap, tap } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { markAsTold } from '@core/rest/request-failure';
import { DraftsService } from '@core/store/drafts.service';
import { getNoteDraft } from './note-draft';
import { NewNote, Note, NoteContent, WrittenNote } from './notes.models';

const notesUrl = (appName: string, path = '') => ApiUrls.fullUrl(appName, `/me/notes/${path}`);

@Injectable({ providedIn: 'root' })
export class NotesApiService {
  private readonly http = inject(HttpClient);
  private readonly drafts = inject(DraftsService);

  getNotes(appName: string): Observable<Note[]> {
    return this.http.get<Note[]>(notesUrl(appName), inBackground());
  }

  createNote(appName: string, note: NewNote): Observable<Note> {
    return this.http.post<Note>(notesUrl(appName), note);
  }

  updateNote(appName: string, note: Note): Observable<Note> {
    return this.http.patch<Note>(notesUrl(appName, apiPath`${note.id}/`), note);
  }

  /** Changes the note as other devices have left it: notes have no version that would tell. */
  changeNote(
    appName: string,
    noteId: number,
    change: (note: Note) => Partial<NoteContent>,
  ): Observable<Note> {
    return this.getNotes(appName).pipe(
      switchMap((notes) => {
        const note = notes.find(({ id }) => id === noteId);
        if (!note) throw new Error(`The user has no note ${noteId}.`);
        return this.updateNote(appName, { ...note, ...change(note) });
      }),
    );
  }

  /** Saves what was written, unless its editor has to ask first whether it may replace a newer text. */
  saveWritten(appName: string, noteId: number, written: WrittenNote): Observable<Note> {
    const draft = getNoteDraft(this.drafts, noteId);
    return this.changeNote(appName, noteId, (note) => {
      if (draft.mayReplace(note, written)) return { ...written, images: written.images ?? note.images };
      const conflict = new HttpErrorResponse({ status: 409 });
      markAsTold(conflict);
      throw conflict;
    }).pipe(tap((saved) => draft.settle(written, saved)));
  }

  deleteNote(appName: string, noteId: number): Observable<unknown> {
    const draft = getNoteDraft(this.drafts, noteId);
    return this.http.delete(notesUrl(appName, apiPath`${noteId}/`)).pipe(tap(() => draft.discard()));
  }

  /** Has all of the user's notes sent to their address. */
  emailNotes(appName: string): Observable<unknown> {
    return this.http.get(notesUrl(appName, 'export/'), {
      params: { export_method: 'email' },
      responseType: 'blob',
    });
  }
}
