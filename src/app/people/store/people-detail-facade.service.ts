import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { PeopleSelectors } from './people.selectors';

@Injectable({ providedIn: 'root' })
export class PeopleDetailFacadeService {
  private readonly store = inject(Store);

  /** Nothing while the page loads. */
  readonly person = this.store.selectSignal(PeopleSelectors.selectPerson);
  readonly agendas = this.store.selectSignal(PeopleSelectors.selectSessions);
  readonly customFields = this.store.selectSignal(PeopleSelectors.selectCustomFields);
  readonly businessCard = this.store.selectSignal(PeopleSelectors.selectPersonBusinessCard);

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
