import { SessionLocation } from '@agenda/agenda.models';
import { EnumValue } from '@core/api-model/enum';
import { PersonSummary } from '@people/people.models';
import { PageQuery } from '@ui/lists/list.models';
import { Document } from '@ui/media/documents-list/documents.models';
import { Tag } from '@ui/tags/tag';

export const AbstractsLayoutType = {
  Masonry: 'display_masonry',
  Grid: 'display_grid',
  List: 'display_list',
} as const;
export type AbstractsLayoutType = EnumValue<typeof AbstractsLayoutType>;

export const PosterFileType = { Document: 'document', Img: 'image' } as const;
export type PosterFileType = EnumValue<typeof PosterFileType>;

export interface AbstractsModuleData {
  /** Id of the module. */
  module: number;
  /** The list's layout until somebody chooses another. */
  display_setting: AbstractsLayoutType;
  show_views: boolean;
  show_likes: boolean;
}

export type AbstractTag = Tag;
export type AbstractPerson = PersonSummary & { id: number };

export interface AbstractLike {
  person: number;
}

export interface AbstractSubmission {
  id: number;
  module: number;
  title: string;
  summary?: string | null;
  /** Both are HTML. */
  description?: string | null;
  citations?: string | null;
  location?: SessionLocation | null;
  filters?: AbstractTag[] | null;
  authors?: AbstractPerson[] | null;
  presenters?: AbstractPerson[] | null;
  documents?: Document[] | null;
  thumbnail?: string | null;
  displayed_media_type?: PosterFileType | null;
  displayed_doc?: unknown;
  displayed_doc_url?: string | null;
  displayed_image?: string | null;
  displayed_audio_url?: string | null;
  views: number;
  like_count: number;
  has_liked: boolean;
  /** Only where a single submission is read. */
  likes?: AbstractLike[];
  chat_enabled: boolean;
  chat_images_enabled: boolean;
  notes_enabled: boolean;
  /** Ids of a Q&A and of two groups of polls. */
  qanda: number | null;
  livepoll: number | null;
  feedbackpoll: number | null;
}

/** The three filter keys are absent until filters have been applied. */
export interface AbstractsListQuery extends PageQuery {
  additive?: boolean;
  /** By their texts. */
  tags?: string[];
  favourited?: boolean;
}
