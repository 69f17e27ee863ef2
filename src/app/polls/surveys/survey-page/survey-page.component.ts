/*
 * Leads a person through a survey one question at a time. The run lives in the store: the page
 * enters with the group id from the route, renders the run it gets back, and turns the step
 * component's events into actions. It keeps no position of its own, so moving on means that the
 * reducer has changed the run. No run shows the spinner, and a run without items shows the no-data
 * view.
 */
import { Component, computed, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';
import { injectRouteId } from '@core/routing/route-id';
import { PollSubmission } from '@engagement/polls/poll.models';
import { getOrderedItems } from '@engagement/polls/survey-run';
import { SurveyStepComponent } from '@engagement/polls/survey-step/survey-step.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { SurveysRouteParam, readPollResponseObject } from '../../poll-route-params';
import { SurveysFacadeService } from '../store/surveys-facade.service';
import { SurveysPageActions } from '../store/surveys.actions';

@Component({
  selector: 'ov-survey-page',
  imports: [IonContent, LoadingSpinnerComponent, NoDataComponent, PageComponent, SurveyStepComponent],
  template: `
    <ov-page>
      @if (run(); as run) {
        <ion-content role="none" [class]="'ov-survey-page-' + run.pollGroup.id">
          @if (isEmpty()) {
            <ov-no-data />
          } @else {
            <ov-survey-step
              class="card"
              [run]="run"
              [object]="object()"
              [isPage]="true"
              (pollSubmit)="submit($event)"
              (pollPrevious)="goBack()"
              (pollNext)="goOn()"
            />
          }
        </ion-content>
      } @else {
        <ov-loading-spinner />
      }
    </ov-page>
  `,
  styleUrl: '../../poll-page.scss',
})
export class SurveyPageComponent implements OnDestroy {
  private readonly facade = inject(SurveysFacadeService);
  /**
   * ActivatedRoute emits its current query parameters on subscription, which requireSync relies
   * on: toSignal would throw otherwise, and in return the signal's type needs no added undefined.
   */
  protected readonly object = toSignal(inject(ActivatedRoute).queryParams.pipe(map(readPollResponseObject)), {
    requireSync: true,
  });

  protected readonly run = toSignal(this.facade.getRun());
  /**
   * Stays false while the run is missing, so that loading is not taken for an empty survey.
   */
  protected readonly isEmpty = computed(() => {
    const run = this.run();
    return !!run && !getOrderedItems(run.pollGroup).length;
  });

  /**
   * Each id emitted by the route dispatches enterPage, which drops the old run before the new
   * survey is loaded.
   */
  constructor() {
    injectRouteId(SurveysRouteParam.pollGroupId)
      .pipe(takeUntilDestroyed())
      .subscribe((pollGroupId) => this.facade.dispatch(SurveysPageActions.enterPage({ pollGroupId })));
  }

  ngOnDestroy(): void {
    this.facade.dispatch(SurveysPageActions.leavePage());
  }

  /**
   * Does not step forward itself. The run changes when submitPollSuccess reaches the reducer, so a
   * failed submission leaves the person at the same question.
   */
  protected submit(submission: PollSubmission): void {
    this.facade.dispatch(SurveysPageActions.submitPoll({ submission }));
  }

  /**
   * Index 0 and a missing run are both falsy and leave the survey; at index 2 the previous
   * question is requested instead.
   */
  protected goBack(): void {
    this.facade.dispatch(
      this.run()?.currentIndex ? SurveysPageActions.previousPoll() : SurveysPageActions.navigateBack(),
    );
  }

  protected goOn(): void {
    this.facade.dispatch(SurveysPageActions.nextPoll());
  }
}
