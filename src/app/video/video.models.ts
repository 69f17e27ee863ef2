import { EnumValue } from '@core/api-model/enum';

export const LiveStreamStatus = { Active: 'active', Idle: 'idle' } as const;
export type LiveStreamStatus = EnumValue<typeof LiveStreamStatus>;

export interface LiveStream {
  id: number;
  title: string;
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

/** One way to play a hosted video. */
export interface PlaybackId {
  playback_id: string;
}

/** Let their holder play one hosted video for a while. */
export interface PlaybackTokens {
  playback_id: string;
  playback_token: string;
  thumbnail_token: string;
  storyboard_token: string;
}
