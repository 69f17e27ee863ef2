import { AuthenticatedPersonPatch, CustomFieldValue } from '@auth/auth.models';
import { DisplayEnum, EditableEnum } from '@core/api-model/person.enums';
import { SocialInfo } from '@core/api-model/social-info';

export interface CustomField {
  uuid: string;
  /** The label. */
  key: string;
  /** "text", "url" or "paragraph"; others can't be entered here. */
  data_type: string;
  display: DisplayEnum;
  editable: EditableEnum;
  order: number;
  childValue?: CustomFieldValue;
}

export interface CustomFieldGroup {
  id: number;
  /** The title. */
  key: string;
  order: number;
  /** The `uuid`s of its fields. */
  custom_fields: string[];
  childFields: CustomField[];
}

export type CustomFieldEntry = CustomField | CustomFieldGroup;

/** What the profile page loads besides the person. */
export interface ProfilePageData {
  customFields: CustomFieldEntry[];
  socialInfo: SocialInfo[];
}

/** The person, and those links and custom values that have changed. */
export interface ProfileUpdate {
  personId: number;
  /** What the form holds. The rest may have been changed elsewhere, and isn't written back. */
  person: AuthenticatedPersonPatch;
  /** A stored link without a text is to be deleted. */
  socialInfo: SocialInfo[];
  customFieldValues: CustomFieldValue[];
}

export interface ProfileProgress {
  /** In per cent. */
  progress: number;
  message: string;
  /** The label of the next field to fill in; none when nothing is missing. */
  nextStep: string | null;
}
