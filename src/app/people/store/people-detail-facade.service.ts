import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { peopleDetailFeature as detail } from './people-detail.reducer';

@Injectable({ providedIn: 'root' })
export class PeopleDetailFacadeService {
  private readonly store = inject(Store);

  /** Nothing while the page loads. */
  readonly person = this.store.selectSignal(detail.selectPerson);
  readonly agendas = this.store.selectSignal(detail.selectAgendas);
  readonly customFields = this.store.selectSignal(detail.selectCustomFields);
  readonly businessCard = this.store.selectSignal(detail.selectBusinessCard);

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
