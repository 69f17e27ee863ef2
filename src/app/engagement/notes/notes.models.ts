import { EnumValue } from '@core/api-model/enum';

/** The filters of the list. `session` and `abstract` are also the API's names for what a note belongs to. */
export const NoteType = {
  general: 'general',
  session: 'session',
  abstract: 'ovabstracts.abstractsubmission',
  all: 'all',
} as const;
export type NoteType = EnumValue<typeof NoteType>;

export const NotesRouteParam = { noteId: 'noteId' } as const;

export interface Note {
  id: number;
  title: string;
  body: string | null;
  images: string[] | null;
  created: string;
  content_type: string | null;
  object_id: number | null;
  /** The session or poster; a general note has none. */
  content_object?: NoteSubject | null;
}

export interface NoteSubject {
  title: string;
  start?: string | null;
  end?: string | null;
}

export type NoteContent = Pick<Note, 'title' | 'body' | 'images'>;

/** A note on a session or poster, or a general one. */
export type NewNote =
  (NoteContent & Pick<Note, 'content_type' | 'object_id'>) | { title: string; app: string; user: number };
