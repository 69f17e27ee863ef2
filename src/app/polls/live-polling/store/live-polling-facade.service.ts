import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import {
  LivePollGroupItem,
  LivePollingModuleSettings,
  LivePollItem,
  PollIntermission,
} from '@engagement/polls/poll.models';
import { livePollingFeature } from './live-polling.reducer';

@Injectable({ providedIn: 'root' })
export class LivePollingFacadeService {
  private readonly store = inject(Store);

  getLivePollGroupItem(): Observable<LivePollGroupItem | undefined> {
    return this.store.select(livePollingFeature.selectItem);
  }

  getPollItem(): Observable<LivePollItem | undefined> {
    return this.store.select(livePollingFeature.selectPollItem);
  }

  getPollIntermission(): Observable<PollIntermission | undefined> {
    return this.store.select(livePollingFeature.selectPollIntermission);
  }

  getLivePollingModule(moduleId: number): Observable<LivePollingModuleSettings | undefined> {
    return this.store.select(livePollingFeature.selectLivePollingModule(moduleId));
  }

  hasReloadFailed(): Observable<boolean> {
    return this.store.select(livePollingFeature.selectHasReloadFailed);
  }

  hasModuleFailed(): Observable<boolean> {
    return this.store.select(livePollingFeature.selectHasModuleFailed);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
