import { booleanAttribute, Component, input } from '@angular/core';
import { SocialInfo } from '@core/api-model/social-info';
import { BusinessCardDesign, BusinessCardProfile } from '../business-cards.models';
import { BusinessCardDetailsComponent } from './business-card-details.component';
import { BusinessCardIconsComponent } from './business-card-icons.component';
import { BusinessCardSocialsComponent } from './business-card-socials.component';
import { BusinessCardTitleComponent } from './business-card-title.component';
import { CardFaceDirective } from './card-face.directive';

/** Somebody's details in the design that they chose. What is placed inside the element stands at its foot. */
@Component({
  selector: 'ov-business-card',
  imports: [
    BusinessCardDetailsComponent,
    BusinessCardIconsComponent,
    BusinessCardSocialsComponent,
    BusinessCardTitleComponent,
    CardFaceDirective,
  ],
  templateUrl: './business-card.component.html',
  styleUrl: './business-card.component.scss',
})
export class BusinessCardComponent {
  readonly design = input.required<BusinessCardDesign>();
  readonly person = input.required<BusinessCardProfile>();
  readonly socialInfo = input.required<SocialInfo[]>();
  /** In a pile, where only its top shows. */
  readonly stacked = input(false, { transform: booleanAttribute });
}
