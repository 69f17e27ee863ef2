import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { RunningWritesService } from '@core/store/running-writes.service';
import { AgendaModuleSelectors } from './agenda.selectors';

export const scheduleWriteKey = (sessionId: number): string => `schedule-${sessionId}`;

/** The signed-in person's schedule and waiting lists, as ids of sessions. */
@Injectable({ providedIn: 'root' })
export class AgendaSharedFacadeService {
  private readonly store = inject(Store);
  private readonly writes = inject(RunningWritesService);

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

  /** Whether a booking or its withdrawal is on its way. Reads a signal. */
  isChanging(sessionId: number): boolean {
    return this.writes.isRunning(scheduleWriteKey(sessionId));
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
