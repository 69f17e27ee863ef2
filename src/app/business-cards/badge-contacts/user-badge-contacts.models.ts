/*
 * Names the two sort orders for badge contacts and derives a type from their values.
 */
import { EnumValue } from '@core/api-model/enum';

export const UserBadgeContactsOrder = {
  MostRecent: '-contact_record__created',
  Alphabetical: 'first_name,last_name',
} as const;
export type UserBadgeContactsOrder = EnumValue<typeof UserBadgeContactsOrder>;
