/*
 * Asks the server for the sessions of an agenda module that are about to start, as a background
 * request.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { DateTime } from 'luxon';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { NowNextResponse } from './now-next.models';

@Injectable({ providedIn: 'root' })
export class NowNextApiService {
  private readonly http = inject(HttpClient);

  /** What begins within the next hour. */
  getNowNext(appName: string, moduleId: number): Observable<NowNextResponse> {
    // Read once, so both limits share one moment: at 10:00:00 the request covers starts from
    // 10:00:01 up to and including 11:00:00.
    const now = DateTime.now();
    return this.http.get<NowNextResponse>(
      ApiUrls.fullUrl(appName, apiPath`/modules/${moduleId}/agenda/sessions/whats-next/`),
      {
        ...inBackground(),
        params: { start__gte: now.plus({ seconds: 1 }).toISO(), start__lte: now.plus({ hours: 1 }).toISO() },
      },
    );
  }
}
