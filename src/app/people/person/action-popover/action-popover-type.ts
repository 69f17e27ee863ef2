/*
 * Gives the kinds of contact detail as constants and, under the same name, as a type.
 */
import { EnumValue } from '@core/api-model/enum';

export const ActionPopoverType = {
  Phone: 'phone',
  Email: 'email',
  Website: 'website',
} as const;
export type ActionPopoverType = EnumValue<typeof ActionPopoverType>;
