import { EnumValue } from '@core/api-model/enum';
import { StreamType } from '@video/player/stream-type';
import { LiveStreamStatus } from '@video/video.models';
import { FullSession } from '../../agenda.models';

export const VideoStatus = { Upcoming: 'upcoming', OnNow: 'on-now', Concluded: 'concluded' } as const;
export type VideoStatus = EnumValue<typeof VideoStatus>;

export type SessionMedia = Pick<FullSession, 'start' | 'simulive_enabled' | 'video' | 'livestream'>;

/** Whether a recording plays as if it were live, from the session's start on. */
export const isSimulive = ({ video, simulive_enabled }: SessionMedia): boolean => !!video && simulive_enabled;

/** What the session plays or waits for: until it is over, a stream goes before a recording that isn't simulive. */
export function chooseMedia(session: SessionMedia): Partial<Pick<SessionMedia, 'video' | 'livestream'>> {
  const { video, livestream } = session;
  return video && (isSimulive(session) || !livestream || livestream.complete) ? { video } : { livestream };
}

export function determineVideoStatus(session: SessionMedia, now: number): VideoStatus {
  const { video, livestream } = session;
  if (video && isSimulive(session)) {
    const elapsed = now - Date.parse(session.start);
    if (elapsed > video.duration * 1000) return VideoStatus.Concluded;
    return elapsed >= 0 ? VideoStatus.OnNow : VideoStatus.Upcoming;
  }
  if (!livestream || livestream.complete) return VideoStatus.Concluded;
  return livestream.status === LiveStreamStatus.Idle ? VideoStatus.Upcoming : VideoStatus.OnNow;
}

export function determineMuxStreamType({ livestream }: SessionMedia, status: VideoStatus): StreamType {
  if (status === VideoStatus.Concluded) return StreamType.OnDemand;
  return livestream?.ultra_low_latency ? StreamType.LowLatencyLive : StreamType.Live;
}
