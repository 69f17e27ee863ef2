import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { FeedPostComment } from '../activity-feed.models';
import { activityFeedFeature, OpenView } from './activity-feed.reducer';
import { ActivityFeedListState } from './list.reducer';
import { ActivityFeedNewPostState } from './new-post.reducer';
import { ActivityFeedPostPageState } from './post-page.reducer';

@Injectable({ providedIn: 'root' })
export class ActivityFeedFacadeService {
  private readonly store = inject(Store);

  getView(): Observable<OpenView> {
    return this.store.select(activityFeedFeature.selectView);
  }

  getList(): Observable<ActivityFeedListState> {
    return this.store.select(activityFeedFeature.selectListState);
  }

  /** Whether the list has moved away from its first page. */
  getListShowTopSpinner(): Observable<boolean> {
    return this.store.select(activityFeedFeature.selectShowTopSpinner);
  }

  getListScrollBottomDisabled(): Observable<boolean> {
    return this.store.select(activityFeedFeature.selectScrollBottomDisabled);
  }

  getPostPage(): Observable<ActivityFeedPostPageState> {
    return this.store.select(activityFeedFeature.selectPostPageState);
  }

  getPostPageReplyingToComment(): Observable<FeedPostComment | undefined> {
    return this.store.select(activityFeedFeature.selectReplyingToComment);
  }

  getNewPost(): Observable<ActivityFeedNewPostState> {
    return this.store.select(activityFeedFeature.selectNewPostState);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
