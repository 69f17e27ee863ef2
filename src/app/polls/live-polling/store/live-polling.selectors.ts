import { createSelector } from '@ngrx/store';
import { getLiveIntermission, getLivePollItem } from '@engagement/polls/live-poll-group-item';
import { livePollingFeature } from './live-polling.reducer';

const { selectItem, selectLivePollingModules, selectHasReloadFailed, selectHasModuleFailed } =
  livePollingFeature;

export const LivePollingSelectors = {
  selectLivePollGroupItem: selectItem,
  selectPollItem: createSelector(selectItem, (item) => item && getLivePollItem(item)),
  selectPollIntermission: createSelector(selectItem, (item) => item && getLiveIntermission(item)),
  selectTitle: createSelector(selectItem, (item) => item?.pollGroup?.title),
  selectLivePollingModule: (moduleId: number) =>
    createSelector(selectLivePollingModules, (modules) => modules[moduleId]),
  selectHasReloadFailed,
  selectHasModuleFailed,
};
