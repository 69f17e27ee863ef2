import { EnumValue } from '@core/api-model/enum';

export const LiveStreamStatus = { Active: 'active', Idle: 'idle' } as const;
export type LiveStreamStatus = EnumValue<typeof LiveStreamStatus>;

export interface LiveStream {
  id: number;
  title: string;
  /** HTML. */
  description?: string | null;
  start?: string | null;
  poster: string | null;
  /** Played as it is, instead of the hosted stream. */
  stream_url: string | null;
  status: LiveStreamStatus;
  /** Over, and offered as a recording. */
  complete: boolean;
  ultra_low_latency: boolean;
  /** The session that shows it. */
  agenda_session?: { id: number } | null;
}

export interface LiveStreamModuleData {
  /** Id of the module. */
  module: number;
  /** Ids of the streams that it lists, in the organiser's order. */
  streams: number[];
}

/** A recording. */
export interface Video {
  id: number;
  title: string;
  short_description: string;
  poster: string | null;
  /** Shown where there is no poster. */
  thumbnail: string | null;
  /** In seconds. */
  duration: number;
  view_count: number;
  like_count: number;
  /** By the signed-in person. */
  liked: boolean;
  featured: boolean;
}

/** One way to play a hosted video. */
export interface PlaybackIdEntry {
  playback_id: string;
}

/** Let their holder play one hosted video for a while. */
export interface PlaybackTokens {
  /** None while the platform has nothing to play. */
  playback_id: string | null;
  /** None where everybody may play it. */
  playback_token: string | null;
  thumbnail_token: string;
  storyboard_token: string;
}
