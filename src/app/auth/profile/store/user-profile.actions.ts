/*
 * Defines the messages between the profile page, its effects and its reducer: one group for what
 * the page asks for, one for what the requests answer.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { ProfilePageData, ProfileUpdate } from '../user-profile.models';

/**
 * The creators are named after these texts, so 'Enter Page' gives `enterPage`, and changing a text
 * renames its creator.
 */
export const UserProfilePageActions = createActionGroup({
  source: 'User Profile Page',
  events: {
    'Enter Page': emptyProps(),
    'Leave Page': emptyProps(),
    'Update Profile': props<ProfileUpdate>(),
  },
});

/** Of the `RunningWritesService`. */
export const PROFILE_WRITE = 'profile';

export const UserProfileApiActions = createActionGroup({
  source: 'User Profile Api',
  events: {
    'Get User Profile Page Data Success': props<ProfilePageData>(),
    'Get User Profile Page Data Failure': props<{ error: HttpErrorResponse }>(),
    'Update Profile Success': props<ProfilePageData>(),
    'Update Profile Failure': props<{ error: HttpErrorResponse }>(),
    'Upload Image Success': emptyProps(),
    'Upload Image Failure': props<{ error: HttpErrorResponse }>(),
  },
});
