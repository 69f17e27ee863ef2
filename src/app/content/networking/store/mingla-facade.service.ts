/*
 * Lets the networking pages read the rooms state and dispatch actions without knowing the store;
 * the list and its loading flag come together.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { minglaFeature, MinglaState } from './mingla.reducer';

@Injectable({ providedIn: 'root' })
export class MinglaFacade {
  private readonly store = inject(Store);

  getRooms(): Observable<MinglaState['rooms']> {
    return this.store.select(minglaFeature.selectRooms);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
