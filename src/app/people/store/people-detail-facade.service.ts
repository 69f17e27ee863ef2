/*
 * Gives the person's page its view of the store: each getter wraps one selector as an observable,
 * and dispatch sends actions the other way, so its users need neither the store nor the selectors.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { BusinessCard } from '@business-cards/business-cards.models';
import { CustomFieldEntry, Person } from '@people/people.models';
import { AgendaSessions, PeopleSelectors } from './people.selectors';

@Injectable({ providedIn: 'root' })
export class PeopleDetailFacadeService {
  private readonly store = inject(Store);

  /** Nothing while the page loads. */
  getPerson(): Observable<Person | undefined> {
    return this.store.select(PeopleSelectors.selectPerson);
  }

  /**
   * Like the other getters, it emits on subscription and then when the selector's result changes.
   */
  getSessions(): Observable<AgendaSessions[]> {
    return this.store.select(PeopleSelectors.selectSessions);
  }

  getCustomFields(): Observable<CustomFieldEntry[]> {
    return this.store.select(PeopleSelectors.selectCustomFields);
  }

  getBusinessCard(): Observable<BusinessCard | undefined> {
    return this.store.select(PeopleSelectors.selectPersonBusinessCard);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
