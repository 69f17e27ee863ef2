import { createFeature, createReducer, on } from '@ngrx/store';
import { UserProfileApiActions } from '@auth/profile/store/user-profile.actions';
import { SocialInfo } from '@core/api-model/social-info';
import { BusinessCardDesign } from '../business-cards.models';
import { BusinessCardsActions } from './business-cards.actions';

/** What the signed-in person's card is made of, beside their profile. */
export interface BusinessCardsState {
  design: BusinessCardDesign | undefined;
  socialInfo: SocialInfo[] | undefined;
  /** One of the two could not be read. */
  hasFailed: boolean;
}

const initialState: BusinessCardsState = { design: undefined, socialInfo: undefined, hasFailed: false };

export const businessCardsFeature = createFeature({
  name: 'businessCards',
  reducer: createReducer(
    initialState,
    on(BusinessCardsActions.reset, (): BusinessCardsState => initialState),
    // The links are edited with the profile, where even a failed save may have changed some.
    on(
      UserProfileApiActions.updateProfileSuccess,
      UserProfileApiActions.updateProfileFailure,
      (state): BusinessCardsState => ({ ...state, socialInfo: undefined }),
    ),
    on(
      BusinessCardsActions.getMyCardDesign,
      BusinessCardsActions.getSocialInfo,
      (state): BusinessCardsState => ({ ...state, hasFailed: false }),
    ),
    on(BusinessCardsActions.getMyCardDesignSuccess, (state, { design }): BusinessCardsState => ({
      ...state,
      design,
    })),
    on(BusinessCardsActions.getSocialInfoSuccess, (state, { socialInfo }): BusinessCardsState => ({
      ...state,
      socialInfo,
    })),
    on(
      BusinessCardsActions.getMyCardDesignFailure,
      BusinessCardsActions.getSocialInfoFailure,
      (state): BusinessCardsState => ({ ...state, hasFailed: true }),
    ),
  ),
});
