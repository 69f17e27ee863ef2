/*
 * Embeds the page of the Facebook account that the route names, with a button that opens the
 * account's page in a new window. Both addresses are computed from the username signal, so they
 * follow the route together.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { PageComponent } from '@ui/frame/page/page.component';
import { SafeUrlPipe } from '@ui/pipes/safe-url.pipe';
import { SocialMediaUrlBuilderService } from '../social-media-url-builder.service';
import { injectRouteUsername } from './route-username';

@Component({
  selector: 'ov-facebook-page',
  imports: [IonButton, PageComponent, SafeUrlPipe, TranslatePipe],
  template: `
    <ov-page>
      <div class="scroll">
        <iframe
          [title]="username()"
          [width]="frame().width"
          [height]="frame().height"
          [src]="frame().url | safeUrl"
        ></iframe>
        <ion-button (click)="urls.open(pageUrl())">{{
          'SOCIAL_MEDIA_VIEW_ON_FACEBOOK' | translate
        }}</ion-button>
      </div>
    </ov-page>
  `,
  styleUrl: './network-page.scss',
})
export class FacebookPageComponent {
  protected readonly urls = inject(SocialMediaUrlBuilderService);

  protected readonly username = injectRouteUsername();
  /**
   * Size and address come from one call, so the iframe is as large as its query says. The body's
   * size is no signal: a resize alone doesn't compute this again, a new username does.
   */
  protected readonly frame = computed(() => this.urls.getFacebookIframeConfig(this.username()));
  protected readonly pageUrl = computed(() => this.urls.getPageUrl('facebook', this.username()));
}
