/*
 * Fetches a person's schedule over HTTP for a given app: the moments with something on, and the
 * items of a span. Nothing is sent before somebody subscribes, and unsubscribing cancels a running
 * request, which the effects rely on when the page closes.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { completeSchedule, ScheduledItem } from '../agenda.models';

@Injectable({ providedIn: 'root' })
export class PersonalAgendaApiService {
  private readonly http = inject(HttpClient);

  /** When the signed-in person has something on. */
  getSessionDates(app: string): Observable<string[]> {
    return this.http.get<string[]>(ApiUrls.fullUrl(app, '/scheduled-items/dates/'));
  }

  /** What starts from one moment to the other, both included. */
  getScheduledItems(app: string, from: string, to: string): Observable<ScheduledItem[]> {
    // Both bounds concern the start, so something from 23:30 until 00:30 belongs to the day on
    // which it begins. As the upper bound is included, callers pass the last second of a day and
    // not the next midnight.
    return this.http
      .get<ScheduledItem[]>(ApiUrls.fullUrl(app, '/scheduled-items/'), {
        params: { start__gte: from, start__lte: to, expand: '~all' },
      })
      .pipe(map(completeSchedule));
  }
}
