/*
 * Names the selectors that the facade and the page title use; the title is `undefined` while no
 * video is open.
 */
import { createSelector } from '@ngrx/store';
import { vodFeature } from './vod.reducer';

const { selectIsLoading, selectModule, selectVideo } = vodFeature;

export const VodSelectors = {
  moduleData: selectModule,
  isLoading: selectIsLoading,
  activeVideo: selectVideo,
  selectTitle: createSelector(selectVideo, (active) => active?.video.title),
};
