import { EnumValue } from '@core/api-model/enum';

export const AnalyticsEvent = {
  Click: 'CLICK',
  View: 'VIEW',
  EnterLoggedInUser: 'ENTER_LOGGEDIN_USER',
} as const;
export type AnalyticsEvent = EnumValue<typeof AnalyticsEvent>;

export interface AnalyticsItem {
  /** The kind of thing. */
  key: string;
  /** Its id. */
  value?: string;
}

/** What a feature reports; `AnalyticsOptionsService` builds it. */
export interface AnalyticsOptions {
  event: AnalyticsEvent;
  item: AnalyticsItem;
  label?: string;
}

/** One report with who, in which app and on which way to it. */
export interface AnalyticsRecord {
  category: string;
  event: AnalyticsEvent;
  label?: string;
  app: string;
  username?: string;
  environmentName: string;
}

export interface PageView {
  page_path: string;
}
