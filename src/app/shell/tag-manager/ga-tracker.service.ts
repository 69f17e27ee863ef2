/*
 * Plugs Universal Analytics into the shared Google tracker. The parent's setUp() calls
 * defineFunction(), which makes sure that a global `ga` exists to take commands, and its remove()
 * calls removeFunction(). Events and page views go on to GaService together with the current
 * trackers.
 */
import { inject, Injectable } from '@angular/core';
import { AnalyticsRecord, PageView } from '@core/analytics/analytics.models';
import { EnvironmentService } from '@core/services/environment.service';
import { GaService } from './ga.service';
import { GoogleTrackerService } from './google-tracker.service';
import { VendorWindow } from './tag-manager.models';

@Injectable({ providedIn: 'root' })
export class GaTrackerService extends GoogleTrackerService {
  private readonly environment = inject(EnvironmentService);
  private readonly ga = inject(GaService);

  protected readonly scriptId = 'ga-tag';
  protected readonly vendor = 'Universal Analytics';

  protected getScriptUrl(): string {
    return `${this.environment.GA_SCRIPT_HOST}/analytics.js`;
  }

  /**
   * True for the queueing stub as well as for the vendor's own function.
   */
  protected isPresent(): boolean {
    return !!this.window.ga;
  }

  protected defineFunction(): void {
    this.window.GoogleAnalyticsObject ??= 'ga';
    if (!this.window.ga) {
      // Until analytics.js has loaded, commands pile up in `q`, which the script works through
      // when it starts.
      const ga: NonNullable<VendorWindow['ga']> = (...args) => (ga.q ??= []).push(args);
      this.window.ga = ga;
    }
    // The vendor's convention for the time at which the tag was started, in milliseconds.
    this.window.ga.l = Date.now();
    void this.ga.setUp(this.trackers);
  }

  protected removeFunction(): void {
    delete this.window.ga;
  }

  protected sendEvent(record: AnalyticsRecord): void {
    this.ga.sendEvent({ ...record }, this.trackers);
  }

  protected sendPageView(pageView: PageView): void {
    this.ga.sendPageView({ ...pageView }, this.trackers);
  }
}
