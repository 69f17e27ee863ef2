/*
 * Fixed texts for the kinds of modules and for the settings that shape how they look, sort and
 * filter. Each constant has a type of the same name derived from it, so a member added to the
 * object widens the type by itself. The types are plain unions of texts: where two lists share a
 * text, the compiler doesn't tell their members apart.
 */
import { EnumValue } from './enum';

/**
 * Each text is the member's name in lower case, without separators even where the name joins two
 * words, as in 'livepolling'.
 */
export const TypeEnum = {
  Agenda: 'agenda',
  Document: 'document',
  Feed: 'feed',
  Map: 'map',
  Directlink: 'directlink',
  Html: 'html',
  Infobooth: 'infobooth',
  Widget: 'widget',
  Survey: 'survey',
  People: 'people',
  Companies: 'companies',
  Livepolling: 'livepolling',
  Socialmedia: 'socialmedia',
  Qanda: 'qanda',
  Challenge: 'challenge',
  Iframe: 'iframe',
  Portal: 'portal',
} as const;
export type TypeEnum = EnumValue<typeof TypeEnum>;

export const ModuleIconToggleEnum = {
  None: 'none',
  Text: 'text',
  Img: 'img',
} as const;
export type ModuleIconToggleEnum = EnumValue<typeof ModuleIconToggleEnum>;

export const DefaultViewEnum = {
  List: 'list',
  Grid: 'grid',
} as const;
export type DefaultViewEnum = EnumValue<typeof DefaultViewEnum>;

export const FilterPositionEnum = {
  Top: 'top',
  Bottom: 'bottom',
} as const;
export type FilterPositionEnum = EnumValue<typeof FilterPositionEnum>;

/**
 * The texts carry the prefix 'background_', which the member names leave out.
 */
export const ToggleBackgroundEnum = {
  Color: 'background_color',
  Image: 'background_image',
} as const;
export type ToggleBackgroundEnum = EnumValue<typeof ToggleBackgroundEnum>;

/**
 * Shares 'grid' with DefaultViewEnum, but has no 'list'.
 */
export const LayoutEnum = {
  Grid: 'grid',
  Collage: 'collage',
  Single: 'single',
} as const;
export type LayoutEnum = EnumValue<typeof LayoutEnum>;

export const ListLayoutEnum = {
  Column: 'column',
  List: 'list',
} as const;
export type ListLayoutEnum = EnumValue<typeof ListLayoutEnum>;

export const DisplayImagesEnum = {
  Banners: 'banners',
  Speakers: 'speakers',
  None: 'none',
} as const;
export type DisplayImagesEnum = EnumValue<typeof DisplayImagesEnum>;

export const InfoCardLocationEnum = {
  Left: 'left',
  Right: 'right',
  Bottom: 'bottom',
} as const;
export type InfoCardLocationEnum = EnumValue<typeof InfoCardLocationEnum>;

export const SocialMediaEnum = {
  Twitter: 'twitter',
  Facebook: 'facebook',
  Instagram: 'instagram',
} as const;
export type SocialMediaEnum = EnumValue<typeof SocialMediaEnum>;

export const DisplayTypeEnum = {
  FullScreen: 'full_screen',
  Banner: 'banner',
} as const;
export type DisplayTypeEnum = EnumValue<typeof DisplayTypeEnum>;

/**
 * Its 'people' is also a text of TypeEnum, so a mix-up of the two would compile.
 */
export const PeopleDisplayEnum = {
  All: 'all',
  Peoplegroups: 'peoplegroups',
  People: 'people',
} as const;
export type PeopleDisplayEnum = EnumValue<typeof PeopleDisplayEnum>;

export const SurveyDisplayEnum = {
  All: 'all',
  Specific: 'specific',
} as const;
export type SurveyDisplayEnum = EnumValue<typeof SurveyDisplayEnum>;

export const OrderByEnum = {
  Field: 'field',
  Custom: 'custom',
} as const;
export type OrderByEnum = EnumValue<typeof OrderByEnum>;

export const DirectionEnum = {
  Ascending: 'ascending',
  Descending: 'descending',
} as const;
export type DirectionEnum = EnumValue<typeof DirectionEnum>;

/**
 * Its 'infobooth' equals the module kind of that name in TypeEnum.
 */
export const InfoboothToggleEnum = {
  Infobooth: 'infobooth',
  Actions: 'actions',
} as const;
export type InfoboothToggleEnum = EnumValue<typeof InfoboothToggleEnum>;
