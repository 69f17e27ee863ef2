/*
 * Gives the page and the effects one way to the store: two streams to read from and one method to
 * send actions through. Both streams emit the current value on subscribing.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { ScheduledItem, ScheduleListItem } from '../../agenda.models';
import { PersonalAgendaPageState } from './personal-agenda.reducer';
import { PersonalAgendaSelectors } from './personal-agenda.selectors';

@Injectable({ providedIn: 'root' })
export class PersonalAgendaFacadeService {
  private readonly store = inject(Store);

  /**
   * Emits undefined while the page is closed.
   */
  getPersonalAgendaPageState(): Observable<PersonalAgendaPageState | undefined> {
    return this.store.select(PersonalAgendaSelectors.selectPersonalAgendaPageState);
  }

  getSessionGroups(): Observable<ScheduleListItem<ScheduledItem>[]> {
    return this.store.select(PersonalAgendaSelectors.selectSessionGroups);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
