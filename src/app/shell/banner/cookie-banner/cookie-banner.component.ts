/*
 * Shows the question about cookies from what the banner store holds, and turns the buttons into
 * actions for that store. It keeps no answer of its own: it closes once the reducer has taken one.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { CookieCustomisationBannerComponent } from '../cookie-customisation-banner/cookie-customisation-banner.component';
import { BannerActions } from '../store/banner.actions';
import { BannerFacadeService } from '../store/banner-facade.service';

/** Asks for consent to cookies, until somebody has answered. */
@Component({
  selector: 'ov-cookie-banner',
  imports: [CookieCustomisationBannerComponent, IonButton, TranslatePipe],
  templateUrl: './cookie-banner.component.html',
  styleUrl: './cookie-banner.component.scss',
})
export class CookieBannerComponent {
  private readonly facade = inject(BannerFacadeService);

  /**
   * requireSync throws unless a value is there on subscription; a store selection emits at once,
   * so config() is never undefined.
   */
  protected readonly config = toSignal(this.facade.getCookieConfig(), { requireSync: true });
  /**
   * Also opens for somebody who has already answered, once showCustomisation is true; while
   * initialising it stays closed in either case.
   */
  protected readonly isOpen = computed(() => {
    const { initialising, cookies_dismissed, showCustomisation } = this.config();
    return !initialising && (!cookies_dismissed || showCustomisation);
  });

  protected customise(): void {
    this.facade.dispatch(BannerActions.showCookiesCustomisation({ show: true }));
  }

  protected acceptAll(): void {
    this.facade.dispatch(BannerActions.acceptAllCookies());
  }
}
