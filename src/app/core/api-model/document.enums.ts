/*
 * The choices between image and icon, and between all documents and specific ones.
 */
import { EnumValue } from './enum';

export const IconToggleEnum = {
  Img: 'img',
  Icon: 'icon',
} as const;
export type IconToggleEnum = EnumValue<typeof IconToggleEnum>;

export const DocumentviewEnum = {
  All: 'all',
  Specific: 'specific',
} as const;
export type DocumentviewEnum = EnumValue<typeof DocumentviewEnum>;
