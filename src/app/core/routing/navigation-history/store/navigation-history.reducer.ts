import { createFeature, createReducer, createSelector, on } from '@ngrx/store';
import { AppCoreActions } from '@core/store/app-core.actions';
import { NavigationHistoryActions, NavigationHistoryItem } from './navigation-history.actions';

interface NavigationHistoryState {
  /** The pages visited in the open app, the oldest first. */
  history: NavigationHistoryItem[];
}

const initialState: NavigationHistoryState = { history: [] };

export const navigationHistoryFeature = createFeature({
  name: 'navigationHistory',
  reducer: createReducer(
    initialState,
    // The next person has no way back to the pages of the last one.
    on(AppCoreActions.initialiseAppSuccess, AppCoreActions.personChanged, () => initialState),
    on(NavigationHistoryActions.stampSuccess, ({ history }, { item }) => ({ history: [...history, item] })),
    // The browser's own Back leaves what came after the page, or at least the last one.
    on(NavigationHistoryActions.updateSuccess, ({ history }, { item }) => ({
      history: [...history.slice(0, history.map(({ url }) => url).lastIndexOf(item.url)), item],
    })),
    on(NavigationHistoryActions.leaveSuccess, ({ history }) => ({
      history: history.slice(0, -1),
    })),
  ),
  extraSelectors: ({ selectHistory }) => ({
    selectCurrentState: createSelector(selectHistory, (history) => history.at(-1)),
  }),
});
