/*
 * Builds the settings records of the event apps, which share one set of defaults and differ mainly
 * in how people get in and in their colours. An inner function turns a few options into a full
 * record and derives the language titles, the home page and the theme. Passcodes are kept in a
 * list of their own and point to an app by its `url_name`, not its id, so the two must be renamed
 * together.
 */
import type { SeedContext } from './context.ts';

export interface Theme {
  primary_color: string;
  text_on_primary_color: string;
  accent_color: string;
  text_on_accent_color: string;
  sidebar_background_color: string;
  sidebar_text_color: string;
  success_color: string;
  info_color: string;
  warn_color: string;
  text_on_warn_color: string;
  background_color: string;
  default_text_color: string;
  link_color: string;
  list_item_background_color: string;
  app_css: string;
  icon_image: string;
  banner_image: string;
  background_image: string;
}

/** The settings record of one event app. */
export interface App {
  id: number;
  url_name: string;
  name: string;
  language: string;
  languages: { language_code: string; title: string }[];
  homepage: { id: number };
  privacy: 'public' | 'private' | 'secure';
  toggle_passcode: boolean;
  email_validation: boolean;
  mfa_security: 'password' | 'email' | 'authenticator' | 'hide';
  can_chat: boolean;
  enable_delegate_video_calls: boolean;
  enable_activity_feed_video: boolean;
  mbookings_enabled: boolean;
  business_cards_enabled: boolean;
  badges_enabled: boolean;
  browser_notifications_enabled: boolean;
  pwa_enabled: boolean;
  zivododi_enabled: boolean;
  show_powered_by_logo: boolean;
  login_page_link_enabled: boolean;
  login_page_link: string;
  os_app: string;
  start: string;
  end: string;
  timezone: string;
  timezone_preference: 'event' | 'local';
  custom_domains: string;
  theme: Theme;
  menu_settings: {
    menu_style: 'sidebar' | 'tabs';
    tab_menu_items: number[];
    default_sidebar_collapsed: boolean;
    show_collapsed_labels: boolean;
    show_tab_bar_labels: boolean;
  };
}

export interface Passcode {
  app: string;
  passcode: string;
}

/**
 * The order counts: the app that offers all of these takes the first key, `en`, as its own
 * language. A code given to an app needs an entry here, or its title would be undefined.
 */
const LANGUAGES: Record<string, string> = {
  en: 'English',
  'en-us': 'English (US)',
  ar: 'العربية',
  bg: 'Български',
  cs: 'Čeština',
  de: 'Deutsch',
  es: 'Español',
  es_419: 'Español (Latinoamérica)',
  fi: 'Suomi',
  fr: 'Français',
  hi: 'हिन्दी',
  hr_HR: 'Hrvatski',
  hu: 'Magyar',
  id: 'Bahasa Indonesia',
  it: 'Italiano',
  ja: '日本語',
  ko: '한국어',
  lt_LT: 'Lietuvių',
  ms: 'Bahasa Melayu',
  nb: 'Norsk bokmål',
  nl: 'Nederlands',
  pl: 'Polski',
  pt: 'Português',
  ro: 'Română',
  ru: 'Русский',
  sk: 'Slovenčina',
  sv: 'Svenska',
  th: 'ไทย',
  tr: 'Türkçe',
  'zh-hans': '简体中文',
  'zh-hant': '繁體中文',
};

export function createApps({ picture, at, url }: SeedContext): App[] {
  // The first of `languages` becomes the app's own language, so the list must not be empty.
  // `colour` fills the primary colour, the sidebar and the links alike. Home page ids leave room
  // for a hundred per app: app 1 has 1, app 2 has 201, app 3 has 301. `settings` is spread last
  // and only one level deep, so passing a `theme` or `menu_settings` replaces the whole default
  // object, derived colours and pictures included.
  const app = (
    id: number,
    urlName: string,
    name: string,
    { languages = ['en'], colour = '#01579b', accent = '#00796b', ...settings }: AppOptions = {},
  ): App => ({
    id,
    url_name: urlName,
    name,
    language: languages[0],
    languages: languages.map((code) => ({ language_code: code, title: LANGUAGES[code] })),
    homepage: { id: id === 1 ? 1 : id * 100 + 1 },
    privacy: 'public',
    toggle_passcode: false,
    email_validation: false,
    mfa_security: 'hide',
    can_chat: true,
    enable_delegate_video_calls: true,
    enable_activity_feed_video: true,
    mbookings_enabled: true,
    business_cards_enabled: true,
    badges_enabled: true,
    browser_notifications_enabled: true,
    pwa_enabled: true,
    zivododi_enabled: true,
    show_powered_by_logo: true,
    login_page_link_enabled: false,
    login_page_link: '',
    os_app: '',
    start: at({ days: -1 }),
    end: at({ days: 2 }),
    timezone: 'America/New_York',
    timezone_preference: 'event',
    custom_domains: new URL(url).host,
    theme: {
      primary_color: colour,
      text_on_primary_color: '#ffffff',
      accent_color: accent,
      text_on_accent_color: '#ffffff',
      sidebar_background_color: colour,
      sidebar_text_color: '#ffffff',
      success_color: '#1b7f4b',
      info_color: '#0277bd',
      warn_color: '#c62828',
      text_on_warn_color: '#ffffff',
      background_color: '#f4f6f8',
      default_text_color: '#1f2933',
      link_color: colour,
      list_item_background_color: '#ffffff',
      app_css: '',
      icon_image: picture(`logos/${name}`),
      banner_image: picture(`banners/${name}`),
      background_image: '',
    },
    menu_settings: {
      menu_style: 'sidebar',
      tab_menu_items: [],
      default_sidebar_collapsed: false,
      show_collapsed_labels: true,
      show_tab_bar_labels: true,
    },
    ...settings,
  });

  // Between them these cover the ways in: open to the public, private with a checked e-mail
  // address, secure with an authenticator, and behind a passcode. The ids feed the home page ids,
  // so changing one moves its home page too.
  return [
    app(1, 'demo', 'Harbour Summit', {
      languages: Object.keys(LANGUAGES),
      login_page_link_enabled: true,
      login_page_link: '<p>No account yet? Enter your address and we will set one up.</p>',
    }),
    app(2, 'closed', 'Partner Day', {
      privacy: 'private',
      email_validation: true,
      colour: '#4a148c',
      accent: '#ad1457',
    }),
    app(3, 'secure', 'Board Meeting', {
      privacy: 'secure',
      mfa_security: 'authenticator',
      colour: '#263238',
      accent: '#00695c',
    }),
    app(4, 'keyday', 'Key Day', { toggle_passcode: true, colour: '#33691e', accent: '#e65100' }),
    app(5, 'broken', 'Storm Forum', { colour: '#5d4037' }),
    app(6, 'preset24', 'Preset 24', { colour: '#00838f' }),
    app(7, 'other', 'Harbour Workshops', { colour: '#bf360c', accent: '#283593' }),
  ];
}

/**
 * `languages` is left out of the settings and declared again because callers pass bare codes,
 * which `app` turns into pairs of code and title. The two colours are no fields of an app either;
 * they end up in its theme.
 */
type AppOptions = Partial<Omit<App, 'languages'>> & {
  languages?: string[];
  colour?: string;
  accent?: string;
};

/**
 * Belongs to the one app above that has `toggle_passcode` switched on.
 */
export const createPasscodes = (): Passcode[] => [{ app: 'keyday', passcode: 'OPEN' }];
