/*
 * Supplies the choices for editing a card: the profile details and social networks that it can
 * list, and the backgrounds that it can have. The lists are built once when the module loads. Only
 * the background choices depend on the settings, so they are to be read through the function,
 * which extends the shared list.
 */
import { businessCardBackgroundPath } from '../../business-card/card-face';
import { BusinessCardBackground, BusinessCardSettings, EVENT_BACKGROUND } from '../../business-cards.models';
import { ImageSelectionOption } from './image-selection-picker.component';
import { ToggleListOption } from './toggle-list.component';

export const BusinessCardDetailOptions: ToggleListOption[] = [
  { label: 'USER_PROFILE_TITLE', value: 'title' },
  { label: 'USER_PROFILE_FIRST_NAME', value: 'first_name' },
  { label: 'USER_PROFILE_LAST_NAME', value: 'last_name' },
  { label: 'USER_PROFILE_SUFFIX', value: 'pronouns' },
  { label: 'USER_PROFILE_JOB_TITLE', value: 'job_title' },
  { label: 'USER_PROFILE_COMPANY', value: 'company' },
  { label: 'USER_PROFILE_PHONE_NUMBER', value: 'phone' },
  { label: 'USER_PROFILE_EMAIL', value: 'email' },
  { label: 'USER_PROFILE_LOCATION', value: 'location' },
  { label: 'USER_PROFILE_WEBSITE', value: 'website' },
  { label: 'USER_PROFILE_ADDRESS', value: 'address' },
];

/**
 * The value is the name in lower case, so "LinkedIn" is stored as "linkedin". The labels are plain
 * names and not translation keys as in the list above.
 */
export const BusinessCardSocialOptions: ToggleListOption[] = [
  'Facebook',
  'Twitter',
  'LinkedIn',
  'YouTube',
  'Instagram',
  'Snapchat',
].map((label) => ({ label, value: label.toLowerCase() }));

/**
 * The label key is derived from the enum's value, so a new background also needs a translation
 * under that key. The last option has no picture, and its null clears the background.
 */
export const BusinessCardBackgroundOptions: ImageSelectionOption[] = [
  ...Object.values(BusinessCardBackground).map((value) => ({
    label: `BUSINESS_CARD_BACKGROUND_OPTION_${value.toUpperCase()}`,
    value,
    src: businessCardBackgroundPath(value),
  })),
  { label: 'BUSINESS_CARD_BACKGROUND_OPTION_NO_BACKGROUND', value: null },
];

/** The event's own picture, where it has one, stands before the others. */
export function getBackgroundOptions({
  custom_app_background: src,
}: BusinessCardSettings): ImageSelectionOption[] {
  // Without a picture the shared array itself is returned and not a copy, so callers must not
  // change it.
  return src
    ? [
        { label: 'BUSINESS_CARD_BACKGROUND_OPTION_EVENT', value: EVENT_BACKGROUND, src },
        ...BusinessCardBackgroundOptions,
      ]
    : BusinessCardBackgroundOptions;
}
