import { EnumValue } from '@core/api-model/enum';

/** A coloured label: of people, or of abstracts. */
export interface Tag {
  id: number;
  text: string;
  background_colour: string;
  text_colour: string;
}

/** How several tags filter a list together. */
export const FilterMode = {
  /** At least one of them. */
  Additive: 'additive',
  /** All of them. */
  Subtractive: 'subtractive',
} as const;
export type FilterMode = EnumValue<typeof FilterMode>;

export interface FavouritesOption {
  /** Whether it is offered. */
  enabled: boolean;
  state: boolean;
}

export interface TagFilterResult<T extends Tag = Tag> {
  selectedTags: T[];
  filterMode?: FilterMode;
  filterFavourites?: boolean;
}
