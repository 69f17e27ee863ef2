import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { CurrentPersonService } from '@core/store/current-person.service';
import { filterNil } from '@core/store/stream-operators';
import { AnalyticsRecord, PageView } from './analytics.models';

/**
 * Where the trackers listen. Each stream gives its latest value to a tracker that comes later, but not what
 * somebody else has done.
 */
@Injectable({ providedIn: 'root' })
export class AnalyticsDataStreamService {
  private readonly events = new BehaviorSubject<AnalyticsRecord | undefined>(undefined);
  private readonly pageViews = new BehaviorSubject<PageView | undefined>(undefined);

  readonly event$ = this.events.pipe(filterNil());
  readonly pageView$ = this.pageViews.pipe(filterNil());

  constructor() {
    inject(CurrentPersonService).changed$.subscribe(() => {
      this.events.next(undefined);
      this.pageViews.next(undefined);
    });
  }

  sendEvent(record: AnalyticsRecord): void {
    this.events.next(record);
  }

  sendPageView(pageView: PageView): void {
    this.pageViews.next(pageView);
  }
}
