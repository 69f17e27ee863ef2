/*
 * Turns the realtime messages about scheduled items into attendee changes for one session.
 * Messages of other sessions arrive on the same channel and are dropped here.
 */
import { inject, Injectable } from '@angular/core';
import { mergeMap, Observable } from 'rxjs';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { MissedChanges, RealtimeChangeKind } from '@core/realtime/realtime.models';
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
  getAttendeeUpdateStream(sessionId: number): Observable<AttendeeChange | MissedChanges> {
    // The returned arrays let mergeMap filter and map in one step: one element passes a value on,
    // an empty array nothing.
    return this.realtime.getChanges<ScheduledItemMessage>('scheduled-item').pipe(
      mergeMap((news) => {
        // A gap in the messages belongs to no single session, so it goes through without the check
        // of the id.
        if (news === 'missed') return [news];
        const { session_id, person } = news.record;
        return session_id === sessionId && person ? [{ attendee: person, event: news.change }] : [];
      }),
    );
  }
}
