import { Component, computed, inject, OnDestroy } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { RunningWritesService } from '@core/store/running-writes.service';
import { PollWriteKeys } from '@engagement/polls/poll-write-keys';
import { PollGroupSummary } from '@engagement/polls/poll.models';
import { ListPageComponent } from '@ui/lists/list-page/list-page.component';
import { Refresh } from '@ui/lists/list-page/refresh';
import { SurveysFacadeService } from '../store/surveys-facade.service';
import { PersonalSurveysListPageActions } from '../store/surveys.actions';
import { SurveysListComponent } from '../surveys-list/surveys-list.component';

/** The surveys that somebody has answered. */
@Component({
  selector: 'ov-personal-surveys-list-page',
  imports: [IonButton, ListPageComponent, SurveysListComponent, TranslatePipe],
  template: `
    <ov-list-page
      [search]="search"
      [found]="surveys()?.length"
      [initialising]="page().initialising"
      [hasFailed]="!surveys()"
      (submitSearch)="submitSearch($event)"
      (refresh)="refresh($event)"
      (retry)="enter()"
    >
      @if (surveys(); as surveys) {
        <ov-surveys-list
          emptyMessage="NO_SURVEYS_PERSONAL"
          [surveys]="surveys"
          [searchTerm]="page().searchTerm"
          (surveyClick)="select($event)"
        />
      }
      <footer slot="footer">
        <ion-button
          expand="block"
          color="accent"
          [disabled]="!canEmail() || isEmailing()"
          (click)="emailSurveys()"
        >
          {{ 'SURVEYS_EMAIL_PERSONAL' | translate }}
        </ion-button>
      </footer>
    </ov-list-page>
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
  private readonly facade = inject(SurveysFacadeService);
  private readonly writes = inject(RunningWritesService);

  protected readonly search = new FormControl('', { nonNullable: true });
  protected readonly page = toSignal(this.facade.getListPageState(), { requireSync: true });
  protected readonly surveys = toSignal(this.facade.getFilteredPersonalPollGroups());
  protected readonly canEmail = toSignal(this.facade.canEmail());
  protected readonly isEmailing = computed(() => this.writes.isRunning(PollWriteKeys.email));

  constructor() {
    this.enter();
  }

  ngOnDestroy(): void {
    this.facade.dispatch(PersonalSurveysListPageActions.leavePage());
  }

  protected enter(): void {
    this.facade.dispatch(PersonalSurveysListPageActions.enterPage());
    this.search.reset();
  }

  protected refresh(refresh: Refresh): void {
    this.facade.dispatch(PersonalSurveysListPageActions.refreshPageData(refresh));
  }

  protected submitSearch(searchTerm: string): void {
    this.facade.dispatch(PersonalSurveysListPageActions.submitSearch({ searchTerm }));
  }

  protected select(pollGroup: PollGroupSummary): void {
    this.facade.dispatch(PersonalSurveysListPageActions.selectSurvey({ pollGroup }));
  }

  protected emailSurveys(): void {
    this.facade.dispatch(PersonalSurveysListPageActions.emailSurveys());
  }
}
