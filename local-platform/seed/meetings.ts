/*
 * Builds the sample meetings and what surrounds them: the rules for booking, the places, the tags
 * and the times at which people are busy. Meetings are planned relative to the start of the
 * platform, either a few hours ahead or at a fixed time on a nearby day, so there are upcoming and
 * past ones whenever it starts. All clock times are in UTC.
 */
import type { SeedContext } from './context.ts';

export interface Invitee {
  id: number;
  response: 'RECEIVED' | 'ACCEPTED' | 'REJECTED' | 'TENTATIVE';
  /** The person's own, like the ids of tags. */
  notes?: string;
  /**
   * Ids from `createMeetingTags`.
   */
  tags?: number[];
}

/** A single meeting or a series. What is missing is empty. */
export interface Meeting {
  id: number;
  app: string;
  /** Who asked for it. */
  owner_id: number;
  subject: string;
  start: string;
  end: string;
  /** The owner too. */
  invited_users: Invitee[];
  invite_message?: string;
  type?: string;
  location_id?: number | null;
  suggested_meeting_place?: string | null;
  virtual?: boolean;
  virtual_platform?: 'ZAZ' | 'QS' | null;
  mingla_room_id?: number | null;
  company_id?: number | null;
  use_company_location?: boolean;
  is_recurring?: boolean;
  recurrence_pattern?: string | null;
  last_spawn_date?: string | null;
  /** Where occurrences differ from their series, by the start that it gave them. */
  occurrences?: Record<string, Partial<Meeting> & { cancelled?: boolean }>;
}

/** A time at which somebody doesn't want to be booked. */
export interface BlockedTime {
  app: string;
  person: number;
  start: string;
  end: string;
}

/**
 * The seeded meetings with a fixed time and the blocked hours, which run from 13:00 to 21:00 at
 * the outside, fall within these daily limits. Narrowing the limits means checking both.
 */
export const createMeetingBookingConfig = () => ({
  min_length: 15,
  max_length: 60,
  /** UTC: eight in the morning to seven in the evening at the event. */
  meeting_start: '12:00:00',
  meeting_end: '23:00:00',
  meetings_start_date: null as string | null,
  meetings_end_date: null as string | null,
  meeting_type: 'virtual_and_physical',
  use_company_location: false,
  quorra_sessions_allowed: true,
  delegate_to_delegate: true,
  delegate_to_exhibitor: true,
});

/**
 * Ids follow the order, and meetings refer to them: `location_id` 3 is the café. Add new places at
 * the end.
 */
export const createMeetingLocations = () =>
  ['Meeting pod 1', 'Meeting pod 2', 'Quayside café', 'Roof terrace', 'Chart room'].map((name, index) => ({
    id: index + 1,
    name,
  }));

/**
 * Numbered by position as well: the tags 1 and 3 on a seeded meeting mean "Follow up" and
 * "Investor".
 */
export const createMeetingTags = () =>
  ['Follow up', 'Customer', 'Investor', 'Partner', 'Hiring'].map((text, index) => ({ id: index + 1, text }));

const MINUTE = 60_000;
const HALF_HOUR = 30 * MINUTE;

/**
 * Takes the start in milliseconds and gives both ends as ISO strings in UTC, ready to be spread
 * into a record.
 */
const lasting = (start: number, minutes: number) => ({
  start: new Date(start).toISOString(),
  end: new Date(start + minutes * MINUTE).toISOString(),
});

/** At a time in UTC, some days from today. */
const on = ({ at }: SeedContext, days: number, time: string, minutes: number) =>
  lasting(Date.parse(`${at({ days }).slice(0, 10)}T${time}Z`), minutes);

