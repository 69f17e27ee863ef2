import { createFeature, createReducer, on } from '@ngrx/store';
import { QandaSession } from '@engagement/panels/qanda/qanda-panel.models';
import { enteredListPage, ListPageState } from '@ui/lists/list-page/list-page';
import { QandaModuleData } from '../qanda.models';
import { QandaApiActions, QandaListPageActions } from './qanda.actions';

interface QandaState {
  /** By id; without the open one while it couldn't be read. */
  qandaModules: Partial<Record<number, QandaModuleData>>;
  qandas: QandaSession[];
  qandaListPageState: ListPageState;
}

const initialState: QandaState = { qandaModules: {}, qandas: [], qandaListPageState: enteredListPage };

const withPage = (state: QandaState, changes: Partial<ListPageState>): QandaState => ({
  ...state,
  qandaListPageState: { ...state.qandaListPageState, ...changes },
});

export const qandaFeature = createFeature({
  name: 'qanda',
  reducer: createReducer(
    initialState,
    on(QandaListPageActions.enterPage, () => initialState),
    on(QandaListPageActions.submitSearch, (state, { searchTerm }) => withPage(state, { searchTerm })),
    on(QandaApiActions.getQandaListPageDataSuccess, (state, { qandaModule, qandas }) =>
      withPage(
        { ...state, qandaModules: { [qandaModule.id]: qandaModule }, qandas },
        { initialising: false },
      ),
    ),
    on(QandaApiActions.getQandaListPageDataFailure, (state) => withPage(state, { initialising: false })),
  ),
});
