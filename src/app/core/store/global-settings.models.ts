/** The event's rules for booking meetings. */
export interface MeetingBookingConfig {
  /** Minutes. */
  min_length: number;
  /** Minutes; 0 for no limit. */
  max_length: number;
  /** Daily times of day in UTC, with seconds. */
  meeting_start: string;
  meeting_end: string;
  /** Without them the event's own days count. */
  meetings_start_date?: string | null;
  meetings_end_date?: string | null;
  meeting_type: 'virtual_only' | 'physical_only' | 'virtual_and_physical';
  use_company_location: boolean;
  quorra_sessions_allowed: boolean;
  /** Attendees may meet attendees. */
  delegate_to_delegate: boolean;
  /** Attendees may meet exhibitors. */
  delegate_to_exhibitor: boolean;
}
