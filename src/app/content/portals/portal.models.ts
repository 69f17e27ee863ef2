import { EnumValue } from '@core/api-model/enum';

/** An event app that a portal lists. */
export interface PortalApp {
  /** Of the entry, not of the app. */
  id: number;
  module: number;
  /** URL name of the app. */
  related_app: string;
  app_name: string;
  featured?: boolean;
  start?: string | null;
  end?: string | null;
  banner?: string | null;
  list_icon?: string | null;
  address?: string | null;
  description?: string | null;
  registration_link?: string | null;
  /** Against its name: true shows the information page before the app is entered. */
  hide_description?: boolean;
}

export interface PortalModuleData {
  id: number;
}

/** The filters' names are the keys of their labels. */
export const PortalFilterKeys = {
  all: 'PORTAL_FILTER_ALL',
  feature: 'PORTAL_FILTER_FEATURE',
  live: 'PORTAL_FILTER_LIVE',
  past: 'PORTAL_FILTER_PAST',
  upcoming: 'PORTAL_FILTER_UPCOMING',
} as const;
export type PortalFilter = EnumValue<typeof PortalFilterKeys>;

export const PortalRouteSegments = { portalInfo: 'app' } as const;
export const PortalRouteParam = { portalAppId: 'portalAppId' } as const;
