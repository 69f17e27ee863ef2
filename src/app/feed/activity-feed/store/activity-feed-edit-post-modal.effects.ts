/*
 * Sends the edited text of a post to the server and reports the outcome as an action. Edits of
 * different posts may run side by side, each under a write key made from its post's id.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { mergeMap, tap } from 'rxjs';
import { injectAppRequest } from '@core/store/app-request';
import { RunningWritesService } from '@core/store/running-writes.service';
import { ActivityFeedApiService } from '../activity-feed-api.service';
import { ActivityFeedApiActions, ActivityFeedEditPostModalActions } from './activity-feed.actions';
import { WriteKey } from './write-keys';

@Injectable()
export class ActivityFeedEditPostModalEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(ActivityFeedApiService);
  private readonly request = injectAppRequest();
  private readonly writes = inject(RunningWritesService);

  /**
   * The onSent callback sits inside the request, so it runs when the server has answered and
   * before editPostSuccess goes out. A failed request skips it and ends in writeFailure.
   */
  readonly submitEditPost$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ActivityFeedEditPostModalActions.submit),
      mergeMap(({ moduleId, postId, text, onSent }) =>
        this.writes.once(
          WriteKey.editPost(postId),
          this.request(
            (appName) => this.api.editPost(appName, moduleId, postId, { text }).pipe(tap(() => onSent())),
            () => ActivityFeedApiActions.editPostSuccess({ postId, text }),
            ActivityFeedApiActions.writeFailure,
          ),
        ),
      ),
    ),
  );
}
