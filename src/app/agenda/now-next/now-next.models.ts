import { EnumValue } from '@core/api-model/enum';

export const NowNextItemType = {
  Session: 'session',
  ManagedAgendaSession: 'managed_agenda',
  Meeting: 'meeting',
  PersonalAgenda: 'personal_agenda',
} as const;
export type NowNextItemType = EnumValue<typeof NowNextItemType>;

export const NextItemStatus = {
  Upcoming: 'upcoming',
  InProgress: 'in progress',
  Ended: 'ended',
} as const;
export type NextItemStatus = EnumValue<typeof NextItemStatus>;

/** Something that begins soon: a meeting with a title of its own, or one of the kinds of sessions. */
export interface NowNextItem {
  type: NowNextItemType;
  start: string;
  end: string;
  title?: string | null;
  session?: {
    id: number;
    /** The agenda module that it belongs to. */
    agenda: number;
    title: string;
    image_url?: string | null;
    location: { location_name: string; is_active: boolean }[];
  } | null;
}

export interface NowNextResponse {
  /** Of the signed-in person. */
  scheduled_items: NowNextItem[];
  /** Of the module. */
  sessions: NowNextItem[];
}
