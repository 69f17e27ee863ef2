import { Component, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { PageComponent } from '@ui/frame/page/page.component';
import { SurveysFacadeService } from '../store/surveys-facade.service';
import { SurveysListPageActions } from '../store/surveys.actions';
import { SurveysListComponent } from '../surveys-list/surveys-list.component';

/** The surveys of a module. */
@Component({
  selector: 'ov-surveys-list-page',
  imports: [PageComponent, SurveysListComponent],
  template: `
    <ov-page>
      <!-- Another module gets a list of its own, with an empty search box. -->
      @for (surveyModuleId of [moduleId()]; track surveyModuleId) {
        <ov-surveys-list
          emptyMessage="SURVEYS_NO_DATA_MESSAGE"
          [surveys]="surveys()"
          [hasFailed]="hasFailed()"
          (surveyClick)="facade.dispatch(actions.selectSurvey({ pollGroup: $event }))"
          (searchChange)="facade.dispatch(actions.submitSearch({ searchTerm: $event }))"
          (refresh)="facade.dispatch(actions.refreshPageData({ surveyModuleId, getRefresher: $event }))"
        />
      }
    </ov-page>
  `,
})
export class SurveysListPageComponent implements OnDestroy {
  protected readonly facade = inject(SurveysFacadeService);
  protected readonly actions = SurveysListPageActions;

  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);
  protected readonly moduleId = toSignal(this.moduleId$, { requireSync: true });
  protected readonly surveys = toSignal(this.facade.getFilteredPollGroups());
  protected readonly hasFailed = toSignal(this.facade.hasFailed(), { requireSync: true });

  constructor() {
    this.moduleId$
      .pipe(takeUntilDestroyed())
      .subscribe((surveyModuleId) => this.facade.dispatch(this.actions.enterPage({ surveyModuleId })));
  }

  ngOnDestroy(): void {
    this.facade.dispatch(this.actions.leavePage());
  }
}
