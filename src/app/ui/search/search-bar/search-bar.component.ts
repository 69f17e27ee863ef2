import { Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { SearchInputComponent } from '../search-input/search-input.component';

/** The search box above a list. Buttons that belong to it are placed inside the element. */
@Component({
  selector: 'ov-search-bar',
  imports: [SearchInputComponent],
  template: `
    <div class="row">
      <ov-search-input [searchControl]="search()" />
      <ng-content />
    </div>
  `,
  styleUrl: './search-bar.component.scss',
})
export class SearchBarComponent {
  readonly search = input.required<FormControl<string>>();
}
