/*
 * Shows the MFA devices from the store and turns clicks into actions. It keeps no list of its own:
 * the effects do the work, the reducer changes the state, and the signals bring the result back.
 * Loading starts as soon as the component is created.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { MfaDevice } from '@core/login/auth.models';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { UserAccountFacadeService } from '../store/user-account-facade.service';
import { UserMfaActions } from '../store/user-mfa.actions';
import { UserMfaDeviceItemComponent } from '../user-mfa-device-item/user-mfa-device-item.component';

/** The authenticator that protects the signed-in person's login. */
@Component({
  selector: 'ov-user-mfa-devices',
  imports: [
    IconComponent,
    IonButton,
    IonSpinner,
    LoadFailureComponent,
    TranslatePipe,
    UserMfaDeviceItemComponent,
  ],
  templateUrl: './user-mfa-devices.component.html',
  styleUrls: ['../account-row.scss', './user-mfa-devices.component.scss'],
})
export class UserMfaDevicesComponent {
  private readonly facade = inject(UserAccountFacadeService);

  /**
   * Has no start value, so its type includes undefined, which a template reads as not loading.
   */
  protected readonly initialising = toSignal(this.facade.getMfaInitialising());
  protected readonly hasFailed = toSignal(this.facade.hasMfaFailed());
  /**
   * The empty start value spares the template a check for undefined.
   */
  protected readonly devices = toSignal(this.facade.getMfaDevices(), { initialValue: [] });

  constructor() {
    // The list is fetched on each creation of the component, even if the store still holds one
    // from before.
    this.load();
  }

  /**
   * Can be called again after a failure: the action resets the state, which clears the error and
   * the old devices, and then starts a new fetch.
   */
  protected load(): void {
    this.facade.dispatch(UserMfaActions.createComponent());
  }

  protected addDevice(): void {
    this.facade.dispatch(UserMfaActions.addDevice());
  }

  /**
   * Just opens the dialog with the current name; the request follows once a usable name has been
   * entered.
   */
  protected editDevice(device: MfaDevice): void {
    this.facade.dispatch(UserMfaActions.openEditDeviceModal({ device }));
  }

  /**
   * Asks first: this action leads to the confirmation, and the deletion has an action of its own.
   */
  protected deleteDevice(device: MfaDevice): void {
    this.facade.dispatch(UserMfaActions.deleteDevice({ device }));
  }
}
