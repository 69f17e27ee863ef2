/*
 * Shows a card with a heading, a hint and a join button beside a preview picture, and passes each
 * click on to the parent as `joinMeeting`. The card knows no address and opens no tab, so that
 * part lies with whoever listens.
 */
import { Component, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';

/** The way into the session's video call, which opens in a tab of its own. */
@Component({
  selector: 'ov-session-video-meeting',
  imports: [IconComponent, IonButton, TranslatePipe],
  template: `
    <section [attr.aria-label]="'AGENDA_ARIA_LABEL_PANEL_VIDEO' | translate">
      <h2>{{ 'AGENDA_SESSION_MEETING_CARD_TITLE' | translate }}</h2>
      <p>{{ 'AGENDA_SESSION_MEETING_CARD_HINT' | translate }}</p>
      <ion-button (click)="joinMeeting.emit()">
        <ov-icon slot="start" name="group" />{{ 'AGENDA_SESSION_MEETING_CARD_JOIN_BUTTON' | translate }}
      </ion-button>
    </section>
    <img alt="" src="assets/images/video-meeting-preview.png" />
  `,
  styleUrl: './session-meeting-card.scss',
})
export class SessionVideoMeetingComponent {
  /**
   * Emits once per click and keeps no state, so a second click asks for the meeting again.
   */
  readonly joinMeeting = output<void>();
}
