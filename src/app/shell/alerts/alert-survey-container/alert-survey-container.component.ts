/*
 * Shows a hint with a button first and swaps it for the survey once the button is pressed. Until
 * then `ov-survey` isn't created at all, so a long inbox doesn't start a survey for each entry
 * that has one. The survey is shown without its complete button.
 */
import { Component, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { SurveyComponent } from '@engagement/polls/survey/survey.component';

/** The survey of an alert in the inbox, which is loaded only for who asks for it. */
@Component({
  selector: 'ov-alert-survey-container',
  imports: [IonButton, SurveyComponent, TranslatePipe],
  template: `
    @if (isLoaded()) {
      <ov-survey animate.enter="ov-fade-in" [pollGroupId]="pollGroupId()" [showCompleteButton]="false" />
    } @else {
      <div>
        <p>{{ 'ALERTS_SURVEY_ATTACHED' | translate }}</p>
        <ion-button fill="outline" (click)="isLoaded.set(true)">{{
          'ALERTS_SURVEY_LOAD_BUTTON' | translate
        }}</ion-button>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      margin-inline-end: 0.75rem;
    }

    div {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 0.5rem 1rem;
      margin-block-start: 1rem;
      padding: 0.75rem 1rem;
      border-radius: var(--ov-radius-small);
      background: var(--ov-soft-background);
    }

    p,
    ion-button {
      margin: 0;
    }
  `,
})
export class AlertSurveyContainerComponent {
  readonly pollGroupId = input.required<number>();

  /**
   * Goes from false to true and never back. It belongs to this instance, so an entry that is
   * created anew shows the button again.
   */
  protected readonly isLoaded = signal(false);
}
