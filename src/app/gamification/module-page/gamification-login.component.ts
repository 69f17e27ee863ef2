/*
 * Invites a visitor to log in and play; the click is only emitted, and the parent starts the
 * login.
 */
import { Component, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';

@Component({
  selector: 'ov-gamification-login',
  imports: [IconComponent, IonButton, TranslatePipe],
  template: `
    <span><ov-icon name="person" /></span>
    <ion-button (click)="loginClick.emit()">{{ 'GAMIFICATION_LOG_IN_TO_PLAY' | translate }}</ion-button>
  `,
  styleUrl: './gamification-login.component.scss',
})
export class GamificationLoginComponent {
  readonly loginClick = output();
}
