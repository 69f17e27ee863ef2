import { formatByPattern } from '@ui/pipes/date-pattern';
import { MinglaRoom } from '../mingla.models';

/** What a room's card says of its hours: the key of a label, and the times that follow it. */
export function getRoomTimes({ start, end, display_start, display_end }: Partial<MinglaRoom>): {
  label?: string;
  times: string;
} {
  if (!start && !end) return { label: 'MINGLA_ROOM_WHOLE_EVENT', times: '' };
  const opens = display_start ? format(start) : '';
  const closes = display_end ? format(end) : '';
  if (opens && !display_end) return { label: 'MINGLA_ROOM_STARTS_AT', times: opens };
  if (closes && !display_start) return { label: 'MINGLA_ROOM_ENDS_AT', times: closes };
  return { times: [opens, closes].filter(Boolean).join(' - ') };
}

function format(moment: string | null | undefined): string {
  return formatByPattern(moment, 'dd MMMM @ hh:mm a', {
    day: 'numeric',
    month: 'long',
    hour: 'numeric',
    minute: 'numeric',
  });
}
