import { MfaSecurityEnum, PrivacyEnum } from '@core/api-model/app.enums';
import { MenuStyleEnum } from '@core/api-model/menu-settings.enums';

export interface AppLanguage {
  language_code: string;
  title: string;
}

export interface MenuSettings {
  menu_style: MenuStyleEnum;
  tab_menu_items?: number[];
  default_sidebar_collapsed?: boolean;
  show_collapsed_labels?: boolean;
  show_tab_bar_labels?: boolean;
}

/** The organiser's look for the app. Colours are any CSS colour; without one the client's own shows. */
export interface Theme {
  primary_color?: string;
  text_on_primary_color?: string;
  accent_color?: string;
  text_on_accent_color?: string;
  sidebar_background_color?: string;
  sidebar_text_color?: string;
  success_color?: string;
  info_color?: string;
  warn_color?: string;
  text_on_warn_color?: string;
  background_color?: string;
  default_text_color?: string;
  link_color?: string;
  list_item_background_color?: string;
  app_css?: string;
  icon_image?: string;
  banner_image?: string;
  background_image?: string;
}

/** The settings record of one event app, as the API returns it. */
export interface AppSettings {
  id: number;
  url_name: string;
  name: string;
  language: string;
  languages: AppLanguage[];
  homepage?: { id: number } | null;
  privacy: PrivacyEnum;
  toggle_passcode: boolean;
  email_validation: boolean;
  mfa_security: MfaSecurityEnum;
  can_chat: boolean;
  enable_activity_feed_video?: boolean;
  enable_delegate_video_calls: boolean;
  mbookings_enabled: boolean;
  /** The event has networking rooms. */
  zivododi_enabled?: boolean;
  business_cards_enabled: boolean;
  badges_enabled: boolean;
  browser_notifications_enabled: boolean;
  pwa_enabled: boolean;
  login_page_link_enabled: boolean;
  login_page_link?: string;
  show_powered_by_logo: boolean;
  os_app?: string;
  theme: Theme;
  menu_settings?: MenuSettings;
  /** An organiser may have named none, or one that this browser doesn't know: see `readTimezone`. */
  timezone?: string | null;
  custom_domains?: string | string[] | null;
  start?: string | null;
  end?: string | null;
}
