import { createFeature, createReducer, on } from '@ngrx/store';
import { AppCoreActions } from '@core/store/app-core.actions';
import { withVotes } from '@engagement/polls/live-poll-group-item';
import { LivePollGroupItem, LivePollingModuleSettings } from '@engagement/polls/poll.models';
import {
  LivePollingApiActions,
  LivePollingLandingPageActions,
  LivePollPageActions,
} from './live-polling.actions';

interface LivePollingState {
  /** By module id. */
  livePollingModules: Partial<Record<number, LivePollingModuleSettings>>;
  /** Of the open page, once it has been loaded. */
  item: LivePollGroupItem | undefined;
  hasReloadFailed: boolean;
  hasModuleFailed: boolean;
}

const initialState: LivePollingState = {
  livePollingModules: {},
  item: undefined,
  hasReloadFailed: false,
  hasModuleFailed: false,
};

export const livePollingFeature = createFeature({
  name: 'livePolling',
  reducer: createReducer(
    initialState,
    on(
      AppCoreActions.initialiseApp,
      LivePollPageActions.enterPage,
      LivePollPageActions.leavePage,
      LivePollingLandingPageActions.enterPage,
      (): LivePollingState => initialState,
    ),
    on(LivePollingApiActions.getLivepollPageDataSuccess, (state, { item }): LivePollingState => ({
      ...state,
      item,
      hasReloadFailed: false,
    })),
    on(LivePollingApiActions.reloadLivepollPageDataFailure, (state): LivePollingState => ({
      ...state,
      hasReloadFailed: true,
    })),
    on(LivePollingApiActions.getLivepollingLandingPageDataFailure, (state): LivePollingState => ({
      ...state,
      hasModuleFailed: true,
    })),
    on(
      LivePollingApiActions.submitPollSuccess,
      LivePollingApiActions.submitProxyVotesSuccess,
      (state, { votes }): LivePollingState => ({
        ...state,
        item: state.item && withVotes(state.item, votes),
      }),
    ),
    on(
      LivePollingApiActions.getLivepollingLandingPageDataSuccess,
      (state, { livePollingModuleId, livePollingModule }): LivePollingState => ({
        ...state,
        livePollingModules: { ...state.livePollingModules, [livePollingModuleId]: livePollingModule },
      }),
    ),
  ),
});
