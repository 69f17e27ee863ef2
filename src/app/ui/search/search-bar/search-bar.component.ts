import { Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { SearchInputComponent } from '../search-input/search-input.component';

/** The search box above a list. Buttons that belong to it are placed inside the element. */
@Component({
  selector: 'ov-search-bar',
  imports: [SearchInputComponent, TranslatePipe],
  template: `
    <div class="row">
      <ov-search-input [searchControl]="search()" />
      <ng-content />
    </div>
    <p class="ov-visually-hidden" role="status">
      @if (search().value && found()) {
        {{ 'TAGS_SEARCH_COUNT' | translate: { count: found() } }}
      }
    </p>
  `,
  styleUrl: './search-bar.component.scss',
})
export class SearchBarComponent {
  readonly search = input.required<FormControl<string>>();
  /** How many rows the list shows. That there is none it says itself. */
  readonly found = input<number>();
}
