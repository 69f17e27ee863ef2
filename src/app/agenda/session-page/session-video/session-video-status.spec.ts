/*
 * Checks by tables how a session's status and stream type follow from its media and the time, and
 * which medium plays if it has both. Times are given as seconds from a fixed start and passed in
 * as `now`, so no test depends on the real clock.
 */
import { StreamType } from '@video/player/stream-type';
import { LiveStream, LiveStreamStatus } from '@video/video.models';
import { SessionVideo } from '../../agenda.models';
import {
  chooseMedia,
  determineMuxStreamType,
  determineVideoStatus,
  VideoStatus,
} from './session-video-status';

const START = Date.parse('2026-06-01T09:00:00Z');
/**
 * The duration is in seconds, so the cases at 599 and 601 lie just before and just after the end.
 */
const video = { id: 1, duration: 600 } as SessionVideo;
const stream = (more: Partial<LiveStream>) => ({ id: 2, complete: false, ...more }) as LiveStream;
const { Active, Idle } = LiveStreamStatus;

describe('the status of a session video', () => {
  // Each row gives a name, the media, the seconds since the start, and the expected status and
  // type. The streams at 60 and -60 show that a live stream goes by its own status and not by the
  // session's start.
  it.each([
    ['a recording', { video }, 0, VideoStatus.Concluded, StreamType.OnDemand],
    ['a simulive one before its start', { video, simulive: true }, -1, VideoStatus.Upcoming, StreamType.Live],
    ['a simulive one', { video, simulive: true }, 599, VideoStatus.OnNow, StreamType.Live],
    ['a simulive one afterwards', { video, simulive: true }, 601, VideoStatus.Concluded, StreamType.OnDemand],
    ['a waiting stream', { livestream: stream({ status: Idle }) }, 60, VideoStatus.Upcoming, StreamType.Live],
    ['a stream on air', { livestream: stream({ status: Active }) }, -60, VideoStatus.OnNow, StreamType.Live],
    [
      'a fast one',
      { livestream: stream({ status: Active, ultra_low_latency: true }) },
      0,
      VideoStatus.OnNow,
      StreamType.LowLatencyLive,
    ],
    [
      'one that is over',
      { livestream: stream({ status: Idle, complete: true, ultra_low_latency: true }) },
      0,
      VideoStatus.Concluded,
      StreamType.OnDemand,
    ],
  ])('%s', (_, { simulive = false, ...media }: Case, elapsed, status, type) => {
    // `media` is spread last, so that it overrides the null of whichever medium the row names.
    const session = {
      start: new Date(START).toISOString(),
      simulive_enabled: simulive,
      video: null,
      livestream: null,
      ...media,
    };
    expect(determineVideoStatus(session, START + elapsed * 1000)).toBe(status);
    // Takes the expected status from the row, so that each function is checked by itself.
    expect(determineMuxStreamType(session, status)).toBe(type);
  });
});

// Each row gives the stream's state, whether the recording is simulive, and the one medium
// expected.
it.each([
  ['a running stream', { status: Active }, false, 'livestream'],
  ['a waiting stream', { status: Idle }, false, 'livestream'],
  ['a stream that is over', { status: Active, complete: true }, false, 'video'],
  ['a running stream, if the recording is the broadcast', { status: Active }, true, 'video'],
])('beside a recording, a session with %s plays the right one', (_, more, simulive_enabled, played) => {
  const media = chooseMedia({ start: '', simulive_enabled, video, livestream: stream(more) });
  // Comparing the keys also proves that the other medium is absent, and not merely empty.
  expect(Object.keys(media)).toEqual([played]);
});

interface Case {
  simulive?: boolean;
  video?: SessionVideo;
  livestream?: LiveStream;
}
