/*
 * Feeds the page from the store and tells the store when somebody comes and goes. The streams of
 * the facade become signals for the template, while the group id of the route goes out as
 * enterPage, which starts loading and listening for changes. leavePage ends that, so the two
 * belong together.
 */
import { Component, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { injectRouteId } from '@core/routing/route-id';
import { LiveQuestionComponent } from '@engagement/polls/live-question/live-question.component';
import { PollIntermissionComponent } from '@engagement/polls/poll-intermission/poll-intermission.component';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { LivePollingRouteParam } from '../../poll-route-params';
import { LivePollingFacadeService } from '../store/live-polling-facade.service';
import { LivePollPageActions } from '../store/live-polling.actions';

/** Shows whatever a live poll has on air. */
@Component({
  selector: 'ov-live-poll-page',
  imports: [
    IonContent,
    LiveQuestionComponent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NoDataComponent,
    PageComponent,
    PollIntermissionComponent,
  ],
  templateUrl: './live-poll-page.component.html',
  styleUrl: '../../poll-page.scss',
})
export class LivePollPageComponent implements OnDestroy {
  protected readonly facade = inject(LivePollingFacadeService);
  protected readonly actions = LivePollPageActions;

  /**
   * toSignal subscribes at once and unsubscribes with the component. Fields are set before the
   * constructor body runs, so these already listen when enterPage goes out.
   */
  protected readonly item = toSignal(this.facade.getLivePollGroupItem());
  protected readonly pollItem = toSignal(this.facade.getPollItem());
  protected readonly intermission = toSignal(this.facade.getPollIntermission());
  protected readonly hasReloadFailed = toSignal(this.facade.hasReloadFailed());

  /**
   * Another id on the same component sends enterPage again without a leavePage; the effects then
   * switch to the new group.
   */
  constructor() {
    injectRouteId(LivePollingRouteParam.livePollingGroupId)
      .pipe(takeUntilDestroyed())
      .subscribe((livePollGroupId) => this.facade.dispatch(this.actions.enterPage({ livePollGroupId })));
  }

  /**
   * Without this the effects would go on reloading a poll that nobody sees.
   */
  ngOnDestroy(): void {
    this.facade.dispatch(this.actions.leavePage());
  }
}
