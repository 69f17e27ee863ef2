/*
 * Builds the tracks, places, display settings and sessions of the agendas from fixed plans, laid
 * around the current day so that the data does not age. `createSessions` walks the agenda modules,
 * gives each plan a start in New York time and passes it to one inner function, which numbers the
 * session and completes it through `newSession`. On the way it writes session ids into the
 * `personal_agenda` of the people it is given, so they must exist beforehand and are changed by
 * the call. `createBusyDay` borrows texts from the same plans but touches no person.
 */
import { DateTime } from 'luxon';
import type { SeedContext } from './context.ts';
import type { Module } from './modules.ts';
import type { Person } from './people.ts';

export interface Track {
  id: number;
  name: string;
  parent_track: number | null;
  order: number;
  bg_colour: string;
  text_colour: string | null;
}

/** A place for sessions. The API names it twice. */
export interface Location {
  id: number;
  name: string;
  location_name: string;
  model_type: 'StaticText' | 'LocationMap' | 'Pindrop';
  map?: number;
}

export interface SessionDocument {
  id: number;
  name: string;
  mimetype: string;
  icon_toggle: 'img' | 'icon';
  thumbnail: string | null;
  link: string;
}

/** Who attends a session stands in people's `personal_agenda`, from which its free places follow. */
export interface Session {
  id: number;
  agenda: number;
  title: string;
  subtitle: string;
  start: string;
  end: string;
  hide_start_time: boolean;
  hide_end_time: boolean;
  /** Ids of locations, tracks, people and documents. */
  location: number[];
  tracks: number[];
  speakers: number[];
  documents: SessionDocument[];
  participant_groups: { title: string; people: number[] }[];
  /** Null without a limit. */
  capacity: number | null;
  can_favourite: boolean;
  add_to_schedule_text: string;
  remove_from_schedule_text: string;
  schedule_icon: string;
  tile_image: string | null;
  list_row_bk_colour: string;
  list_row_text_colour: string;
  show_attendees: boolean;
  description: string;
  cover_toggle: 'cover_image' | 'cover_colour' | 'image_url' | 'none';
  cover_colour: string;
  cover_image: string | null;
  sponsor_banner_image: string | null;
  chat_enabled: boolean;
  chat_images_enabled: boolean;
  notes_enabled: boolean;
  qanda: number | null;
  livepoll: number | null;
  survey: number | null;
  livestream: number | null;
  video: number | null;
  simulive_enabled: boolean;
  video_call: number | null;
  video_call_display: 'embedded' | 'new_tab';
  breakout_room: number | null;
  zoom_meeting: number | null;
  zoom_webinar: number | null;
  mingla_room: number | null;
}

export interface AgendaSettings {
  module: number;
  filters_limit_results: boolean;
  calendar_view_enabled: boolean;
  default_view: 'list' | 'calendar';
  group_sessions_by: 'location' | 'filters';
  show_attendees: boolean;
  expand_show_documents: boolean;
  expand_show_features: boolean;
  expand_show_location: boolean;
  expand_show_speakers: boolean;
  expand_show_subtitle: boolean;
  show_download: boolean;
  waiting_list_enabled: boolean;
  show_whats_next_prompt: boolean;
}

/**
 * Defaults come first and the caller's fields last, so a field that the caller names wins, even
 * one set to undefined. The default arrays are made anew on each call, so sessions do not share
 * them.
 */
export const newSession = (
  session: Pick<Session, 'id' | 'agenda' | 'title' | 'start' | 'end'> & Partial<Session>,
): Session => ({
  subtitle: '',
  hide_start_time: false,
  hide_end_time: false,
  location: [],
  tracks: [],
  speakers: [],
  documents: [],
  participant_groups: [],
  capacity: null,
  can_favourite: true,
  add_to_schedule_text: '',
  remove_from_schedule_text: '',
  schedule_icon: '',
  tile_image: null,
  list_row_bk_colour: '',
  list_row_text_colour: '',
  show_attendees: true,
  description: '',
  cover_toggle: 'none',
  cover_colour: '',
  cover_image: null,
  sponsor_banner_image: null,
  chat_enabled: false,
  chat_images_enabled: true,
  notes_enabled: true,
  qanda: null,
  livepoll: null,
  survey: null,
  livestream: null,
  video: null,
  simulive_enabled: false,
  video_call: null,
  video_call_display: 'new_tab',
  breakout_room: null,
  zoom_meeting: null,
  zoom_webinar: null,
  mingla_room: null,
  ...session,
});

