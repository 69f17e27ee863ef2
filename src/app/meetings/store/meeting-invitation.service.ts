/*
 * Creates a meeting and then adds its invitees under the id that the creation returns. The two
 * calls run in that order, so a failed creation sends no invitees.
 */
import { inject, Injectable } from '@angular/core';
import { Observable, switchMap } from 'rxjs';
import { MeetingBookingApiService } from '../meeting-booking-api.service';
import { MeetingPayload } from '../meetings.models';

@Injectable({ providedIn: 'root' })
export class MeetingInvitationService {
  private readonly api = inject(MeetingBookingApiService);

  send(appName: string, meeting: MeetingPayload, invitees: number[]): Observable<unknown> {
    return this.api
      .createMeeting(appName, meeting)
      .pipe(switchMap(({ id }) => this.api.addMeetingInvitees(appName, id, invitees)));
  }
}
