/** The header's buttons. */
export const PersonHeaderAction = {
  Email: 0,
  VideoCall: 1,
  Phone: 2,
  Website: 3,
  Chat: 4,
  BookMeeting: 5,
} as const;
export type PersonHeaderAction = (typeof PersonHeaderAction)[keyof typeof PersonHeaderAction];

/** Buttons that are false are switched off. "Video call" also switches the meeting button; "book meeting" nothing. */
export type PersonHeaderActions = Partial<Record<PersonHeaderAction, boolean>>;
