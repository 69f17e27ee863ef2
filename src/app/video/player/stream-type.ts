/*
 * Names three kinds of stream, with a type derived from their values.
 */
import { EnumValue } from '@core/api-model/enum';

export const StreamType = { Live: 'live', LowLatencyLive: 'll-live', OnDemand: 'on-demand' } as const;
export type StreamType = EnumValue<typeof StreamType>;
