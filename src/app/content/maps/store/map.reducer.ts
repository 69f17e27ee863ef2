/*
 * Keeps the loaded maps, the settings of their modules and the state of the list and detail pages.
 * Entering a page resets the state, the API answers fill it, and the detail page is completed by a
 * load action of its own.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { enteredListPage, ListPageState } from '@ui/lists/list-page/list-page';
import { Size } from '../map-geometry';
import { LocationMap, MapModuleSettings } from '../map.models';
import { MapApiActions, MapDetailActions, MapListActions } from './map.actions';

export interface MapDetailPageState {
  mapId: number;
  /** The one pin that is asked for. */
  pindrop?: number;
  /**
   * True from enterDetail until loadGmap, loadLeaflet or getMapsFailure.
   */
  initialising: boolean;
  /** None while it couldn't be read. */
  map?: LocationMap;
  /** Of a picture. */
  mapSize?: Size;
}

interface MapState {
  /** None while they couldn't be read. */
  maps: LocationMap[] | undefined;
  /** By module id. */
  mapModule: Partial<Record<number, MapModuleSettings>>;
  mapsListPageState: ListPageState;
  /** While the page of a map is open. */
  mapDetailPageState: MapDetailPageState | undefined;
}

/**
 * Also serves as the reset: entering the list or leaving a map drops the loaded maps too, so they
 * have to be fetched again.
 */
const initialState: MapState = {
  maps: undefined,
  mapModule: {},
  mapsListPageState: enteredListPage,
  mapDetailPageState: undefined,
};

const withList = (state: MapState, changes: Partial<ListPageState>): MapState => ({
  ...state,
  mapsListPageState: { ...state.mapsListPageState, ...changes },
});

/**
 * An undefined page stays undefined, so an answer that comes when no map is open can't create a
 * page without a mapId.
 */
const withDetail = (state: MapState, changes: Partial<MapDetailPageState>): MapState => ({
  ...state,
  mapDetailPageState: state.mapDetailPageState && { ...state.mapDetailPageState, ...changes },
});

const settled = { initialising: false };

export const mapFeature = createFeature({
  name: 'map',
  reducer: createReducer(
    initialState,
    on(MapListActions.enterList, MapDetailActions.leavePage, () => initialState),
    on(MapListActions.submitSearch, (state, { searchTerm }) => withList(state, { searchTerm })),
    on(MapApiActions.getMapsSuccess, (state, { maps, modules }) => {
      // Keys the settings by module id for direct lookup; if two share a module, the later one
      // wins.
      const mapModule = Object.fromEntries(modules.map((settings) => [settings.module, settings]));
      // Only the list is settled here. An open map page goes on initialising until its map is
      // loaded, while a failure settles both.
      return withList({ ...state, maps, mapModule }, settled);
    }),
    on(MapApiActions.getMapsFailure, (state) => withDetail(withList(state, settled), settled)),
    on(MapDetailActions.enterDetail, (_, { mapId, pindrop }): MapState => ({
      ...initialState,
      mapDetailPageState: { mapId, pindrop, initialising: true },
    })),
    on(MapDetailActions.loadGmap, (state, { map }) => withDetail(state, { ...settled, map })),
    on(MapDetailActions.loadLeaflet, (state, { map, mapSize }) =>
      withDetail(state, { ...settled, map, mapSize }),
    ),
    on(MapDetailActions.seeAll, (state) => withDetail(state, { pindrop: undefined })),
  ),
});
