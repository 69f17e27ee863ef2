/*
 * Gives the rest of the app one way to the person's schedule: observables of the stored ids, a
 * signal of the sessions being changed, and a dispatch for the actions that change them. The
 * writes themselves are run by the effects, which register them under the key built here.
 */
import { computed, inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { RunningWritesService } from '@core/store/running-writes.service';
import { AgendaModuleSelectors } from './agenda.selectors';

const WRITE_PREFIX = 'schedule-';
/**
 * Session 42 gets the key "schedule-42". Writing and looking up must share the prefix, or
 * changingSessions would miss writes that are running.
 */
export const scheduleWriteKey = (sessionId: number): string => WRITE_PREFIX + sessionId;

/** The signed-in person's schedule and waiting lists, as ids of sessions. */
@Injectable({ providedIn: 'root' })
export class AgendaSharedFacadeService {
  private readonly store = inject(Store);
  private readonly writes = inject(RunningWritesService);

  /** The sessions whose booking, or its withdrawal, is on its way. */
  readonly changingSessions = computed(() => this.writes.getRunning(WRITE_PREFIX).map(Number));

  getPersonalAgenda(): Observable<number[]> {
    return this.store.select(AgendaModuleSelectors.personalAgenda);
  }

  getPersonalWaitingList(): Observable<number[]> {
    return this.store.select(AgendaModuleSelectors.personalWaitingList);
  }

  /**
   * The id is fixed when this is called; a caller that moves on to another session has to ask
   * again.
   */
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
