/*
 * Connects the page to Hotjar and reports page views to it. beforeScript() must leave the settings
 * and a queueing `hj` on the window, because the vendor's script looks for both when it starts.
 * Removal pauses the tracker and deletes cookies but leaves `hj` in place, which TagManagerEffects
 * takes as the sign to reload the page.
 */
import { inject, Injectable } from '@angular/core';
import { PageView } from '@core/analytics/analytics.models';
import { EnvironmentService } from '@core/services/environment.service';
import { VendorWindow } from './tag-manager.models';
import { TrackerService } from './tracker.service';

/**
 * Used both in the script's address and in the settings, so that the two agree.
 */
const VERSION = 6;
const COOKIES = [
  '_hjClosedSurveyInvites',
  '_hjDonePolls',
  '_hjMinimizedPolls',
  '_hjShownFeedbackMessage',
  '_hjSessionTooLarge',
  '_hjSessionRejected',
  '_hjSessionResumed',
  '_hjid',
  '_hjRecordingLastActivity',
  '_hjTLDTest',
  '_hjUserAttributesHash',
  '_hjCachedUserAttributes',
  '_hjLocalStorageTest',
  '_hjIncludedInPageviewSample',
  '_hjIncludedInSessionSample',
  '_hjAbsoluteSessionInProgress',
  '_hjFirstSeen',
  '_hjViewportId',
  '_hjRecordingEnabled',
];

/** Follows one site: the first of the app's tags. Its script can only be unloaded with the page. */
@Injectable({ providedIn: 'root' })
export class HotjarTrackerService extends TrackerService {
  private readonly environment = inject(EnvironmentService);

  protected readonly scriptId = 'hotjar';
  protected readonly vendor = 'Hotjar';

  protected getScriptUrl(): string {
    // Needs at least one tracker, or reading the token throws. A token "123" leads to
    // "/c/hotjar-123.js?sv=6"; the encoding keeps a slash or question mark in a token from
    // changing the path.
    const site = encodeURIComponent(this.trackers[0].token);
    return `${this.environment.HOTJAR_SCRIPT_HOST}/c/hotjar-${site}.js?sv=${VERSION}`;
  }

  protected isPresent(): boolean {
    return !!this.window.hj;
  }

  protected override beforeScript(): void {
    const hj: NonNullable<VendorWindow['hj']> = (...args) => (hj.q ??= []).push(args);
    // An existing function is kept along with its queue, whereas the settings are written anew
    // each time.
    this.window.hj ??= hj;
    this.window._hjSettings = { hjid: this.trackers[0].token, hjsv: VERSION };
  }

  protected setUp(): void {
    // The script reads its settings by itself.
  }

  protected sendEvent(): void {
    // Only page views are followed.
  }

  protected sendPageView({ page_path }: PageView): void {
    // "vpv" reports a virtual page view, needed because a route change in a single-page app loads
    // no new document.
    this.window.hj?.('vpv', page_path);
  }

  remove(): void {
    this.pause();
    this.deleteCookies(COOKIES);
  }
}
