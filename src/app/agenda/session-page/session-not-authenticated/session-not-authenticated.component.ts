/*
 * Fills a dark panel with a notice and a login button, and passes each click on to the parent as
 * `loginClicked`. Its least height is 9/16 of the container's width, so 800px of width give 450px,
 * unless the window's height less 211px is smaller.
 */
import { Component, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands in the video's place for visitors. */
@Component({
  selector: 'ov-session-not-authenticated',
  imports: [IonButton, TranslatePipe],
  template: `
    <p>{{ 'AGENDA_SESSION_NOT_AUTHED' | translate }}</p>
    <ion-button (click)="loginClicked.emit()">{{ 'AGENDA_SESSION_LOGIN_BUTTON' | translate }}</ion-button>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 1rem;
      align-items: center;
      justify-content: center;
      box-sizing: border-box;
      inline-size: 100%;
      min-block-size: min(56.25cqi, 100vh - 211px);
      padding: 1.5rem;
      background: #222;
      color: #fff;
      text-align: center;
    }

    p {
      margin: 0;
    }
  `,
})
export class SessionNotAuthenticatedComponent {
  readonly loginClicked = output<void>();
}
