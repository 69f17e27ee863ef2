import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { PeopleStoreModule } from '@people/store/people-store.module';
import { ActivityFeedService } from './activity-feed.service';
import { ActivityFeedListPageComponent } from './list-page/list-page.component';
import { ActivityFeedPostPageComponent } from './post-page/post-page.component';
import { activityFeedFeature } from './store/activity-feed.reducer';
import { ActivityFeedEditPostModalEffects } from './store/edit-post-modal.effects';
import { ActivityFeedListEffects } from './store/list.effects';
import { ActivityFeedPostModalEffects } from './store/post-modal.effects';
import { ActivityFeedPostPageEffects } from './store/post-page.effects';
import { ActivityFeedPostEffects } from './store/post.effects';

@NgModule({
  imports: [
    PeopleStoreModule,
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
