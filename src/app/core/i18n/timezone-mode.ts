/*
 * One name serves as both the values and their type.
 */
import { EnumValue } from '@core/api-model/enum';

export const TimezoneMode = { Event: 'event', Local: 'local' } as const;
export type TimezoneMode = EnumValue<typeof TimezoneMode>;
