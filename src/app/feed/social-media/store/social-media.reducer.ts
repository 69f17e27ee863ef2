/*
 * Keeps the list page and the Twitter page in separate parts of one feature. Each part goes from
 * initialising to a module or a failure, and starts over on entering and on leaving. The Twitter
 * part then gathers pages of tweets at both ends, which a selector joins into one list.
 */
import { combineReducers, createFeature, createReducer, createSelector, on } from '@ngrx/store';
import { SocialMediaModuleData, TweetPage, TweetScrollDirection } from '../social-media.models';
import {
  SocialMediaApiActions,
  SocialMediaListPageActions,
  TwitterPageActions,
} from './social-media.actions';

/** Without a module after initialising, the page has failed to load. */
export interface SocialMediaPageState {
  /**
   * True until the first request has succeeded or failed, and again after leaving.
   */
  initialising: boolean;
  module?: SocialMediaModuleData;
}

export interface TwitterPageState extends SocialMediaPageState {
  /** The newest first. */
  pages: TweetPage[];
  /**
   * The end at which tweets are being fetched, unset when none are.
   */
  loadingSide?: TweetScrollDirection;
  /**
   * The end at which the last attempt failed. A new attempt at either end clears it.
   */
  failedSide?: TweetScrollDirection;
}

interface SocialMediaState {
  socialMediaListPageState: SocialMediaPageState;
  twitterPageState: TwitterPageState;
}

/**
 * Each case builds a fresh state instead of spreading the old one. So a retry shows the spinner
 * again, and no module is left over from an earlier visit.
 */
const listPageReducer = createReducer<SocialMediaPageState>(
  { initialising: true },
  on(
    SocialMediaListPageActions.enterPage,
    SocialMediaListPageActions.leavePage,
    (): SocialMediaPageState => ({
      initialising: true,
    }),
  ),
  on(
    SocialMediaApiActions.getSocialMediaListPageDataSuccess,
    (_, { socialMediaModule }): SocialMediaPageState => ({
      initialising: false,
      module: socialMediaModule,
    }),
  ),
  on(SocialMediaApiActions.getSocialMediaListPageDataFailure, (): SocialMediaPageState => ({
    initialising: false,
  })),
);

/**
 * Entering and leaving return this same object, so it must not be changed in place.
 */
const initialTwitterPage: TwitterPageState = { initialising: true, pages: [] };

/**
 * A side that is already loading keeps its mark: if previous is asked for while next is loading,
 * loadingSide stays next.
 */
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
    loadingSide: state.loadingSide ?? direction,
    failedSide: undefined,
  })),
  on(SocialMediaApiActions.getMoreTweetsSuccess, (state, { page, direction }): TwitterPageState => {
    // An empty page isn't kept, so that the ids to go on from stay.
    if (!page?.statuses.length) return { ...state, loadingSide: undefined };
    // Keeps the newest first: from [B], next gives [B, older] and previous gives [newer, B]. Being
    // a new array, it also makes the tweet selector compute its list again.
    const pages = direction === 'next' ? [...state.pages, page] : [page, ...state.pages];
    return { ...state, loadingSide: undefined, pages };
  }),
  on(SocialMediaApiActions.getMoreTweetsFailure, (state, { direction }): TwitterPageState => ({
    ...state,
    loadingSide: undefined,
    failedSide: direction,
  })),
);

/**
 * createFeature names selectors after the state's keys, as selectTwitterPageState after
 * twitterPageState. Renaming a key therefore renames the selector that the facade uses.
 */
export const socialMediaFeature = createFeature({
  name: 'socialMedia',
  reducer: combineReducers<SocialMediaState>({
    socialMediaListPageState: listPageReducer,
    twitterPageState: twitterPageReducer,
  }),
  // The inner selector narrows the state to its pages. When only loadingSide or failedSide
  // changes, the pages stay the same array and the joined list isn't built again, so its
  // subscribers aren't notified.
  extraSelectors: ({ selectTwitterPageState }) => ({
    selectTwitterStatuses: createSelector(
      createSelector(selectTwitterPageState, ({ pages }) => pages),
      (pages) => pages.flatMap(({ statuses }) => statuses),
    ),
  }),
});
