import { EnumValue } from '@core/api-model/enum';

export interface RealtimeMessage {
  /** `<resource>.<change>`, or the exact name of a private event. */
  name?: string;
  /** A JSON text. */
  data?: unknown;
  id?: string;
}

export const RealtimeChangeKind = {
  Create: 'create',
  Update: 'update',
  Delete: 'delete',
  Sent: 'sent',
} as const;
export type RealtimeChangeKind = EnumValue<typeof RealtimeChangeKind>;

export interface RealtimeEvent<T> {
  name: string;
  record: T;
}

export interface RealtimeChange<T> {
  resource: string;
  change: RealtimeChangeKind;
  record: T;
}

/**
 * What every follower is told when there may have been changes that nobody heard: after an interruption, and
 * between the reading of the first page and the first connection.
 */
export type MissedChanges = 'missed';
