import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { MfaQrCode } from '@core/login/auth.models';
import { ToastService } from '@core/notifications/toast.service';
import { WindowToken } from '@core/services/window.token';
import { IconComponent } from '@ui/frame/icon/icon.component';

/** The secret of a new authenticator, to be scanned or typed. */
@Component({
  selector: 'ov-mfa-qr-display',
  imports: [IconComponent, IonButton, TranslatePipe],
  templateUrl: './mfa-qr-display.component.html',
  styleUrl: './mfa-qr-display.component.scss',
})
export class MfaQrDisplayComponent {
  private readonly toasts = inject(ToastService);
  private readonly window = inject(WindowToken);

  readonly qr = input.required<MfaQrCode>();
  /** The app can't be used without an authenticator. */
  readonly isRequired = input(false);

  protected copyCode(): void {
    this.window.navigator.clipboard?.writeText(this.qr().code).then(
      () => this.toasts.success('AUTHENTICATION_MFA_COPIED'),
      // The code stands there to be typed.
      () => undefined,
    );
  }
}
