import { createFeature, createReducer, createSelector, on } from '@ngrx/store';
import { searchCollection } from '@ui/lists/collections';
import { LiveStream, LiveStreamModuleData, LiveStreamStatus, StreamListGroups } from '../../video.models';
import { LiveStreamApiActions, LivestreamListPageActions } from './live-stream.actions';

interface LiveStreamState {
  /** All of the app's. */
  liveStreams: LiveStream[];
  /** The open module; none while it couldn't be read. */
  liveStreamModule: LiveStreamModuleData | undefined;
  initialising: boolean;
  searchTerm: string;
}

const initialState: LiveStreamState = {
  liveStreams: [],
  liveStreamModule: undefined,
  initialising: true,
  searchTerm: '',
};

export const liveStreamFeature = createFeature({
  name: 'liveStream',
  reducer: createReducer(
    initialState,
    on(LivestreamListPageActions.enterPage, LivestreamListPageActions.leavePage, () => initialState),
    on(LivestreamListPageActions.submitSearch, (state, { searchTerm }) => ({ ...state, searchTerm })),
    on(LiveStreamApiActions.getLiveStreamsPageDataSuccess, (state, { liveStreams, liveStreamModule }) => ({
      ...state,
      liveStreams,
      liveStreamModule,
      initialising: false,
    })),
    on(LiveStreamApiActions.getLiveStreamsPageDataFailure, (state) => ({ ...state, initialising: false })),
    on(LiveStreamApiActions.streamUpdated, (state, { stream }) => ({
      ...state,
      liveStreams: state.liveStreams.map((held) => (held.id === stream.id ? { ...held, ...stream } : held)),
    })),
    on(LiveStreamApiActions.moduleUpdated, (state, { liveStreamModule }) =>
      liveStreamModule.module === state.liveStreamModule?.module
        ? { ...state, liveStreamModule: { ...state.liveStreamModule, ...liveStreamModule } }
        : state,
    ),
  ),
  extraSelectors: ({ selectLiveStreams, selectLiveStreamModule, selectSearchTerm }) => ({
    selectStreamGroups: createSelector(
      selectLiveStreams,
      selectLiveStreamModule,
      selectSearchTerm,
      (streams, module, searchTerm): StreamListGroups | undefined => {
        if (!module) return undefined;
        const listed = module.streams.flatMap((id) => streams.find((stream) => stream.id === id) ?? []);
        const found = searchCollection(listed, searchTerm, ['title']);
        return {
          active: found.filter(({ status }) => status === LiveStreamStatus.Active),
          idle: found.filter(({ status }) => status === LiveStreamStatus.Idle),
        };
      },
    ),
  }),
});
