/*
 * Translates trackers, events and page views into commands for the global `ga` function. setUp()
 * has to create the trackers first, since the later commands address them by name. Values are set
 * on a tracker before the hit that should carry them. When `ga` is gone, the commands are silently
 * dropped.
 */
import { inject, Injectable } from '@angular/core';
import { AnalyticsRecord, PageView } from '@core/analytics/analytics.models';
import { DeviceService } from '@core/services/device.service';
import { WindowToken } from '@core/services/window.token';
import { TagCommand, Tracker, TrackerName, UaDimension, VendorWindow } from './tag-manager.models';

/** Speaks to Universal Analytics. */
@Injectable({ providedIn: 'root' })
export class GaService {
  private readonly device = inject(DeviceService);
  private readonly window = inject(WindowToken) as unknown as VendorWindow;

  async setUp(trackers: Tracker[]): Promise<void> {
    // In a browser nothing is awaited, so the create commands are out before setUp() returns to
    // its caller.
    const clientId = this.device.isNative() ? await this.device.getUUID() : undefined;
    for (const tracker of trackers) {
      // The default tracker is created without a name, because analytics.js sends unprefixed
      // commands to the unnamed one.
      const name = tracker.name === TrackerName.Default ? undefined : tracker.name;
      if (clientId === undefined) {
        // Browsers don't accept a cookie with an explicit localhost domain, so the automatic
        // choice wouldn't work there.
        const cookieDomain = this.window.location.hostname === 'localhost' ? 'none' : 'auto';
        this.window.ga?.(TagCommand.Create, tracker.token, cookieDomain, ...(name ? [name] : []));
      } else {
        // With the device's id as client id, no cookie is needed to recognise the client.
        const options = { storage: 'none', clientId };
        this.window.ga?.(TagCommand.Create, tracker.token, 'auto', name ? { ...options, name } : options);
      }
      // By default analytics.js drops hits from pages that aren't served over http or https; null
      // turns that check off.
      this.send(tracker, TagCommand.Set, 'checkProtocolTask', null);
      this.send(tracker, TagCommand.Set, 'anonymizeIp', true);
    }
  }

  sendEvent(
    { environmentName, username, app, category, event, label }: AnalyticsRecord,
    trackers: Tracker[],
  ): void {
    for (const tracker of trackers) {
      this.send(tracker, TagCommand.Set, UaDimension.Environment, environmentName);
      this.send(tracker, TagCommand.Set, UaDimension.User, username);
      this.send(tracker, TagCommand.Set, UaDimension.App, app);
      this.send(tracker, TagCommand.Send, 'event', category, event, label);
    }
  }

  sendPageView({ page_path }: PageView, trackers: Tracker[]): void {
    for (const tracker of trackers) {
      this.send(tracker, TagCommand.Set, 'page', page_path);
      this.send(tracker, TagCommand.Send, 'pageview', page_path);
    }
  }

  /**
   * Prefixes the command for the client tracker, so "send" becomes its name, a dot and "send".
   * Other trackers get the bare command, which reaches the default one.
   */
  private send({ name }: Tracker, command: string, ...args: unknown[]): void {
    this.window.ga?.(name === TrackerName.Client ? `${name}.${command}` : command, ...args);
  }
}
