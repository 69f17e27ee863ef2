/*
 * Builds the sample maps, two drawn floor plans and one embedded page of directions, and the
 * module that shows them. The pins of a floor plan are computed from the rooms of its drawing.
 */
import { floorPlans } from '../assets/floor-plans.ts';
import type { SeedContext } from './context.ts';

export interface Pindrop {
  id: number;
  map: number;
  location_name: string;
  x: string;
  y: string;
  color: string;
  is_active: boolean;
}

export interface LocationMap {
  id: number;
  module: number;
  location_name: string;
  map_type: 'img' | 'gmap';
  image: string | null;
  google_link: string;
  pindrops: Pindrop[];
}

export function createMaps({ picture, url }: SeedContext): LocationMap[] {
  // Each pin sits in the centre of its room: a left edge of 10 and a width of 30 give an `x` of
  // "25". `pinIds` go with the rooms by position, so it needs one id for each room of the drawing,
  // in the same order.
  const plan = (id: number, name: string, drawing: string, pinIds: number[]): LocationMap => ({
    id,
    module: 21,
    location_name: name,
    map_type: 'img',
    image: picture(`plans/${drawing}`),
    google_link: '',
    pindrops: floorPlans[drawing].rooms.map(([room, , left, top, width, height], index) => ({
      id: pinIds[index],
      map: id,
      location_name: room,
      x: String(left + width / 2),
      y: String(top + height / 2),
      color: room.endsWith('Hall') ? '#c62828' : '',
      is_active: room !== 'Cloakroom',
    })),
  });
  return [
    plan(1, 'Harbour Halls: ground floor', 'halls', [10, 2, 11, 13, 12, 14]),
    plan(2, 'Harbour Halls: gallery', 'gallery', [20, 21, 22, 23]),
    {
      id: 3,
      module: 21,
      location_name: 'Getting here',
      map_type: 'gmap',
      image: null,
      google_link: `${url}/pages/directions`,
      pindrops: [],
    },
  ];
}

/**
 * The ids have to match those in `createMaps`.
 */
export const createMapModules = () => [{ module: 21, map_ordering: { order_by: 'custom' }, maps: [1, 2, 3] }];
