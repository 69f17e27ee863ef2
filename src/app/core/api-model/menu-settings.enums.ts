/*
 * The menu styles; note that Tabbar's text is 'tabs'.
 */
import { EnumValue } from './enum';

export const MenuStyleEnum = {
  Sidebar: 'sidebar',
  Tabbar: 'tabs',
} as const;
export type MenuStyleEnum = EnumValue<typeof MenuStyleEnum>;
