/*
 * Gives the people pages and effects one way to the list in the store: the getters select the
 * state or values derived from it, and dispatch sends actions the other way. It holds nothing
 * itself, so a new subscriber gets the current value first and changes after it.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { Person } from '@people/people.models';
import { peopleListFeature, PeopleListState } from './people-list.reducer';

@Injectable({ providedIn: 'root' })
export class PeopleListFacadeService {
  private readonly store = inject(Store);

  /**
   * The effects read this through currentValue, to take several fields from the same moment.
   */
  getList(): Observable<PeopleListState> {
    return this.store.select(peopleListFeature.selectPeopleListState);
  }

  getListInitialising(): Observable<boolean> {
    return this.store.select(peopleListFeature.selectInitialising);
  }

  isListLoading(): Observable<boolean> {
    return this.store.select(peopleListFeature.selectIsLoading);
  }

  getListPeople(): Observable<Person[]> {
    return this.store.select(peopleListFeature.selectPeople);
  }

  getListScrollTopDisabled(): Observable<boolean> {
    return this.store.select(peopleListFeature.selectScrollTopDisabled);
  }

  getListScrollBottomDisabled(): Observable<boolean> {
    return this.store.select(peopleListFeature.selectScrollBottomDisabled);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