export function createTracks(): Track[] {
  // Without an `order` a track takes its id. Technology (2) and Climate (1) set their own, which
  // puts Climate first although its id is higher. Orders are not unique over the whole list, as
  // Robotics has 2 as well; they tell apart tracks of the same parent.
  const track = (id: number, name: string, parent: number | null, colour: string, order = id): Track => ({
    id,
    name,
    parent_track: parent,
    order,
    bg_colour: colour,
    text_colour: null,
  });
  return [
    track(1, 'Technology', null, '#283593', 2),
    track(2, 'Robotics', 1, '#c5cae9'),
    track(3, 'Data', 1, '#5c6bc0'),
    track(4, 'Climate', null, '#1b5e20', 1),
    track(5, 'Energy', 4, '#a5d6a7'),
    track(6, 'Water', 4, '#80deea'),
    track(7, 'Business', null, '#ffe082'),
  ];
}

export function createLocations(): Location[] {
  const location = (
    id: number,
    name: string,
    kind: Location['model_type'] = 'StaticText',
    map?: number,
  ): Location => ({
    id,
    name,
    location_name: name,
    model_type: kind,
    ...(map && { map }),
  });
  return [
    location(1, 'North Hall', 'LocationMap'),
    location(2, 'South Hall', 'Pindrop', 1),
    location(3, 'Lighthouse Studio'),
    location(4, 'Terrace'),
  ];
}

/**
 * The module id decides the differences. Agenda 1 alone shows attendees and the prompt; agenda 2
 * alone opens as a calendar and goes without downloads and waiting list. Another agenda gets the
 * list view with both of these, but no attendees.
 */
export const createAgendaSettings = (modules: Module[]): AgendaSettings[] =>
  modules
    .filter(({ type }) => type === 'agenda')
    .map(({ id }) => ({
      module: id,
      filters_limit_results: id === 2,
      calendar_view_enabled: true,
      default_view: id === 2 ? 'calendar' : 'list',
      group_sessions_by: 'location',
      show_attendees: id === 1,
      expand_show_documents: true,
      expand_show_features: true,
      expand_show_location: true,
      expand_show_speakers: true,
      expand_show_subtitle: true,
      show_download: id !== 2,
      waiting_list_enabled: id !== 2,
      show_whats_next_prompt: id === 1,
    }));

/**
 * `time` is a wall clock time such as '09:00', which `addDay` splits at the colon. `attendees` is
 * a head count and not a field of a session: `add` takes it out before it spreads the rest of
 * `more`.
 */
type Plan = [
  time: string,
  minutes: number,
  title: string,
  subtitle: string,
  location: number,
  tracks: number[],
  more?: Partial<Session> & { attendees?: number },
];

/**
 * For agenda 1 the three entries fall on yesterday, today and tomorrow; the third also serves
 * agendas other than 1 and 2. Session ids follow the position, so a plan put in between shifts the
 * later ids, and with them the speakers, attendees, pictures and documents derived from them.
 */
