/*
 * Keeps the list of MFA devices for the account area, together with the state of its loading.
 * Opening the device list resets everything and marks the load as running; its success or failure
 * ends that. Later successes change the list in place, without fetching it again.
 */
import { combineReducers, createFeature, createReducer, createSelector, on } from '@ngrx/store';
import { MfaDevice } from '@core/login/auth.models';
import { UserMfaActions } from './user-mfa.actions';

interface UserMfaState {
  initialising: boolean;
  /** The devices could not be read, so nobody knows whether there are any. */
  hasFailed: boolean;
  devices: MfaDevice[];
}

/**
 * Also the base of each reset, so a field added here is cleared with the others when the list is
 * opened again.
 */
const initialState: UserMfaState = { initialising: false, hasFailed: false, devices: [] };

/**
 * With devices 3 and 5, verifying 7 gives 7, 3, 5; updating 5 keeps its position, and deleting 3
 * leaves 7, 5. An update or deletion of an unknown id changes no entry.
 */
const mfaReducer = createReducer(
  initialState,
  // The devices of the last visit may be another person's.
  on(UserMfaActions.createComponent, (): UserMfaState => ({ ...initialState, initialising: true })),
  on(UserMfaActions.fetchDevicesSuccess, (state, { devices }): UserMfaState => ({
    ...state,
    initialising: false,
    devices,
  })),
  on(UserMfaActions.fetchDevicesFailure, (state): UserMfaState => ({
    ...state,
    initialising: false,
    hasFailed: true,
  })),
  on(UserMfaActions.verifyDeviceSuccess, (state, { calibratedDevice }): UserMfaState => ({
    ...state,
    devices: [calibratedDevice, ...state.devices],
  })),
  on(UserMfaActions.updateDeviceSuccess, (state, { device }): UserMfaState => ({
    ...state,
    devices: state.devices.map((other) => (other.id === device.id ? device : other)),
  })),
  on(UserMfaActions.deleteDeviceSuccess, (state, { deviceId }): UserMfaState => ({
    ...state,
    devices: state.devices.filter(({ id }) => id !== deviceId),
  })),
);

const reducer = combineReducers({ mfa: mfaReducer });

export const userAccountFeature = createFeature({
  name: 'userAccount',
  reducer,
  // The key `mfa` in combineReducers is what makes createFeature generate `selectMfa`; renaming
  // one means renaming the other.
  extraSelectors: ({ selectMfa }) => ({
    selectMfaInitialising: createSelector(selectMfa, ({ initialising }) => initialising),
    selectHasMfaFailed: createSelector(selectMfa, ({ hasFailed }) => hasFailed),
    selectMfaDevices: createSelector(selectMfa, ({ devices }) => devices),
  }),
});
