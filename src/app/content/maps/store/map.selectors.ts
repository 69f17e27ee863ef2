/*
 * Derives what the map pages show from the feature state: the searched and ordered list of a
 * module, the pins to draw and the title of the open map.
 */
import { createSelector } from '@ngrx/store';
import { searchCollection, sortByOrderSettings } from '@ui/lists/collections';
import { Pindrop } from '../map.models';
import { mapFeature } from './map.reducer';

const { selectMapDetailPageState, selectMapModule, selectMaps, selectMapsListPageState } = mapFeature;

export interface LeafletState {
  /** Those that are drawn. */
  activePindrops: Pindrop[];
  /** Whether a pin was asked for, and that is not all the map has. */
  focused: boolean;
}

export const MapSelectors = {
  selectListState: selectMapsListPageState,
  selectDetailState: selectMapDetailPageState,
  selectMaps: (moduleId: number) =>
    createSelector(selectMaps, selectMapModule, selectMapsListPageState, (maps, modules, { searchTerm }) => {
      const settings = modules[moduleId];
      // Keeps two cases apart: maps that aren't loaded stay undefined, while loaded maps without
      // settings for this module give an empty list.
      if (!maps || !settings) return maps && [];
      const found = searchCollection(maps, searchTerm, ['location_name']).filter(
        ({ module }) => module === moduleId,
      );
      return sortByOrderSettings(found, settings.map_ordering, settings.maps);
    }),
  selectLeafletState: createSelector(selectMapDetailPageState, (page): LeafletState => {
    const pins = page?.map?.pindrops ?? [];
    const asked = page?.pindrop;
    // With active pins 4 and 5 and 4 asked for, only 4 is drawn and focused is true. If 4 is the
    // map's sole pin, focused is false.
    return {
      activePindrops: pins.filter(({ id, is_active }) => is_active && (!asked || id === asked)),
      focused: !!asked && !(pins.length === 1 && pins[0].id === asked),
    };
  }),
  selectTitle: createSelector(
    selectMaps,
    selectMapDetailPageState,
    (maps, page) => maps?.find(({ id }) => id === page?.mapId)?.location_name,
  ),
};
