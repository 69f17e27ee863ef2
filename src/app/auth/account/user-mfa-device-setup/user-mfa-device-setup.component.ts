/*
 * Leads through the setup of an authenticator: it fetches a QR code at once, then takes a code and
 * has the server check it. Signals hold the step, the QR code and the state of both requests. When
 * the check succeeds, the dialog closes with the new device, which the caller adds to the list,
 * and the store receives the device's OTP signature. When it fails, the dialog stays open for
 * another try.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { createMfaCode } from '@auth/forms/mfa-code';
import { MfaQrDisplayComponent } from '@auth/forms/mfa-qr-display/mfa-qr-display.component';
import { MfaValidateComponent } from '@auth/forms/mfa-validate/mfa-validate.component';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { MfaDevice, MfaQrCode } from '@core/login/auth.models';
import { MfaApiService } from '@core/login/mfa-api.service';
import { AuthenticationApiActions } from '@core/login/store/authentication.actions';
import { ToastService } from '@core/notifications/toast.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { injectForOpenApp } from '@core/store/app-request';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { ModalComponent } from '@ui/frame/modal/modal.component';

const DeviceSetupStep = { Qr: 0, Calibration: 1 } as const;
/**
 * The union of the values above, here 0 | 1, so a step added to the object is part of the type as
 * well.
 */
type DeviceSetupStep = (typeof DeviceSetupStep)[keyof typeof DeviceSetupStep];

/** Gives an authenticator its secret and checks a code of it. Closes with the new device, or with nothing. */
@Component({
  selector: 'ov-user-mfa-device-setup',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    MfaQrDisplayComponent,
    MfaValidateComponent,
    ModalComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './user-mfa-device-setup.component.html',
  styleUrl: './user-mfa-device-setup.component.scss',
})
export class UserMfaDeviceSetupComponent {
  private readonly api = inject(MfaApiService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly forOpenApp = injectForOpenApp();
  protected readonly close = injectCloseDialog<MfaDevice>();
  private readonly toasts = inject(ToastService);

  /**
   * A template reaches members of its class but no constants of the module, hence this reference.
   */
  protected readonly setupStepEnum = DeviceSetupStep;
  protected readonly step = signal<DeviceSetupStep>(DeviceSetupStep.Qr);
  protected readonly qr = signal<MfaQrCode | undefined>(undefined);
  protected readonly hasQrFailed = signal(false);
  /**
   * True from the start of a check until it fails. Success leaves it set, since the dialog is
   * closing.
   */
  protected readonly submitting = signal(false);

  protected readonly code = createMfaCode();
  protected readonly form = new FormGroup({ code: this.code });
  /**
   * A computed signal doesn't notice changes of a form control, so the status is turned into a
   * signal. statusChanges reports later changes alone, which is why the current status is given as
   * the start.
   */
  private readonly codeStatus = toSignal(this.code.statusChanges, { initialValue: this.code.status });
  protected readonly isCodeComplete = computed(() => this.codeStatus() === 'VALID');

  constructor() {
    this.loadQr();
  }

  /**
   * Also serves as the retry: it clears the earlier failure first, so the error gives way while
   * the new request runs.
   */
  protected loadQr(): void {
    this.hasQrFailed.set(false);
    this.forOpenApp((appName) => this.api.getQr(appName)).subscribe({
      next: (qr) => this.qr.set(qr),
      error: () => this.hasQrFailed.set(true),
    });
  }

  /**
   * The check both proves that the authenticator works and yields the finished device.
   */
  protected calibrate(): void {
    // Stops a second click or Enter from sending the same code again while the first check is
    // under way.
    if (this.code.invalid || this.submitting()) return;
    this.submitting.set(true);
    // The control's value is a list of characters: '1', '2', '3' would be sent as "123".
    this.forOpenApp((appName) => this.api.calibrate(appName, this.code.value.join(''))).subscribe({
      next: (device) => {
        // The device travels through the closing dialog to the effect that opened it, which
        // reports it to the reducer.
        this.close(device);
        this.toasts.success('MFA_VALIDATE_SUCCESS');
        // The device list isn't enough: the authentication state is told the signature too,
        // through an action of its own.
        this.appCore.dispatch(
          AuthenticationApiActions.manualMfaCalibrateSuccess({ otpSignature: device.otp_signature }),
        );
      },
      error: () => {
        // Without this the guard at the top would block every further attempt.
        this.submitting.set(false);
        this.toasts.error('MFA_VALIDATE_FAILURE');
      },
    });
  }
}
