/*
 * Names the login page's events. The source becomes a prefix, as in '[Login Page] Enter Page', and
 * two events carry a login step.
 */
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { LoginStep } from '../login.models';

export const LoginPageActions = createActionGroup({
  source: 'Login Page',
  events: {
    'Enter Page': props<{ loginStep: LoginStep }>(),
    'Leave Page': emptyProps(),
    'Back To Portal': emptyProps(),
    'Back To Container': emptyProps(),
    'Toggle Password Visibility': emptyProps(),
    'Go To Login Step': props<{ loginStep: LoginStep }>(),
  },
});
