import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { Tag } from '../tag';

/** The filters that a list has now, each with a button to remove it. The page that holds the list removes them. */
@Component({
  selector: 'ov-tag-filters',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './tag-filters.component.html',
  styleUrl: './tag-filters.component.scss',
})
export class TagFiltersComponent {
  readonly appliedFilters = input<readonly Tag[] | null>();
  readonly filterFavourites = input<boolean | null>();
  readonly removeFilter = output<number>();
  readonly removeFavourites = output<void>();
}
