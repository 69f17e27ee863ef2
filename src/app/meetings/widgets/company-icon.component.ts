import { Component, computed, input } from '@angular/core';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { MeetingCompany } from '../meetings.models';

/** Edge and initials in rem, as in the icon of a person beside it. */
const MEASURES = {
  xsmall: [2, 0.8],
  small: [2.4, 0.9],
  medium: [3, 1],
  large: [4.5, 1.5],
  xlarge: [5, 2],
  xxlarge: [5.5, 2.5],
};

export type AvatarSize = keyof typeof MEASURES;

/** A company's logo or initials. Like a person's icon it only adorns a name. */
@Component({
  selector: 'ov-company-icon',
  imports: [ImageDimensionsPipe],
  template: `
    @if (company().logo; as logo) {
      <img alt="" loading="lazy" [src]="logo | imageDimensions: srcSize()" />
    } @else {
      {{ initials() }}
    }
  `,
  styles: `
    :host {
      display: grid;
      flex: none;
      place-items: center;
      inline-size: var(--edge);
      block-size: var(--edge);
      overflow: hidden;
      border: 1px solid var(--ov-border-color);
      border-radius: 50%;
      background: var(--ov-accent-color);
      color: var(--ov-text-on-accent-color);
      font-weight: 700;
    }

    img {
      inline-size: 100%;
      block-size: 100%;
      min-block-size: 0;
      background: #fff;
      object-fit: contain;
    }
  `,
  host: {
    'aria-hidden': 'true',
    '[class]': "'size-' + size()",
    '[style.--edge.rem]': 'measures()[0]',
    '[style.font-size.rem]': 'measures()[1]',
  },
})
export class CompanyIconComponent {
  readonly company = input.required<MeetingCompany>();
  readonly size = input<AvatarSize>('medium');
  /** Edge of the picture that is asked for, in pixels. */
  readonly srcSize = input(160);

  protected readonly measures = computed(() => MEASURES[this.size()]);

  protected readonly initials = computed(() =>
    this.company()
      .company_name.split(' ')
      .filter(Boolean)
      .slice(0, 2)
      .map(([letter]) => letter)
      .join(''),
  );
}
