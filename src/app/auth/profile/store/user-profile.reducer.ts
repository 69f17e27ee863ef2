/*
 * Holds the loaded custom fields and links next to the flags of the page. Entering the page resets
 * the flags but not the data, the first answer ends `initialising`, and a save moves
 * `hasSaveFailed`.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { AuthenticationApiActions } from '@core/login/store/authentication.actions';
import { ProfilePageData } from '../user-profile.models';
import { UserProfileApiActions, UserProfilePageActions } from './user-profile.actions';

export interface UserProfilePageState {
  /**
   * True from entering the page until page data arrives or loading fails. It also decides whether
   * a failure is shown, as a later one leaves the state as it is.
   */
  initialising: boolean;
  /** There is nothing to show, since something could not be loaded. */
  hasFailed: boolean;
  /** Something of the last save was refused. */
  hasSaveFailed: boolean;
}

interface UserProfileState extends ProfilePageData {
  userProfilePageState: UserProfilePageState;
}

const initialState: UserProfileState = {
  customFields: [],
  socialInfo: [],
  userProfilePageState: { initialising: true, hasFailed: false, hasSaveFailed: false },
};

/**
 * Copies both levels, so that flags which the patch doesn't name keep their values and the former
 * state stays untouched.
 */
const patchPage = (state: UserProfileState, patch: Partial<UserProfilePageState>): UserProfileState => ({
  ...state,
  userProfilePageState: { ...state.userProfilePageState, ...patch },
});

export const userProfileFeature = createFeature({
  name: 'userProfile',
  reducer: createReducer(
    initialState,
    on(UserProfilePageActions.enterPage, (state) => patchPage(state, initialState.userProfilePageState)),
    on(UserProfileApiActions.getUserProfilePageDataSuccess, (state, { customFields, socialInfo }) =>
      patchPage({ ...state, customFields, socialInfo }, { initialising: false, hasFailed: false }),
    ),
    // A profile that is shown already stays.
    on(
      UserProfileApiActions.getUserProfilePageDataFailure,
      AuthenticationApiActions.refreshAuthenticatedPersonFailure,
      (state) =>
        state.userProfilePageState.initialising
          ? patchPage(state, { initialising: false, hasFailed: true })
          : state,
    ),
    on(UserProfilePageActions.updateProfile, (state) => patchPage(state, { hasSaveFailed: false })),
    on(UserProfileApiActions.updateProfileSuccess, (state, { customFields, socialInfo }) => ({
      ...state,
      customFields,
      socialInfo,
    })),
    on(UserProfileApiActions.updateProfileFailure, (state) => patchPage(state, { hasSaveFailed: true })),
  ),
});

/**
 * The feature carries a selector for each key of the state, such as `selectCustomFields` for
 * `customFields`, so renaming a key renames its selector.
 */
export const UserProfileSelectors = userProfileFeature;
