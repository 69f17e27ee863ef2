/*
 * Shows one MFA device and tells its parent when somebody wants to edit or delete it.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { MfaDevice } from '@core/login/auth.models';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { DateFormatPipe } from '@ui/pipes/date-format.pipe';

@Component({
  selector: 'ov-user-mfa-device-item',
  imports: [DateFormatPipe, IconComponent, IonButton, TranslatePipe],
  templateUrl: './user-mfa-device-item.component.html',
  styleUrl: './user-mfa-device-item.component.scss',
})
export class UserMfaDeviceItemComponent {
  readonly device = input.required<MfaDevice>();
  /**
   * Carries no device: the parent knows which one it bound to this row, and it opens the dialogs.
   */
  readonly edit = output<void>();
  readonly delete = output<void>();

  /**
   * The short style leaves out the time and lets the locale decide the order of day and month.
   */
  protected readonly dateFormat: Intl.DateTimeFormatOptions = { dateStyle: 'short' };
}
