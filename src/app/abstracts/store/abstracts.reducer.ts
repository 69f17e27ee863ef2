/*
 * Holds one module's abstracts: its data, the state of its list and the poster that is open.
 * Actions from pages and effects come in, and each handler returns a new state, or the old one
 * where nothing changes. Asking for the same module again keeps everything, while another module
 * starts afresh. Opening a poster resets the detail alone, which is why the list survives the
 * visit.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { AppCoreActions } from '@core/store/app-core.actions';
import { SessionPanelTab } from '@engagement/panels/session-panel-tab';
import { ImageDetail } from '@ui/media/image.service';
import { FilterMode } from '@ui/tags/tag';
import {
  AbstractsLayoutType,
  AbstractsModuleData,
  AbstractSubmission,
  AbstractTag,
} from '../abstracts.models';
import { AbstractsActions } from './abstracts.actions';

/** It outlasts the list page: who comes back from a poster finds the list as they left it. */
export interface AbstractsListState {
  /**
   * Missing until the module arrives, whose display setting then fills it. A layout chosen before
   * is kept, also when the module is loaded again.
   */
  layout?: AbstractsLayoutType;
  /** The module's tags. */
  filters: AbstractTag[];
  /** None until filters are first applied; an empty list counts as applied. */
  appliedFilters?: AbstractTag[];
  filterMode: FilterMode;
  filterFavourites: boolean;
}

/**
 * Starts anew with each request for a poster, so that nothing of the previous one shows under the
 * next. If initialising is false and there is no submission, loading has failed.
 */
export interface AbstractsDetailState {
  initialising: boolean;
  submission?: AbstractSubmission;
  /** Null where there is no column of tabs. */
  currentTab?: SessionPanelTab | null;
  /**
   * Comes after the submission, by an action of its own, and stays missing for posters that are
   * not images.
   */
  imageDetails?: ImageDetail;
}

interface AbstractsState {
  /** The module that everything here belongs to. */
  moduleId: number | undefined;
  module: AbstractsModuleData | undefined;
  list: AbstractsListState;
  detail: AbstractsDetailState;
}

/**
 * Also what the state returns to: as a whole when the app starts or the module changes, its detail
 * part for every poster requested. There, initialising has to be true already.
 */
const initialState: AbstractsState = {
  moduleId: undefined,
  module: undefined,
  list: { filters: [], filterMode: FilterMode.Additive, filterFavourites: false },
  detail: { initialising: true },
};

/**
 * A key that is given as undefined overwrites too: removing a filter before any were applied
 * leaves appliedFilters undefined, not an empty list.
 */
const withList = (state: AbstractsState, changes: Partial<AbstractsListState>): AbstractsState => ({
  ...state,
  list: { ...state.list, ...changes },
});

const withDetail = (state: AbstractsState, changes: Partial<AbstractsDetailState>): AbstractsState => ({
  ...state,
  detail: { ...state.detail, ...changes },
});

/** The answer may come when another poster is on screen, or this one has been read anew. */
function withLike(state: AbstractsState, id: number, has_liked: boolean): AbstractsState {
  const { submission } = state.detail;
  // Without a submission the ids differ, and the state stays. A missing has_liked counts as not
  // liked. If the submission was read anew and already shows the like, it is not counted a second
  // time.
  if (submission?.id !== id || !!submission.has_liked === has_liked) return state;
  // A like turns 5 into 6. Taking one back from 0 would give -1, which is held at 0.
  const like_count = Math.max(0, submission.like_count + (has_liked ? 1 : -1));
  return withDetail(state, { submission: { ...submission, has_liked, like_count } });
}

/**
 * Another person gets the list without filters, but with an empty list of applied ones instead of
 * none, so it still counts as applied. The layout and the module's tags stay.
 */
export const abstractsFeature = createFeature({
  name: 'abstracts',
  reducer: createReducer(
    initialState,
    on(AppCoreActions.initialiseApp, () => initialState),
    on(AbstractsActions.getModule, (state, { moduleId }) =>
      moduleId === state.moduleId ? state : { ...initialState, moduleId },
    ),
    on(AbstractsActions.getModuleSuccess, (state, { module }) =>
      withList({ ...state, module }, { layout: state.list.layout ?? module.display_setting }),
    ),

    on(AbstractsActions.getFiltersSuccess, (state, { filters }) => withList(state, { filters })),
    on(AbstractsActions.applyFilters, (state, { appliedFilters: result }) =>
      withList(state, {
        appliedFilters: result.selectedTags,
        filterMode: result.filterMode ?? FilterMode.Additive,
        filterFavourites: !!result.filterFavourites,
      }),
    ),
    on(AbstractsActions.removeFilter, (state, { filterId }) =>
      withList(state, { appliedFilters: state.list.appliedFilters?.filter(({ id }) => id !== filterId) }),
    ),
    on(AbstractsActions.clearFavouritesFilter, (state) => withList(state, { filterFavourites: false })),
    on(AppCoreActions.personChanged, (state) =>
      withList(state, { appliedFilters: [], filterMode: FilterMode.Additive, filterFavourites: false }),
    ),
    on(AbstractsActions.changeLayout, (state, { layout }) => withList(state, { layout })),

    on(AbstractsActions.getDetail, (state) => ({ ...state, detail: initialState.detail })),
    on(AbstractsActions.getDetailSuccess, (state, { submission }) =>
      withDetail(state, { submission, initialising: false }),
    ),
    on(AbstractsActions.getDetailFailure, (state) => withDetail(state, { initialising: false })),
    on(AbstractsActions.imageDetailSuccess, (state, { imageDetails }) => withDetail(state, { imageDetails })),
    on(AbstractsActions.changeTab, (state, { newTab }) => withDetail(state, { currentTab: newTab })),
    on(AbstractsActions.hasLikedAbstract, (state, { hasLiked }) => {
      const { submission } = state.detail;
      // Corrects the mark alone: like_count stays as the server sent it. Without a submission it
      // stays undefined, instead of becoming an object that holds nothing but has_liked.
      return withDetail(state, { submission: submission && { ...submission, has_liked: hasLiked } });
    }),
    on(AbstractsActions.likeAbstractSuccess, (state, { submissionId }) =>
      withLike(state, submissionId, true),
    ),
    on(AbstractsActions.unlikeAbstractSuccess, (state, { submissionId }) =>
      withLike(state, submissionId, false),
    ),
  ),
});
