/*
 * Creates the people of the seed, the tags they carry and the rules for what others may see.
 * Nothing is random: names, jobs and switches follow from a person's index or id, so they are the
 * same on every run. createPeople starts each person from newPerson, overwrites most fields, and
 * then turns the first six into known people with fixed names. Other seed files count on those six
 * ids, above all on 1 for Ann.
 */
import type { SeedContext } from './context.ts';
import { COMPANY_NAMES, FIRST_NAMES, JOB_TITLES, LAST_NAMES, PLACES } from './names.ts';

/** A person with everything the platform knows; `publicProfile` leaves out what others may not see. */
export interface Person {
  id: number;
  first_name: string;
  last_name: string;
  title: string;
  pronouns: string;
  job_title: string;
  company: string;
  /**
   * Null for every sixth person, so that the case without a picture occurs too.
   */
  app_picture: string | null;
  about: string;
  email: string;
  show_email: boolean;
  phone: string;
  show_phone: boolean;
  website: string;
  address: string;
  location: string;
  /** Ids of the tags that the organiser gave, and of those that people chose themselves. */
  tags: number[];
  user_tags: number[];
  device_ids: string[];
  documents: number[];
  /**
   * Generated people rotate through groups 1 to 3. Only Ann is in 4 and 5, so alerts for group 4
   * reach her alone. Alerts hold these ids as texts, here they are numbers.
   */
  peoplegroups: number[];
  chat_enabled: boolean;
  accepts_video_calls: boolean;
  show_in_people_modules: boolean;
  meeting_booking_enabled: boolean;
  meeting_booking_allowed: boolean;
  business_cards_enabled: boolean;
  can_exchange_business_cards: boolean;
  appear_offline: boolean;
  in_app_notification_preference: 'no_notifications' | 'silent_notifications' | 'sound_notifications';
  receive_automated_emails: boolean;
  timezone_preference: 'event' | 'local';
  attending_in_person: boolean;
  mute_feedposts_from: number[];
  is_staff: boolean;
  /**
   * The id padded to four digits: person 12 gets BADGE-0012.
   */
  badge_code: string | null;
  personal_agenda: number[];
  waiting_list_agendas: number[];
}

export interface PersonTag {
  id: number;
  text: string;
  background_colour: string;
  text_colour: string;
  is_private: boolean;
}

/**
 * Must be at least six, because createPeople overwrites that many by position.
 */
const PEOPLE = 176;

/** A person who has not entered anything yet. */
export const newPerson = (id: number, email: string): Person => ({
  id,
  first_name: '',
  last_name: '',
  title: '',
  pronouns: '',
  job_title: '',
  company: '',
  app_picture: null,
  about: '',
  email,
  show_email: false,
  phone: '',
  show_phone: false,
  website: '',
  address: '',
  location: '',
  tags: [],
  user_tags: [],
  device_ids: [],
  documents: [],
  peoplegroups: [1],
  chat_enabled: true,
  accepts_video_calls: true,
  show_in_people_modules: true,
  meeting_booking_enabled: true,
  meeting_booking_allowed: true,
  business_cards_enabled: true,
  can_exchange_business_cards: true,
  appear_offline: false,
  in_app_notification_preference: 'sound_notifications',
  receive_automated_emails: true,
  timezone_preference: 'event',
  attending_in_person: false,
  mute_feedposts_from: [],
  is_staff: false,
  badge_code: `BADGE-${String(id).padStart(4, '0')}`,
  personal_agenda: [],
  waiting_list_agendas: [],
});

