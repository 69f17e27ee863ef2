/*
 * Shows a business card with a button to exchange it. Until the card arrives, a skeleton holds its
 * place and the button is disabled, so the click is reported only when there is a card to see. The
 * exchange itself is left to the parent.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { BusinessCardSkeletonComponent } from '@business-cards/business-card/business-card-skeleton.component';
import { BusinessCardComponent } from '@business-cards/business-card/business-card.component';
import { BusinessCard } from '@business-cards/business-cards.models';
import { IconComponent } from '@ui/frame/icon/icon.component';

@Component({
  selector: 'ov-person-business-card-exchange',
  imports: [BusinessCardComponent, BusinessCardSkeletonComponent, IconComponent, IonButton, TranslatePipe],
  template: `
    @if (businessCard(); as card) {
      <ov-business-card [design]="card.design" [person]="card.profile" [socialInfo]="card.social" />
    } @else {
      <ov-business-card-skeleton />
    }
    <ion-button [disabled]="!businessCard()" (click)="exchangeClicked.emit()">
      <ov-icon slot="start" name="swap_horiz" />
      {{ 'PEOPLE_BUSINESS_CARD_EXCHANGE' | translate }}
    </ion-button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 21.875rem);
      gap: 1rem;
      justify-content: center;
      padding-block: 0.25rem;
    }

    ion-button {
      margin: 0;
    }
  `,
})
export class PersonBusinessCardExchangeComponent {
  /**
   * Undefined while there is no card yet; the template needs no separate flag for loading.
   */
  readonly businessCard = input<BusinessCard>();
  /**
   * Carries no value, so the parent has to know whose card it is.
   */
  readonly exchangeClicked = output();
}
