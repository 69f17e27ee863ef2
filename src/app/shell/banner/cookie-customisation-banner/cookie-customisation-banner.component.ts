/*
 * Offers a form of switches for the cookie choices, filled once from the parent's config and
 * handed to the banner store as a whole on saving. Moving a switch changes nothing in the store.
 */
import { Component, inject, Injector, input, OnInit } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { CookieConfig } from '../banner.models';
import { BannerActions } from '../store/banner.actions';
import { BannerFacadeService } from '../store/banner-facade.service';

/**
 * nonNullable keeps null out of the value's type, as CookiePreferences takes booleans only.
 */
const createSwitch = () => new FormControl(false, { nonNullable: true });

/** Lets somebody choose which cookies they agree to. */
@Component({
  selector: 'ov-cookie-customisation-banner',
  imports: [IonButton, IonToggle, ReactiveFormsModule, TranslatePipe],
  templateUrl: './cookie-customisation-banner.component.html',
  styleUrl: './cookie-customisation-banner.component.scss',
})
export class CookieCustomisationBannerComponent implements OnInit {
  private readonly facade = inject(BannerFacadeService);
  private readonly injector = inject(Injector);

  readonly cookieConfig = input.required<CookieConfig>();

  /** Only analytics can be switched here; the others stay as they are. */
  protected readonly form = new FormGroup({
    allow_functional: createSwitch(),
    allow_performance: createSwitch(),
    allow_analytics: createSwitch(),
    allow_advertising: createSwitch(),
  });

  ngOnInit(): void {
    // patchValue passes over keys without a control, such as initialising, and a choice missing
    // from the config leaves its switch off. Later changes of the input don't reach the form.
    this.form.patchValue(this.cookieConfig());
  }

  protected async showNotice(): Promise<void> {
    // Loaded on demand, so the service is taken from the injector after the import instead of in a
    // field.
    const { TosDialogService } = await import('@auth/terms/tos-dialog.service');
    this.injector.get(TosDialogService).showCookieNotice().subscribe();
  }

  protected acceptAll(): void {
    this.facade.dispatch(BannerActions.acceptAllCookies());
  }

  protected saveSelection(): void {
    // getRawValue includes disabled controls, which value would leave out.
    const cookies = { ...this.form.getRawValue(), cookies_dismissed: true };
    this.facade.dispatch(BannerActions.saveSelectedCookies({ cookies }));
  }
}
