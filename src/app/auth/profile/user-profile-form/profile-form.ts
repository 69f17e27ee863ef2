/*
 * Translates between the stored person and the profile form in both directions. `toFormValue`
 * flattens the person, links and custom fields into plain values, `createProfileForm` builds
 * controls with validators from them, and `toProfileUpdate` compares the form with what is stored
 * and gives the differences. `toFormValue` and `toPerson` mirror each other, so a new property of
 * the person needs an entry in both, besides its control.
 */
import { AbstractControl, FormControl, FormGroup, FormRecord, ValidatorFn, Validators } from '@angular/forms';
import { EditableEnum } from '@core/api-model/person.enums';
import { SocialInfo } from '@core/api-model/social-info';
import { AuthenticatedPerson, AuthenticatedPersonPatch, CustomFieldValue } from '@core/login/auth.models';
import { isEqual } from '@core/store/stream-operators';
import { CustomValidators } from '@ui/forms/custom-validators';
import { CustomField, CustomFieldEntry, ProfileUpdate } from '../user-profile.models';

/** The sites are icons too. Their names are the same in every language. */
export const SocialMediaSites = [
  { site: 'facebook', label: 'Facebook' },
  { site: 'twitter', label: 'X (Formerly Twitter)' },
  { site: 'linkedin', label: 'Linkedin' },
  { site: 'snapchat', label: 'Snapchat' },
  { site: 'instagram', label: 'Instagram' },
  { site: 'youtube', label: 'Youtube' },
] as const;

const maxStandardFieldLength = 256;
/** Of the HTML. */
const maxAboutFieldLength = 4000;
const maxTelephoneFieldLength = 20;
const maxPronounsFieldLength = 30;

const URL_PATTERN = /^(https?:\/\/(www\.)?|www\.)[a-z\d]([a-z\d-]*[a-z\d])?\.\S{2,}$/i;

/** What the form holds: the control names with their values. */
export interface ProfileFormValue {
  appPicture: string | null;
  title: string;
  firstName: string;
  lastName: string;
  pronouns: string;
  email: string;
  showEmailOnProfile: boolean;
  appearOffline: boolean;
  jobTitle: string;
  company: string;
  about: string;
  website: string;
  phoneNumber: string;
  showPhoneOnProfile: boolean;
  address: string;
  location: string;
  /** By site. */
  socialMedia: Record<string, string>;
  /** By the fields' `uuid`s. */
  customFields: Record<string, string>;
  /** The ids of the tags that people choose themselves. */
  user_tags: number[];
}

/**
 * Derived from the form's value, so a property added there doesn't compile until it has a control.
 * The records become `FormRecord`s, since their keys are known only at run time.
 */
export type ProfileForm = FormGroup<{
  [Name in keyof ProfileFormValue]: ProfileFormValue[Name] extends Record<string, string>
    ? FormRecord<FormControl<string>>
    : FormControl<ProfileFormValue[Name]>;
}>;

/**
 * A group is told from a field by its `childFields`, and is replaced by them in place.
 */
function getFields(entries: readonly CustomFieldEntry[]): CustomField[] {
  return entries.flatMap((entry) => ('childFields' in entry ? entry.childFields : entry));
}

/**
 * What is missing becomes an empty text, `false` or an empty list, while `appPicture` may stay
 * `null`. Each site and each custom field gets a key even if nothing is stored for it, as the
 * controls are made from these keys.
 */
export function toFormValue(
  person: AuthenticatedPerson,
  customFields: readonly CustomFieldEntry[],
  socialInfo: readonly SocialInfo[],
): ProfileFormValue {
  return {
    appPicture: person.app_picture,
    title: person.title ?? '',
    firstName: person.first_name ?? '',
    lastName: person.last_name ?? '',
    pronouns: person.pronouns ?? '',
    email: person.email ?? '',
    showEmailOnProfile: person.show_email ?? false,
    appearOffline: person.appear_offline ?? false,
    jobTitle: person.job_title ?? '',
    company: person.company ?? '',
    about: person.about ?? '',
    website: person.website ?? '',
    phoneNumber: person.phone ?? '',
    showPhoneOnProfile: person.show_phone ?? false,
    address: person.address ?? '',
    location: person.location ?? '',
    socialMedia: Object.fromEntries(
      SocialMediaSites.map(({ site }) => [site, findLink(socialInfo, site)?.info ?? '']),
    ),
    customFields: Object.fromEntries(
      getFields(customFields).map(({ uuid, childValue }) => [uuid, childValue?.value ?? '']),
    ),
    user_tags: (person.user_tags ?? []).map(({ id }) => id),
  };
}

