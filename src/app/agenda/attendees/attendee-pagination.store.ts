/*
 * Loads a session's attendees page by page and applies realtime changes to the rows that are
 * already there. The base class asks for pages through fetchResource, and listenForAttendeeChanges
 * has to be called once to start the updates.
 */
import { inject, Injectable } from '@angular/core';
import { Observable, switchMap, take, takeUntil, withLatestFrom } from 'rxjs';
import { RealtimeChangeKind } from '@core/realtime/realtime.models';
import { injectForOpenApp } from '@core/store/app-request';
import { PageRequest, PageResult } from '@ui/lists/list.models';
import { PaginatedResourceStore } from '@ui/lists/paginated-resource.store';
import { SessionPerson } from '../agenda.models';
import { AttendeeApiService, AttendeeQuery } from './attendee-api.service';
import { AttendeeChange, AttendeeRealtimeService } from './attendee-realtime.service';

/** The attendees of one session, kept up to date while they are shown. */
@Injectable()
export class AttendeePaginationStore extends PaginatedResourceStore<SessionPerson, AttendeeQuery> {
  private readonly api = inject(AttendeeApiService);
  private readonly forOpenApp = injectForOpenApp();
  private readonly realtime = inject(AttendeeRealtimeService);

  /**
   * A second call would add a second subscription, and each new attendee would then count twice.
   * The session is taken from the first query and stays the same for later ones. As takeUntil
   * comes last, it ends the inner realtime stream too. After missed changes nobody knows which
   * rows are stale, so they are refreshed.
   */
  listenForAttendeeChanges(): void {
    this.query$
      .pipe(
        take(1),
        switchMap(({ sessionId }) => this.realtime.getAttendeeUpdateStream(sessionId)),
        withLatestFrom(this.hasReachedEnd$),
        takeUntil(this.destroy$),
      )
      .subscribe(([change, hasReachedEnd]) =>
        change === 'missed' ? this.refreshRows() : this.processAttendeeChangeEvent(change, hasReachedEnd),
      );
  }

  protected fetchResource(request: PageRequest<AttendeeQuery>): Observable<PageResult<SessionPerson>> {
    return this.forOpenApp((appName) => this.api.getSessionAttendees(appName, request));
  }

  /**
   * Changes other than Create and Delete leave the list as it is. With 20 of 45 attendees loaded,
   * a new one raises the count to 46 but adds no row.
   */
  private processAttendeeChangeEvent({ attendee, event }: AttendeeChange, hasReachedEnd: boolean): void {
    if (event === RealtimeChangeKind.Delete) this.removeItem(({ id }) => id === attendee.id);
    if (event !== RealtimeChangeKind.Create) return;
    // On a list that isn't complete yet the person comes with a later page.
    if (hasReachedEnd) this.addItem({ item: attendee, position: 'end' });
    else this.incrementCount();
  }
}
