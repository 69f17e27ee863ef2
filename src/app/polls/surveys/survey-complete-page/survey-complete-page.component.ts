/*
 * Shows the closing message of a finished survey and passes the continue button on to the store.
 * Entering dispatches the group id, and the loaded group comes back through the facade; until then
 * the spinner stands in. An empty or absent completion message falls back to the translated
 * 'SURVEY_COMPLETE'.
 */
import { Component, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { injectRouteId } from '@core/routing/route-id';
import { PollIntermissionComponent } from '@engagement/polls/poll-intermission/poll-intermission.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { SurveysRouteParam } from '../../poll-route-params';
import { SurveysFacadeService } from '../store/surveys-facade.service';
import { SurveyCompletePageActions } from '../store/surveys.actions';

@Component({
  selector: 'ov-survey-complete-page',
  imports: [IonContent, LoadingSpinnerComponent, PageComponent, PollIntermissionComponent, TranslatePipe],
  template: `
    <ov-page>
      @if (pollGroup(); as pollGroup) {
        <ion-content role="none" [class]="'ov-survey-complete-page-' + pollGroup.id">
          <ov-poll-intermission
            class="card"
            [message]="pollGroup.completion_message || ('SURVEY_COMPLETE' | translate)"
            (navButtonClick)="goOn()"
          />
        </ion-content>
      } @else {
        <ov-loading-spinner />
      }
    </ov-page>
  `,
  styleUrl: '../../poll-page.scss',
})
export class SurveyCompletePageComponent implements OnDestroy {
  private readonly facade = inject(SurveysFacadeService);

  /**
   * Undefined again after each enterPage, because the reducer clears the group, so the message of
   * an earlier survey does not linger.
   */
  protected readonly pollGroup = toSignal(this.facade.getCompletedGroup());

  /**
   * Subscribes instead of reading the id once, so a further id from the route enters the page anew
   * without a new component. takeUntilDestroyed has no argument and therefore needs the injection
   * context of the constructor.
   */
  constructor() {
    injectRouteId(SurveysRouteParam.pollGroupId)
      .pipe(takeUntilDestroyed())
      .subscribe((pollGroupId) => this.facade.dispatch(SurveyCompletePageActions.enterPage({ pollGroupId })));
  }

  ngOnDestroy(): void {
    this.facade.dispatch(SurveyCompletePageActions.leavePage());
  }

  protected goOn(): void {
    this.facade.dispatch(SurveyCompletePageActions.navigateContinue());
  }
}
