import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { PersonalAgendaPageState } from './personal-agenda.reducer';
import { PersonalAgendaSelectors, ScheduledItemGroup } from './personal-agenda.selectors';

@Injectable({ providedIn: 'root' })
export class PersonalAgendaFacadeService {
  private readonly store = inject(Store);

  getPersonalAgendaPageState(): Observable<PersonalAgendaPageState | undefined> {
    return this.store.select(PersonalAgendaSelectors.selectPersonalAgendaPageState);
  }

  getSessionGroups(): Observable<ScheduledItemGroup[]> {
    return this.store.select(PersonalAgendaSelectors.selectSessionGroups);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
