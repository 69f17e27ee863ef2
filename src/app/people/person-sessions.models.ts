import { Session } from '@agenda/agenda.models';

/** Where somebody speaks, and where they have another part. */
export interface PersonSessions {
  sessions: PersonSession[];
  session_participation: { session: PersonSession }[];
}

type PersonSession = Session & { module_id: number; agenda_name: string };
