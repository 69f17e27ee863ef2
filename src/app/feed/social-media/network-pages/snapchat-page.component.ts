/*
 * Shows the Snapchat code image of the account that the route names, under a hint to scan it. The
 * image is also a button that opens the account's page in a new window.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PageComponent } from '@ui/frame/page/page.component';
import { SocialMediaUrlBuilderService } from '../social-media-url-builder.service';
import { injectRouteUsername } from './route-username';

@Component({
  selector: 'ov-snapchat-page',
  imports: [PageComponent, TranslatePipe],
  template: `
    <ov-page>
      <div class="scroll">
        <p>{{ 'SOCIAL_MEDIA_SCAN_SNAPCHAT_QR_CODE' | translate }}</p>
        <button type="button" (click)="urls.open(pageUrl())">
          <img [src]="imageUrl()" [alt]="'SOCIAL_MEDIA_SNAPCHAT' | translate" />
        </button>
      </div>
    </ov-page>
  `,
  styleUrl: './network-page.scss',
})
export class SnapchatPageComponent {
  protected readonly urls = inject(SocialMediaUrlBuilderService);

  private readonly username = injectRouteUsername();
  /**
   * An img takes a plain string as its src, so this address needs no safeUrl pipe, unlike those of
   * the iframes on the Facebook and YouTube pages.
   */
  protected readonly imageUrl = computed(() => this.urls.getSnapchatImageUrl(this.username()));
  protected readonly pageUrl = computed(() => this.urls.getPageUrl('snapchat', this.username()));
}
