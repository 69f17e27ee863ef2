/*
 * Sorts tags by vendor and hands each vendor's share to its tracker service, remembering which
 * services were used. Pausing and removing then reach just those, and leave the other vendors
 * alone.
 */
import { inject, Injectable } from '@angular/core';
import { GaTrackerService } from './ga-tracker.service';
import { GtagTrackerService } from './gtag-tracker.service';
import { HotjarTrackerService } from './hotjar-tracker.service';
import { TrackerName, TrackingTag, TrackingTagType } from './tag-manager.models';
import { TrackerService } from './tracker.service';

/** Feeds the open app's properties through one tracker for each vendor. */
@Injectable({ providedIn: 'root' })
export class TagManagerService {
  private readonly trackerServices: Record<TrackingTagType, TrackerService> = {
    ga: inject(GaTrackerService),
    gtag: inject(GtagTrackerService),
    hotjar: inject(HotjarTrackerService),
  };
  private readonly loaded = new Set<TrackerService>();

  /**
   * Replaces a vendor's trackers, never adds to them. A requested type without tags is configured
   * with an empty list, for which `load` only warns.
   */
  loadTags(types: TrackingTagType[], tags: TrackingTag[]): void {
    for (const type of types) {
      const trackers = tags
        .filter(({ tag_type }) => tag_type === type)
        .map(({ name, token }) => ({ name: name || TrackerName.Client, token }));
      const service = this.trackerServices[type];
      if (!service) continue;
      // Noted before loading, so that `pause` also reaches a service whose script is still on its
      // way.
      this.loaded.add(service);
      service.configure(trackers).load();
    }
  }

  /** Nothing is followed until the open app's user has agreed to it. */
  pause(): void {
    this.loaded.forEach((service) => service.pause());
  }

  removeTags(): void {
    this.loaded.forEach((service) => service.remove());
  }
}
