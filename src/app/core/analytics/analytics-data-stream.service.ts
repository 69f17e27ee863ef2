import { Injectable } from '@angular/core';
import { ReplaySubject } from 'rxjs';
import { AnalyticsRecord, PageView } from './analytics.models';

/** Where the trackers listen. Each stream gives its latest value to a tracker that comes later. */
@Injectable({ providedIn: 'root' })
export class AnalyticsDataStreamService {
  private readonly events = new ReplaySubject<AnalyticsRecord>(1);
  private readonly pageViews = new ReplaySubject<PageView>(1);

  readonly event$ = this.events.asObservable();
  readonly pageView$ = this.pageViews.asObservable();

  sendEvent(record: AnalyticsRecord): void {
    this.events.next(record);
  }

  sendPageView(pageView: PageView): void {
    this.pageViews.next(pageView);
  }
}
