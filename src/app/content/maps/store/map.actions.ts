/*
 * Declares the actions that pages, effects and the reducer exchange about maps, grouped by where
 * they come from. Each event name gives a camel-case creator: 'Get Maps Success' becomes
 * getMapsSuccess, with the type '[Map Api] Get Maps Success'.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { Refresh } from '@ui/lists/list-page/refresh';
import { Size } from '../map-geometry';
import { LocationMap, MapModuleSettings } from '../map.models';

export const MapListActions = createActionGroup({
  source: 'Map List',
  events: {
    'Enter List': emptyProps(),
    'Submit Search': props<{ searchTerm: string }>(),
    'Select Map': props<{ mapId: number }>(),
    'Refresh Page Data': props<Refresh>(),
    'Leave Page': emptyProps(),
  },
});

/**
 * A map page starts with enterDetail and gets its map by loadGmap or loadLeaflet; only the latter
 * brings a picture size.
 */
export const MapDetailActions = createActionGroup({
  source: 'Map Detail',
  events: {
    'Enter Detail': props<{ mapId: number; pindrop: number | undefined }>(),
    'Load Gmap': props<{ map: LocationMap }>(),
    'Load Leaflet': props<{ map: LocationMap; mapSize: Size }>(),
    'See All': emptyProps(),
    'Leave Page': emptyProps(),
    'Load failure': props<{ error?: HttpErrorResponse }>(),
  },
});

export const MapApiActions = createActionGroup({
  source: 'Map Api',
  events: {
    'Get Maps Success': props<{ maps: LocationMap[]; modules: MapModuleSettings[] }>(),
    'Get Maps Failure': props<{ error: HttpErrorResponse }>(),
  },
});
