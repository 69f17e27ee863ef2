/*
 * Keeps the open event app's name, its settings and how far its opening has come. `initialiseApp`
 * throws away everything of the former app and keeps only the new name; later actions fill in the
 * rest, each leaving the other fields as they are.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { AppCoreActions, AppCoreApiActions } from './app-core.actions';
import { AppSettings } from './app-settings.models';

export interface AppCoreState {
  /** From start, and from every "Initialise App", until the next success. */
  appInitialising: boolean;
  /** The last attempt to open `appName` failed, so that opening it again starts a new one. */
  hasAppFailed: boolean;
  appName: string | undefined;
  /**
   * Undefined from `initialiseApp` until the answer arrives; `loadAppSettings$` compares new
   * settings with this.
   */
  appSettings: AppSettings | undefined;
  oneSignalUserId: string | undefined;
}

const initialState: AppCoreState = {
  appInitialising: true,
  hasAppFailed: false,
  appName: undefined,
  appSettings: undefined,
  oneSignalUserId: undefined,
};

/**
 * `homepageMissing` sets only the homepage to null, so that going home falls back to the app's
 * bare address; without settings it changes nothing.
 */
export const appCoreFeature = createFeature({
  name: 'appCore',
  reducer: createReducer(
    initialState,
    on(AppCoreActions.initialiseApp, (_, { appName }): AppCoreState => ({ ...initialState, appName })),
    on(AppCoreActions.initialiseAppSuccess, (state): AppCoreState => ({ ...state, appInitialising: false })),
    on(AppCoreActions.initialiseAppFailure, (state): AppCoreState => ({ ...state, hasAppFailed: true })),
    on(AppCoreActions.setAppName, (state, { appName }): AppCoreState => ({ ...state, appName })),
    on(AppCoreApiActions.loadAppSettingsSuccess, (state, { appSettings }): AppCoreState => ({
      ...state,
      appSettings,
    })),
    on(AppCoreActions.homepageMissing, (state): AppCoreState => ({
      ...state,
      appSettings: state.appSettings && { ...state.appSettings, homepage: null },
    })),
    on(AppCoreActions.initialisePushNotificationsSuccess, (state, { osUserId }): AppCoreState => ({
      ...state,
      oneSignalUserId: osUserId,
    })),
  ),
});

export const {
  selectAppInitialising,
  selectAppName,
  selectAppSettings,
  selectHasAppFailed,
  selectOneSignalUserId,
} = appCoreFeature;
