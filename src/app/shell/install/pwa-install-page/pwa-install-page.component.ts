/*
 * Gives the install page's template the app's settings, whether an installation can be offered and
 * whether this is iOS on the web. Two ways lead on from the page: the prompt of the install
 * service, and the web version, which is asked for with a store action that this feature's effects
 * answer.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { PwaInstallService } from '@core/pwa/pwa-install.service';
import { DeviceService } from '@core/services/device.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { PwaInstallActions } from '../store/pwa-install.actions';
import { PwaInstallFacadeService } from '../store/pwa-install-facade.service';

/** Shows how to put the client among the device's own apps. */
@Component({
  selector: 'ov-pwa-install-page',
  imports: [IconComponent, IonButton, IonContent, PageComponent, TranslatePipe],
  templateUrl: './pwa-install-page.component.html',
  styleUrl: './pwa-install-page.component.scss',
})
export class PwaInstallPageComponent {
  private readonly facade = inject(PwaInstallFacadeService);
  private readonly install = inject(PwaInstallService);

  protected readonly app = toSignal(inject(AppCoreFacadeService).getAppSettings());
  /**
   * Follows a stream, so the answer may change while the page is open; undefined before the first
   * value, which counts as no.
   */
  protected readonly canInstall = toSignal(this.install.canInstall$);
  protected readonly isWebIos = inject(DeviceService).isWebIos();

  protected promptDownload(): void {
    this.install.promptDownload();
  }

  protected goToWebVersion(): void {
    // Names no destination: the effect chooses between home and login by the person's access.
    this.facade.dispatch(PwaInstallActions.goToWebVersion());
  }
}
