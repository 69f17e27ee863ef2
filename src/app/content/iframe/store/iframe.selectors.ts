import { createSelector } from '@ngrx/store';
import { iframeFeature } from './iframe.reducer';

const { selectInitialising, selectModules } = iframeFeature;

export const IframeSelectors = {
  selectInitialising,
  selectIframeModule: (moduleId: number) => createSelector(selectModules, (modules) => modules[moduleId]),
};
