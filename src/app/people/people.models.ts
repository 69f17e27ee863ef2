import { PersonTag } from '@core/api-model/person-tag';
import { DisplayEnum } from '@core/api-model/person.enums';
import { SocialInfo } from '@core/api-model/social-info';
import { PageAnswer } from '@ui/lists/list.models';
import { Document } from '@ui/media/documents-list/documents.models';

/** An attendee as others see them. */
export interface Person {
  id: number;
  title: string;
  first_name: string;
  last_name: string;
  pronouns: string;
  job_title: string;
  company: string;
  app_picture: string | null;
  about: string;
  email: string;
  phone: string;
  website: string;
  address: string;
  tags: PersonTag[];
  user_tags: PersonTag[];
  /** Under which the person's devices report that they are online. */
  device_ids: string[];
  documents: PersonDocument[];
  custom_values: ExpandedCustomFieldValue[];
  socialinfo: SocialInfo[];
  chat_enabled: boolean;
  accepts_video_calls: boolean;
  business_cards_enabled: boolean;
  can_exchange_business_cards: boolean;
  meeting_booking_enabled: boolean;
  meeting_booking_allowed: boolean;
}

export interface PersonDocument extends Document {
  /** Codes of the languages that the document is for; empty for all. */
  available_languages: string[];
}

/** What a person's popover needs. */
export type MinimalPerson = Pick<
  Person,
  | 'id'
  | 'app_picture'
  | 'first_name'
  | 'last_name'
  | 'job_title'
  | 'pronouns'
  | 'company'
  | 'accepts_video_calls'
  | 'chat_enabled'
  | 'meeting_booking_enabled'
  | 'meeting_booking_allowed'
> & { video_calls_enabled: boolean; meetings_can_invite: boolean };

/** Any record of a person will do where people are shown: authors, peers, speakers. */
export type PersonSummary = Partial<Person>;

/** Any record of a person that can be chatted with, called or met. */
export type Contact = Pick<Person, 'id'> & PersonSummary;

/** Which fields of people the app shows; those that it doesn't are false. */
export type PeopleVisibility = Record<VisibleField, boolean>;

type VisibleField =
  | 'first_name'
  | 'last_name'
  | 'title'
  | 'pronouns'
  /** Of avatars. */
  | 'picture'
  /** Of the profile that one fills in oneself. */
  | 'app_picture'
  | 'job_title'
  | 'company'
  | 'about'
  | 'website'
  | 'phone'
  | 'address'
  | 'location'
  | 'badge';

export interface PeopleModuleSettings {
  module: number;
  show_grid_view: boolean;
}

export type PeoplePage = PageAnswer<Person>;

export interface CustomFieldLook {
  /** The label. */
  key: string;
  order: number;
  tooltip?: string | null;
  bg_color?: string | null;
  text_color?: string | null;
}

export interface ExpandedCustomFieldGroup extends CustomFieldLook {
  id: number;
}

export interface ExpandedCustomField extends CustomFieldLook {
  data_type: 'paragraph' | 'text' | 'url';
  display: DisplayEnum;
  group?: ExpandedCustomFieldGroup | null;
}

/** A custom field's value for a person or a company, with the field in it. */
export interface ExpandedCustomFieldValue {
  uuid: string;
  value: string;
  /** None once the organiser has removed it. */
  custom_field: ExpandedCustomField | null;
}

export type CustomFieldEntry = FieldEntry | GroupEntry;

export interface FieldEntry extends ExpandedCustomField {
  childValue: Omit<ExpandedCustomFieldValue, 'custom_field'>;
}

export interface GroupEntry extends ExpandedCustomFieldGroup {
  childFields: FieldEntry[];
}

/** The kinds of things under which analytics reports people. */
export const PeopleAnalyticsKeys = {
  peoplePage: 'people',
  peopleListItem: 'people_list_item',
} as const;
