/** `owner` has scanned the badge of `person`. */
export interface BadgeContact {
  owner: number;
  person: number;
}

/**
 * Each call returns a new object, so a caller can change one badge without altering another.
 * Colours and texts here are starting values, the same for whoever the badge is made for.
 */
export const createBadge = () => ({
  logo_image: '',
  background_colour: '#01579b',
  event_logo_enabled: true,
  profile_image_enabled: true,
  job_title_enabled: true,
  company_enabled: true,
  custom_label_enabled: true,
  bottom_colour: '#00695c',
  bottom_text_colour: '#ffffff',
  bottom_text: 'Delegate',
});

/** The oldest first. */
export const createBadgeContacts = (): BadgeContact[] =>
  Array.from({ length: 24 }, (_, index) => ({ owner: 1, person: 61 + index }));
