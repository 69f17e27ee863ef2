/*
 * Reads and saves notes for the effects, and keeps the two from overtaking each other. Both go
 * through the turn of `SAVE_KEY`: a read starts after the saves ahead of it, and a save covers its
 * write and the read that follows. Outcomes come back as the actions that the caller's functions
 * build.
 */
import { inject, Injectable } from '@angular/core';
import { Action } from '@ngrx/store';
import { catchError, map, Observable, of, switchMap } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectAppRequest } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { RunningWritesService } from '@core/store/running-writes.service';
import { afterSaves, SAVE_KEY, withNote } from '../note-writes';
import { NotesApiService } from '../notes-api.service';
import { Note } from '../notes.models';
import { NotesFacadeService } from './notes-facade.service';

type Fail = Parameters<ReturnType<typeof injectAppRequest>>[2];

/** What the effects of both pages ask in the same way. */
@Injectable({ providedIn: 'root' })
export class NotesRequestsService {
  private readonly api = inject(NotesApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly facade = inject(NotesFacadeService);
  private readonly request = injectAppRequest();
  private readonly writes = inject(RunningWritesService);

  load(succeed: (answer: { notes: Note[] }) => Action, fail: Fail): Observable<Action> {
    // Notes belong to a person, so without one the user is sent to the login and no request is
    // made.
    if (!currentValue(this.authentication.getAuthenticatedPerson())) {
      return of(AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.login] }));
    }
    const read$ = this.request(
      (appName) => this.api.getNotes(appName),
      (notes) => succeed({ notes }),
      fail,
    );
    return afterSaves(this.writes, read$);
  }

  /** Saves a note when its turn has come, and reads all of them anew. */
  save(
    send: (appName: string) => Observable<Note>,
    succeed: (answer: { notes: Note[]; noteId: number }) => Action,
    fail: Fail,
  ): Observable<Action> {
    // `catchError` sits on the inner read, so a failed write still reaches `fail`. If only the
    // read fails, the stored list is patched: with notes 5 and 7, a saved 7 takes its old place
    // and a saved 9 goes to the end.
    const saveAndRead = (appName: string) =>
      send(appName).pipe(
        switchMap((saved) =>
          this.api.getNotes(appName).pipe(
            // The note is saved all the same.
            catchError(() => of(withNote(currentValue(this.facade.getAllNotes()) ?? [], saved))),
            map((notes) => ({ notes, noteId: saved.id })),
          ),
        ),
      );
    // The turn includes the read, so the next save does not start between the two.
    return this.writes.inTurn(SAVE_KEY, this.request(saveAndRead, succeed, fail));
  }
}
