/*
 * Checks percentage, message and next label for profiles that are filled to different degrees.
 * `all` has to keep the service's order of fields, since `first` cuts it off after `count` entries
 * and the expected next step is the first one left out.
 */
import { UserProfileProgressService } from './user-profile-progress.service';

describe('UserProfileProgressService', () => {
  const all = {
    app_picture: 'x',
    title: 'x',
    first_name: 'x',
    last_name: 'x',
    job_title: 'x',
    company: 'x',
    about: 'x',
    website: 'x',
    phone: 'x',
    address: 'x',
    location: 'x',
  };
  const first = (count: number) => Object.fromEntries(Object.entries(all).slice(0, count));

  // Four of eleven fields are 36.4 per cent, rounded down to 36. The last two rows differ just in
  // whether the empty website is shown, and so counts as missing.
  it.each([
    [first(0), {}, 0, 1, 'USER_PROFILE_PROFILE_IMAGE'],
    [first(4), {}, 36, 1, 'USER_PROFILE_JOB_TITLE'],
    [first(5), {}, 45, 2, 'USER_PROFILE_COMPANY'],
    [first(9), {}, 81, 3, 'USER_PROFILE_ADDRESS'],
    [{ ...all, website: '' }, { website: true }, 90, 3, 'USER_PROFILE_WEBSITE'],
    [{ ...all, website: '' }, { website: false }, 100, 4, null],
  ])('%o', (person, visibility, progress, message, nextStep) => {
    expect(new UserProfileProgressService().getProfileProgress(person, visibility)).toEqual({
      progress,
      message: `USER_PROFILE_PROGRESS_MESSAGE_${message}`,
      nextStep,
    });
  });
});
