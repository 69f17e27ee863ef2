import { inject, Injectable, Injector } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { defaultIfEmpty, defer, firstValueFrom, Observable } from 'rxjs';
import { MfaDevice } from '@auth/auth.models';
import { DialogService } from '@ui/frame/dialog.service';
import { FocusService } from '@ui/frame/focus.service';

/** The dialogs about somebody's authenticator. */
@Injectable({ providedIn: 'root' })
export class UserMfaService {
  private readonly dialogService = inject(DialogService);
  private readonly focusService = inject(FocusService);
  private readonly injector = inject(Injector);
  private readonly translate = inject(TranslateService);

  /** Gives the device that was set up, if any. */
  showDeviceSetupDialog(): Observable<MfaDevice | undefined> {
    return defer(async () => {
      const [{ ModalController }, { UserMfaDeviceSetupComponent }] = await Promise.all([
        import('@ionic/angular/modal-controller'),
        import('./user-mfa-device-setup/user-mfa-device-setup.component'),
      ]);
      const modal = await this.injector
        .get(ModalController)
        .create({ component: UserMfaDeviceSetupComponent, cssClass: 'user-device-setup-modal' });
      void this.focusService.handleModalFocus(modal);
      await modal.present();
      return (await modal.onWillDismiss<MfaDevice>()).data;
    });
  }

  openDeleteConfirmationModal(): Observable<boolean> {
    return this.dialogService
      .showConfirm({
        title: 'ACCOUNT_SETTINGS_DELETE',
        message: 'ACCOUNT_SETTINGS_CONFIRM_DELETE_MESSAGE',
        cancelText: 'ACCOUNT_SETTINGS_VERIFICATION_EDIT_MODAL_CANCEL',
        confirmText: 'ACCOUNT_SETTINGS_CONFIRM_DELETE',
      })
      .pipe(defaultIfEmpty(false));
  }

  /** Gives the entered name, or nothing when the dialog was closed without saving. */
  openEditDeviceModal({ device_name }: MfaDevice): Observable<string | undefined> {
    return defer(async () => {
      const { AlertController } = await import('@ionic/angular/alert-controller');
      const texts: Record<string, string> = await firstValueFrom(
        this.translate.get([
          'ACCOUNT_SETTINGS_VERIFICATION_EDIT_MODAL_TITLE',
          'ACCOUNT_SETTINGS_VERIFICATION_EDIT_MODAL_CANCEL',
          'ACCOUNT_SETTINGS_VERIFICATION_EDIT_MODAL_SAVE',
          'ACCOUNT_SETTINGS_VERIFICATION_DEVICE_NAME',
        ]),
      );
      const label = texts['ACCOUNT_SETTINGS_VERIFICATION_DEVICE_NAME'];
      const alert = await this.injector.get(AlertController).create({
        header: texts['ACCOUNT_SETTINGS_VERIFICATION_EDIT_MODAL_TITLE'],
        cssClass: 'ov-dialog',
        inputs: [
          {
            id: 'device_name',
            name: 'device_name',
            type: 'text',
            value: device_name,
            placeholder: label,
            attributes: { 'aria-label': label },
          },
        ],
        buttons: [
          { text: texts['ACCOUNT_SETTINGS_VERIFICATION_EDIT_MODAL_CANCEL'], role: 'cancel' },
          { text: texts['ACCOUNT_SETTINGS_VERIFICATION_EDIT_MODAL_SAVE'], role: 'confirm' },
        ],
      });
      await alert.present();
      this.startWithInput(alert);
      const { role, data } = await alert.onDidDismiss<{ values: { device_name: string } }>();
      return role === 'confirm' ? data?.values.device_name : undefined;
    });
  }

  private startWithInput(alert: HTMLIonAlertElement): void {
    const input = alert.querySelector('input');
    input?.select();
    input?.addEventListener('keydown', ({ key }) => {
      if (key === 'Enter') alert.querySelector<HTMLElement>('.alert-button-role-confirm')?.click();
    });
  }
}
