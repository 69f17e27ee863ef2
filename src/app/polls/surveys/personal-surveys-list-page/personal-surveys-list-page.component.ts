import { Component, computed, inject, OnDestroy } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { RunningWritesService } from '@core/store/running-writes.service';
import { PollWriteKeys } from '@engagement/polls/poll-write-keys';
import { PageComponent } from '@ui/frame/page/page.component';
import { SurveysFacadeService } from '../store/surveys-facade.service';
import { PersonalSurveysListPageActions } from '../store/surveys.actions';
import { SurveysListComponent } from '../surveys-list/surveys-list.component';

/** The surveys that somebody has answered. */
@Component({
  selector: 'ov-personal-surveys-list-page',
  imports: [IonButton, PageComponent, SurveysListComponent, TranslatePipe],
  template: `
    <ov-page>
      <ov-surveys-list
        emptyMessage="NO_SURVEYS_PERSONAL"
        [surveys]="surveys()"
        [hasFailed]="hasFailed()"
        (surveyClick)="facade.dispatch(actions.selectSurvey({ pollGroup: $event }))"
        (searchChange)="facade.dispatch(actions.submitSearch({ searchTerm: $event }))"
        (refresh)="facade.dispatch(actions.refreshPageData({ getRefresher: $event }))"
      />
      <footer>
        <ion-button
          expand="block"
          color="accent"
          [disabled]="!canEmail() || isEmailing()"
          (click)="facade.dispatch(actions.emailSurveys())"
        >
          {{ 'SURVEYS_EMAIL_PERSONAL' | translate }}
        </ion-button>
      </footer>
    </ov-page>
  `,
  styles: `
    footer {
      padding: 0.75rem 1rem;
      border-block-start: 1px solid var(--ov-border-color);
      background: var(--ov-card-background);
    }

    ion-button {
      max-inline-size: calc(780px - 2rem);
      margin: 0 auto;
    }
  `,
})
export class PersonalSurveysListPageComponent implements OnDestroy {
  private readonly writes = inject(RunningWritesService);
  protected readonly facade = inject(SurveysFacadeService);
  protected readonly actions = PersonalSurveysListPageActions;

  protected readonly surveys = toSignal(this.facade.getFilteredPersonalPollGroups());
  protected readonly hasFailed = toSignal(this.facade.hasFailed(), { requireSync: true });
  protected readonly canEmail = toSignal(this.facade.canEmail());
  protected readonly isEmailing = computed(() => this.writes.isRunning(PollWriteKeys.email));

  constructor() {
    this.facade.dispatch(this.actions.enterPage());
  }

  ngOnDestroy(): void {
    this.facade.dispatch(this.actions.leavePage());
  }
}
