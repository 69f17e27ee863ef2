import { DisplayEnum, EditableEnum } from '@core/api-model/person.enums';
import { SocialInfo } from '@core/api-model/social-info';
import { AuthenticatedPersonPatch, CustomFieldValue } from '@core/login/auth.models';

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

/** What has been changed in the form. The rest may have been changed on another device, and isn't written back. */
export interface ProfileUpdate {
  personId: number;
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
