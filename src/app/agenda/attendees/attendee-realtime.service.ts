import { inject, Injectable } from '@angular/core';
import { filter, map, Observable } from 'rxjs';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { RealtimeChangeKind } from '@core/realtime/realtime.models';
import { SessionPerson } from '../agenda.models';

export interface AttendeeChange {
  attendee: SessionPerson;
  event: RealtimeChangeKind;
}

interface ScheduledItemMessage {
  session_id: number;
  person: SessionPerson;
}

@Injectable({ providedIn: 'root' })
export class AttendeeRealtimeService {
  private readonly realtime = inject(RealtimeMessagingService);

  /** Who takes the session into their schedule, and who out of it. */
  getAttendeeUpdateStream(sessionId: number): Observable<AttendeeChange> {
    return this.realtime.getChanges<ScheduledItemMessage>('scheduled-item').pipe(
      filter(({ record }) => record.session_id === sessionId && !!record.person),
      map(({ record, change }) => ({ attendee: record.person, event: change })),
    );
  }
}
