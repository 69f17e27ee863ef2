/*
 * Connects the generic list page with the surveys of the module named in the route. Each module id
 * enters the page, which resets the slice and starts a load; search, refresh and selection go out
 * as actions, and the filtered list returns as a signal. The search term in use is the one in the
 * store, while the form control holds just what is in the field.
 */
import { Component, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { PollGroupSummary } from '@engagement/polls/poll.models';
import { ListPageComponent } from '@ui/lists/list-page/list-page.component';
import { Refresh } from '@ui/lists/list-page/refresh';
import { SurveysFacadeService } from '../store/surveys-facade.service';
import { SurveysListPageActions } from '../store/surveys.actions';
import { SurveysListComponent } from '../surveys-list/surveys-list.component';

/** The surveys of a module. */
@Component({
  selector: 'ov-surveys-list-page',
  imports: [ListPageComponent, SurveysListComponent],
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
          emptyMessage="SURVEYS_NO_DATA_MESSAGE"
          [surveys]="surveys"
          [searchTerm]="page().searchTerm"
          (surveyClick)="select($event)"
        />
      }
    </ov-list-page>
  `,
})
export class SurveysListPageComponent implements OnDestroy {
  private readonly facade = inject(SurveysFacadeService);

  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);
  /**
   * requireSync guarantees an id before the constructor's subscription first calls enter(), which
   * reads this signal and not the emitted value.
   */
  private readonly moduleId = toSignal(this.moduleId$, { requireSync: true });

  /**
   * Being non-nullable, the control goes back to '' on reset and not to null.
   */
  protected readonly search = new FormControl('', { nonNullable: true });
  protected readonly page = toSignal(this.facade.getListPageState(), { requireSync: true });
  /**
   * Undefined both before the first load has finished and after it has failed, so the template
   * passes initialising along with hasFailed to tell the two apart.
   */
  protected readonly surveys = toSignal(this.facade.getFilteredPollGroups());

  constructor() {
    this.moduleId$.pipe(takeUntilDestroyed()).subscribe(() => this.enter());
  }

  ngOnDestroy(): void {
    this.facade.dispatch(SurveysListPageActions.leavePage());
  }

  /**
   * Also handles retry. enterPage resets the slice and with it the stored search term, so the
   * field has to be cleared too, or it would show a term that no longer filters the list.
   */
  protected enter(): void {
    this.facade.dispatch(SurveysListPageActions.enterPage({ surveyModuleId: this.moduleId() }));
    this.search.reset();
  }

  /**
   * Unlike enter(), this keeps the current list and search term, because the reducer does not
   * react to refreshPageData. The spread hands the refresh details on to the effect.
   */
  protected refresh(refresh: Refresh): void {
    this.facade.dispatch(
      SurveysListPageActions.refreshPageData({ surveyModuleId: this.moduleId(), ...refresh }),
    );
  }

  protected submitSearch(searchTerm: string): void {
    this.facade.dispatch(SurveysListPageActions.submitSearch({ searchTerm }));
  }

  protected select(pollGroup: PollGroupSummary): void {
    this.facade.dispatch(SurveysListPageActions.selectSurvey({ pollGroup }));
  }
}
