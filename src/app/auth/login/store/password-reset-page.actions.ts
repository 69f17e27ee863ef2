/*
 * Declares the actions with which the password reset page reports entering, leaving and
 * cancelling.
 */
import { createActionGroup, emptyProps } from '@ngrx/store';

export const PasswordResetPageActions = createActionGroup({
  source: 'Password Reset Page',
  events: {
    'Enter Page': emptyProps(),
    'Leave Page': emptyProps(),
    'Cancel Password Reset': emptyProps(),
  },
});
