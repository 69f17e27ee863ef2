/*
 * Lists the networks that getNetworks finds filled in for a module, and hands a clicked one whole
 * to the parent, which does the navigating. The icon at the end of a row tells where it leads: a
 * chevron for a network with a path in the app, open_in_new for one without.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { SvgIconComponent } from '@ui/frame/icon/svg-icon.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { getNetworks, Network } from '../networks';
import { SocialMediaModuleData } from '../social-media.models';

@Component({
  selector: 'ov-social-media-list',
  imports: [IconComponent, NoDataComponent, SvgIconComponent, TranslatePipe],
  template: `
    <ul>
      @for (network of networks(); track network.label) {
        <li [attr.data-row]="network.label">
          <button type="button" (click)="networkClick.emit(network)">
            <ov-svg-icon [name]="network.site" />
            <span>
              <bdi>{{ network.name }}</bdi>
              <small>{{ network.label | translate }}</small>
            </span>
            <ov-icon [name]="network.path ? 'chevron_right' : 'open_in_new'" />
          </button>
        </li>
      } @empty {
        <li><ov-no-data /></li>
      }
    </ul>
  `,
  styleUrl: './social-media-list.component.scss',
})
export class SocialMediaListComponent {
  readonly socialMediaModule = input.required<SocialMediaModuleData>();
  readonly networkClick = output<Network>();

  /**
   * Computed again when the module changes. The template tracks rows by label, not by site, since
   * twitter can be listed twice: for the account and for the hashtags.
   */
  protected readonly networks = computed(() => getNetworks(this.socialMediaModule()));
}
