/*
 * Fetches the attendees of a session one page at a time, for a given app.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiUrls, apiPath } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { PageQuery, PageRequest, PageResult } from '@ui/lists/list.models';
import { SessionPerson } from '../agenda.models';

/**
 * The two ids end up in the path, while the limit goes into the query string with the offset.
 */
export interface AttendeeQuery extends PageQuery {
  limit: number;
  sessionId: number;
  moduleId: number;
}

@Injectable({ providedIn: 'root' })
export class AttendeeApiService {
  private readonly http = inject(HttpClient);

  getSessionAttendees(
    appName: string,
    { moduleId, sessionId, limit, offset }: PageRequest<AttendeeQuery>,
  ): Observable<PageResult<SessionPerson>> {
    const path = apiPath`/modules/${moduleId}/agenda/sessions/${sessionId}/attendees/table/`;
    // With a limit of 20, an offset of 40 asks for the third page.
    return this.http.get<PageResult<SessionPerson>>(ApiUrls.fullUrl(appName, path), {
      ...inBackground(),
      params: { limit, offset },
    });
  }
}
