import { Component, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { SearchInputComponent } from '../search-input/search-input.component';
import { SearchService } from '../search.service';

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
      @if (term() && found()) {
        {{ 'TAGS_SEARCH_COUNT' | translate: { count: found() } }}
      }
    </p>
  `,
  styleUrl: './search-bar.component.scss',
})
export class SearchBarComponent {
  private readonly searches = inject(SearchService);

  readonly search = input.required<FormControl<string>>();
  /** How many rows the list shows. That there is none it says itself. */
  readonly found = input<number | string>();

  /** As the list follows it: while somebody types, what the former term has found isn't told. */
  protected readonly term = toSignal(
    toObservable(this.search).pipe(switchMap((search) => this.searches.getSearchObservable(search))),
  );
}
