import { MeetingAvailabilityState, MeetingTimeRange, MeetingTimeSegment } from '../meetings.models';
import { getSegmentLength } from './times-of-day';
import { BookableDay } from './meeting-time.service';

const { Selected } = MeetingAvailabilityState;

const isInside = (segment: MeetingTimeRange, range: MeetingTimeRange) =>
  segment.start >= range.start && segment.end <= range.end;

/** A selection is one run without gaps: it can only grow or shrink at its ends, up to the longest meeting. */
export function applySelection(
  segments: MeetingTimeSegment[],
  range: MeetingTimeRange | undefined,
  config: BookableDay['config'],
): MeetingTimeSegment[] {
  const selected = range ? segments.filter((segment) => isInside(segment, range)) : [];
  if (selected.length === 0) return segments;
  const hasRoom = !config.max_length || (selected.length + 1) * getSegmentLength(config) <= config.max_length;
  return segments.map((segment) => {
    // Even a time that has passed can be let go of.
    if (selected.includes(segment)) return { ...segment, state: Selected, disabled: false };
    const isNeighbour = segment.end === selected[0].start || segment.start === selected.at(-1)!.end;
    return isNeighbour && hasRoom ? segment : { ...segment, disabled: true };
  });
}

/** The range after a press on a segment; one in the middle of the selection changes nothing. */
export function toggleSegment(segments: MeetingTimeSegment[], pressed: number): MeetingTimeRange | undefined {
  const selected = segments.filter(({ state }, index) => (state === Selected) !== (index === pressed));
  return selected.length > 0 ? { start: selected[0].start, end: selected.at(-1)!.end } : undefined;
}