const DAYS: Plan[][] = [
  [
    ['09:00', 45, 'Welcome to the harbour', 'How the three days work', 1, [], { attendees: 60, video: 1 }],
    ['10:00', 60, 'Tides as a power plant', 'Five years of a pilot that pays', 1, [4, 5], { attendees: 34 }],
    [
      '10:00',
      60,
      'Robots below the waterline',
      'Hull inspection without a dock',
      2,
      [1, 2],
      { attendees: 21 },
    ],
    ['11:30', 45, 'C# & co: code that outlives its authors', '', 3, [1, 3], { attendees: 12 }],
    [
      '13:30',
      60,
      'Clean water for growing cities',
      'A panel with three mayors',
      1,
      [4, 6],
      { attendees: 28 },
    ],
    ['15:00', 90, 'Meet the investors', '', 4, [7], { capacity: 25, attendees: 25 }],
    ['18:00', 120, 'Opening dinner', 'Bring a coat, the terrace is windy', 4, [], { hide_end_time: true }],
  ],
  [
    ['09:00', 45, 'What the sea tells our sensors', 'Keynote', 1, [3, 6], { attendees: 55, livestream: 1 }],
    ['10:00', 60, 'Batteries for ferries', 'Charging in twelve minutes', 1, [4, 5], { attendees: 31 }],
    [
      '10:00',
      45,
      'Cranes that see',
      'Live demonstration on the quay',
      2,
      [1, 2],
      { capacity: 40, attendees: 33 },
    ],
    [
      '11:15',
      45,
      'Forecasts everybody can read',
      '',
      3,
      [1, 3, 4],
      { attendees: 18, livepoll: 1, video_call: 1, video_call_display: 'embedded' },
    ],
    ['12:30', 60, 'Lunch with the founders', '', 4, [7], { capacity: 16, attendees: 16 }],
    [
      '14:00',
      60,
      'Who pays for the new grid?',
      'A debate',
      1,
      [5, 7],
      { attendees: 40, qanda: 1, participant_groups: [{ title: 'Moderators', people: [21, 34] }] },
    ],
    ['15:30', 60, 'Open data in small ports', '', 2, [3, 7], { attendees: 9, mingla_room: 1, video_call: 2 }],
    ['17:00', 45, 'Ideas in five minutes', 'Ten speakers, ten slides each', 3, [1, 4, 7], { attendees: 24 }],
  ],
  [
    [
      '09:30',
      60,
      'Night trains to the coast',
      'How people will travel here in 2035',
      1,
      [7],
      { attendees: 27 },
    ],
    ['10:45', 45, 'Teaching machines to fish less', '', 2, [2, 3], { attendees: 15 }],
    ['11:00', 60, 'Wind, heat and a district that shares', '', 1, [4, 5], { attendees: 22, video: 2 }],
    ['13:30', 60, 'Repairing reefs with printers', '', 3, [2, 6], { capacity: 30, attendees: 12 }],
    ['15:00', 45, 'What we take home', 'Closing session', 1, [], { attendees: 48, livestream: 2 }],
  ],
];

/** Around the moment the platform starts, so that there is always one on air. */
const NOW: [startsIn: number, ...Plan][] = [
  [-120, '', 50, 'Morning run along the docks', 'Five easy kilometres', 4, [], { attendees: 14 }],
  [
    -25,
    '',
    60,
    'Ask the harbour pilots',
    'Live from the bridge of a container ship',
    3,
    [1, 4],
    { attendees: 38, livestream: 3, chat_enabled: true, qanda: 2, livepoll: 2, survey: 3 },
  ],
  [
    10,
    '',
    45,
    'First steps with underwater drones',
    '',
    2,
    [1, 2],
    { capacity: 20, attendees: 13, chat_enabled: true, zoom_meeting: 1 },
  ],
];

/**
 * Agenda 2 uses these twice, today and tomorrow, so each plan yields two sessions with ids of
 * their own.
 */
const WORKSHOPS: Plan[] = [
  [
    '10:00',
    120,
    'Build a tide gauge',
    'Tools are there, bring a laptop',
    3,
    [3, 6],
    { capacity: 12, attendees: 7 },
  ],
  ['13:00', 90, 'Pitch training', '', 4, [7], { capacity: 10, attendees: 10 }],
  ['15:00', 90, 'Knots and splices', 'No engines involved', 4, [], {}],
];

/**
 * Sessions whose id divides by three have two documents. Their ids are the session's times ten
 * plus a suffix, so session 6 owns 61 and 62; suffixes must stay below 10 to keep out of the next
 * session's range.
 */
const documentsOf = (id: number, { picture }: SeedContext): SessionDocument[] => {
  const document = (suffix: number, name: string, thumbnail: string | null): SessionDocument => ({
    id: id * 10 + suffix,
    name,
    mimetype: 'application/pdf',
    icon_toggle: thumbnail ? 'img' : 'icon',
    thumbnail,
    link: thumbnail ?? picture(`photos/slides-${id}`),
  });
  return id % 3 === 0
    ? [document(1, 'Slides', null), document(2, 'Poster', picture(`photos/poster-${id}`))]
    : [];
};

/**
 * Ids count up across all agendas in the order of `modules`, so another order renumbers the
 * sessions. Call it once for a set of people: a second run would push the same ids into their
 * `personal_agenda` again.
 */
