import { EnumValue } from '@core/api-model/enum';

/** How the organiser has designed the signed-in person's badge. */
export interface Badge {
  /** Fills the header, and wins over `background_colour`. */
  logo_image: string | null;
  background_colour: string | null;
  event_logo_enabled: boolean;
  profile_image_enabled: boolean;
  job_title_enabled: boolean;
  company_enabled: boolean;
  /** The band at the bottom. */
  custom_label_enabled: boolean;
  bottom_colour: string;
  bottom_text_colour: string;
  bottom_text: string;
}

export const BadgeVariant = { Standalone: 'standalone', Inline: 'inline' } as const;
export type BadgeVariant = EnumValue<typeof BadgeVariant>;
