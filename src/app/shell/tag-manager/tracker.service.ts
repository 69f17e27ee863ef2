import { DOCUMENT, inject, Injectable } from '@angular/core';
import { merge, Subscription, tap } from 'rxjs';
import { AnalyticsDataStreamService } from '@core/analytics/analytics-data-stream.service';
import { AnalyticsRecord, PageView } from '@core/analytics/analytics.models';
import { WindowToken } from '@core/services/window.token';
import { ScriptLoaderService } from './script-loader.service';
import { Tracker, VendorWindow } from './tag-manager.models';

/** What the three vendors' trackers share: a script, a function that it leaves on the page, cookies. */
@Injectable()
export abstract class TrackerService {
  protected readonly analyticsDataStream = inject(AnalyticsDataStreamService);
  protected readonly document = inject(DOCUMENT);
  protected readonly scriptLoader = inject(ScriptLoaderService);
  protected readonly window = inject(WindowToken) as unknown as VendorWindow;

  protected trackers: Tracker[] = [];
  private subscription?: Subscription;

  protected abstract readonly scriptId: string;
  protected abstract readonly vendor: string;
  protected abstract getScriptUrl(): string;
  /** The vendor's function is on the page. */
  protected abstract isPresent(): boolean;
  /** Makes the page ready for the trackers, once the script has loaded and at each change of them. */
  protected abstract setUp(): void;
  protected abstract sendEvent(record: AnalyticsRecord): void;
  protected abstract sendPageView(pageView: PageView): void;
  abstract remove(): void;

  configure(trackers: Tracker[]): this {
    this.trackers = trackers;
    return this;
  }

  load(): void {
    if (!this.trackers.length) {
      console.warn(`No tracking properties were found for ${this.vendor}.`);
      return;
    }
    const script = this.scriptLoader.getScript(this.scriptId);
    if (script) {
      // Already there from an earlier app; a script that was withdrawn stays away until the page reloads.
      if (script.element.isConnected && this.isPresent()) this.start();
      return;
    }
    if (this.isPresent()) return;
    this.beforeScript();
    this.scriptLoader.loadScript({
      id: this.scriptId,
      src: this.getScriptUrl(),
      onload: () => this.start(),
      onerror: () => console.warn(`The script of ${this.vendor} could not be loaded.`),
    });
  }

  /** Hears nothing more until it is loaded again. */
  pause(): void {
    this.subscription?.unsubscribe();
    this.subscription = undefined;
    this.trackers = [];
  }

  protected beforeScript(): void {
    // Most scripts need nothing beforehand.
  }

  protected deleteCookies(names: string[]): void {
    for (const name of names) {
      const expired = `${name}=; expires=Thu, 01 Jan 1970 00:00:00 GMT; path=/`;
      this.document.cookie = expired;
      this.document.cookie = `${expired}; domain=${this.document.location.hostname}`;
    }
  }

  private start(): void {
    // The app may have changed while the script was loading.
    if (!this.trackers.length) return;
    this.setUp();
    if (this.subscription) return;
    this.subscription = merge(
      this.analyticsDataStream.event$.pipe(tap((record) => this.sendEvent(record))),
      this.analyticsDataStream.pageView$.pipe(tap((pageView) => this.sendPageView(pageView))),
    ).subscribe();
  }
}
