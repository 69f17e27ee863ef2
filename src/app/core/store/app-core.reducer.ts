import { createFeature, createReducer, on } from '@ngrx/store';
import { AppCoreActions, AppCoreApiActions } from './app-core.actions';
import { AppSettings } from './app-settings.models';

export interface AppCoreState {
  /** From start, and from every "Initialise App", until the next success. */
  appInitialising: boolean;
  /** The last attempt to open `appName` failed, so that opening it again starts a new one. */
  appFailed: boolean;
  appName: string | undefined;
  appSettings: AppSettings | undefined;
  oneSignalUserId: string | undefined;
}

const initialState: AppCoreState = {
  appInitialising: true,
  appFailed: false,
  appName: undefined,
  appSettings: undefined,
  oneSignalUserId: undefined,
};

export const appCoreFeature = createFeature({
  name: 'appCore',
  reducer: createReducer(
    initialState,
    on(AppCoreActions.initialiseApp, (_, { appName }): AppCoreState => ({ ...initialState, appName })),
    on(AppCoreActions.initialiseAppSuccess, (state): AppCoreState => ({ ...state, appInitialising: false })),
    on(AppCoreActions.initialiseAppFailure, (state): AppCoreState => ({ ...state, appFailed: true })),
    on(AppCoreActions.setAppName, (state, { appName }): AppCoreState => ({ ...state, appName })),
    on(AppCoreApiActions.loadAppSettingsSuccess, (state, { appSettings }): AppCoreState => ({
      ...state,
      appSettings,
    })),
    on(AppCoreActions.initialisePushNotificationsSuccess, (state, { osUserId }): AppCoreState => ({
      ...state,
      oneSignalUserId: osUserId,
    })),
  ),
});

export const {
  selectAppInitialising,
  selectAppFailed,
  selectAppName,
  selectAppSettings,
  selectOneSignalUserId,
} = appCoreFeature;
