import { Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { FoundCountComponent } from '../found-count.component';
import { SearchInputComponent } from '../search-input/search-input.component';

/** The search box above a list. Buttons that belong to it are placed inside the element. */
@Component({
  selector: 'ov-search-bar',
  imports: [FoundCountComponent, SearchInputComponent],
  template: `
    <div class="row">
      <ov-search-input [searchControl]="search()" />
      <ng-content />
    </div>
    <ov-found-count [search]="search()" [found]="found()" />
  `,
  styleUrl: './search-bar.component.scss',
})
export class SearchBarComponent {
  readonly search = input.required<FormControl<string>>();
  /** How many rows the list shows, once it follows the search. That there is none it says itself. */
  readonly found = input.required<number | string | undefined>();
}
