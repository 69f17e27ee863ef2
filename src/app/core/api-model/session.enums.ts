/*
 * Choices for a session's privacy, cover and video call.
 */
import { EnumValue } from './enum';

/**
 * Differs from the PrivacyEnum in app.enums.ts; the two have only 'public' in common, so check the
 * import.
 */
export const PrivacyEnum = {
  Public: 'public',
  Anonymize: 'anonymize',
  Moderated: 'moderated',
} as const;
export type PrivacyEnum = EnumValue<typeof PrivacyEnum>;

export const CoverToggleEnum = {
  CoverImage: 'cover_image',
  CoverColour: 'cover_colour',
  ImageUrl: 'image_url',
  None: 'none',
} as const;
export type CoverToggleEnum = EnumValue<typeof CoverToggleEnum>;

export const VideoCallDisplayEnum = {
  Embedded: 'embedded',
  NewTab: 'new_tab',
} as const;
export type VideoCallDisplayEnum = EnumValue<typeof VideoCallDisplayEnum>;
