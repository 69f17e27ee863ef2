/*
 * Works out when people are free or in a meeting, and stores the times they block. Both reading
 * routes go through slots, which collects each person's blocked times and agreed meetings and cuts
 * the span at their edges; the routes then shape the result for one person or for a group. The put
 * route replaces the signed-in person's blocked times within a span.
 */
import { invalid, unauthorised } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import { agreedMeetings } from './meeting-occurrences.ts';

interface Period {
  start: string;
  end: string;
}

/**
 * The start counts and the end does not, so of two periods that meet at 10:00 only the later one
 * covers 10:00.
 */
const covers = ({ start, end }: Period, time: number) => Date.parse(start) <= time && time < Date.parse(end);

function span({ query }: Call<unknown>) {
  const [from, to] = ['from', 'to'].map((name) => Date.parse(query.get(name) ?? ''));
  // A missing or unreadable date becomes NaN, which fails the comparison too, so it is refused
  // like an empty or reversed span.
  if (!(from < to)) throw invalid({ from: 'Give a span of time.' });
  return { from, to };
}

/** The span that was asked for, cut wherever something begins or ends for one of the people. */
function slots(call: Call<unknown>, people: number[]) {
  const { from, to } = span(call);
  const { data, app, person: reader } = call;
  if (!reader) throw unauthorised();
  const diaries = people.map((person) => ({
    person,
    blocked: data.blockedTimes.filter((time) => time.app === app.url_name && time.person === person),
    meetings: agreedMeetings(data, app.url_name, person),
  }));
  const edges = diaries
    .flatMap(({ blocked, meetings }) => [...blocked, ...meetings])
    .flatMap(({ start, end }) => [Date.parse(start), Date.parse(end)])
    .filter((time) => time > from && time < to);
  // For 9:00 to 12:00 with a meeting from 10:00 to 11:00, the times are 9, 10, 11 and 12, which
  // make three slots. No edge falls inside a slot, so testing its start settles all of it.
  const times = [...new Set([from, ...edges, to])].sort((a, b) => a - b);
  return times.slice(0, -1).map((time, index) => ({
    start: new Date(time).toISOString(),
    end: new Date(times[index + 1]).toISOString(),
    people: diaries.map(({ person, blocked, meetings }) => ({
      user_id: person,
      free: !blocked.some((period) => covers(period, time)),
      meeting_id: meetings.find((meeting) => covers(meeting, time))?.id,
    })),
  }));
}

/** When people can be booked. */
export function meetingSlots({ app, data }: Platform): void {
  app.get('/mbookings/slots/', (call) =>
    slots(call, [Number(call.query.get('person_id') ?? call.me.id)]).map(
      ({ people: [{ free, meeting_id }], ...slot }) => ({ ...slot, free, meeting_id }),
    ),
  );

  app.post<number[]>('/mbookings/group-slots/', (call) =>
    slots(call, call.body.map(Number)).map(({ people, ...slot }) => {
      const users = people.map(({ user_id, free, meeting_id }) => ({
        user_id,
        available: free && !meeting_id,
      }));
      return { ...slot, free: users.every(({ available }) => available), users };
    }),
  );

  app.put<Period[]>('/mbookings/slots/', (call) => {
    const { from, to } = span(call);
    const owner = { app: call.app.url_name, person: call.me.id };
    // The start alone decides: a block that began before the span stays, even if it reaches into
    // it.
    const isReplaced = ({ app: name, person, start }: (typeof data.blockedTimes)[number]) =>
      name === owner.app && person === owner.person && Date.parse(start) >= from && Date.parse(start) < to;
    data.blockedTimes = [
      ...data.blockedTimes.filter((time) => !isReplaced(time)),
      ...(call.body as Period[]).map(({ start, end }) => ({ ...owner, start, end })),
    ];
  });
}
