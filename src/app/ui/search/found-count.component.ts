import { Component, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { SearchService } from './search.service';

/** Tells those who can't see the list how much a search has found, and Back that the list follows it. */
@Component({
  selector: 'ov-found-count',
  imports: [TranslatePipe],
  template: `
    @if (term() && found()) {
      {{ 'TAGS_SEARCH_COUNT' | translate: { count: found() } }}
    }
  `,
  host: { class: 'ov-visually-hidden', role: 'status' },
})
export class FoundCountComponent {
  private readonly searches = inject(SearchService);

  readonly search = input.required<FormControl<string>>();
  /** How many rows the list shows. That there is none it says itself. */
  readonly found = input.required<number | string | undefined>();

  /** As the list follows it: while somebody types, what the former term has found isn't told. */
  protected readonly term = toSignal(
    toObservable(this.search).pipe(switchMap((search) => this.searches.getSearchObservable(search))),
  );
}
