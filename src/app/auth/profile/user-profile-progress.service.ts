/*
 * Works out how much of a profile is filled in, which message goes with that and which field to
 * ask for next. All three follow from one list of missing fields, kept in the order of
 * `ProfileProgressFields`. It holds no state, so it can be asked with unsaved form values as well.
 */
import { Injectable } from '@angular/core';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { PeopleVisibility } from '@people/people.models';
import { ProfileProgress } from './user-profile.models';

/** What counts, in the order in which it is asked for, with its label. */
const ProfileProgressFields = {
  app_picture: 'USER_PROFILE_PROFILE_IMAGE',
  title: 'USER_PROFILE_TITLE',
  first_name: 'USER_PROFILE_FIRST_NAME',
  last_name: 'USER_PROFILE_LAST_NAME',
  job_title: 'USER_PROFILE_JOB_TITLE',
  company: 'USER_PROFILE_COMPANY',
  about: 'USER_PROFILE_ABOUT',
  website: 'USER_PROFILE_WEBSITE',
  phone: 'USER_PROFILE_PHONE_NUMBER',
  address: 'USER_PROFILE_ADDRESS',
  location: 'USER_PROFILE_LOCATION',
} as const;
type ProgressField = keyof typeof ProfileProgressFields;

type ProgressPerson = Partial<Pick<AuthenticatedPerson, ProgressField>>;

/**
 * `Object.keys` keeps the order in which the labels are written above, so moving a line there
 * changes the next step.
 */
const FIELDS = Object.keys(ProfileProgressFields) as ProgressField[];

/** How complete a profile is. */
@Injectable({ providedIn: 'root' })
export class UserProfileProgressService {
  getProfileProgress(
    person: ProgressPerson | undefined,
    peopleVisibility: Partial<PeopleVisibility> | undefined,
  ): ProfileProgress {
    const missing = FIELDS.filter((field) => !this.isComplete(field, person, peopleVisibility));
    // Rounded down, so that 100 is reached only when nothing is missing: ten of eleven give 90.
    const progress = Math.floor(((FIELDS.length - missing.length) / FIELDS.length) * 100);
    return { progress, message: this.getMessage(progress), nextStep: this.getNextStep(missing) };
  }

  /** Nobody has to fill in what the app doesn't show. */
  isComplete(
    field: ProgressField,
    person: ProgressPerson | undefined,
    peopleVisibility: Partial<PeopleVisibility> | undefined,
  ): boolean {
    // Only an explicit `false` excuses a field; without a visibility setting it counts. An empty
    // string is as good as missing.
    return peopleVisibility?.[field] === false || !!person?.[field];
  }

  /**
   * The limits themselves belong to the lower message. With eleven fields, up to four filled in
   * give message 1, five to eight message 2, nine or ten message 3.
   */
  getMessage(progress: number): string {
    if (progress === 100) return 'USER_PROFILE_PROGRESS_MESSAGE_4';
    if (progress > 75) return 'USER_PROFILE_PROGRESS_MESSAGE_3';
    if (progress > 40) return 'USER_PROFILE_PROGRESS_MESSAGE_2';
    return 'USER_PROFILE_PROGRESS_MESSAGE_1';
  }

  /**
   * Takes just the first missing field; an empty list gives null.
   */
  getNextStep([next]: ProgressField[]): string | null {
    return next ? ProfileProgressFields[next] : null;
  }
}
