/*
 * Shows a button for each social network that the person has filled in and the card's design has
 * chosen. The entries are filtered first and then turned into links, with the profile addresses
 * taken from the environment. The site's name serves as both the icon's name and the button's
 * label, since the button holds no text.
 */
import { Component, computed, inject, input } from '@angular/core';
import { SocialInfo } from '@core/api-model/social-info';
import { EnvironmentService } from '@core/services/environment.service';
import { ExternalHrefDirective } from '@ui/directives/external-href.directive';
import { SvgIconComponent } from '@ui/frame/icon/svg-icon.component';
import { getSocialUrl } from '@ui/frame/social-media/social-url';

@Component({
  selector: 'ov-business-card-socials',
  imports: [ExternalHrefDirective, SvgIconComponent],
  template: `
    @for (link of links(); track $index) {
      <button
        type="button"
        class="ov-business-card-social-icon"
        [attr.aria-label]="link.site"
        [ovExternalHref]="link.url"
      >
        <ov-svg-icon [name]="link.site" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap-reverse;
      justify-content: center;
      gap: 0.375em;
    }

    button {
      inline-size: 1.875em;
      block-size: 1.875em;
      padding: 0.1875em;
      border-radius: 0.375em;
      background: none;
      color: inherit;
      font: inherit;
    }

    ov-svg-icon {
      inline-size: 100%;
      block-size: 100%;
    }
  `,
})
export class BusinessCardSocialsComponent {
  private readonly environment = inject(EnvironmentService);

  readonly socialInfo = input.required<SocialInfo[]>();
  readonly socialFields = input.required<string[]>();

  /**
   * The buttons keep the order of socialInfo; socialFields only selects. With info for two sites
   * and one of them chosen, one button remains, and a chosen site with empty info gets none.
   */
  protected readonly links = computed(() =>
    this.socialInfo()
      .filter(({ site, info }) => info && this.socialFields().includes(site))
      .map((social) => ({
        site: social.site,
        url: getSocialUrl(social, this.environment.SOCIAL_PROFILE_URLS),
      })),
  );
}
