import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import {
  PersonalAgendaPageState,
  personalAgendaFeature,
  ScheduledItemGroup,
} from './personal-agenda.reducer';

@Injectable({ providedIn: 'root' })
export class PersonalAgendaFacadeService {
  private readonly store = inject(Store);

  getPersonalAgendaPageState(): Observable<PersonalAgendaPageState | undefined> {
    return this.store.select(personalAgendaFeature.selectPersonalAgendaPageState);
  }

  getSessionGroups(): Observable<ScheduledItemGroup[]> {
    return this.store.select(personalAgendaFeature.selectSessionGroups);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
