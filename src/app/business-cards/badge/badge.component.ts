/*
 * Turns a badge design, its wearer and the app into the styles and the QR text that the template
 * draws. These are computed signals, so they follow the inputs and are worked out again only after
 * something they read has changed. Colours and picture addresses pass through the CSS helpers
 * first.
 */
import { Component, computed, inject, input } from '@angular/core';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { EnvironmentService } from '@core/services/environment.service';
import { AppSettings } from '@core/store/app-settings.models';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { PersonNameComponent } from '@people/person/person-name/person-name.component';
import { cssColour, cssImage } from '../css-values';
import { QrComponent } from '../qr/qr.component';
import { Badge, BadgeVariant } from './badge.models';
import { getQrData } from './qr-data';

/** What somebody would wear on a lanyard. */
@Component({
  selector: 'ov-badge',
  imports: [PersonIconComponent, PersonNameComponent, QrComponent],
  templateUrl: './badge.component.html',
  styleUrl: './badge.component.scss',
  host: { '[class]': 'variant()' },
})
export class BadgeComponent {
  private readonly environment = inject(EnvironmentService);

  readonly badge = input.required<Badge>();
  readonly person = input.required<AuthenticatedPerson>();
  readonly app = input.required<AppSettings>();
  readonly variant = input<BadgeVariant>(BadgeVariant.Standalone);

  /**
   * A badge code wins over the address; person 7 without a code in the app "demo" gets an address
   * ending in /demo/people/7.
   */
  protected readonly qrData = computed(() => getQrData(this.person(), this.app(), this.environment.SITE_URL));

  /**
   * A null or empty logo_image leaves the header to the colour.
   */
  protected readonly headerStyle = computed(() => {
    const { logo_image, background_colour } = this.badge();
    return logo_image
      ? { backgroundImage: cssImage(logo_image) }
      : { backgroundColor: cssColour(background_colour) };
  });

  /**
   * Text that is no colour becomes undefined, which leaves that property unset.
   */
  protected readonly labelStyle = computed(() => ({
    backgroundColor: cssColour(this.badge().bottom_colour),
    color: cssColour(this.badge().bottom_text_colour),
  }));
}
