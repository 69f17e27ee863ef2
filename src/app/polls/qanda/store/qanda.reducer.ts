import { createFeature, createReducer, on } from '@ngrx/store';
import { QandaSession } from '@engagement/panels/qanda/qanda-panel.models';
import { QandaModuleData } from '../qanda.models';
import { QandaApiActions, QandaListPageActions } from './qanda.actions';

export interface QandaListPageState {
  initialising: boolean;
  refreshing: boolean;
  /** There is nothing to show. After a failed refresh the list stays. */
  hasFailed: boolean;
  searchTerm: string;
}

export interface QandaState {
  qandaModules: Record<number, QandaModuleData | undefined>;
  qandas: QandaSession[];
  /** Only while the page is open. */
  qandaListPageState: QandaListPageState | undefined;
}

const changePage = (state: QandaState, changes: Partial<QandaListPageState>): QandaState => ({
  ...state,
  qandaListPageState: state.qandaListPageState && { ...state.qandaListPageState, ...changes },
});

export const qandaFeature = createFeature({
  name: 'qanda',
  reducer: createReducer<QandaState>(
    { qandaModules: {}, qandas: [], qandaListPageState: undefined },
    on(QandaListPageActions.enterPage, (state) => ({
      ...state,
      qandaListPageState: { initialising: true, refreshing: false, hasFailed: false, searchTerm: '' },
    })),
    on(QandaListPageActions.refreshPageData, (state) => changePage(state, { refreshing: true })),
    on(QandaListPageActions.submitSearch, (state, { searchTerm }) => changePage(state, { searchTerm })),
    on(QandaApiActions.getQandaListPageDataSuccess, (state, { qandaModule, qandas }) => ({
      ...changePage(state, { initialising: false, refreshing: false, hasFailed: false }),
      qandaModules: { ...state.qandaModules, [qandaModule.id]: qandaModule },
      qandas,
    })),
    on(QandaApiActions.getQandaListPageDataFailure, (state) => {
      const { initialising = false, hasFailed = false } = state.qandaListPageState ?? {};
      return changePage(state, {
        initialising: false,
        refreshing: false,
        hasFailed: hasFailed || initialising,
      });
    }),
    on(QandaListPageActions.leavePage, (state) => ({ ...state, qandaListPageState: undefined })),
  ),
});
