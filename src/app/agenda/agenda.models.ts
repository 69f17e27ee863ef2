import { EnumValue } from '@core/api-model/enum';
import { MapElementEnum } from '@core/api-model/map.enums';
import { CoverToggleEnum, VideoCallDisplayEnum } from '@core/api-model/session.enums';
import { PersonSummary } from '@people/people.models';
import { Document } from '@ui/media/documents-list/documents.models';
import { LiveStream } from '@video/video.models';
import { CalendarGroupBy } from './calendar/calendar.models';

export const AgendaView = { List: 'list', Calendar: 'calendar' } as const;
export type AgendaView = EnumValue<typeof AgendaView>;

/** The kinds of things that analytics events tell of. */
export const AgendaAnalyticsKeys = { sessionPage: 'session', agendaListItem: 'agenda_list_item' } as const;

/** What a booking came to. */
export const ScheduleToggleResult = { FullyBooked: 'fully_booked', Successful: 'successful' } as const;
export type ScheduleToggleResult = EnumValue<typeof ScheduleToggleResult>;

/** A theme of the agenda. Tracks form a tree of two levels. */
export interface Track {
  id: number;
  name: string;
  parent_track: number | null;
  order: number;
  bg_colour: string;
  text_colour?: string | null;
}

/** Where a session takes place: a name only, a map, or a pin on one. */
export interface SessionLocation {
  id: number;
  location_name: string;
  model_type?: MapElementEnum;
  /** The kind, where `model_type` is missing. */
  resourcetype?: MapElementEnum;
  /** The map that a pin is on. */
  map?: number;
}

/** A location to filter by. The API gives its name under either key. */
export interface FilterLocation {
  id: number;
  name?: string;
  location_name?: string;
}

export type SessionPerson = PersonSummary & { id: number };

/** A session as lists of the agenda hold it. */
export interface Session {
  id: number;
  /** The agenda module that it belongs to. */
  agenda: number;
  title: string;
  subtitle?: string | null;
  start: string;
  end: string;
  hide_start_time?: boolean;
  hide_end_time?: boolean;
  location: SessionLocation[];
  location_name?: string | null;
  tracks: Track[];
  capacity: number | null;
  /** Null without a limit. */
  remaining_places: number | null;
  /** Only false takes the schedule button away. */
  can_favourite?: boolean;
  add_to_schedule_text?: string | null;
  remove_from_schedule_text?: string | null;
  schedule_icon?: string | null;
  tile_image?: string | null;
  list_row_bk_colour?: string | null;
  list_row_text_colour?: string | null;
  show_attendees?: boolean;
  chat_enabled?: boolean;
  /** Ids in lists, records in the full form. */
  livestream?: number | LiveStream | null;
  video?: number | SessionVideo | null;
  qanda?: number | null;
  livepoll?: number | null;
}

/** What a session's card shows when it is opened. */
export interface ExpandedSession {
  id: number;
  speakers: SessionPerson[];
  documents: Document[];
}

/** A session with all that its own page shows. */
export interface FullSession extends Session, ExpandedSession {
  participant_groups: { title: string; people: SessionPerson[] }[];
  /** HTML. */
  description: string;
  cover_toggle: CoverToggleEnum;
  cover_colour: string | null;
  cover_image: string | null;
  sponsor_banner_image: string | null;
  chat_images_enabled: boolean;
  survey: number | null;
  notes_enabled: boolean;
  livestream: LiveStream | null;
  video: SessionVideo | null;
  /** The recording plays as if it were live, from the session's start on. */
  simulive_enabled: boolean;
  video_call: number | null;
  video_call_display: VideoCallDisplayEnum;
  breakout_room: { video_call: { meeting_id: number } } | null;
  zoom_meeting: number | null;
  zoom_webinar: number | null;
  mingla_room: number | null;
}

export interface SessionVideo {
  id: number;
  title: string;
  /** In seconds. */
  duration: number;
  poster: string | null;
  thumbnail: string | null;
}

/** What the cards of an agenda show besides time and title; what is missing is off. */
export interface AgendaCardFeatures {
  show_attendees?: boolean;
  expand_show_subtitle?: boolean;
  expand_show_location?: boolean;
  expand_show_features?: boolean;
  expand_show_speakers?: boolean;
  expand_show_documents?: boolean;
}

