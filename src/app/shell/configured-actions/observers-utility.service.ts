import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { EventTypeEnum } from '@core/api-model/action.enums';
import { ApiUrls } from '@core/rest/api-urls';
import { AppScopedList } from './app-scoped-list';

/** What the organiser wants to happen when somebody does something. */
export interface AppObserver {
  event_type: EventTypeEnum;
  /** Which of these events: the poll's id or the chosen answer; empty for events that have no value. */
  value: string;
  /** Ids of the actions to run. */
  actions: number[];
}

@Injectable({ providedIn: 'root' })
export class ObserversUtilityService {
  private readonly observers = new AppScopedList<AppObserver>();

  fetchObservers(appName: string): Observable<AppObserver[]> {
    return this.observers.fetch(ApiUrls.fullUrl(appName, '/observers/'));
  }

  getObservers(): Observable<AppObserver[]> {
    return this.observers.list$;
  }

  filterObserversByType(observers: AppObserver[], eventType: EventTypeEnum): AppObserver[] {
    return observers.filter(({ event_type }) => event_type === eventType);
  }

  filterObserversByValue(observers: AppObserver[], value: string): AppObserver[] {
    return observers.filter((observer) => observer.value === value);
  }
}
