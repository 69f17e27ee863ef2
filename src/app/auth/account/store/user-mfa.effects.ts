/*
 * Loads, adds, renames and removes MFA devices. Renaming and removing run through a chain: one
 * effect opens a dialog, its answer becomes a second action, and another effect sends the request
 * for it. Success actions go to the reducer, which adjusts the list, while failed changes end in a
 * toast.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { exhaustMap, filter, map, mergeMap, switchMap, tap } from 'rxjs';
import { MfaApiService } from '@core/login/mfa-api.service';
import { ToastService } from '@core/notifications/toast.service';
import { injectAppRequest } from '@core/store/app-request';
import { UserMfaService } from '../user-mfa.service';
import { UserMfaActions } from './user-mfa.actions';

@Injectable()
export class UserMfaEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(MfaApiService);
  private readonly toasts = inject(ToastService);
  private readonly userMfaService = inject(UserMfaService);
  private readonly request = injectAppRequest();

  /**
   * Runs when the device list is created and when it is loaded again. switchMap drops the answer
   * of an earlier load, so an old list can't overwrite a newer one.
   */
  readonly fetchDevices$ = createEffect(() =>
    this.actions$.pipe(
      ofType(UserMfaActions.createComponent),
      switchMap(() =>
        this.request(
          (appName) => this.api.getDevices(appName),
          (devices) => UserMfaActions.fetchDevicesSuccess({ devices }),
          UserMfaActions.fetchDevicesFailure,
        ),
      ),
    ),
  );

  /**
   * The setup dialog has already had the device checked by the server, so there is no request
   * here, just the news for the reducer. A dialog closed without a device is filtered out.
   */
  readonly addDevice$ = createEffect(() =>
    this.actions$.pipe(
      ofType(UserMfaActions.addDevice),
      exhaustMap(() => this.userMfaService.showDeviceSetupDialog()),
      filter((device) => !!device),
      map((calibratedDevice) => UserMfaActions.verifyDeviceSuccess({ calibratedDevice })),
    ),
  );

  /**
   * Trims before it checks: "  Work phone " is sent as "Work phone", and a name of nothing but
   * spaces is dropped without a request. The inner pipe keeps `device` within reach for its id.
   */
  readonly openEditDeviceModal$ = createEffect(() =>
    this.actions$.pipe(
      ofType(UserMfaActions.openEditDeviceModal),
      exhaustMap(({ device }) =>
        this.userMfaService.openEditDeviceModal(device).pipe(
          map((name) => name.trim()),
          filter((name) => !!name),
          map((device_name) => UserMfaActions.updateDevice({ deviceId: device.id, device: { device_name } })),
        ),
      ),
    ),
  );

  /**
   * mergeMap lets renamings of several devices run side by side; switchMap would lose the answer
   * to the first when a second starts.
   */
  readonly updateDevice$ = createEffect(() =>
    this.actions$.pipe(
      ofType(UserMfaActions.updateDevice),
      mergeMap(({ deviceId, device }) =>
        this.request(
          (appName) => this.api.updateDevice(appName, deviceId, device),
          (updated) => {
            // The toast is shown here because the success action itself only reaches the reducer,
            // which must stay free of side effects.
            this.toasts.success('ACCOUNT_SETTINGS_VERIFICATION_EDIT_MODAL_SUCCESS');
            // Passes on the device from the server's answer rather than the name that was typed,
            // so the list shows what was stored.
            return UserMfaActions.updateDeviceSuccess({ device: updated });
          },
          UserMfaActions.updateDeviceFailure,
        ),
      ),
    ),
  );

  /**
   * A refusal arrives as `false` and ends at the filter. From here on the id is enough, so the
   * confirmed action no longer carries the whole device.
   */
  readonly confirmDelete$ = createEffect(() =>
    this.actions$.pipe(
      ofType(UserMfaActions.deleteDevice),
      exhaustMap(({ device }) =>
        this.userMfaService.openDeleteConfirmationModal(device).pipe(
          filter(Boolean),
          map(() => UserMfaActions.confirmDeleteDevice({ deviceId: device.id })),
        ),
      ),
    ),
  );

  /**
   * The device leaves the list after the server has agreed; until then, and after a failure, it
   * stays visible. Deletions of different devices don't cancel each other.
   */
  readonly deleteDevice$ = createEffect(() =>
    this.actions$.pipe(
      ofType(UserMfaActions.confirmDeleteDevice),
      mergeMap(({ deviceId }) =>
        this.request(
          (appName) => this.api.deleteDevice(appName, deviceId),
          () => {
            this.toasts.success('ACCOUNT_SETTINGS_VERIFICATION_DELETE_SUCCESS');
            return UserMfaActions.deleteDeviceSuccess({ deviceId });
          },
          UserMfaActions.deleteDeviceFailure,
        ),
      ),
    ),
  );

  /**
   * A failed load is left out on purpose of the list: the reducer records it in `hasFailed`, which
   * the device component reads. Here the list is still valid, so a passing toast will do.
   */
  readonly reportFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(UserMfaActions.updateDeviceFailure, UserMfaActions.deleteDeviceFailure),
        tap(({ error }) => this.toasts.failure(error)),
      ),
    { dispatch: false },
  );
}
