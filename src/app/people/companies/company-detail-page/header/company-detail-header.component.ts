/*
 * Shows a company's logo, name, locations and booth image. The display flags from the parent
 * switch the name and the locations on or off, while the logo and the booth image depend on the
 * company alone. Clicking a location that is not static text hands it to the parent through an
 * output.
 */
import { Component, input, output } from '@angular/core';
import { MapElementEnum } from '@core/api-model/map.enums';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { Company, CompanyFieldDisplay, CompanyLocation } from '../../companies.models';

/**
 * An empty logo binds null, which removes the src attribute but keeps the img element in place.
 */
@Component({
  selector: 'ov-company-detail-header',
  imports: [IconComponent],
  template: `
    <div class="identity">
      <img class="logo" alt="" [class.ov-invisible]="!company().logo" [attr.src]="company().logo || null" />
      @if (fieldDisplay().name) {
        <h1>
          <bdi>{{ company().company_name }}</bdi>
        </h1>
      }
      @if (fieldDisplay().location) {
        <p>
          <ov-icon name="place" />
          @for (location of company().location; track $index) {
            @if (location.model_type === staticText) {
              <span>{{ location.location_name }}</span>
            } @else {
              <button type="button" (click)="locationOpen.emit(location)">
                {{ location.location_name }}
              </button>
            }
          }
        </p>
      }
    </div>
    @if (company().booth_image; as booth) {
      <img class="booth" alt="" loading="lazy" [src]="booth" />
    }
  `,
  styleUrl: './company-detail-header.component.scss',
})
export class CompanyDetailHeaderComponent {
  readonly company = input.required<Company>();
  readonly fieldDisplay = input.required<CompanyFieldDisplay>();
  readonly locationOpen = output<CompanyLocation>();

  /**
   * A template can't reach an imported enum, only members of its class.
   */
  protected readonly staticText = MapElementEnum.staticText;
}
