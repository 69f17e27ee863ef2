/*
 * Supplies two stand-alone videos, a set of live streams in different states and the module that
 * lists some of these streams. Small helpers fill in the defaults and derive poster and playback
 * ids from the record's id. The recordings of the video libraries use the same type and the same
 * playback id pattern from 101 upwards, so ids here should stay below that.
 */
import type { SeedContext } from './context.ts';

export interface Video {
  id: number;
  title: string;
  short_description: string;
  poster: string | null;
  thumbnail: string | null;
  /** In seconds. */
  duration: number;
  /** None while it is being prepared for playing. */
  playback_ids: string[];
  view_count?: number;
  /** Ids of people. */
  liked_by?: number[];
}

/** Which session shows it follows from the sessions. */
export interface LiveStream {
  id: number;
  title: string;
  description: string;
  /**
   * Separate from `complete`: a stream that has yet to start and one that is over are both idle,
   * and only the flag tells them apart.
   */
  status: 'active' | 'idle';
  /** Over, and offered as a recording. */
  complete: boolean;
  start: string;
  poster: string | null;
  /** A stream of another host, played instead of the platform's own. */
  stream_url: string | null;
  ultra_low_latency: boolean;
  playback_id: string;
}

export function createVideos({ picture }: SeedContext): Video[] {
  const video = (id: number, title: string, description: string): Video => ({
    id,
    title,
    short_description: description,
    poster: picture(`photos/video-${id}`),
    thumbnail: null,
    duration: 600,
    playback_ids: [`recording-${id}`],
  });
  return [
    video(1, 'Welcome to the harbour', 'What to see, and where to eat.'),
    video(2, 'A district that shares', 'Four streets, one heat store.'),
  ];
}

export function createLiveStreams({ picture, at }: SeedContext): LiveStream[] {
  // Overrides come last, and an explicit null counts as one: that is how the closing session loses
  // its default poster.
  const stream = (id: number, title: string, start: string, more: Partial<LiveStream> = {}): LiveStream => ({
    id,
    title,
    description: '',
    status: 'idle',
    complete: false,
    start,
    poster: picture(`photos/stream-${id}`),
    stream_url: null,
    ultra_low_latency: false,
    playback_id: `live-${id}`,
    ...more,
  });
  return [
    stream(1, 'Keynote', at({ hours: 2 })),
    stream(2, 'Closing session', at({ days: 1 }), { poster: null }),
    stream(3, 'From the bridge', at({ minutes: -25 }), { status: 'active', ultra_low_latency: true }),
    stream(4, 'Opening ceremony', at({ days: -1 }), { complete: true }),
    stream(7, 'Main stage', at({ hours: -1 }), {
      status: 'active',
      description: '<p>Everything that happens in the <strong>North Hall</strong>, all day long.</p>',
    }),
  ];
}

/**
 * The order is by hand, not by id or start. Stream 1 is left out, so it exists without being
 * listed in this module.
 */
export const createLiveStreamModules = () => [{ module: 11, streams: [7, 3, 4, 2] }];
