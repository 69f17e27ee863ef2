/*
 * Keeps the live stream list's state and derives from it what the page shows. Entering and leaving
 * both restore the initial state, so no streams, module or search term carry over from one visit
 * to the next. A failed load only ends the initialising phase and keeps what was read before.
 */
import { createFeature, createReducer, createSelector, on } from '@ngrx/store';
import { searchCollection } from '@ui/lists/collections';
import { enteredListPage, ListPageState } from '@ui/lists/list-page/list-page';
import { LiveStream, LiveStreamModuleData } from '../../video.models';
import { LiveStreamApiActions, LivestreamListPageActions } from './live-stream.actions';

/** Of the list page. */
interface LiveStreamState extends ListPageState {
  /** All of the app's. */
  liveStreams: LiveStream[];
  /** The open module; none while it couldn't be read. */
  liveStreamModule: LiveStreamModuleData | undefined;
}

const initialState: LiveStreamState = {
  liveStreams: [],
  liveStreamModule: undefined,
  ...enteredListPage,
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
  ),
  extraSelectors: ({ selectLiveStreams, selectLiveStreamModule, selectSearchTerm }) => ({
    selectFilteredStreams: createSelector(
      selectLiveStreams,
      selectLiveStreamModule,
      selectSearchTerm,
      (streams, module, searchTerm): LiveStream[] | undefined => {
        // Undefined means that there is no module to list, which differs from an empty list, where
        // nothing matched.
        if (!module) return undefined;
        // The module's ids set the order, and an id without a stream drops out: ids 7, 3, 9 with
        // streams 3 and 7 give 7, 3.
        const listed = module.streams.flatMap((id) => streams.find((stream) => stream.id === id) ?? []);
        return searchCollection(listed, searchTerm, ['title']);
      },
    ),
  }),
});
