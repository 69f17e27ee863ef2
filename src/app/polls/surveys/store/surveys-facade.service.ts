/*
 * Gives components one injectable way into the surveys slice, so that they neither select nor
 * dispatch on the store themselves. Reads are live observables that emit the current value on
 * subscription and again when the selected reference changes. Writes go in as actions through
 * dispatch, and their results come back later through those same reads.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { PollGroup, SurveyRun } from '@engagement/polls/poll.models';
import { ListPageState } from '@ui/lists/list-page/list-page';
import { surveysFeature } from './surveys.reducer';
import { SurveyProgress, SurveysSelectors } from './surveys.selectors';

@Injectable({ providedIn: 'root' })
export class SurveysFacadeService {
  private readonly store = inject(Store);

  /**
   * Undefined means that no list is held; an empty array means that a list is there but the search
   * matches nothing.
   */
  getFilteredPollGroups(): Observable<SurveyProgress[] | undefined> {
    return this.store.select(SurveysSelectors.selectFilteredPollGroups);
  }

  getFilteredPersonalPollGroups(): Observable<SurveyProgress[] | undefined> {
    return this.store.select(SurveysSelectors.selectFilteredPersonalPollGroups);
  }

  getListPageState(): Observable<ListPageState> {
    return this.store.select(surveysFeature.selectListPage);
  }

  canEmail(): Observable<boolean> {
    return this.store.select(SurveysSelectors.selectCanEmail);
  }

  getRun(): Observable<SurveyRun | undefined> {
    return this.store.select(surveysFeature.selectRun);
  }

  getCompletedGroup(): Observable<PollGroup | undefined> {
    return this.store.select(surveysFeature.selectCompletedGroup);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
