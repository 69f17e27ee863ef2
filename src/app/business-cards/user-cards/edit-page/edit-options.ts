import { FormControl, FormGroup, Validators } from '@angular/forms';
import { businessCardBackgroundPath, isPresetBackground } from '../../business-card/card-face';
import { BusinessCardBackground, BusinessCardDesign, EVENT_BACKGROUND } from '../../business-cards.models';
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

export const BusinessCardSocialOptions: ToggleListOption[] = [
  'Facebook',
  'Twitter',
  'LinkedIn',
  'YouTube',
  'Instagram',
  'Snapchat',
].map((label) => ({ label, value: label.toLowerCase() }));

export function getBackgroundOptions(eventPicture: string | null | undefined): ImageSelectionOption[] {
  return [
    ...(eventPicture
      ? [{ label: 'BUSINESS_CARD_BACKGROUND_OPTION_EVENT', value: EVENT_BACKGROUND, src: eventPicture }]
      : []),
    ...Object.values(BusinessCardBackground).map((value) => ({
      label: `BUSINESS_CARD_BACKGROUND_OPTION_${value.toUpperCase()}`,
      value,
      src: businessCardBackgroundPath(value),
    })),
    { label: 'BUSINESS_CARD_BACKGROUND_OPTION_NO_BACKGROUND', value: null },
  ];
}

export function generateEditForm(design: BusinessCardDesign) {
  const list = (values: string[]) =>
    new FormControl(values, { nonNullable: true, validators: Validators.required });
  // The server may answer the event's picture with its address.
  const background =
    !design.background || isPresetBackground(design.background) ? design.background : EVENT_BACKGROUND;
  return new FormGroup({
    profile_fields: list(design.profile_fields),
    social_fields: list(design.social_fields),
    background: new FormControl<string | null>(background || null),
    company_logo: new FormControl(design.company_logo),
    custom_background: new FormControl(design.custom_background),
    custom_card_color: new FormControl(design.custom_card_color),
    custom_text_color: new FormControl(design.custom_text_color),
  });
}

/** What a colour or an upload covers is not saved. */
export function withoutCoveredBackgrounds(design: BusinessCardDesign): BusinessCardDesign {
  if (design.custom_card_color) return { ...design, background: null, custom_background: null };
  return design.custom_background ? { ...design, background: null } : design;
}
