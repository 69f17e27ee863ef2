/*
 * Lets people list, write, change, delete and export their own notes. Every route that touches
 * existing notes starts from own, which limits them to the signed-in person and the app, and shown
 * adds the session or abstract that a note is about.
 */
import { find, invalid, nextId, pick } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import type { Note } from '../seed/notes.ts';

const EDITABLE = ['title', 'body', 'images'] as const;

/** What people write down for themselves. */
export function notes({ app, data }: Platform): void {
  const own = ({ me, app: { url_name } }: Call<unknown>) =>
    data.notes.filter((note) => note.person === me.id && note.app === url_name);
  const shown = ({ person, ...note }: Note) => {
    const subjects: { id: number; title: string; start?: string; end?: string }[] =
      note.content_type === 'session' ? data.sessions : data.abstractSubmissions;
    // A note without a subject, or whose subject is gone, gets null as its content_object.
    const subject = subjects.find(({ id }) => id === note.object_id);
    return {
      ...note,
      user: person,
      content_object: subject ? pick(subject, ['title', 'start', 'end']) : null,
    };
  };
  const changesOf = ({ body }: Call<Note>) => {
    // Only an empty title is refused; one left out passes, so a new note falls back to the
    // default.
    if (body.title === '') throw invalid({ title: 'This field may not be blank.' });
    return pick(body, EDITABLE);
  };

  app.get('/me/notes/', (call) => own(call).map(shown));

  app.post<Note>('/me/notes/', (call) => {
    const note: Note = {
      id: nextId(data.notes),
      app: call.app.url_name,
      person: call.me.id,
      title: '',
      body: '',
      images: [],
      created: new Date().toISOString(),
      content_type: call.body.content_type ?? null,
      object_id: call.body.object_id ?? null,
      ...changesOf(call),
    };
    data.notes.push(note);
    call.reply.code(201);
    return shown(note);
  });

  // The body is checked before anything is assigned, so a refused change leaves the note
  // untouched. What the note is about cannot be changed here.
  app.patch<Note>('/me/notes/:id/', (call) =>
    shown(Object.assign(find(own(call), call.id()), changesOf(call))),
  );

  app.delete('/me/notes/:id/', (call) => {
    data.notes.splice(data.notes.indexOf(find(own(call), call.id())), 1);
  });

  app.get('/me/notes/export/', (call) => {
    const text = own(call)
      .map(({ title, body }) => `${title}\n${body}`)
      .join('\n\n');
    data.emails.push({ to: call.me.email, subject: 'Your notes', text });
  });
}
