/*
 * Gathers a person's sessions and agreed meetings into one list ordered by start, which feeds the
 * dates, the items and the calendar file. Only the items are narrowed by between; the dates and
 * the calendar cover the whole list.
 */
import type { Call, Platform } from '../api.ts';
import { calendarFile } from '../assets/calendar-file.ts';
import type { Session } from '../seed/agenda.ts';
import { between, readSession } from './agenda.ts';
import { agreedMeetings } from './meeting-occurrences.ts';

interface ScheduledItem {
  start: string;
  end: string;
  title: string;
  session?: Session;
  meeting_id?: number;
  on_waiting_list: boolean;
}

/** Everything that the signed-in person has on, in its order. */
export function schedule({ data, me, app: { url_name: app } }: Call): ScheduledItem[] {
  // A session knows only the module it belongs to, so the app's modules decide which sessions
  // count.
  const modules = data.modules.filter((module) => module.app === app).map(({ id }) => id);
  const isScheduled = ({ id, agenda }: Session) =>
    modules.includes(agenda) && (me.personal_agenda.includes(id) || me.waiting_list_agendas.includes(id));
  // A session on both the personal agenda and the waiting list counts as booked, since the flag is
  // set only when the agenda lacks it.
  return [
    ...data.sessions.filter(isScheduled).map((session) => ({
      start: session.start,
      end: session.end,
      title: session.title,
      session,
      on_waiting_list: !me.personal_agenda.includes(session.id),
    })),
    ...agreedMeetings(data, app, me.id).map(({ id, start, end, subject }) => ({
      start,
      end,
      title: subject,
      meeting_id: id,
      on_waiting_list: false,
    })),
  ].sort((a, b) => Date.parse(a.start) - Date.parse(b.start));
}

export function scheduledItems({ app }: Platform): void {
  app.get('/scheduled-items/dates/', (call) => schedule(call).map(({ start }) => start));

  // The raw session is replaced by what readSession makes of it, and a meeting gets no session key
  // at all.
  app.get('/scheduled-items/', (call) =>
    between(call, schedule(call)).map(({ session, ...item }) => ({
      ...item,
      ...(session && { session: readSession(call, session) }),
    })),
  );

  app.get('/download-personal-agenda/', (call) => {
    call.reply.type('text/calendar');
    // The prefix keeps the uid of session 5 apart from that of meeting 5.
    return calendarFile(
      schedule(call).map(({ start, end, title, session, meeting_id }) => ({
        uid: session ? `session-${session.id}` : `meeting-${meeting_id}`,
        title: title || 'Meeting',
        start,
        end,
      })),
    );
  });
}
