/*
 * Gives the shapes that a tag takes on its way from the server to a vendor's script. A
 * `TrackingTag` still carries its vendor type, by which the tags are sorted; a `Tracker` is what
 * remains for one vendor. The constants hold the exact strings sent to the scripts, so changing
 * one changes what is reported.
 */
import { EnumValue } from '@core/api-model/enum';

export const TrackingTagType = {
  /** Universal Analytics */
  GA: 'ga',
  /** Google Analytics 4 */
  GTAG: 'gtag',
  HOTJAR: 'hotjar',
} as const;
export type TrackingTagType = EnumValue<typeof TrackingTagType>;

export interface TrackingTag {
  id: number;
  name: string;
  /** The vendor's id of the property or site. */
  token: string;
  tag_type: TrackingTagType;
}

export const TrackerName = { Default: 'default', Client: 'client' } as const;

export interface Tracker {
  name: string;
  token: string;
}

export const TagCommand = {
  Config: 'config',
  Set: 'set',
  Event: 'event',
  Send: 'send',
  Create: 'create',
} as const;

export const Ga4Dimension = {
  App: 'ovenda_app',
  User: 'ovenda_user',
  Environment: 'ovenda_env',
  EventCategory: 'ovenda_event_category',
} as const;

export const UaDimension = { App: 'dimension1', User: 'dimension2', Environment: 'dimension3' } as const;

/** What the vendors' scripts look for, or leave, on the page. */
export type VendorWindow = Window &
  Record<string, unknown> & {
    gtag?: (...args: unknown[]) => void;
    dataLayer?: unknown[];
    ga?: ((...args: unknown[]) => void) & { q?: unknown[]; l?: number };
    GoogleAnalyticsObject?: string;
    hj?: ((...args: unknown[]) => void) & { q?: unknown[] };
    _hjSettings?: { hjid: string; hjsv: number };
  };
