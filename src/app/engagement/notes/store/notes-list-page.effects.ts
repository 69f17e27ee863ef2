/*
 * Carries out what the list page asks for: loading, deleting, emailing, creating and opening
 * notes. Deletions and emails go straight to the request helper, while a creation also takes its
 * turn among the saves. Each write runs under a key in `RunningWritesService`, and its outcome
 * returns as an action that other effects here answer with a toast or a navigation.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { TranslateService } from '@ngx-translate/core';
import { filter, map, mergeMap, switchMap, takeUntil, tap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ToastService } from '@core/notifications/toast.service';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectAppRequest } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { DraftsService } from '@core/store/drafts.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { filterNil } from '@core/store/stream-operators';
import { getNoteDraft } from '../note-draft';
import { deletionKey, EMAIL_KEY } from '../note-writes';
import { NotesApiService } from '../notes-api.service';
import { NotesFacadeService } from './notes-facade.service';
import { NotesRequestsService } from './notes-requests.service';
import { NotesApiActions, NotesListPageActions } from './notes.actions';

@Injectable()
export class NotesListPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly api = inject(NotesApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly drafts = inject(DraftsService);
  private readonly facade = inject(NotesFacadeService);
  private readonly request = injectAppRequest();
  private readonly requests = inject(NotesRequestsService);
  private readonly toasts = inject(ToastService);
  private readonly translate = inject(TranslateService);
  private readonly writes = inject(RunningWritesService);

  /**
   * Leaving the page ends the read. The writes below have no such end, so a deletion or creation
   * goes on after the user has left.
   */
  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotesListPageActions.enterPage),
      switchMap(() =>
        this.requests
          .load(NotesApiActions.loadNotesListPageDataSuccess, NotesApiActions.loadNotesListPageDataFailure)
          .pipe(takeUntil(this.actions$.pipe(ofType(NotesListPageActions.leavePage)))),
      ),
    ),
  );

  /**
   * The person is read once per visit, not watched, so a later change of the login reports no
   * second view. Without a person nothing is reported.
   */
  readonly reportView$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(NotesListPageActions.enterPage),
        map(() => currentValue(this.authentication.getAuthenticatedPerson())),
        filterNil(),
        tap(({ user }) => this.analytics.emit(this.analyticsOptions.viewPage('user_notes', user))),
      ),
    { dispatch: false },
  );

  /**
   * Splits one request into an action per note: ids 3 and 5 become two `deleteNote` actions, and
   * an empty list becomes none. Each note then succeeds or fails by itself, and one failure does
   * not hold up the rest.
   */
  readonly deleteNotes$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotesListPageActions.deleteNotes),
      mergeMap(({ noteIds }) => noteIds.map((id) => NotesListPageActions.deleteNote({ id }))),
    ),
  );

  /**
   * `mergeMap` lets deletions run side by side; `switchMap` would abandon all but the last of
   * those that `deleteNotes` sends out together.
   */
  readonly deleteNote$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotesListPageActions.deleteNote),
      mergeMap(({ id }) => {
        // An unsaved draft goes with its note, but only once the server has deleted it. After a
        // failure both are still there.
        const draft = getNoteDraft(this.drafts, id);
        // The key contains the id, as in `note-deletion-3`, so deleting note 3 does not get in the
        // way of deleting note 5.
        return this.writes.once(
          deletionKey(id),
          this.request(
            (appName) => this.api.deleteNote(appName, id).pipe(tap(() => draft.value.set(undefined))),
            () => NotesApiActions.deleteNoteSuccess({ id }),
            NotesApiActions.deleteNoteFailure,
          ),
        );
      }),
    ),
  );

  /**
   * The page looks up the same `EMAIL_KEY` to show that sending is under way, so the two must not
   * drift apart. The answer's body is not used; its arrival counts as success.
   */
  readonly emailNotes$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotesListPageActions.emailNotes),
      mergeMap(() =>
        this.writes.once(
          EMAIL_KEY,
          this.request(
            (appName) => this.api.emailNotes(appName),
            () => NotesApiActions.emailNotesSuccess(),
            NotesApiActions.emailNotesFailure,
          ),
        ),
      ),
    ),
  );

  /**
   * The work under `note-creation` takes in the wait for the save turn and the reading of the
   * list, not just the POST. The title is translated at that moment and stored as plain text, so
   * it does not follow a later change of language.
   */
  readonly createNote$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotesListPageActions.createNote),
      map(() => currentValue(this.authentication.getAuthenticatedPerson())),
      filterNil(),
      mergeMap(({ user }) =>
        this.writes.once(
          'note-creation',
          this.requests.save(
            (app) =>
              this.api.createNote(app, { title: this.translate.instant('NOTES_GENERAL_NOTE'), app, user }),
            NotesApiActions.createNoteSuccess,
            NotesApiActions.createNoteFailure,
          ),
        ),
      ),
    ),
  );

  /**
   * A new note opens like a chosen one, since both actions carry `noteId`. A creation may finish
   * when there is no list page any more; its state is then undefined and the user is not pulled
   * away to the note.
   */
  readonly openNote$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotesListPageActions.selectNote, NotesApiActions.createNoteSuccess),
      concatLatestFrom(() => this.facade.getNotesListPageState()),
      filter(([, page]) => !!page),
      map(([{ noteId }]) => AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.note, noteId] })),
    ),
  );

  /**
   * Success means that the server accepted the request, which is all that can be told from here.
   */
  readonly confirmEmail$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(NotesApiActions.emailNotesSuccess),
        tap(() => this.toasts.success('NOTES_EMAIL_TOAST')),
      ),
    { dispatch: false },
  );

  /**
   * Deletions are sent one by one, so several that fail give a toast each.
   */
  readonly tellFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          NotesApiActions.deleteNoteFailure,
          NotesApiActions.emailNotesFailure,
          NotesApiActions.createNoteFailure,
        ),
        tap(({ error }) => this.toasts.failure(error)),
      ),
    { dispatch: false },
  );
}
