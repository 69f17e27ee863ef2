/*
 * Opens the dialogs for setting up, renaming and deleting a device and returns their answers. It
 * changes neither store nor server itself; the effects decide what an answer leads to.
 */
import { inject, Injectable } from '@angular/core';
import { defaultIfEmpty, defer, Observable, switchMap } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { MfaDevice } from '@core/login/auth.models';

/** The dialogs about somebody's authenticator. */
@Injectable({ providedIn: 'root' })
export class UserMfaService {
  private readonly dialogs = inject(DialogService);

  /** Gives the device that was set up, if any. */
  showDeviceSetupDialog(): Observable<MfaDevice | undefined> {
    // The setup component is imported on subscription, which keeps its code out of the account
    // page's own bundle.
    return defer(() => import('./user-mfa-device-setup/user-mfa-device-setup.component')).pipe(
      switchMap(({ UserMfaDeviceSetupComponent }) =>
        this.dialogs.openDialog<MfaDevice>({
          component: UserMfaDeviceSetupComponent,
          cssClass: 'user-device-setup-modal',
        }),
      ),
    );
  }

  /**
   * Answers in any case: a dialog that ends without a value counts as `false`. Callers must
   * therefore check the value, as an emission alone is no consent. The device's name is passed
   * along as the subject.
   */
  openDeleteConfirmationModal({ device_name }: MfaDevice): Observable<boolean> {
    return this.dialogs
      .showConfirm({
        title: 'ACCOUNT_SETTINGS_DELETE',
        message: 'ACCOUNT_SETTINGS_CONFIRM_DELETE_MESSAGE',
        cancelText: 'ACCOUNT_SETTINGS_VERIFICATION_EDIT_MODAL_CANCEL',
        confirmText: 'ACCOUNT_SETTINGS_CONFIRM_DELETE',
        subject: device_name,
      })
      .pipe(defaultIfEmpty(false));
  }

  /** Gives the entered name, and ends without a value when the dialog is closed without saving. */
  openEditDeviceModal({ device_name }: MfaDevice): Observable<string> {
    // The field starts with the present name. The answer comes back as it was entered, so trimming
    // and refusing an empty name are up to the caller.
    return this.dialogs.askForText(
      {
        title: 'ACCOUNT_SETTINGS_VERIFICATION_EDIT_MODAL_TITLE',
        message: 'ACCOUNT_SETTINGS_VERIFICATION_DEVICE_NAME',
        cancelText: 'ACCOUNT_SETTINGS_VERIFICATION_EDIT_MODAL_CANCEL',
        confirmText: 'ACCOUNT_SETTINGS_VERIFICATION_EDIT_MODAL_SAVE',
      },
      { id: 'device_name', name: 'device_name', value: device_name },
    );
  }
}
