/*
 * Builds what reaches the demo app's attendees outside its modules: alerts, the inbox rows that go
 * with them, banners, adverts and tracking tags. In the two larger functions a small helper fills
 * in the defaults, and its last argument overrides them. An alert and its inbox row stand in
 * separate lists, tied only by the row's alert id, so their title, text and read state have to be
 * changed together.
 */
import type { SeedContext } from './context.ts';

export interface Alert {
  id: number;
  app: string;
  title: string;
  description_short: string;
  description: string;
  description_rich: string;
  alert_type: 'notify' | 'popup' | 'persistent' | 'fading';
  /** Ids of people groups, as texts. */
  groups: string[];
  start: string;
  end: string | null;
  cta_button_text: string;
  deeplink_url: string;
  /**
   * A poll group's id from polls.ts. Alert 6 carries 5, the group with the dinner question.
   */
  embedded_survey_id: number | null;
  mandatory_completion: boolean;
  /** Ids of the people who have read or archived it. */
  read_by: number[];
  archived_by: number[];
}

/** One row of a person's inbox. */
export interface Notification {
  id: number;
  app: string;
  person: number;
  message: string;
  event_type: string;
  custom_deeplink: string | null;
  /** Where the row leads: a path of the client. */
  deeplink: string;
  read: boolean;
  archived: boolean;
  created: string;
  /** The id of the alert that the row stands for. */
  alert: number | null;
}

export interface GlobalBanner {
  app: string;
  content: string;
  dismissable: boolean;
}

export interface BannerAd {
  id: number;
  app: string;
  image: string;
  url: string | null;
}

export interface TrackingTag {
  id: number;
  app: string;
  name: string;
  token: string;
  tag_type: 'ga' | 'gtag' | 'hotjar';
}

export function createAlerts({ at, url }: SeedContext): Alert[] {
  // The overrides are spread last, so they win over each default. The text fills all three
  // descriptions and enters the rich one unescaped, so a bare less-than sign in it would be read
  // as HTML. The start is offset by minus the id in hours: alert 6 gets -6 and is the oldest.
  const alert = (id: number, title: string, text: string, more: Partial<Alert>): Alert => ({
    id,
    app: 'demo',
    title,
    description_short: text,
    description: text,
    description_rich: `<p>${text}</p>`,
    alert_type: 'notify',
    groups: ['4'],
    start: at({ hours: -id }),
    end: null,
    cta_button_text: '',
    deeplink_url: '',
    embedded_survey_id: null,
    mandatory_completion: false,
    read_by: [],
    archived_by: [],
    ...more,
  });
  return [
    alert(1, 'Lunch is served', 'You find it on the terrace until two.', {}),
    alert(2, 'New exhibitors', 'Six more companies have opened their stands.', {
      alert_type: 'persistent',
      cta_button_text: 'See them',
      deeplink_url: `${url}/demo/?action=open-module&targetAppUrl=demo&id=4`,
    }),
    alert(3, 'Doors open at eight', 'Come early for a good seat.', { read_by: [1] }),
    alert(6, 'Dinner on the terrace', 'Tell the kitchen what to cook for you.', {
      alert_type: 'popup',
      embedded_survey_id: 5,
      read_by: [1, 2, 3, 4, 5, 6],
    }),
  ];
}

export function createNotifications({ at }: SeedContext): Notification[] {
  // Uses the same hour offset as the alerts, so a row whose id equals its alert's is created when
  // that alert starts. The defaults suit an unread alert in the inbox of person 1, Ann. Row 4
  // replaces the type and the path because it stands for a chat message. Rows 3 and 6 are read
  // because Ann is in read_by of those alerts.
  const row = (id: number, title: string, text: string, more: Partial<Notification>): Notification => ({
    id,
    app: 'demo',
    person: 1,
    message: `<h2>${title}</h2><p>${text}</p>`,
    event_type: 'alert_sent',
    custom_deeplink: null,
    deeplink: '/demo/user/alerts',
    read: false,
    archived: false,
    created: at({ hours: -id }),
    alert: null,
    ...more,
  });
  return [
    row(1, 'Lunch is served', 'You find it on the terrace until two.', { alert: 1 }),
    row(2, 'New exhibitors', 'Six more companies have opened their stands.', { alert: 2 }),
    row(3, 'Doors open at eight', 'Come early for a good seat.', { alert: 3, read: true }),
    row(4, 'Bob Castillo', 'Shall we meet at the coffee bar?', {
      event_type: 'chatmessage_sent',
      deeplink: '/demo/people/2',
    }),
    row(5, 'Welcome', 'Your place at the Harbour Summit is booked.', { read: true, archived: true }),
    row(6, 'Dinner on the terrace', 'Tell the kitchen what to cook for you.', { alert: 6, read: true }),
  ];
}

export const createGlobalBanners = (): GlobalBanner[] => [
  { app: 'demo', content: 'The <b>boat tour</b> leaves at six from pier 4.', dismissable: true },
];

/**
 * The third advert has no url, so code that shows adverts has to cope with null there.
 */
export const createBannerAds = ({ picture }: SeedContext): BannerAd[] => [
  { id: 1, app: 'demo', image: picture('adverts/Heron Maritime'), url: 'https://heron-maritime.example' },
  { id: 2, app: 'demo', image: picture('adverts/Lumen Grove'), url: 'https://lumen-grove.example' },
  { id: 3, app: 'demo', image: picture('adverts/Visit pier 4'), url: null },
];

export const createTrackingTags = (): TrackingTag[] => [
  { id: 11, app: 'demo', name: '', token: 'G-LOCAL', tag_type: 'gtag' },
];
