/*
 * Builds the rooms of module 23, the demo app's networking module. A room's name also picks its
 * poster, so renaming it asks for another picture.
 */
import type { SeedContext } from './context.ts';

export interface NetworkingRoom {
  id: number;
  module: number;
  name: string;
  description: string;
  primary_colour: string;
  poster_image: string | null;
  logo_image: string | null;
  start: string | null;
  end: string | null;
  display_start: boolean;
  display_end: boolean;
}

export function createNetworkingRooms({ at, picture }: SeedContext): NetworkingRoom[] {
  // The defaults describe a room without opening times. The second room is open now, from -1 to 3
  // hours. The third starts in six hours and has no end, so display_end is off.
  const room = (
    id: number,
    name: string,
    description: string,
    colour: string,
    rest: Partial<NetworkingRoom> = {},
  ): NetworkingRoom => ({
    id,
    module: 23,
    name,
    description,
    primary_colour: colour,
    poster_image: picture(`photos/${name}`),
    logo_image: null,
    start: null,
    end: null,
    display_start: true,
    display_end: true,
    ...rest,
  });
  return [
    room(1, 'The Lighthouse', 'For everybody who is new here.', '#01579b'),
    room(2, 'Captain’s Table', 'Founders and those who fund them.', '#00695c', {
      logo_image: picture('logos/Port Authority'),
      start: at({ hours: -1 }),
      end: at({ hours: 3 }),
    }),
    room(3, 'Sundowner', 'Bring a drink and meet three strangers.', '#ffcc80', {
      start: at({ hours: 6 }),
      display_end: false,
    }),
  ];
}
