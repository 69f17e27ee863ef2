export const createMeetingBookingConfig = () => ({
  min_length: 15,
  max_length: 60,
  /** UTC: eight in the morning to seven in the evening at the event. */
  meeting_start: '12:00:00',
  meeting_end: '23:00:00',
  meetings_start_date: null as string | null,
  meetings_end_date: null as string | null,
  meeting_type: 'virtual_and_physical',
  use_company_location: false,
  quorra_sessions_allowed: true,
  delegate_to_delegate: true,
  delegate_to_exhibitor: true,
});
