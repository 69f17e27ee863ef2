/*
 * Carries out what the page of a single note asks for: loading, saving text and images, and going
 * elsewhere afterwards. Each save passes through `NotesRequestsService`, which queues it and reads
 * the list anew, and the resulting action then drives the toasts and the way back. Text and image
 * changes share `update`, which merges a change into the note held in the store.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import { EMPTY, filter, map, merge, mergeMap, Observable, of, switchMap, takeUntil, tap } from 'rxjs';
import { ToastService } from '@core/notifications/toast.service';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { readRouteId } from '@core/routing/route-id';
import { RoutePath, UserPagePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { currentValue } from '@core/store/current-value';
import { DraftsService } from '@core/store/drafts.service';
import { getNoteDraft } from '../note-draft';
import { backInSight$ } from '../note-writes';
import { NotesApiService } from '../notes-api.service';
import { Note, NoteContent, NotesRouteParam } from '../notes.models';
import { NotesFacadeService } from './notes-facade.service';
import { NotesRequestsService } from './notes-requests.service';
import { NotePageActions, NotesApiActions } from './notes.actions';

@Injectable()
export class NotePageEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(NotesApiService);
  private readonly drafts = inject(DraftsService);
  private readonly facade = inject(NotesFacadeService);
  private readonly history = inject(NavigationHistoryService);
  private readonly requests = inject(NotesRequestsService);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly toasts = inject(ToastService);

  /**
   * Notes are read on entering and again whenever the document becomes visible. Only the first
   * read reports a failure; later ones give an empty list of actions, so notes already on screen
   * are not replaced by an error. `leavePage` ends both, and entering again drops the earlier
   * subscription.
   */
  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotePageActions.enterPage),
      switchMap(() =>
        merge(
          this.load(NotesApiActions.loadNotePageDataFailure),
          backInSight$.pipe(switchMap(() => this.load(() => []))),
        ).pipe(takeUntil(this.actions$.pipe(ofType(NotePageActions.leavePage)))),
      ),
    ),
  );

  /**
   * `mergeMap` keeps every upload: `switchMap` would drop a save when the next image arrives. The
   * new list is worked out in the callback from the stored note, so `a` followed by uploads `b`
   * and `c` ends as `a`, `b`, `c`. A note whose images are null starts from an empty list.
   */
  readonly addImage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotePageActions.imageUploadSuccess),
      mergeMap(({ noteId, imageUrl }) =>
        this.requests.save(
          (appName) =>
            this.update(appName, noteId, ({ images }) => ({ images: [...(images ?? []), imageUrl] })),
          NotesApiActions.updateNoteImagesSuccess,
          NotesApiActions.updateNoteImagesFailure,
        ),
      ),
    ),
  );

  /**
   * Images are told apart by URL, so a URL that occurs twice goes altogether. One that is not
   * there leaves the list as it was, and the note is still sent.
   */
  readonly removeImage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotePageActions.deleteNoteImage),
      mergeMap(({ noteId, imageUrl }) =>
        this.requests.save(
          (appName) =>
            this.update(appName, noteId, ({ images }) => ({
              images: (images ?? []).filter((url) => url !== imageUrl),
            })),
          NotesApiActions.deleteNoteImageSuccess,
          NotesApiActions.deleteNoteImageFailure,
        ),
      ),
    ),
  );

  readonly submit$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotePageActions.submitNote),
      mergeMap(({ noteId, title, text }) => {
        // The draft is emptied only after the server has taken the text. If the save fails, it
        // stays and the user's words are not lost. Reading the list afterwards has no say in this.
        const draft = getNoteDraft(this.drafts, noteId);
        return this.requests.save(
          (appName) =>
            this.update(appName, noteId, () => ({ title, body: text })).pipe(
              tap(() => draft.value.set(undefined)),
            ),
          NotesApiActions.submitNoteSuccess,
          NotesApiActions.submitNoteFailure,
        );
      }),
    ),
  );

  // Who has gone on meanwhile stays where they are; who came by a link has no way back but the list.
  readonly goBack$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotesApiActions.submitNoteSuccess),
      concatLatestFrom(() => [this.routing.getRouteParams(), this.history.canGoBack()]),
      filter(([{ noteId }, params]) => noteId === readRouteId(params, NotesRouteParam.noteId)),
      mergeMap(([, , canGoBack]) => {
        // Router parameters and history are looked at when the save succeeds, not when it was
        // submitted, so only the note still open gets this far.
        if (!canGoBack) return of(AppRoutingActions.goToAppUserPage({ urlSegments: [UserPagePath.notes] }));
        // This navigates by itself, so there is no action left to dispatch.
        this.history.back();
        return EMPTY;
      }),
    ),
  );

  readonly openSession$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotePageActions.selectSession),
      map(({ sessionId }) => AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.session, sessionId] })),
    ),
  );

  /**
   * Removing an image succeeds without a toast. `dispatch: false` is needed here: `tap` passes the
   * same action on, and dispatching it again would repeat the effect without end.
   */
  readonly tellSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(NotesApiActions.submitNoteSuccess, NotesApiActions.updateNoteImagesSuccess),
        tap(({ type }) =>
          this.toasts.success(
            type === NotesApiActions.submitNoteSuccess.type ? 'NOTES_SAVED' : 'NOTES_UPLOADED',
          ),
        ),
      ),
    { dispatch: false },
  );

  /**
   * Like the success toasts, this must not dispatch, or each failure would set itself off again.
   */
  readonly tellFailedSave$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          NotesApiActions.submitNoteFailure,
          NotesApiActions.updateNoteImagesFailure,
          NotesApiActions.deleteNoteImageFailure,
        ),
        tap(({ error }) => this.toasts.failure(error, 'NOTES_NOT_UPLOADED')),
      ),
    { dispatch: false },
  );

  /**
   * Both reads of the page share the success action and differ in what a failure becomes.
   */
  private load(fail: Parameters<NotesRequestsService['load']>[1]): Observable<Action> {
    return this.requests.load(NotesApiActions.loadNotePageDataSuccess, fail);
  }

  /** Builds on what the save before it has left. */
  private update(
    appName: string,
    noteId: number,
    change: (note: Note) => Partial<NoteContent>,
  ): Observable<Note> {
    // Read at the moment of the call. A note captured when the user acted could lack the changes
    // of a save that was still waiting or running.
    const note = currentValue(this.facade.getNote(noteId));
    // Without the stored note there would be neither an id for the address nor the fields that the
    // change leaves alone.
    if (!note) throw new Error(`The user has no note ${noteId}.`);
    // The change is spread last so that it wins. A change of `images` sends the stored title and
    // body along, and a change of title and body sends the stored images.
    return this.api.updateNote(appName, { ...note, ...change(note) });
  }
}
