import { inject, Injectable } from '@angular/core';
import { filter, map, mergeMap, Observable } from 'rxjs';
import { parseMessage } from '@core/realtime/parse-message';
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
      mergeMap((message) =>
        parseMessage<ScheduledItemMessage>(message).pipe(
          filter(({ session_id, person }) => session_id === sessionId && !!person),
          map(({ person }) => ({ attendee: person, event: message.name?.split('.')[1] ?? '' })),
        ),
      ),
    );
  }
}
