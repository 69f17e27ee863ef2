import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { SocialInfo } from '@auth/auth.models';
import { CustomFieldEntry, ProfileUpdate } from '../user-profile.models';

interface PageData {
  customFields: CustomFieldEntry[];
  socialInfo: SocialInfo[];
}

export const UserProfilePageActions = createActionGroup({
  source: 'User Profile Page',
  events: {
    'Enter Page': emptyProps(),
    'Leave Page': emptyProps(),
    'Update Profile': props<ProfileUpdate>(),
  },
});

export const UserProfileApiActions = createActionGroup({
  source: 'User Profile Api',
  events: {
    'Get User Profile Page Data Success': props<PageData>(),
    'Get User Profile Page Data Failure': props<{ error: HttpErrorResponse }>(),
    'Update Profile Success': props<PageData>(),
    'Update Profile Failure': props<{ error: HttpErrorResponse }>(),
  },
});
