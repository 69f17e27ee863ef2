/*
 * Gives effects and components one way into the feed's part of the store: selectors out, actions
 * in. It holds no state of its own, so whoever injects it sees the same values.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { FeedPost, FeedPostComment } from '../activity-feed.models';
import { ActivityFeedListState } from './activity-feed-list.reducer';
import { ActivityFeedPostPageState } from './activity-feed-post-page.reducer';
import { OpenView } from './activity-feed.reducer';
import { ActivityFeedSelectors } from './activity-feed.selectors';

@Injectable({ providedIn: 'root' })
export class ActivityFeedFacadeService {
  private readonly store = inject(Store);

  /**
   * As with the other getters here, a subscriber gets the current value at once and later ones
   * only when the selected value has changed. Effects that read it for a single moment depend on
   * that first value.
   */
  getView(): Observable<OpenView> {
    return this.store.select(ActivityFeedSelectors.view);
  }

  getList(): Observable<ActivityFeedListState> {
    return this.store.select(ActivityFeedSelectors.list);
  }

  getListPosts(): Observable<FeedPost[]> {
    return this.store.select(ActivityFeedSelectors.listPosts);
  }

  getListShowTopSpinner(): Observable<boolean> {
    return this.store.select(ActivityFeedSelectors.listShowTopSpinner);
  }

  getListScrollBottomDisabled(): Observable<boolean> {
    return this.store.select(ActivityFeedSelectors.listScrollBottomDisabled);
  }

  getPostPage(): Observable<ActivityFeedPostPageState> {
    return this.store.select(ActivityFeedSelectors.postPage);
  }

  getPostPageReplyingToComment(): Observable<FeedPostComment | undefined> {
    return this.store.select(ActivityFeedSelectors.postPageReplyingToComment);
  }

  /**
   * Reducers have run by the time this returns, so a value read right afterwards already reflects
   * the action.
   */
  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