export function createSessions(context: SeedContext, modules: Module[], people: Person[]): Session[] {
  const sessions: Session[] = [];
  const now = DateTime.fromISO(context.at({}), { zone: 'America/New_York' });
  // Rounded down to five minutes, 10:47 becomes 10:45. The entry of `NOW` at -25 then runs from
  // 10:20 to 11:20, and the one at 10 starts at 10:55.
  const fiveMinutes = now.set({ minute: now.minute - (now.minute % 5), second: 0, millisecond: 0 });

  // Speakers are derived from the tracks, one for each, which presumes people numbered from 1
  // without gaps. With 100 people, session 5 on tracks 4 and 5 gets 25 + 4 = 29 and 25 + 5 + 11 =
  // 41, hence persons 30 and 42. Fields in `more` come last and override derived ones. The
  // `tracks` array is the plan's own, not a copy, so treat it as read-only.
  const add = (agenda: number, start: DateTime, plan: Plan) => {
    // The time in first place is skipped because the start arrives ready-made, which is why plans
    // in `NOW` can leave it blank.
    const [, minutes, title, subtitle, location, tracks, { attendees = 0, ...more } = {}] = plan;
    const id = sessions.length + 1;
    // The first people are the accounts, whose schedules tests fill.
    const others = people.slice(10);
    // Takes a run of neighbours, wrapped around the end of the list: session 4 begins at index 68,
    // session 5 at 85, if the list is that long. Nobody is entered twice while `attendees` does
    // not exceed `others`. With ten people or fewer the index would be NaN and the push would
    // throw.
    for (let i = 0; i < attendees; i++) others[(id * 17 + i) % others.length].personal_agenda.push(id);
    sessions.push(
      newSession({
        id,
        agenda,
        title,
        subtitle,
        start: start.toUTC().toISO()!,
        end: start.plus({ minutes }).toUTC().toISO()!,
        location: [location],
        tracks,
        speakers: tracks.map((track, i) => ((id * 5 + track + i * 11) % people.length) + 1),
        documents: documentsOf(id, context),
        sponsor_banner_image: id % 5 === 2 ? context.picture('adverts/Tidewater') : null,
        tile_image: id % 4 === 1 ? context.picture(`photos/session-${id}`) : null,
        description: `<p>${title}. ${subtitle || 'Everybody is welcome'}.</p>`,
        ...more,
      }),
    );
  };
  // Moves to the day first and sets the clock afterwards, so a plan keeps its hour even if the
  // clocks change in between.
  const addDay = (agenda: number, offset: number, plans: Plan[]) => {
    for (const plan of plans) {
      const [hour, minute] = plan[0].split(':').map(Number);
      add(agenda, now.startOf('day').plus({ days: offset }).set({ hour, minute }), plan);
    }
  };

  for (const { id } of modules.filter(({ type }) => type === 'agenda')) {
    if (id === 1) {
      for (const [startsIn, ...plan] of NOW) add(id, fiveMinutes.plus({ minutes: startsIn }), plan);
      DAYS.forEach((plans, index) => addDay(id, index - 1, plans));
    } else if (id === 2) {
      addDay(id, 0, WORKSHOPS);
      addDay(id, 1, WORKSHOPS);
    } else {
      addDay(id, 0, DAYS[2]);
    }
  }
  return sessions;
}

/** For a look at long lists: that many sessions of one agenda, one after another within twelve hours. */
export function createBusyDay(count: number, agenda: number, midnight: number): Session[] {
  // The 20 plans repeat in turn, so the 21st session has the texts of the first again and differs
  // by the number in its title. Their times, lengths and extras are not used.
  const plans = DAYS.flat();
  const minute = 60_000;
  return Array.from({ length: count }, (_, index) => {
    const [, , title, subtitle, location, tracks] = plans[index % plans.length];
    // `midnight` is in milliseconds. Starts spread over 720 minutes from 08:00, rounded down to
    // five: of 100 sessions, index 1 falls on 7.2 minutes and starts at 08:05, index 99 on 712.8
    // and starts at 19:50. Beyond 144 sessions some share a start.
    const start = midnight + (8 * 60 + Math.floor((index * 720) / count / 5) * 5) * minute;
    return newSession({
      id: 10_000 + index,
      agenda,
      title: `${title} (${index + 1})`,
      subtitle,
      start: new Date(start).toISOString(),
      end: new Date(start + 45 * minute).toISOString(),
      location: [location],
      tracks,
      speakers: [(index % 50) + 1],
      capacity: index % 3 === 0 ? 40 : null,
      chat_enabled: index % 2 === 0,
    });
  });
}
