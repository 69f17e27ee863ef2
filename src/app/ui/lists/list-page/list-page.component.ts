/*
 * Frames a searchable list and draws one of three things in its place: a spinner, a failure notice
 * or the projected rows. It loads nothing itself: the parent passes in the search control and the
 * loading state, and answers the outputs for a new search, a pull to refresh and a retry. The
 * search bar, the refresher and the other slots stay in place whichever of the three is shown.
 */
import { Component, inject, input, output } from '@angular/core';
import { outputFromObservable, toObservable } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { skip, switchMap } from 'rxjs';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { SearchBarComponent } from '@ui/search/search-bar/search-bar.component';
import { SearchService } from '@ui/search/search.service';
import { RefresherComponent } from '../refresher.component';
import { Refresh } from './refresh';

/**
 * The page around a list that can be searched and pulled to refresh. Beside the list it takes what is marked
 * `slot="filter"` (next to the search box), `slot="above"` and `slot="footer"`.
 */
@Component({
  selector: 'ov-list-page',
  imports: [
    ContentScrollbarDirective,
    IonContent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    PageComponent,
    RefresherComponent,
    SearchBarComponent,
  ],
  template: `
    <ov-page>
      <ov-search-bar [search]="search()" [found]="found()"
        ><ng-content select="[slot=filter]"
      /></ov-search-bar>
      <ion-content ovContentScrollbar>
        <ov-refresher [doRefresh]="doRefresh" [loading]="spinner" />
        <ng-template #spinner><ov-loading-spinner /></ng-template>
        <div><ng-content select="[slot=above]" /></div>

        @if (initialising()) {
          <ov-loading-spinner />
        } @else if (hasFailed()) {
          <ov-load-failure (retry)="retry.emit()" />
        } @else {
          <div class="list"><ng-content /></div>
        }
      </ion-content>
      <ng-content select="[slot=footer]" />
    </ov-page>
  `,
  styles: `
    @use '../card-list';

    .list {
      @include card-list.column;
    }
  `,
})
export class ListPageComponent {
  private readonly searches = inject(SearchService);

  readonly search = input.required<FormControl<string>>();
  /**
   * Must be bound even while there is no number yet; `undefined` is then handed on to the search
   * bar.
   */
  readonly found = input.required<number | undefined>();
  /**
   * Tested before `hasFailed`: with both true the spinner shows, so a retry hides the failure as
   * soon as this is set.
   */
  readonly initialising = input.required<boolean>();
  readonly hasFailed = input.required<boolean>();

  /**
   * `switchMap` drops the former control's stream when another control is bound. `skip(1)` stands
   * inside it, so the first value of each control's stream is left out, not just that of the first
   * control.
   */
  readonly submitSearch = outputFromObservable(
    toObservable(this.search).pipe(
      switchMap((search) => this.searches.getSearchObservable(search).pipe(skip(1))),
    ),
  );
  readonly refresh = output<Refresh>();
  readonly retry = output<void>();

  /**
   * An arrow function keeps `this` when the template hands it to the refresher as a value. Whoever
   * handles `refresh` must call `getRefresher().complete()`, also after a failure, or the pull
   * indicator stays open.
   */
  protected readonly doRefresh = ({ target }: RefresherCustomEvent): void =>
    this.refresh.emit({ getRefresher: () => target });
}
