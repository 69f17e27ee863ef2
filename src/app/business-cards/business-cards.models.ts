import { EnumValue } from '@core/api-model/enum';
import { SocialInfo } from '@core/api-model/social-info';
import { Contact } from '@people/people.models';

/** The pictures that ship with the client. */
export const BusinessCardBackground = {
  Teal: 'teal',
  Navy: 'navy',
  Blue: 'blue',
  Purple: 'purple',
  Red: 'red',
} as const;
export type BusinessCardBackground = EnumValue<typeof BusinessCardBackground>;

/** The `background` that stands for the event's own picture. */
export const EVENT_BACKGROUND = 'app';

export interface BusinessCardDesign {
  /** The details of the person that the card shows. */
  profile_fields: string[];
  /** The networks whose links the card shows. */
  social_fields: string[];
  /** A preset, `EVENT_BACKGROUND` or a picture's address. */
  background: string | null;
  company_logo: string | null;
  /** An uploaded picture; wins over `background`. */
  custom_background: string | null;
  /** Wins over both pictures. */
  custom_card_color: string | null;
  custom_text_color: string | null;
}

export type BusinessCardProfile = Contact & { location?: string };

export interface BusinessCard {
  design: BusinessCardDesign;
  profile: BusinessCardProfile;
  social: SocialInfo[];
}

/** Of people who have never designed theirs: it says who they are, in the colours of the page. */
const PLAIN_DESIGN: BusinessCardDesign = {
  profile_fields: ['title', 'first_name', 'last_name', 'job_title', 'company'],
  social_fields: [],
  background: null,
  company_logo: null,
  custom_background: null,
  custom_card_color: null,
  custom_text_color: null,
};

export const completeBusinessCard = (
  card: Partial<BusinessCard> | null,
  owner: BusinessCardProfile,
): BusinessCard => ({
  design: card?.design ?? PLAIN_DESIGN,
  profile: card?.profile ?? owner,
  social: card?.social ?? [],
});

export interface BusinessCardSettings {
  /** People may choose backgrounds and colours. */
  custom_card_design_enabled: boolean;
  custom_app_background: string | null;
}

export interface BusinessCardExchange {
  message: string;
  /** The card is left with the company that the person represents. */
  is_company?: boolean;
}
