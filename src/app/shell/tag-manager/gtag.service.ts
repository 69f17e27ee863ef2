/*
 * Translates trackers, events and page views into `gtag` commands. setUp() configures each
 * property, and the senders then repeat a hit for each tracker, addressed through `send_to`. The
 * commands run in order, so whatever a hit relies on is sent just before it. Without a global
 * `gtag` they are dropped.
 */
import { inject, Injectable } from '@angular/core';
import { AnalyticsRecord, PageView } from '@core/analytics/analytics.models';
import { DeviceService } from '@core/services/device.service';
import { WindowToken } from '@core/services/window.token';
import { Ga4Dimension, TagCommand, Tracker, TrackerName, VendorWindow } from './tag-manager.models';

/** Speaks to Google Analytics 4. */
@Injectable({ providedIn: 'root' })
export class GtagService {
  private readonly device = inject(DeviceService);
  private readonly window = inject(WindowToken) as unknown as VendorWindow;

  async setUp(trackers: Tracker[]): Promise<void> {
    // Cookies don't last in a native shell, so the device itself is the client there.
    const clientId = this.device.isNative() ? await this.device.getUUID() : undefined;
    for (const { name, token } of trackers) {
      if (clientId === undefined) this.send(TagCommand.Config, token);
      else {
        // Switches off the vendor's own cookie storage, as the client id is supplied here.
        const options = { client_storage: 'none', client_id: clientId };
        // The default tracker is configured without a name; others pass theirs along.
        this.send(TagCommand.Config, token, name === TrackerName.Default ? options : { ...options, name });
      }
      this.send(TagCommand.Set, 'checkProtocolTask', null);
    }
  }

  sendEvent(record: AnalyticsRecord, trackers: Tracker[]): void {
    for (const tracker of trackers) {
      // Tells the property which event parameter feeds which custom dimension. The same
      // Ga4Dimension keys must appear in the event below, or a dimension stays empty: `dimension1`
      // takes its value from the parameter that holds `record.app`.
      this.send(TagCommand.Config, tracker.token, {
        custom_map: {
          dimension1: Ga4Dimension.App,
          dimension2: Ga4Dimension.User,
          dimension3: Ga4Dimension.Environment,
          dimension4: Ga4Dimension.EventCategory,
        },
      });
      // The category goes out twice, as the standard `event_category` and as the parameter mapped
      // to `dimension4`.
      this.send(TagCommand.Event, record.event, {
        event_category: record.category,
        event_label: record.label,
        [Ga4Dimension.App]: record.app,
        [Ga4Dimension.User]: record.username,
        [Ga4Dimension.Environment]: record.environmentName,
        [Ga4Dimension.EventCategory]: record.category,
        send_to: toReceiver(tracker),
      });
    }
  }

  sendPageView({ page_path }: PageView, trackers: Tracker[]): void {
    for (const tracker of trackers) {
      // The event itself names no path, so it has to be set beforehand.
      this.send(TagCommand.Set, 'page_path', page_path);
      this.send(TagCommand.Event, 'page_view', { send_to: toReceiver(tracker) });
    }
  }

  private send(...command: unknown[]): void {
    this.window.gtag?.(...command);
  }
}

/**
 * Reduces a tracker to one of two receivers: any name other than the default comes out as the
 * client.
 */
function toReceiver({ name }: Tracker): string {
  return name === TrackerName.Default ? TrackerName.Default : TrackerName.Client;
}
