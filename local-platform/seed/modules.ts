/*
 * Gives each app its list of modules, and the demo app its actions and the observer that refers to
 * them. The compact table MODULES holds what differs from module to module, and createModules
 * expands it into full records for the apps it receives. Module ids are unique across apps, and
 * other seed files refer to them by bare number, for instance 23 for the networking rooms, so
 * renumbering one means changing those too.
 */
import type { App } from './apps.ts';

export interface AppAction {
  id: number;
  action: string;
  value: string;
}

export interface AppObserver {
  id: number;
  event_type: string;
  value: string;
  /**
   * Ids of actions from createActions. The one observer lists 3, the dialog about the picture.
   */
  actions: number[];
}

export interface Module {
  id: number;
  app: string;
  type: string;
  name: string;
  icon_toggle: 'none' | 'text' | 'img';
  /**
   * Only a portal module gets an image, taken from its app's theme. The rest have null here and
   * show icon_text.
   */
  icon_img: string | null;
  icon_text: string;
  is_visible: boolean;
  order: number;
  /** Of direct links only. */
  actions?: AppAction[];
}

/** Every app's modules: id, type, name, icon. */
const MODULES: Record<string, [id: number, type: string, name: string, icon: string][]> = {
  demo: [
    [1, 'agenda', 'Agenda', 'event'],
    [2, 'agenda', 'Workshops', 'calendar_month'],
    [3, 'people', 'People', 'groups'],
    [4, 'companies', 'Exhibitors', 'storefront'],
    [5, 'feed', 'Activity feed', 'dynamic_feed'],
    [6, 'socialmedia', 'Social media', 'share'],
    [7, 'socialmedia', 'Photo stream', 'photo_camera'],
    [8, 'survey', 'Surveys', 'assignment'],
    [9, 'directlink', 'Welcome', 'waving_hand'],
    [10, 'qanda', 'Questions', 'help'],
    [11, 'livestream', 'Live streams', 'live_tv'],
    [12, 'videolibrary', 'Recordings', 'video_library'],
    [13, 'videolibrary', 'Video topics', 'subscriptions'],
    [14, 'abstracts', 'Posters', 'science'],
    [15, 'challenge', 'Challenges', 'emoji_events'],
    [16, 'portal', 'More events', 'apps'],
    [17, 'widget', 'Explore', 'widgets'],
    [18, 'html', 'About the venue', 'info'],
    [19, 'iframe', 'Weather', 'wb_sunny'],
    [20, 'document', 'Documents', 'description'],
    [21, 'map', 'Maps', 'map'],
    [22, 'infobooth', 'Information', 'menu_book'],
    [23, 'mingla', 'Networking rooms', 'forum'],
    [24, 'livepolling', 'Live polls', 'poll'],
    [25, 'html', 'Hidden page', 'visibility_off'],
  ],
  closed: [
    [201, 'agenda', 'Agenda', 'event'],
    [202, 'people', 'People', 'groups'],
    [203, 'document', 'Documents', 'description'],
  ],
  secure: [
    [301, 'agenda', 'Agenda', 'event'],
    [302, 'document', 'Documents', 'description'],
  ],
  keyday: [
    [401, 'agenda', 'Agenda', 'event'],
    [402, 'infobooth', 'Information', 'menu_book'],
  ],
  broken: [[501, 'agenda', 'Agenda', 'event']],
  preset24: [
    [601, 'agenda', 'Agenda', 'event'],
    [602, 'people', 'People', 'groups'],
  ],
  other: [
    [701, 'agenda', 'Agenda', 'event'],
    [702, 'people', 'People', 'groups'],
    [703, 'infobooth', 'Information', 'menu_book'],
  ],
};

/**
 * Each app's url_name must be a key of MODULES, otherwise the lookup yields undefined and map
 * throws.
 */
export function createModules(apps: App[]): Module[] {
  // The order is the place in the app's own list and starts again at 1: for preset24, module 601
  // gets 1 and 602 gets 2. Visibility is decided by id alone, which works because 25 occurs in one
  // app only. Spreading false adds nothing, so modules other than direct links have no actions key
  // at all.
  return apps.flatMap(({ url_name: app, theme }) =>
    MODULES[app].map(([id, type, name, icon], index) => ({
      id,
      app,
      type,
      name,
      icon_toggle: type === 'portal' ? ('img' as const) : ('text' as const),
      icon_img: type === 'portal' ? theme.icon_image : null,
      icon_text: icon,
      is_visible: id !== 25,
      order: index + 1,
      ...(type === 'directlink' && {
        actions: [{ id: 1, action: 'OPEN_DIALOG', value: 'Welcome' }],
      }),
    })),
  );
}

/**
 * Action 1 repeats the one that createModules puts on the direct link, so change the two together.
 */
export const createActions = (): (AppAction & { app: string })[] => [
  { id: 1, app: 'demo', action: 'OPEN_DIALOG', value: 'Welcome' },
  { id: 2, app: 'demo', action: 'OPEN_DIALOG', value: 'Thank you for your answer.' },
  { id: 3, app: 'demo', action: 'OPEN_DIALOG', value: 'What a nice picture!' },
];

export const createObservers = (): (AppObserver & { app: string })[] => [
  { id: 1, app: 'demo', event_type: 'PROFILE_PICTURE_UPLOADED', value: '', actions: [3] },
];
