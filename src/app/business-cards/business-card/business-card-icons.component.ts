/*
 * Hands the person to the avatar and runs the logo's address through the imageDimensions pipe with
 * 80. Without a result from the pipe there is no image element at all.
 */
import { Component, input } from '@angular/core';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { BusinessCardProfile } from '../business-cards.models';

/** The avatar, and the company's logo that looks out from behind it. */
@Component({
  selector: 'ov-business-card-icons',
  imports: [ImageDimensionsPipe, PersonIconComponent],
  template: `
    <ov-person-icon [person]="person()" />
    @if (companyIcon() | imageDimensions: 80; as logo) {
      <img alt="" [src]="logo" />
    }
  `,
  styleUrl: './business-card-icons.component.scss',
  host: { '[class]': "'size-' + size()" },
})
export class BusinessCardIconsComponent {
  readonly person = input.required<BusinessCardProfile>();
  /**
   * Becomes a class of the host, such as size-stacked, on which the stylesheet can build.
   */
  readonly size = input<'default' | 'thumbnail' | 'stacked'>('default');
  readonly companyIcon = input<string | null>();
}
