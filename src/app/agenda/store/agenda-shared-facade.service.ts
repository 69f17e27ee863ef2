import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { AgendaModuleSelectors } from './agenda.selectors';

/** The signed-in person's schedule and waiting lists, as ids of sessions. */
@Injectable({ providedIn: 'root' })
export class AgendaSharedFacadeService {
  private readonly store = inject(Store);

  getPersonalAgenda(): Observable<number[]> {
    return this.store.select(AgendaModuleSelectors.personalAgenda);
  }

  getPersonalWaitingList(): Observable<number[]> {
    return this.store.select(AgendaModuleSelectors.personalWaitingList);
  }

  isSessionInPersonalAgenda(sessionId: number): Observable<boolean> {
    return this.store.select(AgendaModuleSelectors.inPersonalAgenda(sessionId));
  }

  isSessionInWaitingList(sessionId: number): Observable<boolean> {
    return this.store.select(AgendaModuleSelectors.inWaitingList(sessionId));
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
