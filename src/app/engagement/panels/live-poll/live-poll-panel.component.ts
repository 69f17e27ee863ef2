import { Component, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { LiveQuestionComponent } from '@engagement/polls/live-question/live-question.component';
import { PollIntermissionComponent } from '@engagement/polls/poll-intermission/poll-intermission.component';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { LivePollPanelStoreService } from './live-poll-panel-store.service';
import { LivePollsPanelResultsComponent } from './results/live-polls-panel-results.component';

/** The live poll beside a session or a poster. It stays with the one that it was made for. */
@Component({
  selector: 'ov-live-poll-panel',
  imports: [
    IonButton,
    LivePollsPanelResultsComponent,
    LiveQuestionComponent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NoDataComponent,
    PollIntermissionComponent,
    TranslatePipe,
  ],
  providers: [LivePollPanelStoreService],
  templateUrl: './live-poll-panel.component.html',
  styleUrl: './live-poll-panel.component.scss',
})
export class LivePollPanelComponent implements OnInit {
  protected readonly store = inject(LivePollPanelStoreService);

  readonly livePollGroupId = input.required<number>();
  /** The session or poster that answers are tied to, and the API's name for its kind. */
  readonly sessionId = input.required<number>();
  readonly contentType = input.required<string>();

  ngOnInit(): void {
    const object = { objectId: this.sessionId(), contentType: this.contentType() };
    this.store.initialise(this.livePollGroupId(), object);
  }
}
