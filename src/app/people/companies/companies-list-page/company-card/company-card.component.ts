/*
 * Prepares the text below a company card's header from the fields that the visibility settings
 * allow. It is recomputed when the company or the settings change. The click output carries no id,
 * so the parent has to know which company the card stands for.
 */
import { Component, computed, input, output } from '@angular/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { CompanyFieldVisibility, CompanySummary } from '../../companies.models';
import { isFieldShown } from '../../is-field-shown';

@Component({
  selector: 'ov-company-card',
  imports: [IconComponent, ImageDimensionsPipe],
  templateUrl: './company-card.component.html',
  styleUrl: './company-card.component.scss',
})
export class CompanyCardComponent {
  readonly company = input.required<CompanySummary>();
  readonly companyFieldVisibility = input.required<CompanyFieldVisibility>();
  readonly companyClicked = output();

  /** Nothing where the card is only its header. */
  protected readonly details = computed(() => {
    const company = this.company();
    const isShown = (field: keyof CompanySummary) =>
      isFieldShown(company, this.companyFieldVisibility(), field);
    const name = isShown('company_name') && company.company_name;
    // False if the field is hidden and an empty string if there are no locations; two of them read
    // like "Hall 1 | Hall 2".
    const locations = isShown('location') && company.location.map((place) => place.location_name).join(' | ');
    const groups = isShown('groups') && company.groups.map(({ label }) => label).join(' | ');
    // One filled field is enough for an object, in which the others may still be false or empty.
    // With none, undefined tells the template to leave the details out.
    return name || locations || groups ? { name, locations, groups } : undefined;
  });
}
