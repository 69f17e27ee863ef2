/*
 * Runs meetings between attendees: listing, creating, changing, inviting, answering and exporting
 * them. A series is stored once, with the changes to single dates in its occurrences, keyed by the
 * original start; occurrencesOf unfolds it for reading. Routes for one meeting go through target,
 * which finds the meeting or occurrence, checks who is asking and returns functions that write to
 * the right place. After a change, tell puts a notification in the inbox of the others concerned,
 * and read shapes a meeting for the signed-in person.
 */
import { find, forbidden, invalid, nextId, notFound, page, pick } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import type { Invitee, Meeting } from '../seed/meetings.ts';
import { agreedMeetings, occurrencesOf, responseOf } from './meeting-occurrences.ts';
import type { Occurrence } from './meeting-occurrences.ts';
import { notify } from './messages.ts';
import { publicProfile } from './people.ts';

/**
 * What a single occurrence can change on its own. The recurrence fields are left to FIELDS, since
 * they describe the series as a whole.
 */
const OCCURRENCE_FIELDS = [
  'subject',
  'start',
  'end',
  'invite_message',
  'type',
  'location_id',
  'suggested_meeting_place',
  'virtual',
  'virtual_platform',
  'mingla_room_id',
  'company_id',
  'use_company_location',
] as const;
const FIELDS = [...OCCURRENCE_FIELDS, 'is_recurring', 'recurrence_pattern', 'last_spawn_date'] as const;

const NEWS = {
  invite_sent: 'Would like to meet you.',
  invite_accepted: 'Accepted your invitation.',
  invite_declined: 'Declined your invitation.',
  meeting_updated: 'Changed your meeting.',
  meeting_cancelled: 'Cancelled your meeting.',
};

/** A meeting as the signed-in person reads it. */
function read({ data, me }: Call<unknown>, meeting: Occurrence) {
  // Notes and tags are kept with each invitee. The reader gets their own, while the list of
  // invited people below carries just profiles and responses.
  const own = meeting.invited_users.find(({ id }) => id === me.id);
  const company = data.companies.find(({ id }) => id === meeting.company_id);
  // Defaults come first so that the picked fields override them. An occurrence has no id of its
  // own: one from series 12 goes out with id null, recurrence_parent_id 12 and its orig_start.
  return {
    invite_message: '',
    type: 'DELEGATE_TO_DELEGATE',
    location_id: null,
    suggested_meeting_place: null,
    virtual: false,
    virtual_platform: null,
    use_company_location: false,
    recurrence_pattern: null,
    last_spawn_date: null,
    ...pick(meeting, FIELDS),
    id: meeting.orig_start ? null : meeting.id,
    owner_id: String(meeting.owner_id),
    is_recurring: !!meeting.is_recurring && !meeting.orig_start,
    recurrence_parent_id: meeting.orig_start ? meeting.id : null,
    orig_start: meeting.orig_start ?? null,
    company: company ? pick(company, ['id', 'company_name', 'logo', 'location']) : null,
    mingla_room: data.networkingRooms.find(({ id }) => id === meeting.mingla_room_id) ?? null,
    invited_users: meeting.invited_users.map(({ id, response }) => ({
      ...publicProfile(data, find(data.people, id)),
      response,
    })),
    notes: own?.notes ?? '',
    tags: data.meetingTags.filter(({ id }) => own?.tags?.includes(id)),
  };
}

/**
 * Agreed meetings are listed one occurrence at a time, while requests go through waiting, which
 * can list a series as one entry. Any other status, or none, is refused.
 */
function list({ data, me, app, query }: Call<unknown>): Occurrence[] {
  const isOver = ({ end }: Meeting) => Date.parse(end) < Date.now();
  const byStart = (a: Meeting, b: Meeting) => Date.parse(a.start) - Date.parse(b.start);
  // A series that waits for an answer is listed once; of any other, the occurrences that do.
  const waiting = (waits: (meeting: Meeting) => boolean) =>
    data.meetings
      .filter((meeting) => meeting.app === app.url_name)
      .flatMap((meeting) => {
        const coming = occurrencesOf(meeting).filter((occurrence) => !isOver(occurrence));
        // Suppose a series is accepted but one of its dates was moved: that date has its own
        // invitees, back at RECEIVED, so it alone is listed. A series that has no dates left to
        // come drops out.
        return coming.length > 0 && waits(meeting) ? [meeting] : coming.filter(waits);
      })
      .sort(byStart);
  const agreed = agreedMeetings(data, app.url_name, me.id).sort(byStart);

  switch (query.get('status')) {
    case 'UPCOMING':
      return agreed.filter((meeting) => !isOver(meeting));
    case 'COMPLETED':
      // Reversing the order by start puts the latest meeting first.
      return agreed.filter(isOver).reverse();
    case 'RECEIVED':
      return waiting((meeting) => responseOf(meeting, me.id) === 'RECEIVED');
    case 'SENT':
      return waiting(
        ({ owner_id, invited_users }) =>
          owner_id === me.id && invited_users.some(({ response }) => response === 'RECEIVED'),
      );
    default:
      throw invalid({ status: 'Not a list of meetings.' });
  }
}

