/*
 * Shows an alert's rich text and, if it has one, its survey in a modal. The header's close request
 * and the completion of the survey both end in `dismiss`, which marks the alert as read and then
 * closes the dialog. Whether the modal offers closing is worked out from the alert and from the
 * state of the rendered survey.
 */
import { Component, computed, inject, input, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { SurveyComponent } from '@engagement/polls/survey/survey.component';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { ModalComponent } from '@ui/frame/modal/modal.component';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';
import { Alert } from '../alerts.models';
import { AlertsFacadeService } from '../store/alerts-facade.service';
import { AlertsActions } from '../store/alerts.actions';

/** An alert in a dialog. It counts as read once it has been closed. */
@Component({
  selector: 'ov-alert-popup-modal',
  imports: [CompileHtmlDirective, ContentScrollbarDirective, IonContent, ModalComponent, SurveyComponent],
  template: `
    <ov-modal
      icon="notifications_active"
      [header]="alert().title"
      [canClose]="canClose()"
      (closeClicked)="dismiss()"
    >
      <ion-content ovContentScrollbar cdkFocusInitial>
        <div [ovCompileHtml]="alert().description_rich"></div>
        @if (alert().embedded_survey_id; as surveyId) {
          <ov-survey [pollGroupId]="surveyId" (pollCompleted)="dismiss()" />
        }
      </ion-content>
    </ov-modal>
  `,
  styles: ':host { display: contents }',
})
export class AlertPopupModalComponent {
  private readonly facade = inject(AlertsFacadeService);
  private readonly closeDialog = injectCloseDialog();

  readonly alert = input.required<Alert>();

  /**
   * Undefined until the survey is rendered, and for good when the alert has none.
   */
  private readonly survey = viewChild(SurveyComponent);
  /** A mandatory alert ends with its survey, unless there is none that could be completed. */
  protected readonly canClose = computed(() => {
    // With `mandatory_completion` set and survey 7 embedded, this is false until that survey
    // reports itself unavailable. While the survey isn't rendered yet, the last part is false too,
    // so the dialog starts locked.
    const { mandatory_completion, embedded_survey_id } = this.alert();
    return !mandatory_completion || !embedded_survey_id || !!this.survey()?.isUnavailable();
  });

  /**
   * Doesn't ask `canClose`, as a completed survey has to close a mandatory alert too.
   */
  protected dismiss(): void {
    this.facade.dispatch(AlertsActions.markAsRead({ alert: this.alert() }));
    this.closeDialog();
  }
}