export function createMeetings(context: SeedContext): Meeting[] {
  // Rounds up to the next full or half hour, so that meetings begin at a plausible time. If the
  // platform starts at 10:10, one hour ahead is 11:10, which becomes 11:30. A time that is already
  // on the half hour stays.
  const soon = (hours: number, minutes: number) =>
    lasting(Math.ceil(Date.parse(context.at({ hours })) / HALF_HOUR) * HALF_HOUR, minutes);
  // Days may be negative for meetings in the past. The time needs two digits for the hour, since
  // it becomes part of an ISO date.
  const day = (days: number, time: string, minutes = 30) => on(context, days, time, minutes);
  const agreed = (...ids: number[]) => ids.map((id): Invitee => ({ id, response: 'ACCEPTED' }));
  const asked = (...ids: number[]) => ids.map((id): Invitee => ({ id, response: 'RECEIVED' }));
  // Without `as const` the platform would widen to any string, which `Meeting` doesn't accept.
  const call = { virtual: true, virtual_platform: 'ZAZ' } as const;
  // The last day is cut down to its date, two days from now, so a series that begins tomorrow is
  // still running then.
  const daily = {
    is_recurring: true,
    recurrence_pattern: '* * *',
    last_spawn_date: context.at({ days: 2 }).slice(0, 10),
  };

  // The first of `invited_users` becomes the owner, so their order matters and the list can't be
  // empty. The first two meetings have the same two people but don't overlap: they start an hour
  // apart, and the earlier one takes half an hour. Ids follow the order here.
  const plans: Omit<Meeting, 'id' | 'app' | 'owner_id'>[] = [
    {
      subject: 'A pilot for the south quay',
      ...soon(1, 30),
      ...call,
      invited_users: agreed(1, 2),
      invite_message: 'Let’s see whether your storage and our sensors fit on one berth.',
    },
    { subject: '', ...soon(2, 15), invited_users: agreed(1, 2), location_id: 1 },
    { subject: 'Follow-up over coffee', ...soon(25, 45), invited_users: agreed(1, 2), location_id: 3 },
    {
      subject: 'Stand team huddle',
      ...day(1, '12:30', 15),
      ...daily,
      invited_users: [...agreed(1, 8, 9), ...asked(13)],
      location_id: 5,
    },
    {
      subject: 'Ferries for the morning commute',
      ...day(2, '15:00', 45),
      invited_users: agreed(1, 16),
      type: 'DELEGATE_TO_EXHIBITORS',
      company_id: 3,
      use_company_location: true,
    },
    {
      subject: 'Round table: open data in small ports',
      ...day(2, '18:00', 60),
      invited_users: [
        ...agreed(17, 1, 6, 19, 22, 23, 26),
        ...asked(27, 29),
        { id: 31, response: 'REJECTED' },
      ],
      virtual: true,
      virtual_platform: 'QS',
      mingla_room_id: 1,
    },
    {
      subject: 'Seed round',
      ...day(-1, '14:00'),
      invited_users: [
        ...agreed(32),
        {
          id: 1,
          response: 'ACCEPTED',
          notes: 'Wants the figures of the winter trial by Friday.',
          tags: [1, 3],
        },
      ],
      location_id: 4,
    },
    {
      subject: '',
      ...day(-1, '19:00'),
      invited_users: agreed(2, 1),
      suggested_meeting_place: 'By the old crane',
    },
    {
      subject: 'Your talk on sensors at sea',
      ...day(1, '16:00'),
      invited_users: [...agreed(33), ...asked(1)],
      location_id: 2,
      invite_message: 'We lose a third of ours to barnacles every year. Could I pick your brain?',
    },
    {
      subject: 'Speakers’ check-in',
      ...day(1, '21:00', 15),
      ...daily,
      ...call,
      invited_users: [...agreed(6), ...asked(1, 2)],
    },
    {
      subject: 'Sails from old nets',
      ...day(1, '19:30'),
      invited_users: [...agreed(1), ...asked(34)],
      location_id: 3,
    },
  ];
  // The owner is read from the invitees, which keeps the rule that the owner is always among them.
  return plans.map((plan, index) => ({
    id: index + 1,
    app: 'demo',
    owner_id: plan.invited_users[0].id,
    ...plan,
  }));
}

/** Everybody but Ann has something else on for an hour of each day. */
export const createBlockedTimes = (context: SeedContext, people: { id: number }[]): BlockedTime[] =>
  people
    .filter(({ id }) => id !== 1)
    .flatMap(({ id }) =>
      [0, 1, 2].map((days) => ({
        app: 'demo',
        person: id,
        ...on(context, days, `${13 + ((id + days) % 8)}:00`, 60),
      })),
    );