function checkTimes({ start = '', end = '' }: Partial<Meeting>): void {
  // The negated comparison also refuses missing or unreadable times, which parse to NaN.
  if (!(Date.parse(start) < Date.parse(end))) throw invalid({ end: 'A meeting ends after it starts.' });
}

/** Meetings between attendees, from the request to the report. */
export function meetings(platform: Platform): void {
  const { app, data, url } = platform;

  function tell(
    { me, app: { url_name } }: Call<unknown>,
    people: { id: number }[],
    event: keyof typeof NEWS,
  ) {
    // The person who acts is skipped, so callers can pass the whole list of invitees.
    for (const { id } of people.filter((person) => person.id !== me.id)) {
      notify(platform, {
        app: url_name,
        person: id,
        message: `<h2>${me.first_name} ${me.last_name}</h2><p>${NEWS[event]}</p>`,
        event_type: `zevozevaze_${event}`,
        deeplink: `/${url_name}/user/meetings?initialTab=${event === 'invite_sent' ? 'requests' : 'upcoming'}`,
      });
    }
  }

  /** The meeting of the path, or its occurrence where the body names one, and the way to change just that. */
  function target(call: Call<unknown>, who: 'owner' | 'invitee') {
    const stored = find(
      data.meetings.filter((meeting) => meeting.app === call.app.url_name),
      call.id(),
    );
    const { orig_start } = call.body as { orig_start?: string };
    const meeting = orig_start ? find(occurrencesOf(stored), orig_start, 'orig_start') : stored;
    // Someone who was not invited gets the same answer as for an unknown meeting. This comes
    // before the owner check, so only invitees can learn that they are not the owner.
    if (!responseOf(meeting, call.me.id)) throw notFound();
    if (who === 'owner' && meeting.owner_id !== call.me.id) throw forbidden();

    // For an occurrence, the changes are merged into its entry under orig_start, and earlier
    // changes to that date stay. Otherwise they go straight onto the stored meeting, which is then
    // the same object as meeting.
    const change = (changes: NonNullable<Meeting['occurrences']>[string]) => {
      if (orig_start)
        stored.occurrences = {
          ...stored.occurrences,
          [orig_start]: { ...stored.occurrences?.[orig_start], ...changes },
        };
      else Object.assign(stored, changes);
    };
    // Takes a function rather than a finished list, because a change to the series must be applied
    // to several lists.
    const changeInvitees = (update: (invitees: Invitee[]) => Invitee[]) => {
      change({ invited_users: update(meeting.invited_users) });
      if (orig_start) return;
      for (const occurrence of Object.values(stored.occurrences ?? {})) {
        // An occurrence with its own list of invitees no longer follows the series, so it is
        // updated separately. One without a list stays that way and keeps inheriting.
        occurrence.invited_users &&= update(occurrence.invited_users);
      }
    };
    const changeMine = (changes: Partial<Invitee>) =>
      changeInvitees((invitees) =>
        invitees.map((person) => (person.id === call.me.id ? { ...person, ...changes } : person)),
      );
    return { stored, meeting, isOccurrence: !!orig_start, change, changeInvitees, changeMine };
  }

  app.get('/mbookings/integration/', () => data.meetingBookingConfig);
  app.get('/mbookings/locations/', () => data.meetingLocations);
  app.get('/mbookings/tags/', () => data.meetingTags);

  app.get('/mbookings/meetings/', (call) => {
    const { count, results } = page(call, list(call), 10);
    // The body is a bare array, so the count travels in a header.
    call.reply.header('page-total', count);
    return results.map((meeting) => read(call, meeting));
  });

  app.post<Meeting>('/mbookings/meetings/', (call) => {
    checkTimes(call.body);
    // A new meeting has its owner as the only invitee, already accepted. Others are added through
    // the meeting_invitees route, which also sends the invitations.
    const meeting: Meeting = {
      ...pick(call.body as Meeting, FIELDS),
      id: nextId(data.meetings),
      app: call.app.url_name,
      owner_id: call.me.id,
      invited_users: [{ id: call.me.id, response: 'ACCEPTED' }],
    };
    data.meetings.push(meeting);
    call.reply.code(201);
    return read(call, meeting);
  });

  app.get('/mbookings/meeting/:id/', (call) => read(call, target(call, 'invitee').meeting));

  app.post('/mbookings/meeting/:id/join/', (call) => ({
    video_call_link: `${url}/pages/call/meeting-${target(call, 'invitee').meeting.id}`,
  }));

  app.get('/mbookings/user_meeting_report_dl/', (call) => {
    // The report uses the same status filter as the list, but without paging.
    const rows = list(call).map((meeting) => {
      const { start, end, subject, invited_users, notes, tags } = read(call, meeting);
      const people = invited_users.map(({ first_name, last_name }) => `${first_name} ${last_name}`);
      return [start, end, subject, people.join(', '), notes, tags.map(({ text }) => text).join(', ')];
    });
    call.reply.type('text/csv');
    // Quotes inside a cell are doubled, so a subject such as Talk "A" becomes "Talk ""A""" and
    // commas or line breaks stay within their cell.
    return [['Start', 'End', 'Subject', 'People', 'Notes', 'Tags'], ...rows]
      .map((row) => row.map((cell) => `"${cell.replaceAll('"', '""')}"`).join(','))
      .join('\r\n');
  });

  // Under the second, the body names an occurrence by its `orig_start`.
  for (const base of ['/mbookings', '/mbookings/recurring']) {
    app.patch<Meeting>(`${base}/meeting/:id/`, (call) => {
      const { stored, meeting, isOccurrence, change, changeInvitees } = target(call, 'owner');
      const next = { ...meeting, ...call.body };
      // The body may hold just one of the two times, so the check runs on the merged meeting.
      checkTimes(next);
      // Must be worked out before change runs: for a series, meeting is the stored object and
      // would already have the new start.
      const hasMoved = Date.parse(next.start) !== Date.parse(meeting.start);
      if (isOccurrence) {
        change(pick(call.body, OCCURRENCE_FIELDS));
      } else {
        const once = !next.is_recurring && { recurrence_pattern: null, last_spawn_date: null };
        // Changes to single dates are cleared, cancellations included, since their keys are start
        // times that a new start or pattern may no longer produce. A meeting that does not recur
        // loses its pattern and last date as well.
        change({ ...pick(call.body, FIELDS), ...once, occurrences: {} });
      }
      // A new start asks everyone but the owner to answer again. A new end alone leaves the
      // answers as they are.
      if (hasMoved) {
        changeInvitees((invitees) =>
          invitees.map((person) => (person.id === call.me.id ? person : { ...person, response: 'RECEIVED' })),
        );
      }
      tell(call, meeting.invited_users, 'meeting_updated');
      return read(call, stored);
    });

    app.delete(`${base}/meeting/:id/`, (call) => {
      const { stored, meeting, isOccurrence, change, changeMine } = target(call, 'invitee');
      // In a meeting of three or more, a guest who deletes it just declines, and it goes on for
      // the rest. The owner, or either person in a meeting of two, cancels it for everyone.
      if (meeting.owner_id !== call.me.id && meeting.invited_users.length > 2) {
        changeMine({ response: 'REJECTED' });
        return tell(call, [{ id: meeting.owner_id }], 'invite_declined');
      }
      // Cancelling one date leaves a mark in the series, because occurrencesOf would otherwise
      // produce that date again.
      if (isOccurrence) change({ cancelled: true });
      else data.meetings = data.meetings.filter((other) => other !== stored);
      tell(call, meeting.invited_users, 'meeting_cancelled');
    });

    app.post<{ invited_users: string[] }>(`${base}/meeting_invitees/:id/`, (call) => {
      const { meeting, changeInvitees } = target(call, 'owner');
      const sent: string[] = Array.isArray(call.body) ? call.body : (call.body.invited_users ?? []);
      const people = [...new Set([call.me, ...sent.map((id) => find(data.people, id))])];
      // Must come before changeInvitees, which may write to this same meeting; after that, nobody
      // would count as new.
      const added = people.filter(({ id }) => !responseOf(meeting, id));
      // The list that was sent replaces the old one. If person 1 owns a meeting with 2 and sends 2
      // and 3, then 1 and 2 keep their answers and notes, 3 starts at RECEIVED and only 3 is told.
      // Anyone left out is dropped.
      changeInvitees((invitees) =>
        people.map(({ id }) => invitees.find((person) => person.id === id) ?? { id, response: 'RECEIVED' }),
      );
      tell(call, added, 'invite_sent');
    });

    // Picking the two fields keeps a response in the body from being stored; answers go through
    // accept and reject.
    app.patch<Invitee>(`${base}/user_meetings/:id/`, (call) =>
      target(call, 'invitee').changeMine(pick(call.body, ['notes', 'tags'])),
    );

    for (const [path, response, event] of [
      ['accept', 'ACCEPTED', 'invite_accepted'],
      ['reject', 'REJECTED', 'invite_declined'],
    ] as const) {
      app.post(`${base}/user_meetings/:id/${path}/`, (call) => {
        const { meeting, changeMine } = target(call, 'invitee');
        changeMine({ response });
        tell(call, [{ id: meeting.owner_id }], event);
      });
    }
  }
}
