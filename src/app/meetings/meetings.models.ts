import { EnumValue } from '@core/api-model/enum';
import { Company } from '@people/companies/companies.models';
import { Contact } from '@people/people.models';

/** The four lists. */
export const MeetingCategory = {
  Upcoming: 'UPCOMING',
  Sent: 'SENT',
  Completed: 'COMPLETED',
  Received: 'RECEIVED',
} as const;
export type MeetingCategory = EnumValue<typeof MeetingCategory>;

export const MeetingBookingTab = {
  Upcoming: 'upcoming',
  Completed: 'completed',
  Requests: 'requests',
  Availability: 'availability',
} as const;
export type MeetingBookingTab = EnumValue<typeof MeetingBookingTab>;

export const MeetingBookingQueryParam = {
  personId: 'personId',
  companyId: 'companyId',
  initialTab: 'initialTab',
} as const;

/** In one's own availability "selected" is free and "not-selected" is blocked. */
export const MeetingAvailabilityState = {
  Selected: 'selected',
  Busy: 'busy',
  NotSelected: 'not-selected',
} as const;
export type MeetingAvailabilityState = EnumValue<typeof MeetingAvailabilityState>;

export type MeetingGroupAvailability = 'available' | 'unavailable';

export type MeetingInviteeResponse = 'RECEIVED' | 'ACCEPTED' | 'REJECTED' | 'TENTATIVE';

export const MeetingType = {
  Group: 'GROUP',
  DelegateToExhibitor: 'DELEGATE_TO_EXHIBITORS',
  DelegateToDelegate: 'DELEGATE_TO_DELEGATE',
} as const;
export type MeetingType = EnumValue<typeof MeetingType>;

export const MeetingLocationType = {
  Virtual: 'virtual_only',
  Physical: 'physical_only',
  VirtualAndPhysical: 'virtual_and_physical',
  Company: 'company_only',
} as const;
export type MeetingLocationType = EnumValue<typeof MeetingLocationType>;

export const MeetingVirtualPlatform = {
  /** A networking room. */
  QuorraSessions: 'QS',
  /** A video call in a window of its own. */
  DivodAradeZiz: 'ZAZ',
} as const;
export type MeetingVirtualPlatform = EnumValue<typeof MeetingVirtualPlatform>;

export enum MeetingOccurrenceType {
  Single,
  Series,
  Instance,
}

export enum MeetingStatus {
  Upcoming,
  InProgress,
  Ended,
}

/** An occurrence has no id on the server; the client names it by its series and its first start. */
export type MeetingId = number | string;

export const getOccurrenceId = (seriesId: number, originalStart: string): MeetingId =>
  `${seriesId}~${originalStart}`;

/** A single meeting, a series, or one occurrence of a series. */
export interface Meeting {
  id: MeetingId;
  owner_id: number | string;
  start: string;
  end: string;
  subject: string;
  invite_message: string;
  type: MeetingType;
  /** An id from the API; the location's name in the lists that the store hands out. */
  location_id: number | string | null;
  suggested_meeting_place: string | null;
  virtual: boolean;
  virtual_platform: MeetingVirtualPlatform | null;
  mingla_room: { id: number; name: string } | null;
  company: MeetingCompany | null;
  use_company_location: boolean;
  /** Everybody, the owner included. */
  invited_users: MeetingInvitee[];
  /** The signed-in person's own, like the tags. */
  notes: string | null;
  tags: MeetingTag[];
  is_recurring: boolean;
  recurrence_pattern: string | null;
  recurrence_parent_id: number | null;
  /** The start that the series gave to an occurrence. */
  orig_start: string | null;
  last_spawn_date: string | null;
}

/** A series takes its occurrences with it. */
export const isPartOf = (meetingId: MeetingId, { id, recurrence_parent_id }: Meeting): boolean =>
  id === meetingId || recurrence_parent_id === meetingId;

export type MeetingCompany = Pick<Company, 'id' | 'company_name' | 'logo'> &
  Partial<Pick<Company, 'location'>>;

export interface MeetingInvitee extends Contact {
  response: MeetingInviteeResponse;
}

export interface MeetingLocation {
  id: number;
  name: string;
}

export interface MeetingTag {
  id: number;
  text: string;
}

export interface MeetingPayload {
  start: string;
  end: string;
  invite_message: string;
  location_id: number | null;
  type: MeetingType;
  virtual: boolean;
  suggested_meeting_place: string | null;
  company_id?: number;
  subject: string;
  mingla_room_id: number | null;
  virtual_platform: MeetingVirtualPlatform | null;
  recurrence_pattern?: string;
  last_spawn_date?: string | null;
  is_recurring?: boolean;
  use_company_location: boolean;
}

export interface UserMeetingPayload {
  notes: string;
  tags: number[];
}

/** Two ISO instants. */
export interface Period {
  start: string;
  end: string;
}

/** One calendar day of the device, as instants in UTC. */
export type DaySpan = Record<'from' | 'to', string>;

export interface MeetingSlot extends Period {
  free: boolean;
  meeting_id?: number | null;
  /** Only where a group was asked for. */
  users?: { user_id: number | string; available: boolean }[];
}

/** Two times of day on the device's clock, "HH:mm". */
export interface MeetingTimeRange {
  start: string;
  end: string;
}

export interface BlockedRange extends MeetingTimeRange {
  free: false;
}

/** One cell of a day's grid. */
export interface MeetingTimeSegment extends MeetingTimeRange {
  label: string;
  /** The same times on the event's clock. */
  footnote: string;
  state: MeetingAvailabilityState;
  disabled: boolean;
  groupState?: MeetingGroupAvailability;
  users?: MeetingSlot['users'];
}
