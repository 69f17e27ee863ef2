/*
 * Shows a card with a heading, a text and a join button beside a preview picture, and passes each
 * click on to the parent as `joinRoom`. The card opens nothing itself. The button's spoken label
 * starts with its visible one and adds which area it belongs to.
 */
import { Component, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';

/** The way into the session's networking room. */
@Component({
  selector: 'ov-session-mingla',
  imports: [IconComponent, IonButton, TranslatePipe],
  template: `
    <div>
      <h2>{{ 'AGENDA_SESSION_MINGLA_HEADER' | translate }}</h2>
      <p>{{ 'AGENDA_SESSION_MINGLA_TEXT' | translate }}</p>
      @let label = 'AGENDA_SESSION_MINGLA_JOIN_BUTTON' | translate;
      <ion-button
        attr.aria-label="{{ label }}: {{ 'AGENDA_SESSION_MINGLA_BUTTON_AREA' | translate }}"
        (click)="joinRoom.emit()"
      >
        <ov-icon slot="start" name="launch" />{{ label }}
      </ion-button>
    </div>
    <img alt="" src="assets/images/virtual-networking-preview.png" />
  `,
  styleUrl: './session-meeting-card.scss',
})
export class SessionMinglaComponent {
  /**
   * Carries no value: the parent has to know which session the card stands for.
   */
  readonly joinRoom = output<void>();
}
