import { AuthenticatedPerson } from '@core/login/auth.models';

export interface Terms {
  /** HTML of the full privacy policy. */
  terms: string;
  /** HTML of the short text that is shown first. */
  synopsis: string;
}

export interface PrivacySettings {
  profileVisible: boolean;
  chatEnabled: boolean;
  acceptsVideoCalls: boolean;
  meetingBookingEnabled: boolean;
  businessCardsEnabled: boolean;
}

/** The fields of a person that hold the privacy settings. */
export type PrivacyPatch = Pick<
  AuthenticatedPerson,
  | 'show_in_people_modules'
  | 'chat_enabled'
  | 'accepts_video_calls'
  | 'meeting_booking_enabled'
  | 'business_cards_enabled'
>;
