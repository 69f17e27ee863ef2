import { combineReducers, createFeature, createReducer, createSelector, on } from '@ngrx/store';
import { SocialMediaModuleData, TweetPage, TweetScrollDirection } from '../social-media.models';
import {
  SocialMediaApiActions,
  SocialMediaListPageActions,
  TwitterPageActions,
} from './social-media.actions';

/** Without a module after initialising, the page has failed to load. */
export interface ListPageState {
  initialising: boolean;
  module?: SocialMediaModuleData;
}

export interface TwitterPageState extends ListPageState {
  /** The newest first. */
  pages: TweetPage[];
  loading?: TweetScrollDirection;
  failed?: TweetScrollDirection;
}

interface SocialMediaState {
  socialMediaListPageState: ListPageState;
  twitterPageState: TwitterPageState;
}

const listPageReducer = createReducer<ListPageState>(
  { initialising: true },
  on(SocialMediaListPageActions.enterPage, SocialMediaListPageActions.leavePage, (): ListPageState => ({
    initialising: true,
  })),
  on(SocialMediaApiActions.getSocialMediaListPageDataSuccess, (_, { socialMediaModule }): ListPageState => ({
    initialising: false,
    module: socialMediaModule,
  })),
  on(SocialMediaApiActions.getSocialMediaListPageDataFailure, (): ListPageState => ({ initialising: false })),
);

const initialTwitterPage: TwitterPageState = { initialising: true, pages: [] };

const twitterPageReducer = createReducer(
  initialTwitterPage,
  on(TwitterPageActions.enterPage, TwitterPageActions.leavePage, (): TwitterPageState => initialTwitterPage),
  on(SocialMediaApiActions.getTwitterPageDataSuccess, (_, { page, module }): TwitterPageState => ({
    initialising: false,
    module,
    pages: [page],
  })),
  on(SocialMediaApiActions.getTwitterPageDataFailure, (): TwitterPageState => ({
    initialising: false,
    pages: [],
  })),
  on(TwitterPageActions.getMoreTweets, (state, { direction }): TwitterPageState => ({
    ...state,
    loading: state.loading ?? direction,
    failed: undefined,
  })),
  on(SocialMediaApiActions.getMoreTweetsSuccess, (state, { page, direction }): TwitterPageState => {
    // An empty page isn't kept, so that the ids to go on from stay.
    if (!page?.statuses.length) return { ...state, loading: undefined };
    const pages = direction === 'next' ? [...state.pages, page] : [page, ...state.pages];
    return { ...state, loading: undefined, pages };
  }),
  on(SocialMediaApiActions.getMoreTweetsFailure, (state, { direction }): TwitterPageState => ({
    ...state,
    loading: undefined,
    failed: direction,
  })),
);

export const socialMediaFeature = createFeature({
  name: 'socialMedia',
  reducer: combineReducers<SocialMediaState>({
    socialMediaListPageState: listPageReducer,
    twitterPageState: twitterPageReducer,
  }),
  extraSelectors: ({ selectTwitterPageState }) => ({
    selectTwitterStatuses: createSelector(
      createSelector(selectTwitterPageState, ({ pages }) => pages),
      (pages) => pages.flatMap(({ statuses }) => statuses),
    ),
  }),
});