export function createPeople({ picture }: SeedContext): Person[] {
  // Example: index 10 becomes person 11, Karima Rossi, Quality Engineer at Gullwing Mobility.
  // Since 11 is a multiple of 11, her chat is off.
  const people = Array.from({ length: PEOPLE }, (_, index): Person => {
    // Ids start at 1, the index at 0. The list lookups below use the index, most of the switches
    // the id.
    const id = index + 1;
    const firstName = FIRST_NAMES[index % FIRST_NAMES.length];
    // The factors 7, 5 and 3 make last name, job and company advance at another pace than the
    // first name, so the same combination does not return with each round of first names.
    const lastName = LAST_NAMES[(index * 7) % LAST_NAMES.length];
    const job = JOB_TITLES[(index * 5) % JOB_TITLES.length];
    const company = COMPANY_NAMES[(index * 3) % COMPANY_NAMES.length];
    // NFD splits an accented letter into the letter and its mark, and the pattern then drops the
    // mark along with apostrophes. So Chloé becomes Chloe and O’Brien becomes OBrien. Without the
    // split the whole é would be lost.
    const email = `${firstName}.${lastName}@example.org`.normalize('NFD').replaceAll(/[^\w.@]/g, '');
    // The later fields override newPerson's. Organiser tags run from 1 to 6 and chosen tags from 7
    // to 10, matching createPeopleTags. Phone numbers end in the last two digits of the id, 07 for
    // 7 and 76 for 176, so they repeat after a hundred people.
    return {
      ...newPerson(id, email.toLowerCase()),
      first_name: firstName,
      last_name: lastName,
      title: id % 9 === 0 ? 'Dr' : '',
      pronouns: ['', 'she/her', '', 'he/him', 'they/them'][index % 5],
      job_title: job,
      company,
      app_picture: id % 6 === 0 ? null : picture(`faces/${id}`),
      about: `<p>${firstName} is ${/^[AEIOU]/.test(job) ? 'an' : 'a'} ${job.toLowerCase()} at ${company} and likes to talk about what works in practice.</p>`,
      show_email: id % 2 === 0,
      phone: `+1 555 01${String(id).padStart(2, '0').slice(-2)}`,
      show_phone: id % 4 === 0,
      website: `https://${company.toLowerCase().replaceAll(/[^a-z]+/g, '-')}.example`,
      address: `${id} Harbour Street`,
      location: PLACES[index % PLACES.length],
      tags: [(index % 6) + 1],
      user_tags: id % 3 === 0 ? [(index % 4) + 7] : [],
      device_ids: [`device-${id}`],
      documents: index % 6 === 0 ? [5] : [],
      peoplegroups: [(index % 3) + 1],
      chat_enabled: id % 11 !== 0,
      accepts_video_calls: id % 4 !== 0,
      meeting_booking_enabled: id % 5 !== 0,
      meeting_booking_allowed: id % 7 !== 0,
      business_cards_enabled: id % 5 !== 0,
    };
  });

  // Spelled out so that these people keep every feature, whatever the rules by id would give them.
  const allOn = {
    chat_enabled: true,
    accepts_video_calls: true,
    meeting_booking_enabled: true,
    meeting_booking_allowed: true,
    business_cards_enabled: true,
    can_exchange_business_cards: true,
  };
  // The opposite case: somebody who is not listed, cannot be contacted and shows neither email nor
  // phone.
  const allOff = {
    chat_enabled: false,
    accepts_video_calls: false,
    show_in_people_modules: false,
    meeting_booking_enabled: false,
    meeting_booking_allowed: false,
    business_cards_enabled: false,
    can_exchange_business_cards: false,
    show_email: false,
    show_phone: false,
    receive_automated_emails: false,
  };
  // The place in this list decides the id, so add at the end and do not reorder. Dan and Eve take
  // no preset and keep the switches of their ids: Dan, 4, accepts no video calls, and Eve, 5, has
  // meeting booking and business cards off.
  const known: Partial<Person>[] = [
    { first_name: 'Ann', last_name: 'Archer', email: 'ann@example.org', peoplegroups: [4, 5], ...allOn },
    { first_name: 'Bob', last_name: 'Castillo', email: 'bob@example.org', ...allOn },
    { first_name: 'Carla', last_name: 'Dubois', email: 'carla@example.org', ...allOff },
    { first_name: 'Dan', last_name: 'Eriksen', email: 'dan@example.org' },
    { first_name: 'Eve', last_name: 'Fontaine', email: 'eve@example.org' },
    { first_name: 'Stella', last_name: 'Novak', email: 'staff@example.org', is_staff: true, ...allOn },
  ];
  known.forEach((person, index) => {
    // Job and company stay as generated, because no known person sets them.
    const { job_title, company } = people[index];
    // Written anew, since the generated text still names the person who was replaced.
    const about = `<p>${person.first_name} works as ${job_title.toLowerCase()} at ${company}.</p>`;
    // Changes the generated person in place, so fields not named here survive, such as the id and
    // the picture. The known values come last and win over the two before them.
    Object.assign(people[index], { about, device_ids: [] }, person);
  });
  return people;
}

export function createPeopleTags(): PersonTag[] {
  // Text is white on each tag, so choose backgrounds dark enough to read it on.
  const tag = (id: number, text: string, colour: string, isPrivate = false): PersonTag => ({
    id,
    text,
    background_colour: colour,
    text_colour: '#ffffff',
    is_private: isPrivate,
  });
  return [
    tag(1, 'Speaker', '#01579b'),
    tag(2, 'Delegate', '#455a64'),
    tag(3, 'Exhibitor', '#bf360c'),
    tag(4, 'Press', '#6a1b9a'),
    tag(5, 'Sponsor', '#8d6e00'),
    tag(6, 'VIP', '#ad1457', true),
    tag(7, 'Energy', '#2e7d32'),
    tag(8, 'Health', '#c62828'),
    tag(9, 'Mobility', '#00695c'),
    tag(10, 'Research', '#283593'),
  ];
}

/** Which fields of a person the attendees of an app may see. */
export const createPeopleVisibility = () => ({
  first_name: true,
  last_name: true,
  title: true,
  pronouns: true,
  picture: true,
  job_title: true,
  company: true,
  about: true,
  email: true,
  phone: true,
  website: true,
  address: true,
  location: true,
  tags: true,
  user_tags: true,
  social_info: true,
  custom_fields: true,
  documents: true,
  sessions: true,
  badge: true,
});
