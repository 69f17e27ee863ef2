/*
 * The alert types, as constant and as type under one name.
 */
import { EnumValue } from './enum';

export const AlertTypeEnum = {
  Notify: 'notify',
  Popup: 'popup',
  Persistent: 'persistent',
  Fading: 'fading',
} as const;
export type AlertTypeEnum = EnumValue<typeof AlertTypeEnum>;
