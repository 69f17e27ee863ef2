import { Component, inject, input, output } from '@angular/core';
import { outputFromObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { PollGroupSummary } from '@engagement/polls/poll.models';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { Refresh } from '@ui/lists/list-page/refresh';
import { RefresherComponent } from '@ui/lists/refresher.component';
import { SearchBarComponent } from '@ui/search/search-bar/search-bar.component';
import { SearchService } from '@ui/search/search.service';
import { SurveyProgress } from '../store/surveys.selectors';

/** Surveys with how far each is answered, under their search box. */
@Component({
  selector: 'ov-surveys-list',
  imports: [
    IconComponent,
    IonContent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NoDataComponent,
    RefresherComponent,
    SearchBarComponent,
    TranslatePipe,
  ],
  templateUrl: './surveys-list.component.html',
  styleUrl: './surveys-list.component.scss',
})
export class SurveysListComponent {
  protected readonly search = new FormControl('', { nonNullable: true });
  private readonly searchTerm$ = inject(SearchService).getSearchObservable(this.search);

  /** Not there until they have been loaded. */
  readonly surveys = input.required<SurveyProgress[] | undefined>();
  readonly hasFailed = input.required<boolean>();
  /** A translation key. */
  readonly emptyMessage = input.required<string>();
  readonly surveyClick = output<PollGroupSummary>();
  readonly searchChange = outputFromObservable(this.searchTerm$);
  readonly refresh = output<Refresh['getRefresher'] | undefined>();

  protected readonly searchTerm = toSignal(this.searchTerm$);
  protected readonly pullToRefresh = ({ detail }: RefresherCustomEvent) => this.refresh.emit(() => detail);
}
