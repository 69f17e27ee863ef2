/*
 * Serves the abstracts of a module: its settings, its tags, a searchable table, single submissions
 * and their likes. Submissions are stored with ids, and each read joins them with locations, tags
 * and people and works out the likes for whoever asks. Likes and views are written straight to the
 * shared records, so the next read shows them.
 */
import { find, page, shape } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import { chimes } from '../assets/chimes.ts';
import { sendRange } from '../send-range.ts';
import type { AbstractSubmission } from '../seed/abstracts.ts';

export function abstracts({ app, server, data }: Platform): void {
  const person = (id: number) => {
    const { title, first_name, last_name, job_title, company, app_picture } = find(data.people, id);
    return { id, title, first_name, last_name, job_title, company, app_picture };
  };
  // Takes liked_by out of the answer and gives the count and the caller's own like instead.
  // Without a login has_liked is false.
  const read = (call: Call, { liked_by, ...submission }: AbstractSubmission) => ({
    ...submission,
    location: data.locations.find(({ id }) => id === submission.location) ?? null,
    filters: submission.filters.map((id) => find(data.abstractTags, id)),
    authors: submission.authors.map(person),
    presenters: submission.presenters.map(person),
    like_count: liked_by.length,
    has_liked: !!call.person && liked_by.includes(call.person.id),
  });
  const submissions = ({ id }: Call) =>
    data.abstractSubmissions.filter(({ module }) => module === id('module'));

  const base = '/modules/:module/abstracts';
  app.get(`${base}/`, ({ id }) => find(data.abstractsModules, id('module'), 'module'));
  app.get(`${base}/tags/`, ({ id }) => data.abstractTags.filter(({ module }) => module === id('module')));

  app.get(`${base}/submissions/table/`, (call) => {
    const { query } = call;
    // An empty term is part of every title, so a read without a search keeps all rows.
    const term = (query.get('search') ?? '').trim().toLowerCase();
    const tags = query.getAll('tags');
    const found = submissions(call)
      .map((submission) => read(call, submission))
      .filter(({ title, summary, authors, filters, has_liked }) => {
        const texts = [
          title,
          summary,
          ...authors.map((author) => `${author.first_name} ${author.last_name}`),
        ];
        // Tags arrive as texts, not as ids.
        const has = (tag: string) => filters.some(({ text }) => text === tag);
        // For tags A and B, a submission with only A passes, unless additive is 'false', which
        // asks for both.
        return (
          texts.some((text) => text.toLowerCase().includes(term)) &&
          (!tags.length || (query.get('additive') === 'false' ? tags.every(has) : tags.some(has))) &&
          (query.get('favourited') !== 'true' || has_liked)
        );
      });
    // Cut after filtering, so the count is that of the matches.
    return page(call, found);
  });

  app.get(`${base}/submissions/:id/`, (call) => {
    const submission = find(submissions(call), call.id());
    // Counted before the read, so the answer includes this view.
    submission.views++;
    return shape(call, read(call, submission), {
      likes: () => submission.liked_by.map((id) => ({ person: id })),
    });
  });

  for (const action of ['like', 'unlike']) {
    app.post(`${base}/submissions/:id/${action}/`, (call) => {
      const { me } = call;
      const submission = find(submissions(call), call.id());
      // Taking the person out first keeps one like per person, however often they send it.
      const others = submission.liked_by.filter((id) => id !== me.id);
      submission.liked_by = action === 'like' ? [...others, me.id] : others;
    });
  }

  // Registered on the server itself, so the API's access check does not run for it.
  server.get('/media/sounds/commentary.wav', (request, reply) =>
    sendRange(request, reply.type('audio/wav'), chimes(75)),
  );
}
