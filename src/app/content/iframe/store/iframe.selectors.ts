/*
 * Selectors for the iframe state.
 */
import { createSelector } from '@ngrx/store';
import { iframeFeature } from './iframe.reducer';

const { selectHasFailed, selectInitialising, selectModules } = iframeFeature;

export const IframeSelectors = {
  selectHasFailed,
  selectInitialising,
  // Each call creates a new selector with its own memory, so keep the result rather than recreate
  // it.
  selectIframeModule: (moduleId: number) => createSelector(selectModules, (modules) => modules[moduleId]),
};
