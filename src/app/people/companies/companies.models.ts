import { LocationReference } from '@content/maps/location.service';
import { CompanyDisplayEnum, ViewByEnum } from '@core/api-model/company.enums';
import { SocialInfo } from '@core/api-model/social-info';
import { ExpandedCustomFieldValue, Person } from '@people/people.models';
import { ActionPopoverType } from '@people/person/action-popover/action-popover-type';
import { OrderSettings } from '@ui/lists/collections';
import { Document } from '@ui/media/documents-list/documents.models';

/** An exhibitor or a sponsor. */
export interface Company {
  id: number;
  company_name: string;
  logo: string | null;
  /** HTML. */
  about: string;
  location: CompanyLocation[];
  address: string;
  phone_number: string;
  email: string;
  website: string;
  representatives: Person[];
  /** Id of the person who gets the company's chats and business cards. */
  main_representative: number | null;
  groups: CompanyGroup[];
  document_groups: CompanyDocumentGroup[];
  socialinfo: SocialInfo[];
  custom_values: ExpandedCustomFieldValue[];
  primary_color: string | null;
  text_on_primary_color: string | null;
  accent_color: string | null;
  text_on_accent_color: string | null;
  background_header: string | null;
  booth_image: string | null;
}

/** A company as lists hold it: its representatives are ids. */
export type CompanySummary = Pick<
  Company,
  'id' | 'company_name' | 'location' | 'groups' | 'logo' | 'background_header' | 'accent_color'
> & { representatives: number[] };

export interface CompanyLocation extends LocationReference {
  location_name: string;
}

export interface CompanyGroup {
  uuid: string;
  label: string;
}

export interface CompanyDocumentGroup {
  heading: string;
  items: Document[];
}

/** Which fields of companies and which social networks the app shows; what is missing is hidden. */
export type CompanyFieldVisibility = Partial<Record<string, boolean>>;

export interface CompaniesModuleSettings {
  company_display: CompanyDisplayEnum;
  /** The chosen companies' ids, in their custom order. */
  companies: number[];
  /** The chosen groups' uuids, in their custom order. */
  company_groups: string[];
  company_ordering: OrderSettings;
  companygroup_ordering: OrderSettings;
  view_by: ViewByEnum;
}

/** All that a module's list is made of. */
export interface CompaniesListData {
  companies: CompanySummary[];
  companyGroups: CompanyGroup[];
  companiesModule: CompaniesModuleSettings;
  companyFieldVisibility: CompanyFieldVisibility;
}

/** What a company's page shows. */
export type CompanyFieldDisplay = Record<
  | 'name'
  | 'about'
  | 'location'
  | 'address'
  | 'phoneNumber'
  | 'email'
  | 'website'
  | 'representatives'
  | 'groups'
  | 'mainRepresentativeChat',
  boolean
>;

export const CompanyButtonType = {
  phoneNumber: 0,
  email: 1,
  mainRepresentativeChat: 2,
  website: 3,
  scheduleMeeting: 4,
  leaveBusinessCard: 5,
} as const;
export type CompanyButtonType = (typeof CompanyButtonType)[keyof typeof CompanyButtonType];

export interface CompanyActionButton {
  type: CompanyButtonType;
  /** A translation key. */
  text: string;
  icon: string;
  /** Of contact details, which offer what can be done with them. */
  popover?: ActionPopoverType;
  popoverContent?: string;
}

export const CompaniesRouteParam = { companyId: 'company', companyGroupId: 'companyGroupId' } as const;
