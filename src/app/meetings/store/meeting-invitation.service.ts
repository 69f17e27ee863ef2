import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of, switchMap } from 'rxjs';
import { RequestLoginService } from '@auth/request-login.service';
import { retryWithBackoff } from '@core/rest/retry-with-backoff';
import { injectOrFound } from '@core/store/lost-answer';
import { MeetingBookingApiService } from '../meeting-booking-api.service';
import { MeetingPayload } from '../meetings.models';
import { getDaySpan, toDay } from '../time-grid/meeting-time';

interface Stored {
  id: number;
}

/**
 * A meeting is made first, and people are invited to it then. One that got only half way would keep its time from
 * everybody, and no list shows it: the next invitation for that time uses it, and a failed one takes it back.
 */
@Injectable({ providedIn: 'root' })
export class MeetingInvitationService {
  private readonly api = inject(MeetingBookingApiService);
  private readonly orFound = injectOrFound();
  private readonly requestLogin = inject(RequestLoginService);

  send(appName: string, meeting: MeetingPayload, invitees: number[]): Observable<unknown> {
    const unsent$ = this.findUnsent(appName, meeting);
    return unsent$.pipe(
      catchError(() => of([])),
      switchMap(([unsent]) =>
        unsent
          ? this.api.updateMeeting(appName, unsent.id, meeting)
          : this.api
              .createMeeting(appName, meeting)
              .pipe(
                this.orFound({ key: `new-meeting-${meeting.start}`, isIt: () => true, records$: unsent$ }),
              ),
      ),
      this.requestLogin.forSameWriter(),
      switchMap(({ id }) => this.invite(appName, id, invitees)),
    );
  }

  private invite(appName: string, id: number, invitees: number[]): Observable<unknown> {
    const ofSameWriter = this.requestLogin.forSameWriter<unknown>();
    return this.api.addMeetingInvitees(appName, id, invitees).pipe(
      this.orFound({
        key: `meeting-invitees-${id}`,
        isIt: ({ invited_users }) =>
          invitees.every((invitee) => invited_users.some((person) => person.id === invitee)),
        records$: this.api.getMeeting(appName, id).pipe(map((found) => [found])),
      }),
      catchError((error: unknown) =>
        of(error).pipe(
          ofSameWriter,
          switchMap(() =>
            this.api.cancelMeeting(appName, id).pipe(
              retryWithBackoff((status) => !status || status >= 500),
              catchError(() => of(undefined)),
            ),
          ),
          map(() => {
            throw error;
          }),
        ),
      ),
    );
  }

  /** The meeting that takes one's own time then, if nobody is in it but its owner. */
  private findUnsent(appName: string, { start }: MeetingPayload): Observable<Stored[]> {
    const time = Date.parse(start);
    return this.api.getMyAvailability(appName, getDaySpan(toDay(start))).pipe(
      map((slots) =>
        slots.find(
          (slot) => slot.meeting_id && Date.parse(slot.start) <= time && Date.parse(slot.end) > time,
        ),
      ),
      switchMap((slot) => {
        const id = slot?.meeting_id;
        if (!id) return of([]);
        return this.api
          .getMeeting(appName, id)
          .pipe(
            map(({ invited_users, owner_id, start: taken }) =>
              Date.parse(taken) === time &&
              invited_users.every((person) => String(person.id) === String(owner_id))
                ? [{ id }]
                : [],
            ),
          );
      }),
    );
  }
}
