/*
 * Builds Ann's three notes in the demo app, one free and two attached to session 2.
 */
import type { SeedContext } from './context.ts';

export interface Note {
  id: number;
  app: string;
  person: number;
  title: string;
  body: string;
  images: string[];
  created: string;
  content_type: string | null;
  object_id: number | null;
}

/** Ann's. */
export function createNotes({ at, picture }: SeedContext): Note[] {
  // Ids set the age: note 1 lies 25 minutes back and note 3 only 15. Type and object id are both
  // filled or both null.
  const note = (id: number, session: number | null, title: string, body: string, images: string[] = []) => ({
    id,
    app: 'demo',
    person: 1,
    title,
    body,
    images,
    created: at({ minutes: id * 5 - 30 }),
    content_type: session ? 'session' : null,
    object_id: session,
  });
  return [
    note(1, null, 'People to meet', 'Bob about the buoy data.\nEve knows somebody at the port authority.'),
    note(2, 2, 'What pilots need from us', 'One number, not six charts. And it must be legible in the sun.', [
      picture('photos/whiteboard'),
    ]),
    note(3, 2, 'To look up', 'Squat effect in shallow water.'),
  ];
}
