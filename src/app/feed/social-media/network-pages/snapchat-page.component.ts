import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ExternalHrefDirective } from '@ui/directives/external-href.directive';
import { PageComponent } from '@ui/frame/page/page.component';
import { SocialMediaUrlBuilderService } from '../social-media-url-builder.service';
import { injectRouteUsername } from './route-username';

@Component({
  selector: 'ov-snapchat-page',
  imports: [ExternalHrefDirective, PageComponent, TranslatePipe],
  template: `
    <ov-page>
      <div class="scroll">
        <p>{{ 'SOCIAL_MEDIA_SCAN_SNAPCHAT_QR_CODE' | translate }}</p>
        <button type="button" [ovExternalHref]="pageUrl()">
          <img [src]="imageUrl()" [alt]="'SOCIAL_MEDIA_SNAPCHAT' | translate" />
        </button>
      </div>
    </ov-page>
  `,
  styleUrl: './network-page.scss',
})
export class SnapchatPageComponent {
  private readonly urls = inject(SocialMediaUrlBuilderService);

  private readonly username = injectRouteUsername();
  protected readonly imageUrl = computed(() => this.urls.getSnapchatImageUrl(this.username()));
  protected readonly pageUrl = computed(() => this.urls.getPageUrl('snapchat', this.username()));
}
