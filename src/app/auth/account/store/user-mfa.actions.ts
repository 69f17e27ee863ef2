/*
 * Names the events that pass between the device components, the effects and the reducer. Asking
 * and doing are separate steps: the edit and delete events open a dialog, and its answer leads to
 * the event that sends the request.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { MfaDevice } from '@core/login/auth.models';

/**
 * The creators get their names from these keys: 'Verify Device Success' becomes
 * `verifyDeviceSuccess`.
 */
export const UserMfaActions = createActionGroup({
  source: 'User Mfa',
  events: {
    'Create Component': emptyProps(),
    'Fetch Devices Success': props<{ devices: MfaDevice[] }>(),
    'Fetch Devices Failure': props<{ error: HttpErrorResponse }>(),
    'Add Device': emptyProps(),
    'Verify Device Success': props<{ calibratedDevice: MfaDevice }>(),
    'Open Edit Device Modal': props<{ device: MfaDevice }>(),
    'Update Device': props<{ deviceId: number; device: Pick<MfaDevice, 'device_name'> }>(),
    'Update Device Success': props<{ device: MfaDevice }>(),
    'Update Device Failure': props<{ error: HttpErrorResponse }>(),
    'Delete Device': props<{ device: MfaDevice }>(),
    'Confirm Delete Device': props<{ deviceId: number }>(),
    'Delete Device Success': props<{ deviceId: number }>(),
    'Delete Device Failure': props<{ error: HttpErrorResponse }>(),
  },
});
