/*
 * Plugs Google Analytics 4 into the shared Google tracker. defineFunction() puts a `gtag` on the
 * page that queues commands in `dataLayer`, and then has GtagService configure the trackers.
 * removeFunction() empties the queue and deletes the function, so that a later set-up starts
 * afresh.
 */
import { inject, Injectable } from '@angular/core';
import { AnalyticsRecord, PageView } from '@core/analytics/analytics.models';
import { EnvironmentService } from '@core/services/environment.service';
import { GoogleTrackerService } from './google-tracker.service';
import { GtagService } from './gtag.service';

@Injectable({ providedIn: 'root' })
export class GtagTrackerService extends GoogleTrackerService {
  private readonly environment = inject(EnvironmentService);
  private readonly gtag = inject(GtagService);

  protected readonly scriptId = 'gtag';
  protected readonly vendor = 'Google Analytics 4';

  protected getScriptUrl(): string {
    return `${this.environment.GTAG_SCRIPT_HOST}/gtag/js`;
  }

  /** The browser also finds the script's element by its id under this name. */
  protected isPresent(): boolean {
    return typeof this.window.gtag === 'function';
  }

  protected defineFunction(): void {
    // With a `gtag` already there, the stub and its "js" command are skipped, and just the
    // trackers are configured again.
    if (!this.isPresent()) {
      const dataLayer = (this.window.dataLayer ??= []);
      // The vendor's script reads `arguments` objects, not arrays.
      this.window.gtag = function () {
        // eslint-disable-next-line prefer-rest-params
        dataLayer.push(arguments);
      };
      // The vendor expects this command with the start time ahead of any "config", so it precedes
      // setUp().
      this.window.gtag('js', new Date());
    }
    void this.gtag.setUp(this.trackers);
  }

  protected removeFunction(): void {
    // Empties the array in place, because the stub and the vendor's script hold on to this same
    // array; a new one would leave them with the old entries.
    if (this.window.dataLayer) this.window.dataLayer.length = 0;
    delete this.window.gtag;
  }

  protected sendEvent(record: AnalyticsRecord): void {
    this.gtag.sendEvent({ ...record }, this.trackers);
  }

  protected sendPageView(pageView: PageView): void {
    this.gtag.sendPageView({ ...pageView }, this.trackers);
  }
}
