/*
 * Renders a button that turns the organiser's styles on or off through the branding service. Icon
 * and label follow that service's stream, so a click changes them only once the new state comes
 * back.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { BrandingService } from '@core/branding/branding.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { IconComponent } from '@ui/frame/icon/icon.component';

/** Lets staff see the app without the organiser's own styles. */
@Component({
  selector: 'ov-custom-css-switch',
  imports: [IconComponent, TranslatePipe],
  template: `
    @if (isShown()) {
      <button type="button" class="custom-css-switch" (click)="toggleCustomCss()">
        <ov-icon name="style" [outlined]="!isEnabled()" />
        {{
          (isEnabled() ? 'APP_SIDEBAR_RIGHT_CUSTOM_CSS_HIDE' : 'APP_SIDEBAR_RIGHT_CUSTOM_CSS_SHOW')
            | translate
        }}
      </button>
    }
  `,
  styleUrl: './display-switch.scss',
})
export class CustomCssSwitchComponent {
  private readonly branding = inject(BrandingService);
  private readonly app = toSignal(inject(AppCoreFacadeService).getAppSettings());
  private readonly person = toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson());

  /**
   * Undefined until the stream emits, which the template treats like styles that are off: outlined
   * icon and the label for showing them.
   */
  protected readonly isEnabled = toSignal(this.branding.customCssEnabled$);
  /**
   * Needs both a staff member and an app with CSS of its own to hide. While either is still
   * loading it is undefined, and the button stays away.
   */
  protected readonly isShown = computed(() => !!this.person()?.is_staff && !!this.app()?.theme.app_css);

  protected toggleCustomCss(): void {
    this.branding.toggleCustomCss();
  }
}
