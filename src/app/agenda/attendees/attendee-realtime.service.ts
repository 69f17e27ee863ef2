import { inject, Injectable } from '@angular/core';
import { filter, map, Observable } from 'rxjs';
import { RealtimeMessage } from '@core/realtime/realtime.models';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { SessionPerson } from '../agenda.models';

export interface AttendeeChange {
  attendee: SessionPerson;
  /** "create", "update", "delete" or "sent". */
  event: string;
}

interface ScheduledItemMessage {
  session_id: number;
  person: SessionPerson;
}

@Injectable({ providedIn: 'root' })
export class AttendeeRealtimeService {
  private readonly messaging = inject(RealtimeMessagingService);

  /** Who takes the session into their schedule, and who out of it. */
  getAttendeeUpdateStream(sessionId: number): Observable<AttendeeChange> {
    return this.messaging.getMessageStream(['scheduled-item']).pipe(
      map((message) => ({ event: message.name?.split('.')[1] ?? '', body: parse(message) })),
      filter(({ body }) => body?.session_id === sessionId && !!body.person),
      map(({ event, body }) => ({ event, attendee: body!.person })),
    );
  }
}

function parse({ data }: RealtimeMessage): ScheduledItemMessage | undefined {
  try {
    return JSON.parse(String(data)) as ScheduledItemMessage;
  } catch {
    return undefined;
  }
}
