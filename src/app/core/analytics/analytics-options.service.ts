import { Injectable } from '@angular/core';
import { AnalyticsEvent, AnalyticsOptions } from './analytics.models';

type Id = string | number | null;

@Injectable({ providedIn: 'root' })
export class AnalyticsOptionsService {
  /** Somebody looks at the page of a thing. */
  viewPage(key: string, value?: Id, label?: string): AnalyticsOptions {
    return { event: AnalyticsEvent.View, item: { key, value: value?.toString() }, label };
  }

  /** Somebody chose a thing. */
  clickItem(key: string, value?: Id, label?: string): AnalyticsOptions {
    return { event: AnalyticsEvent.Click, item: { key, value: value?.toString() }, label };
  }
}
