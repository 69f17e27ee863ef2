/*
 * Submits a new post and shows toasts for the uploads of its attachment. The uploads do not run
 * here: their outcomes arrive as actions, which the reducer of the new post partly handles as
 * well. The toast effects dispatch nothing, while submitting ends in a success or failure action.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { filter, mergeMap, tap } from 'rxjs';
import { ToastService } from '@core/notifications/toast.service';
import { injectAppRequest } from '@core/store/app-request';
import { RunningWritesService } from '@core/store/running-writes.service';
import { ActivityFeedApiService } from '../activity-feed-api.service';
import { ActivityFeedApiActions, ActivityFeedPostModalActions } from './activity-feed.actions';
import { WriteKey } from './write-keys';

@Injectable()
export class ActivityFeedPostModalEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(ActivityFeedApiService);
  private readonly request = injectAppRequest();
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);

  /**
   * All submissions share one key, unlike edits, whose key depends on the post. The onSent
   * callback runs after the server's answer and before submitPostSuccess, upon which the list
   * empties itself and loads its first page again. On failure it does not run, so the caller can
   * tell that nothing was sent.
   */
  readonly submitPost$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ActivityFeedPostModalActions.submit),
      mergeMap(({ moduleId, text, photo, video, onSent }) =>
        this.writes.once(
          WriteKey.newPost,
          this.request(
            (appName) =>
              this.api.submitPost(appName, moduleId, { text, photo, video }).pipe(tap(() => onSent())),
            () => ActivityFeedApiActions.submitPostSuccess(),
            ActivityFeedApiActions.writeFailure,
          ),
        ),
      ),
    ),
  );

  readonly videoUploadSuccessToast$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ActivityFeedApiActions.uploadVideoSuccess),
        tap(() => this.toasts.success('ACTIVITY_FEED_POST_MODAL_TOAST_VIDEO_UPLOADED')),
      ),
    { dispatch: false },
  );

  /**
   * Cancelling has an action of its own, so it gives a plain notice and not the error message of a
   * failed upload.
   */
  readonly videoUploadCancelledToast$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ActivityFeedApiActions.uploadVideoCancelled),
        tap(() => this.toasts.notify('ACTIVITY_FEED_POST_MODAL_TOAST_VIDEO_CANCELLED')),
      ),
    { dispatch: false },
  );

  readonly videoUploadFailureToast$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ActivityFeedApiActions.uploadVideoFailure),
        tap(({ error }) => this.toasts.failure(error, 'ACTIVITY_FEED_POST_MODAL_TOAST_VIDEO_FAILED')),
      ),
    { dispatch: false },
  );

  /**
   * Only the toast depends on the kind of error. The reducer clears the attachment on each
   * uploadImageFailure, so closing the picker also ends the waiting state.
   */
  readonly imageUploadFailureToast$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ActivityFeedApiActions.uploadImageFailure),
        // Who closes a phone's picker without a choice comes here too, but not with a failed request.
        filter(({ error }) => error instanceof HttpErrorResponse),
        tap(({ error }) => this.toasts.failure(error, 'IMAGE_UPLOAD_ERROR')),
      ),
    { dispatch: false },
  );
}
