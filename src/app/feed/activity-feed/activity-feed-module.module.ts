/*
 * Ties the feed together for the router and the store: its two pages, its slice of the state, the
 * effects that answer its actions, and the service that opens its dialogs.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { ActivityFeedService } from './activity-feed.service';
import { ActivityFeedListPageComponent } from './list-page/activity-feed-list-page.component';
import { ActivityFeedPostPageComponent } from './post-page/activity-feed-post-page.component';
import { ActivityFeedEditPostModalEffects } from './store/activity-feed-edit-post-modal.effects';
import { ActivityFeedListEffects } from './store/activity-feed-list.effects';
import { ActivityFeedPostModalEffects } from './store/activity-feed-post-modal.effects';
import { ActivityFeedPostPageEffects } from './store/activity-feed-post-page.effects';
import { ActivityFeedPostEffects } from './store/activity-feed-post.effects';
import { activityFeedFeature } from './store/activity-feed.reducer';

/**
 * The list is at the empty path and a post one segment below it, so post 7 is at "7" under the
 * feed's own route. The state and effects are registered when this module loads, which needs the
 * root store and root effects to exist already. ActivityFeedService is not provided in root, so
 * without the entry in providers it could not be injected.
 */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: ActivityFeedListPageComponent },
      {
        path: ':postId',
        component: ActivityFeedPostPageComponent,
        data: { title: { static: 'PAGE_TITLE_FEED_POST' } },
      },
    ]),
    StoreModule.forFeature(activityFeedFeature),
    EffectsModule.forFeature([
      ActivityFeedEditPostModalEffects,
      ActivityFeedListEffects,
      ActivityFeedPostEffects,
      ActivityFeedPostModalEffects,
      ActivityFeedPostPageEffects,
    ]),
  ],
  providers: [ActivityFeedService],
})
export class ActivityFeedModuleModule {}
