/*
 * Sends the HTTP requests for the signed-in user's notes, with paths built under `/me/notes/` of
 * the given app. Each method returns HttpClient's cold observable, so a request goes out on
 * subscription, and again with each further one.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { NewNote, Note } from './notes.models';

/**
 * With no path this ends in `/me/notes/`, with `12/` in `/me/notes/12/`; callers bring their own
 * closing slash.
 */
const notesUrl = (appName: string, path = '') => ApiUrls.fullUrl(appName, `/me/notes/${path}`);

@Injectable({ providedIn: 'root' })
export class NotesApiService {
  private readonly http = inject(HttpClient);

  getNotes(appName: string): Observable<Note[]> {
    return this.http.get<Note[]>(notesUrl(appName), inBackground());
  }

  createNote(appName: string, note: NewNote): Observable<Note> {
    return this.http.post<Note>(notesUrl(appName), note);
  }

  updateNote(appName: string, note: Note): Observable<Note> {
    return this.http.patch<Note>(notesUrl(appName, apiPath`${note.id}/`), note);
  }

  deleteNote(appName: string, noteId: number): Observable<unknown> {
    return this.http.delete(notesUrl(appName, apiPath`${noteId}/`));
  }

  /** Has all of the user's notes sent to their address. */
  emailNotes(appName: string): Observable<unknown> {
    // HttpClient would otherwise parse the answer as JSON and fail on any other body.
    return this.http.get(notesUrl(appName, 'export/'), {
      params: { export_method: 'email' },
      responseType: 'blob',
    });
  }
}