export function createProfileForm(
  value: ProfileFormValue,
  customFields: readonly CustomFieldEntry[],
): ProfileForm {
  const { notWhitespaceValidator } = CustomValidators;
  // With `nonNullable`, a reset returns to the initial value instead of `null`.
  const control = <T>(initial: T, ...validators: ValidatorFn[]) =>
    new FormControl(initial, { nonNullable: true, validators });
  const text = (initial: string, ...validators: ValidatorFn[]) =>
    control(initial, ...validators, Validators.maxLength(maxStandardFieldLength), notWhitespaceValidator());

  const email = control(value.email);
  // A disabled control is neither validated nor part of the form's `value`.
  email.disable();

  const socialMedia = new FormRecord<FormControl<string>>({});
  for (const [site, info] of Object.entries(value.socialMedia)) {
    socialMedia.addControl(site, control(info, notWhitespaceValidator()));
  }
  const ownFields = new FormRecord<FormControl<string>>({});
  // The type and the right to edit come from the definitions, the text from `value`. Both must
  // stem from the same fields, or a control would start with `undefined`.
  for (const { uuid, data_type, editable } of getFields(customFields)) {
    const field = control(
      value.customFields[uuid],
      data_type === 'url' ? urlValidator : notWhitespaceValidator(),
    );
    // Being disabled also keeps the field out of the update, as `toProfileUpdate` checks it.
    if (editable === EditableEnum.Admin) field.disable();
    ownFields.addControl(uuid, field);
  }

  return new FormGroup({
    appPicture: control(value.appPicture),
    title: text(value.title),
    firstName: text(value.firstName, Validators.required),
    lastName: text(value.lastName, Validators.required),
    pronouns: control(value.pronouns, Validators.maxLength(maxPronounsFieldLength)),
    email,
    showEmailOnProfile: control(value.showEmailOnProfile),
    appearOffline: control(value.appearOffline),
    jobTitle: text(value.jobTitle),
    company: text(value.company),
    about: control(value.about, Validators.maxLength(maxAboutFieldLength), notWhitespaceValidator()),
    website: control(value.website, Validators.maxLength(maxStandardFieldLength), urlValidator),
    phoneNumber: control(
      value.phoneNumber,
      Validators.maxLength(maxTelephoneFieldLength),
      notWhitespaceValidator(),
    ),
    showPhoneOnProfile: control(value.showPhoneOnProfile),
    address: text(value.address),
    location: text(value.location),
    socialMedia,
    customFields: ownFields,
    user_tags: control(value.user_tags),
  });
}

export function toPerson(value: ProfileFormValue): AuthenticatedPersonPatch {
  return {
    app_picture: value.appPicture,
    title: value.title,
    first_name: value.firstName,
    last_name: value.lastName,
    pronouns: value.pronouns,
    email: value.email,
    show_email: value.showEmailOnProfile,
    appear_offline: value.appearOffline,
    job_title: value.jobTitle,
    company: value.company,
    about: value.about,
    website: value.website,
    phone: value.phoneNumber,
    show_phone: value.showPhoneOnProfile,
    address: value.address,
    location: value.location,
    user_tags: value.user_tags,
  };
}

export function toProfileUpdate(
  form: ProfileForm,
  person: AuthenticatedPerson,
  customFields: readonly CustomFieldEntry[],
  socialInfo: readonly SocialInfo[],
): ProfileUpdate {
  // Includes the disabled controls. Without the email, it would differ from the stored one and be
  // taken for a change.
  const value = form.getRawValue() as ProfileFormValue;
  // The stored person takes the same way through the form's value, so a title that is `null` there
  // equals the empty text in the form and isn't sent.
  const stored = toPerson(toFormValue(person, customFields, socialInfo));
  // Compares property by property. If the company goes from 'Old' to 'New', only `company` is
  // left. Changed tags are sent as the whole list, such as [7, 8], not just the added 8.
  const changes = Object.entries(toPerson(value)).filter(([key, entered]) => {
    return !isEqual(entered, stored[key as keyof typeof stored]);
  });
  return {
    personId: person.id,
    person: Object.fromEntries(changes),
    socialInfo: SocialMediaSites.flatMap(({ site }): SocialInfo[] => {
      const stored = findLink(socialInfo, site);
      const info = value.socialMedia[site];
      // The order of the spread matters: a stored link brings its `uuid`, and the entered text
      // then replaces its `info`. A cleared link therefore goes out with `uuid` and an empty
      // `info`, which makes the save delete it. A site without link or text gives nothing.
      return info === (stored?.info ?? '') ? [] : [{ profile: person.id, ...stored, site, info }];
    }),
    customFieldValues: getFields(customFields).flatMap(({ uuid, childValue }): CustomFieldValue[] => {
      const text = value.customFields[uuid];
      // A field without a control is left out like a disabled one.
      if (!form.controls.customFields.controls[uuid]?.enabled || text === (childValue?.value ?? ''))
        return [];
      const owner = { custom_field: uuid, content_type: 'people', object_id: String(person.id) };
      // A stored value keeps its `uuid` and its owner. Without one, the spread adds nothing and
      // the value goes out with `owner` alone.
      return [{ ...owner, ...childValue, value: text }];
    }),
  };
}

/**
 * Looks at the site and not at the person, so the links must be those of one person already.
 */
function findLink(links: readonly SocialInfo[], site: string): SocialInfo | undefined {
  return links.find((link) => link.site === site);
}

/**
 * An empty text is valid, which keeps the address optional. A single space isn't, as it fails the
 * pattern.
 */
function urlValidator({ value }: AbstractControl<string>) {
  return !value || URL_PATTERN.test(value) ? null : { url: true };
}
