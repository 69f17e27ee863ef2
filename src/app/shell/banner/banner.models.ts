/** The organiser's message to everybody in the app. Further fields are kept as they come. */
export interface GlobalBannerConfig {
  /** HTML */
  content: string;
  dismissable: boolean;
}

export type GlobalBanner = Partial<GlobalBannerConfig> & {
  /** A banner was fetched for the open app. */
  enabled: boolean;
  hasDismissed: boolean;
};

/** What a user of one app has agreed to. */
export interface CookiePreferences {
  allow_functional: boolean;
  allow_performance: boolean;
  allow_analytics: boolean;
  allow_advertising: boolean;
  /** The question has been answered. */
  cookies_dismissed: boolean;
}

export type CookieConfig = Partial<CookiePreferences> & {
  /** The stored choice has not been read yet. */
  initialising: boolean;
  showCustomisation?: boolean;
};
