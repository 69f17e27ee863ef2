/*
 * Tells how the request for the booking rules went. Only success carries data; a failure gives no
 * reason.
 */
import { createAction, props } from '@ngrx/store';
import { MeetingBookingConfig } from './global-settings.models';

export const GlobalSettingsActions = {
  fetchMeetingConfig: createAction('[Global Settings] Fetch meeting config'),
  fetchMeetingConfigSuccess: createAction(
    '[Global Settings] Fetch meeting config success',
    props<{ config: MeetingBookingConfig }>(),
  ),
  fetchMeetingConfigFailure: createAction('[Global Settings] Fetch meeting config failure'),
};
