/*
 * Defines what the list page and the Twitter page can ask for and how the requests end. Page
 * actions reset or mark the state, and those of the list page also start its effects. The Api
 * actions bring the results to the reducer; a loaded list also goes to the effect that opens a
 * sole network.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { Network } from '../networks';
import {
  SocialMediaModuleData,
  TweetPage,
  TweetScrollDirection,
  TwitterPageMode,
} from '../social-media.models';

/**
 * Says which tweets are meant, as one module has a feed for its account and another for its
 * hashtags.
 */
export interface TweetFeed {
  moduleId: number;
  mode: TwitterPageMode;
}

/**
 * The source is part of each action's type, so Leave Page here and on the Twitter page are
 * different actions, and leaving one doesn't reset the other.
 */
export const SocialMediaListPageActions = createActionGroup({
  source: 'Social Media List Page',
  events: {
    'Enter Page': props<{ socialMediaModuleId: number }>(),
    'Go To Network': props<{ moduleId: number; network: Network; replaceUrl?: boolean }>(),
    'Leave Page': emptyProps(),
  },
});

export const TwitterPageActions = createActionGroup({
  source: 'Twitter Page',
  events: {
    'Enter Page': props<TweetFeed>(),
    'Get More Tweets': props<TweetFeed & { direction: TweetScrollDirection }>(),
    'Leave Page': emptyProps(),
  },
});

/**
 * Results for more tweets name their direction, which tells the reducer at which end to add the
 * page or show the failure. A success may come without a page and then only ends the loading.
 */
export const SocialMediaApiActions = createActionGroup({
  source: 'Social Media Api',
  events: {
    'Get Social Media List Page Data Success': props<{ socialMediaModule: SocialMediaModuleData }>(),
    'Get Social Media List Page Data Failure': props<{ error: HttpErrorResponse }>(),
    'Get Twitter Page Data Success': props<{ page: TweetPage; module: SocialMediaModuleData }>(),
    'Get Twitter Page Data Failure': props<{ error: HttpErrorResponse }>(),
    'Get More Tweets Success': props<{ page?: TweetPage; direction: TweetScrollDirection }>(),
    'Get More Tweets Failure': props<{ error: HttpErrorResponse; direction: TweetScrollDirection }>(),
  },
});
