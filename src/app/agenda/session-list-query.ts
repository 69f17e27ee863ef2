import type { Session } from './agenda.models';

// Apart from the paths of the API, because the script that makes the first requests may import no library.

const LIST_FIELDS = [
  'capacity',
  'end',
  'hide_end_time',
  'hide_start_time',
  'id',
  'list_row_bk_colour',
  'list_row_text_colour',
  'remaining_places',
  'start',
  'tile_image',
  'title',
  'location',
  'location_name',
  'tracks',
  'subtitle',
  'chat_enabled',
  'livestream',
  'video',
  'qanda',
  'livepoll',
  'can_favourite',
  'agenda',
  'show_attendees',
  'add_to_schedule_text',
  'remove_from_schedule_text',
  'schedule_icon',
] satisfies (keyof Session)[];

export const LIST_QUERY = { expand: 'tracks,location', fields: LIST_FIELDS.join() };

export const getRangeQuery = (from: string, to: string): Record<string, string> => ({
  expand: LIST_QUERY.expand,
  start__gte: from,
  start__lt: to,
  fields: LIST_QUERY.fields,
});
