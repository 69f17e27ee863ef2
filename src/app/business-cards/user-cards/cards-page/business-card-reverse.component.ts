/*
 * Builds the text of one's QR code from the signed-in person, the app's settings and the site's
 * address, and hands it to the component that draws it. A click on the button is only passed on to
 * the parent, which has to open the scanner itself.
 */
import { Component, computed, inject, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { EnvironmentService } from '@core/services/environment.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { getQrData } from '../../badge/qr-data';
import { QrComponent } from '../../qr/qr.component';

/** The back of one's own card: the code for others to scan, and the way to scan theirs. */
@Component({
  selector: 'ov-business-card-reverse',
  imports: [IconComponent, QrComponent, TranslatePipe],
  template: `
    <div class="face">
      <div class="code">
        @if (qrData(); as data) {
          <ov-qr [data]="data" />
        }
      </div>
      <button type="button" (click)="scannerClicked.emit()">
        <ov-icon name="qr_code_scanner" />
        {{ 'USER_BUSINESS_CARDS_SCAN_OPEN_BUTTON' | translate }}
      </button>
    </div>
  `,
  styleUrl: './business-card-reverse.component.scss',
})
export class BusinessCardReverseComponent {
  private readonly environment = inject(EnvironmentService);

  readonly scannerClicked = output();

  private readonly app = toSignal(inject(AppCoreFacadeService).getAppSettings());
  private readonly me = toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson());

  /**
   * Computed again when the person or the settings change. While either is missing the result is
   * falsy, so the template leaves the code's place empty but still offers the button.
   */
  protected readonly qrData = computed(() => {
    const [me, app] = [this.me(), this.app()];
    return me && app && getQrData(me, app, this.environment.SITE_URL);
  });
}
