/*
 * Keeps the booking rules of the open app for the features that need them. Opening any app empties
 * the slice, so the rules of one event don't show in the next.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { AppCoreActions } from './app-core.actions';
import { GlobalSettingsActions } from './global-settings.actions';
import { MeetingBookingConfig } from './global-settings.models';

export interface GlobalSettingsState {
  /**
   * Undefined before the answer; a failed request leaves it as it was.
   */
  meetingBookingConfig: MeetingBookingConfig | undefined;
}

const initialState: GlobalSettingsState = { meetingBookingConfig: undefined };

/** What several features need to know of the open app beyond its settings record. */
export const globalSettingsFeature = createFeature({
  name: 'globalSettings',
  reducer: createReducer(
    initialState,
    on(AppCoreActions.initialiseApp, () => initialState),
    on(GlobalSettingsActions.fetchMeetingConfigSuccess, (_, { config }): GlobalSettingsState => ({
      meetingBookingConfig: config,
    })),
  ),
});
