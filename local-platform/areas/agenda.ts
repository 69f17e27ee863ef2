/*
 * Serves the sessions of agenda modules and lets people subscribe to them. Who attends is not
 * stored with a session: it follows from the personal_agenda of each person, and the free places
 * are counted from that at every read. Subscribing therefore changes only the person's own lists,
 * then tells the app's realtime channel. Reads go through readSession, which starts from ids and
 * expands what the call asks for.
 */
import { find, page, shape } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import { calendarFile } from '../assets/calendar-file.ts';
import type { PlatformData } from '../seed/index.ts';
import type { Session } from '../seed/agenda.ts';
import type { Person } from '../seed/people.ts';
import { publicProfile } from './people.ts';
import { readLiveStream } from './video.ts';

const attendees = (data: PlatformData, { id }: Session): Person[] =>
  data.people.filter(({ personal_agenda }) => personal_agenda.includes(id));

/** Null where everybody may come. */
const freePlaces = (data: PlatformData, session: Session): number | null =>
  session.capacity === null ? null : Math.max(0, session.capacity - attendees(data, session).length);

/** A session as the read asks for it. What it refers to comes as ids unless `expand` names it. */
export function readSession(call: Call, session: Session): Record<string, unknown> {
  const { data } = call;
  // Keeps the order of the ids; an id without a person turns the whole read into a 404.
  const peopleOf = (ids: number[]) => ids.map((id) => publicProfile(data, find(data.people, id)));
  const locations = data.locations.filter(({ id }) => session.location.includes(id));
  const stream = data.liveStreams.find(({ id }) => id === session.livestream) ?? null;
  // The stored documents are whole records, so they are cut down to ids here; `expand` puts the
  // records back below.
  const record = {
    ...session,
    module_id: session.agenda,
    documents: session.documents.map(({ id }) => id),
    location_name: locations.map(({ name }) => name).join(', '),
    remaining_places: freePlaces(data, session),
  };
  // These are functions so that a lookup runs only when its key is expanded. A missing stream or
  // video comes as null.
  return shape(call, record, {
    location: () => locations,
    tracks: () => session.tracks.map((id) => find(data.tracks, id)),
    speakers: () => peopleOf(session.speakers),
    documents: () => session.documents,
    livestream: () => stream && readLiveStream(data, stream),
    video: () => data.videos.find(({ id }) => id === session.video) ?? null,
    breakout_room: () =>
      session.breakout_room && {
        id: session.breakout_room,
        video_call: { meeting_id: session.breakout_room },
      },
    participant_groups: () =>
      session.participant_groups.map(({ title, people }) => ({ title, people: peopleOf(people) })),
  });
}

/** The records that start when the read wants them to. */
export function between<T extends { start: string }>({ query }: Call, records: T[]): T[] {
  // A limit that is not given becomes infinite and so lets every valid time pass.
  const limit = (name: string, otherwise: number) =>
    query.has(name) ? Date.parse(query.get(name)!) : otherwise;
  // With start__gte at 09:00 and start__lt at 10:00, a session at 09:00 is in and one at 10:00 is
  // out; start__lte would keep it. Times are compared as instants, so differing offsets do not
  // matter. A limit that cannot be parsed becomes NaN, which fails the comparison and empties the
  // list.
  return records.filter(({ start }) => {
    const time = Date.parse(start);
    return (
      time >= limit('start__gte', -Infinity) &&
      time < limit('start__lt', Infinity) &&
      time <= limit('start__lte', Infinity)
    );
  });
}

