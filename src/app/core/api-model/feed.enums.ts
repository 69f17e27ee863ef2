/*
 * The moderation states, pending or accepted, as constant and type.
 */
import { EnumValue } from './enum';

export const ModerationEnum = {
  Pending: 'pending',
  Accepted: 'accepted',
} as const;
export type ModerationEnum = EnumValue<typeof ModerationEnum>;
