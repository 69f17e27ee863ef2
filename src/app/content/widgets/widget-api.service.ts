/*
 * Reads the rows and columns of the widget walls, one GET request for each list. The requests are
 * cold: nothing is sent before somebody subscribes, and each subscription sends its own.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { WidgetColumn, WidgetRow } from './widget.models';

/** Both lists hold those of all the app's modules. */
@Injectable({ providedIn: 'root' })
export class WidgetApiService {
  private readonly http = inject(HttpClient);

  getRows(appName: string): Observable<WidgetRow[]> {
    return this.http.get<WidgetRow[]>(ApiUrls.fullUrl(appName, '/widget-rows/'));
  }

  getColumns(appName: string): Observable<WidgetColumn[]> {
    return this.http.get<WidgetColumn[]>(ApiUrls.fullUrl(appName, '/widget-cols/'));
  }
}
