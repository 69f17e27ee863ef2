/*
 * Keeps a trail of where the user is and sends it along with each reported event. Navigation
 * resets the trail to app and module, views of detail pages extend it, and emit() joins it with
 * the user and app from the store into one category text. Page views take a separate path, from
 * the router's events straight to the data stream once initialise() has run.
 */
import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Params, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { Subscription, filter } from 'rxjs';
import { AuthenticationSelectors } from '@core/login/store/authentication.reducer';
import { EnvironmentService } from '@core/services/environment.service';
import { selectAppName } from '@core/store/app-core.reducer';
import { AnalyticsDataStreamService } from './analytics-data-stream.service';
import { AnalyticsEvent, AnalyticsItem, AnalyticsOptions } from './analytics.models';
import { withoutSecrets } from './without-secrets';

/** Turns what features report into records that say who, in which app, and on which way there. */
@Injectable({ providedIn: 'root' })
export class AnalyticsService {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly environment = inject(EnvironmentService);
  private readonly analyticsDataStream = inject(AnalyticsDataStreamService);

  private readonly appName = this.store.selectSignal(selectAppName);
  private readonly user = this.store.selectSignal(AuthenticationSelectors.selectUser);

  /** Where the user is: the app, the module, and the detail pages opened since. */
  private trail: AnalyticsItem[] = [];
  private pageViews?: Subscription;

  emit({ event, item, label }: AnalyticsOptions): void {
    const last = this.trail.at(-1);
    // An item of the same kind as the last one takes its place, so going from session 55 to
    // session 60 doesn't nest them.
    const trail = last?.key === item.key ? [...this.trail.slice(0, -1), item] : [...this.trail, item];
    // A click on another kind of item shows up in its own record only; the next report starts from
    // the old trail again.
    if (event === AnalyticsEvent.View || last?.key === item.key) this.trail = trail;

    const app = this.appName() ?? '';
    const username = this.user()?.username;
    this.analyticsDataStream.sendEvent({
      category: toCategory([{ key: 'user', value: username }, { key: 'app', value: app }, ...trail]),
      event,
      label,
      app,
      username,
      environmentName: this.environment.name,
    });
  }

  /**
   * Takes the user and app from the caller instead of the store, and leaves the trail alone.
   */
  emitUserAuthEvent(username: string, app: string, event: AnalyticsEvent): void {
    this.analyticsDataStream.sendEvent({
      category: toCategory([
        { key: 'user', value: username },
        { key: 'app', value: app },
      ]),
      event,
      label: username,
      app,
      username,
      environmentName: this.environment.name,
    });
  }

  setItemsFromNavigation({ appName, moduleId }: Params): void {
    // A new array drops the detail pages opened before.
    this.trail = [{ key: 'app', value: appName }];
    if (moduleId) this.trail.push({ key: 'module', value: moduleId });
  }

  /** Starts to report page views; later calls change nothing. */
  initialise(): void {
    this.pageViews ??= this.router.events
      .pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe(({ urlAfterRedirects }) =>
        this.analyticsDataStream.sendPageView({ page_path: withoutSecrets(urlAfterRedirects) }),
      );
  }
}

function toCategory(items: AnalyticsItem[]): string {
  // Items without a value are left out, such as the user when nobody is logged in.
  return items
    .filter(({ value }) => value)
    .map(({ key, value }) => `${key}(${value})`)
    .join('.');
}