export function agenda({ app, data, publish }: Platform): void {
  const ofModule = ({ params }: Call) =>
    data.sessions.filter(({ agenda: module }) => module === Number(params['module']));

  app.get('/modules/:module/agenda/', (call) => {
    const sessions = ofModule(call);
    const used = (key: 'tracks' | 'location') => new Set(sessions.flatMap((session) => session[key]));
    // A track's parent can be chosen too.
    const tracks = used('tracks');
    // If sessions use track 7 and its parent is track 2, the filter offers both.
    for (const { id, parent_track } of data.tracks)
      if (tracks.has(id) && parent_track) tracks.add(parent_track);
    // Built from all sessions of the module, whatever the search, and with one start time per
    // session, so times can repeat.
    return {
      ...find(data.agendaSettings, call.params['module'], 'module'),
      utc_start_times: sessions.map(({ start }) => start),
      filter_options: {
        tracks: data.tracks.filter(({ id }) => tracks.has(id)),
        locations: data.locations.filter(({ id }) => used('location').has(id)),
      },
    };
  });

  app.get('/modules/:module/agenda/sessions/', (call) => {
    const wanted = (call.query.get('search') ?? '').toLowerCase();
    // Title and subtitle are searched as one text, so a term may run from the end of one into the
    // other.
    return between(call, ofModule(call))
      .filter(({ title, subtitle }) => `${title} ${subtitle}`.toLowerCase().includes(wanted))
      .map((session) => readSession(call, session));
  });
  app.get('/modules/:module/agenda/sessions/ical/', (call) => {
    call.reply.type('text/calendar');
    // The uid is built from the session's id, so it stays the same between downloads: session 12
    // gives session-12.
    return calendarFile(ofModule(call).map((session) => ({ ...session, uid: `session-${session.id}` })));
  });
  // Looks only among the module's sessions, so an id from another module gives 404.
  app.get('/modules/:module/agenda/sessions/:id/', (call) =>
    readSession(call, find(ofModule(call), call.params['id'])),
  );
  app.get('/modules/:module/agenda/sessions/:id/attendees/table/', (call) => {
    const people = attendees(data, find(ofModule(call), call.params['id']));
    // Cuts the page first, so that profiles are made only for the people on it.
    const { results, ...rest } = page(call, people);
    return { ...rest, results: results.map((person) => publicProfile(data, person)) };
  });
  app.get('/sessions/:id/', (call) => readSession(call, find(data.sessions, call.params['id'])));
  app.get('/peoples/:id/sessions/', (call) => {
    const { id } = find(data.people, call.params['id']);
    // Keeps the person's sessions in other apps out of the answer.
    const agendas = data.modules.filter((module) => module.app === call.app.url_name);
    // The filter makes a new array, so sorting it leaves the shared list alone. Starts are
    // compared as text, which follows time only while they share one format and offset. Location
    // and tracks are set after the spread and so come as records even without `expand`.
    const read = (hasPart: (session: Session) => boolean) =>
      data.sessions
        .filter((session) => hasPart(session) && agendas.some((module) => module.id === session.agenda))
        .sort((a, b) => a.start.localeCompare(b.start))
        .map((session) => ({
          ...readSession(call, session),
          agenda_name: find(agendas, session.agenda).name,
          location: data.locations.filter((location) => session.location.includes(location.id)),
          tracks: session.tracks.map((track) => find(data.tracks, track)),
        }));
    return {
      sessions: read(({ speakers }) => speakers.includes(id)),
      session_participation: read(({ participant_groups }) =>
        participant_groups.some(({ people }) => people.includes(id)),
      ).map((session) => ({ session })),
    };
  });

  // Counts the places when it is called, so it has to run after the change: with 20 places and 19
  // taken, a new subscriber is told 0 remain.
  const answer = (session: Session, message: 'fully_booked' | 'successful') => ({
    subscription_message: message,
    remaining_places: freePlaces(data, session),
    capacity: session.capacity,
  });
  const announce = ({ app: { url_name } }: Call, change: string, session: Session, person: Person) =>
    publish(url_name, `scheduled-item.${change}`, {
      session_id: session.id,
      person: publicProfile(data, person),
    });
  const without = (ids: number[], id: number) => ids.filter((other) => other !== id);

  app.post('/sessions/:id/subscribe/', (call) => {
    const { me } = call;
    const session = find(data.sessions, call.params['id']);
    // Somebody who already attends gets the same success again, even when the session is full, and
    // nothing is announced twice.
    if (!me.personal_agenda.includes(session.id)) {
      // Unlimited sessions give null here, not 0, and so are never full. A refusal leaves the
      // waiting list untouched.
      if (freePlaces(data, session) === 0) return answer(session, 'fully_booked');
      me.personal_agenda = [...me.personal_agenda, session.id];
      me.waiting_list_agendas = without(me.waiting_list_agendas, session.id);
      announce(call, 'create', session, me);
    }
    return answer(session, 'successful');
  });
  app.post('/sessions/:id/unsubscribe/', (call) => {
    const { me } = call;
    const session = find(data.sessions, call.params['id']);
    // Has to be read before the lists change. Somebody who was only on the waiting list leaves it
    // without an announcement.
    const attended = me.personal_agenda.includes(session.id);
    me.personal_agenda = without(me.personal_agenda, session.id);
    me.waiting_list_agendas = without(me.waiting_list_agendas, session.id);
    if (attended) announce(call, 'delete', session, me);
    return answer(session, 'successful');
  });
  app.post('/sessions/:id/join-waiting-list/', (call) => {
    const { me } = call;
    const session = find(data.sessions, call.params['id']);
    // Joining again moves the person to the end of their own list instead of adding the session
    // twice.
    me.waiting_list_agendas = [...without(me.waiting_list_agendas, session.id), session.id];
    return answer(session, 'successful');
  });
}
