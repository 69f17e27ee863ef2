/*
 * Stands between the store and the live polling pages and effects: selected values come out as
 * streams, and actions go in through dispatch. It keeps nothing itself, so a page and an effect
 * that ask at the same moment read the same state.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import {
  LivePollGroupItem,
  LivePollingModuleSettings,
  LivePollItem,
  PollIntermission,
} from '@engagement/polls/poll.models';
import { LivePollingSelectors } from './live-polling.selectors';

@Injectable({ providedIn: 'root' })
export class LivePollingFacadeService {
  private readonly store = inject(Store);

  getLivePollGroupItem(): Observable<LivePollGroupItem | undefined> {
    return this.store.select(LivePollingSelectors.selectLivePollGroupItem);
  }

  getPollItem(): Observable<LivePollItem | undefined> {
    return this.store.select(LivePollingSelectors.selectPollItem);
  }

  getPollIntermission(): Observable<PollIntermission | undefined> {
    return this.store.select(LivePollingSelectors.selectPollIntermission);
  }

  /**
   * The selector is made for the id given here, so the stream stays with that module. Whoever
   * changes the id has to ask again.
   */
  getLivePollingModule(moduleId: number): Observable<LivePollingModuleSettings | undefined> {
    return this.store.select(LivePollingSelectors.selectLivePollingModule(moduleId));
  }

  hasReloadFailed(): Observable<boolean> {
    return this.store.select(LivePollingSelectors.selectHasReloadFailed);
  }

  hasModuleFailed(): Observable<boolean> {
    return this.store.select(LivePollingSelectors.selectHasModuleFailed);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
