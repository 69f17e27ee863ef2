/*
 * Takes its rows, search term and empty text from a parent and holds no state of its own. What a
 * choice in the list leads to is left to the parent, which hears of it through `surveyClick`.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PollGroupSummary } from '@engagement/polls/poll.models';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { SurveyProgress } from '../store/surveys.selectors';

/** Surveys with how far each is answered. */
@Component({
  selector: 'ov-surveys-list',
  imports: [IconComponent, NoDataComponent, TranslatePipe],
  templateUrl: './surveys-list.component.html',
  styleUrl: './surveys-list.component.scss',
})
export class SurveysListComponent {
  readonly surveys = input.required<SurveyProgress[]>();
  /** What they were searched for. */
  readonly searchTerm = input.required<string>();
  /** A translation key. */
  readonly emptyMessage = input.required<string>();
  /**
   * Typed as the plain summary, so a listener can't count on the progress that the rows carry.
   */
  readonly surveyClick = output<PollGroupSummary>();
}
