/*
 * Draws a button with an icon and a translated label that announces new posts. It has neither
 * state nor a handler: a click bubbles to the host element, where a parent can listen for it.
 */
import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';

@Component({
  selector: 'ov-activity-feed-new-posts-banner',
  imports: [IconComponent, IonButton, TranslatePipe],
  template: `
    <ion-button expand="block" shape="round">
      <ov-icon slot="start" name="refresh" />
      {{ 'ACTIVITY_FEED_NEW_POSTS_BANNER' | translate }}
    </ion-button>
  `,
  styles: `
    ion-button {
      --box-shadow: var(--ov-shadow-raised);

      margin: 0;
      opacity: 0.95;
    }
  `,
})
export class ActivityFeedNewPostsBannerComponent {}
