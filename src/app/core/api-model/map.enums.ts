/*
 * Kinds of maps and of their elements; the elements' texts are capitalised, unlike their member
 * names.
 */
import { EnumValue } from './enum';

export const MapTypeEnum = {
  Img: 'img',
  Gmap: 'gmap',
} as const;
export type MapTypeEnum = EnumValue<typeof MapTypeEnum>;

export const MapElementEnum = {
  locationMap: 'LocationMap',
  pindrop: 'Pindrop',
  staticText: 'StaticText',
} as const;
export type MapElementEnum = EnumValue<typeof MapElementEnum>;