/** How the organiser has set up an agenda module. */
export interface AgendaModuleSettings extends Required<AgendaCardFeatures> {
  module: number;
  /** Filters narrow each other down, instead of adding to each other. */
  filters_limit_results: boolean;
  filter_options: { tracks: Track[]; locations: FilterLocation[] };
  /** When the module's sessions start; tells which days have any. */
  utc_start_times: string[];
  calendar_view_enabled: boolean;
  default_view: AgendaView;
  group_sessions_by: CalendarGroupBy;
  show_download: boolean;
  waiting_list_enabled: boolean;
  /** Says what comes next at the end of a session. */
  show_whats_next_prompt: boolean;
}

/** An agenda without a filter has no options, and one without a view opens as a list. */
export const completeAgendaSettings = (settings: AgendaModuleSettings): AgendaModuleSettings => ({
  ...settings,
  filter_options: {
    tracks: settings.filter_options?.tracks ?? [],
    locations: settings.filter_options?.locations ?? [],
  },
  default_view: settings.default_view === AgendaView.Calendar ? AgendaView.Calendar : AgendaView.List,
});

/** The answer to every change of one's schedule, with the session's new counts. */
export interface ScheduleChange {
  subscription_message: ScheduleToggleResult;
  remaining_places: number | null;
  capacity: number | null;
}

/** An entry of somebody's schedule: a session, or a meeting with other attendees. */
export interface ScheduledItem {
  start: string;
  end: string;
  title?: string | null;
  session?: (FullSession & { module_id: number }) | null;
  meeting_id?: number | null;
  on_waiting_list?: boolean;
}

/** What has no end takes no time. */
export const completeSession = <T extends Session>(session: T): T => ({
  ...session,
  end: session.end || session.start,
  location: session.location ?? [],
  tracks: session.tracks ?? [],
});

/** What has no start has no place in any day. */
export const completeSessions = (sessions: Session[]): Session[] =>
  sessions.filter(({ start }) => start).map(completeSession);

export const completeSchedule = (items: ScheduledItem[]): ScheduledItem[] =>
  items
    .filter(({ start }) => start)
    .map((item) => ({
      ...item,
      end: item.end || item.start,
      session: item.session && completeSession(item.session),
    }));

/** A session in a list, or an entry of somebody's schedule, with the session's details once they were asked for. */
export interface ScheduleListItem<T = Session> {
  slim: T;
  expanded?: ExpandedSession;
}

/** The sessions that a search found on one day. */
export interface DateSeparation<T = Session> {
  /** The day's midnight in the zone that times are shown in. */
  date: number;
  sessions: T[];
  today: boolean;
}

export type AgendaDateSeparation = DateSeparation<ScheduleListItem>;

export interface AgendaFilter {
  /** Missing until the module's own mode is known. An address may hold any text; what isn't "additive" limits. */
  filterMode?: string;
  /** Ids of tracks. */
  filters: number[];
  /** Ids of locations. */
  locations: number[];
}

/** What is known of one day of an agenda, from midnight to midnight in the zone that times are shown in. */
export interface AgendaDateState {
  /** The first midnight; days are told apart by it. */
  date: number;
  startOfDay: string;
  endOfDay: string;
  initialising: boolean;
  sessionsIds: number[];
}

/** What the page's address keeps, so that it can be reloaded and shared. */
export interface AgendaUrlParams {
  filterMode?: string;
  filters?: number[];
  locations?: number[];
  tracksOpen?: boolean;
  activeView?: string;
  activeDate?: number;
}

export interface VideoCallRequest {
  /** The app's name in addresses. */
  appUrl: string;
  videoCallId: number;
  embedded?: boolean;
  /** For breakout rooms. */
  useV2?: boolean;
}

export interface ZoomEntity {
  /** The number of the meeting or webinar. */
  id: number;
  passcode: string;
  sdkkey: string;
  apikey: string;
}

export interface ZoomSignature {
  signature: string;
  ov_jwt_token: string;
}
