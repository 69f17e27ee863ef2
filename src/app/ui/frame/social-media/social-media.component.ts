/*
 * Turns one `socialInfo` into an icon button that leads to the profile. Its `site` serves three
 * ends: it picks the drawing, labels the button for screen readers, and selects the profile
 * address that a bare user name is appended to.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { SocialInfo } from '@core/api-model/social-info';
import { EnvironmentService } from '@core/services/environment.service';
import { ExternalHrefDirective } from '@ui/directives/external-href.directive';
import { SvgIconComponent } from '../icon/svg-icon.component';
import { getSocialUrl } from './social-url';

/** The link to somebody's profile in a social network, as the network's icon. */
@Component({
  selector: 'ov-social-media',
  imports: [ExternalHrefDirective, IonButton, SvgIconComponent],
  template: `
    <ion-button fill="clear" [ovExternalHref]="url()" [attr.aria-label]="socialInfo().site">
      <ov-svg-icon slot="icon-only" [name]="socialInfo().site" />
    </ion-button>
  `,
  styles: `
    ion-button {
      --color: var(--ov-default-text-color);
      --padding-start: 0.375rem;
      --padding-end: 0.375rem;
    }

    ov-svg-icon {
      inline-size: 32px;
      block-size: 32px;
    }
  `,
})
export class SocialMediaComponent {
  private readonly environment = inject(EnvironmentService);

  /**
   * A `site` that the icon map lacks leaves the button without a drawing, yet still labelled.
   */
  readonly socialInfo = input.required<SocialInfo>();

  /**
   * Worked out anew when `socialInfo` changes; an entry with empty `info` gives an empty address.
   */
  protected readonly url = computed(() =>
    getSocialUrl(this.socialInfo(), this.environment.SOCIAL_PROFILE_URLS),
  );
}
