/*
 * Puts the survey of one poll group into a padded, scrolling panel, without its card and its
 * complete button, and leaves loading and answering to the survey component.
 */
import { Component, input } from '@angular/core';
import { SurveyComponent } from '@engagement/polls/survey/survey.component';

/** The survey about a session or a poster. */
@Component({
  selector: 'ov-survey-panel',
  imports: [SurveyComponent],
  template: '<ov-survey hideCard [pollGroupId]="pollGroupId()" [showCompleteButton]="false" />',
  styles: `
    :host {
      padding: 1.25rem;
      overflow-y: auto;
      background: var(--ov-card-background);
    }
  `,
})
export class SurveyPanelComponent {
  readonly pollGroupId = input.required<number>();
}
