/*
 * Defines the actions for the account's settings and the person's data. Deleting and requesting
 * data each have a success and a failure, which carries the HTTP error; the two saves have
 * neither. Creator names come from the event texts: 'Delete User Data' becomes `deleteUserData`.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { PrivacySettings } from '@auth/terms/terms.models';
import { NotificationSettings } from '../account.models';

export const UserAccountActions = createActionGroup({
  source: 'User Account',
  events: {
    'Open Privacy Settings': emptyProps(),
    'Save Privacy Settings': props<{ settings: PrivacySettings }>(),
    'Open Notification Settings': emptyProps(),
    'Save Notification Settings': props<{ settings: NotificationSettings }>(),
    'Open User Deletion Prompt': emptyProps(),
    'Delete User Data': emptyProps(),
    'Delete User Data Success': emptyProps(),
    'Delete User Data Failure': props<{ error: HttpErrorResponse }>(),
    'Request User Data': emptyProps(),
    'Request User Data Success': emptyProps(),
    'Request User Data Failure': props<{ error: HttpErrorResponse }>(),
  },
});
