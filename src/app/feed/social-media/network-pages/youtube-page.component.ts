/*
 * Embeds the uploads of the YouTube account that the route names, with a button that opens the
 * account's page in a new window. The frame and the button have different addresses, both computed
 * from the same username.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { PageComponent } from '@ui/frame/page/page.component';
import { SafeUrlPipe } from '@ui/pipes/safe-url.pipe';
import { SocialMediaUrlBuilderService } from '../social-media-url-builder.service';
import { injectRouteUsername } from './route-username';

/**
 * A frame from another origin may use encrypted media and full screen only if allow names them.
 * Angular rejects a plain string as an iframe's src, hence the safeUrl pipe.
 */
@Component({
  selector: 'ov-youtube-page',
  imports: [IonButton, PageComponent, SafeUrlPipe, TranslatePipe],
  template: `
    <ov-page>
      <div class="scroll">
        <iframe
          class="video"
          allow="encrypted-media; fullscreen; picture-in-picture"
          [title]="username()"
          [src]="frameUrl() | safeUrl"
        ></iframe>
        <ion-button (click)="urls.open(pageUrl())">{{
          'SOCIAL_MEDIA_VIEW_ON_YOUTUBE' | translate
        }}</ion-button>
      </div>
    </ov-page>
  `,
  styleUrl: './network-page.scss',
})
export class YoutubePageComponent {
  protected readonly urls = inject(SocialMediaUrlBuilderService);

  protected readonly username = injectRouteUsername();
  protected readonly frameUrl = computed(() => this.urls.getYoutubeIframeUrl(this.username()));
  protected readonly pageUrl = computed(() => this.urls.getPageUrl('youtube', this.username()));
}
