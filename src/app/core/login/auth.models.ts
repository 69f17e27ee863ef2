import { PersonTag } from '@core/api-model/person-tag';
import { NotificationPreferenceEnum } from '@core/api-model/person.enums';
import { TimezoneMode } from '@core/i18n/timezone-mode';

/** The renewed credentials that a token refresh answers with. */
export interface BasicAuth {
  token: string;
  refresh_token?: string;
  /** Expiry in seconds; on login and refresh counted by this device's clock. */
  exp: number;
  iat: number;
  firebase_token?: string;
  ably_channel?: string;
  download_token?: string;
  download_token_expiry?: string;
}

/** The credentials of one signed-in user for one event app. */
export interface UserAuthInfo {
  auth: BasicAuth;
  meta: { mfa_required: boolean; has_mfa_device: boolean };
  user: { username: string; valid_email: boolean };
}

export interface UserEmailInfo {
  can_login: boolean;
  can_register: boolean;
  valid_email: boolean;
}

export interface IdentityProvider {
  id: number;
  login_url: string;
  label: string;
  override_login_prompt?: string | null;
  logo_image?: { image_url: string } | null;
}

/** How a provider's token came into the address: this browser went to fetch it, or somebody sent a link. */
export type SsoArrival = 'return' | 'link';

/** The signed-in person's own profile, preferences and permissions. */
export interface AuthenticatedPerson {
  id: number;
  /** The id of their account. */
  user: number;
  title: string;
  first_name: string;
  last_name: string;
  pronouns: string;
  job_title: string;
  company: string;
  email: string;
  about: string;
  website: string;
  phone: string;
  address: string;
  location: string;
  app_picture: string | null;
  show_email: boolean;
  show_phone: boolean;
  tags: PersonTag[];
  user_tags: PersonTag[];
  appear_offline: boolean;
  in_app_notification_preference: NotificationPreferenceEnum;
  receive_automated_emails: boolean;
  timezone_preference: TimezoneMode;
  mute_feedposts_from: number[];
  chat_enabled: boolean;
  accepts_video_calls: boolean;
  show_in_people_modules: boolean;
  meeting_booking_enabled: boolean;
  business_cards_enabled: boolean;
  meeting_booking_allowed: boolean;
  can_exchange_business_cards: boolean;
  peoplegroups: number[];
  is_staff: boolean;
  badge_code?: string | null;
  /** In the rooms of the event, not from afar. */
  attending_in_person?: boolean;
  personal_agenda: number[];
  waiting_list_agendas: number[];
}

/** What PATCH `/edit-profile/` takes: tags are written back as their ids. */
export type AuthenticatedPersonPatch = Partial<Omit<AuthenticatedPerson, 'user_tags'>> & {
  user_tags?: number[];
};

export interface MfaDevice {
  id: number;
  device_name: string;
  date_added: string;
}

export interface MfaQrCode {
  image_url: string;
  code: string;
}

/** What somebody entered in a field of the organiser's own. */
export interface CustomFieldValue {
  uuid?: string;
  /** The field's `uuid`. */
  custom_field: string;
  /** The kind of the thing that has the value, and its id. */
  content_type: string;
  object_id: string;
  value: string;
}
