import { MapTypeEnum } from '@core/api-model/map.enums';
import { OrderSettings } from '@ui/lists/collections';

/** A picture with pins, or a map on an outside page. */
export interface LocationMap {
  id: number;
  module: number;
  location_name: string;
  map_type: MapTypeEnum;
  image?: string | null;
  google_link?: string | null;
  pindrops: Pindrop[];
}

export interface Pindrop {
  id: number;
  map: number;
  location_name: string;
  /** In percent of the picture, from its left and from its top edge. */
  x: number | string;
  y: number | string;
  color?: string | null;
  is_active: boolean;
}

export interface MapModuleSettings {
  module: number;
  map_ordering?: OrderSettings | null;
  /** Ids in the organiser's own order. */
  maps?: number[];
}

export const MapRouteParam = { mapId: 'mapId' } as const;
